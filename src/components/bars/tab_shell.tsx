import { type ReactNode, useLayoutEffect, useState } from 'react'
import { ShownTab, ValueNotifier } from '@/platform/notifier'
import { Res } from '@/utils/look/res'
import styles from './tab_shell.module.css'

interface Props {
  /** The selected tab's picture is its `icon` followed by "A". */
  tabs: readonly { label: string; icon: string; page: ReactNode }[]
  index: number
  /** The pages that have been shown. They stay under the others. */
  visited: ReadonlySet<number>
  /** Those that are built though nobody has seen them yet. */
  prepared?: ReadonlySet<number>
  onTap: (index: number) => void
}

/** Whole pages over a bar at the foot of the screen. */
export function TabShell({ tabs, index, visited, prepared, onTap }: Props) {
  return (
    <>
      <div className={styles.pages}>
        {tabs.map(
          ({ label, page }, at) =>
            (visited.has(at) || prepared?.has(at)) && (
              <Tab key={label} isShown={at === index}>
                {page}
              </Tab>
            ),
        )}
      </div>
      <nav className={styles.bar}>
        {tabs.map(({ label, icon }, at) => (
          <button key={label} type="button" aria-current={at === index} onClick={() => onTap(at)}>
            <img src={Res.png(at === index ? `${icon}A` : icon)} alt="" />
            {label}
          </button>
        ))}
      </nav>
    </>
  )
}

function Tab({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const [shown] = useState(() => new ValueNotifier(isShown))
  // Before the browser paints, so that nobody sees what was old.
  useLayoutEffect(() => {
    shown.value = isShown
  }, [shown, isShown])
  return (
    <main inert={!isShown}>
      <ShownTab value={shown}>{children}</ShownTab>
    </main>
  )
}
