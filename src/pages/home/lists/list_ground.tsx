import type { ReactNode } from 'react'
import { cx } from '@/platform/class_names'
import styles from './lists.module.css'

/** The grey ground under a list page's bar. `isPanel` lays a white panel on it. */
export function ListGround({ isPanel, children }: { isPanel?: boolean; children: ReactNode }) {
  return (
    <div className={styles.ground}>
      <div className={cx(styles.fill, isPanel && styles.panel)}>{children}</div>
    </div>
  )
}
