/*
 * Draws a title, a join button and a row of short facts, all passed in as finished texts.
 */
import { CardButton } from '@/components/buttons/card_tap'
import { cx } from '@/platform/class_names'
import styles from './cus_special_match_info_card_view.module.css'

interface Props {
  title: string
  /**
   * May be empty, which leaves an empty list under the title.
   */
  chipTexts: string[]
  onJoinTap?: () => void
  /** For the margin, and another padding. */
  className?: string
}

/** A competition in a special topic. Only its button reacts. */
export function CusSpecialMatchInfoCardView({ title, chipTexts, onJoinTap, className }: Props) {
  // Chips are keyed by index, since equal texts may occur twice; title and chips are cut with an
  // ellipsis when too long.
  return (
    <article className={cx(styles.card, className)}>
      <header>
        <h3 className="ellipsis">{title}</h3>
        <CardButton className={styles.join} onTap={onJoinTap}>
          建队参赛
        </CardButton>
      </header>
      <ul>
        {chipTexts.map((text, index) => (
          <li key={index} className="ellipsis">
            {text}
          </li>
        ))}
      </ul>
    </article>
  )
}
