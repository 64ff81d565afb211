import type { ReactNode } from 'react'
import { cx } from '@/platform/class_names'
import { useListen } from '@/platform/notifier'
import { Res } from '@/utils/look/res'
import type { Selection } from './selection'
import styles from './selection.module.css'

interface RowProps<Id> {
  selection: Selection<Id>
  id: Id
  /** What the row is called, for its checkbox. */
  label: string | undefined
  /** An empty ring until it is chosen, in place of the filled circle. */
  ring?: boolean
  className?: string
  children: ReactNode
}

/** In edit mode a row has a circle before it, and a tap anywhere on it chooses it instead of opening it. */
export function SelectableRow<Id>({ selection, id, label, ring, className, children }: RowProps<Id>) {
  const { isEditing } = useListen(selection)
  const isChosen = selection.has(id)
  return (
    <div className={cx(styles.row, className)}>
      {isEditing && (
        <span className={cx(styles.circle, ring && styles.ring)}>
          {(isChosen || !ring) && <img src={isChosen ? Res.selectCircle : Res.selectCircleN} alt="" />}
          <input
            type="checkbox"
            aria-label={label || '未命名'}
            checked={isChosen}
            onChange={() => selection.toggle(id)}
          />
        </span>
      )}
      <div className={styles.content} inert={isEditing}>
        {children}
      </div>
    </div>
  )
}

interface BarProps {
  /** Two buttons of equal width. */
  children: ReactNode
  className?: string
}

/** Under a list in edit mode, as the last child of its flex column. */
export function EditBar({ children, className }: BarProps) {
  return <footer className={cx(styles.bar, className)}>{children}</footer>
}
