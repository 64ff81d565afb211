import { type ReactNode, useContext, useLayoutEffect, useState } from 'react'
import { ShownTab, useListen, ValueNotifier } from '@/platform/notifier'

/** Tells the views of a tab's page whether it shows. */
export function InTab({ isCurrent, children }: { isCurrent: boolean; children: ReactNode }) {
  const isShown = useListen(useContext(ShownTab)).value && isCurrent
  const [shown] = useState(() => new ValueNotifier(isShown))
  // Before the browser paints, so that nobody sees what was old.
  useLayoutEffect(() => {
    shown.value = isShown
  }, [shown, isShown])
  return <ShownTab value={shown}>{children}</ShownTab>
}
