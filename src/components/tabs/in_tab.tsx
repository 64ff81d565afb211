import { type ReactNode, useContext, useLayoutEffect, useState } from 'react'
import { ShownShellTab, ShownTab, useListen, ValueNotifier } from '@/platform/notifier'

interface Props {
  isCurrent: boolean
  /** It is a tab of the shell. */
  isShell?: boolean
  children: ReactNode
}

/** Tells the views of a tab's page whether it shows. */
export function InTab({ isCurrent, isShell, children }: Props) {
  const isShown = useListen(useContext(ShownTab)).value && isCurrent
  const [shown] = useState(() => new ValueNotifier(isShown))
  // Before the browser paints, so that nobody sees what was old.
  useLayoutEffect(() => {
    shown.value = isShown
  }, [shown, isShown])
  const page = <ShownTab value={shown}>{children}</ShownTab>
  return isShell ? <ShownShellTab value={shown}>{page}</ShownShellTab> : page
}
