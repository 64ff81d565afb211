import type { ReactNode } from 'react'
import { InTab } from '@/components/tabs/in_tab'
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
              <main key={label} inert={at !== index}>
                <InTab isCurrent={at === index} isShell>
                  {page}
                </InTab>
              </main>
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
