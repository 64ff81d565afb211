/*
 * Lays out one row of a list: an optional rank, the picture, the name with its mark, the note and
 * the button. Callers hand in ready nodes, and one CardTap carries the tap for the row.
 */
import type { ReactNode } from 'react'
import { CardTap } from '@/components/buttons/card_tap'
import { cx } from '@/platform/class_names'
import styles from './lists.module.css'

interface Props {
  /**
   * Tested against undefined, so a rank of 0 is still drawn.
   */
  rank?: number
  picture: ReactNode
  name?: string
  /** After the name. */
  mark?: ReactNode
  note: ReactNode
  button: ReactNode
  className?: string
  onTap: () => void
}

/** A row of the lists of teams, players and anchors. */
export function ListRow({ rank, picture, name, mark, note, button, className, onTap }: Props) {
  return (
    <article className={cx(styles.row, className)}>
      <CardTap label={name} onTap={onTap} />
      {rank !== undefined && <b className={styles.rank}>{rank}</b>}
      {picture}
      <div className={styles.texts}>
        <header>
          <h2 className="ellipsis">{name}</h2>
          {mark}
        </header>
        <p className="ellipsis">{note}</p>
      </div>
      {button}
    </article>
  )
}
