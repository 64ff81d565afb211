/*
 * Sets an item's title behind a small time, with spacing below unless the caller marks the line as
 * the last one.
 */
import type { DisDataModel } from '@/models/content/dis_data_model'
import { cx } from '@/platform/class_names'
import styles from './topic_cards.module.css'

/** A line of the round-the-clock news. */
export function SevenTwentyFourItemView({ item, isLast }: { item: DisDataModel; isLast?: boolean }) {
  return (
    <p className={cx(styles.news, !isLast && styles.spaced)}>
      <small>20:30 </small>
      {item.title}
    </p>
  )
}
