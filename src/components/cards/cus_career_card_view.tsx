/*
 * Frames a section with a title bar and an optional suffix at its end, and leaves the content to
 * the caller. It holds no state; taps on the suffix go straight to `onSuffixTap`.
 */
import type { ReactNode } from 'react'
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './cus_career_card_view.module.css'

interface Props {
  title: string
  suffixText?: string
  /**
   * True by default, and not derived from `suffixText`: a section without a suffix has to pass
   * false, or the button and arrow are drawn with no text.
   */
  showSuffix?: boolean
  onSuffixTap?: () => void
  /** For the card's padding, and the title bar's margin. */
  className?: string
  titleBarClassName?: string
  children?: ReactNode
}

/** A section of the career tab. */
export function CusCareerCardView({ title, suffixText, showSuffix = true, onSuffixTap, ...props }: Props) {
  return (
    <section className={props.className}>
      <header
        className={cx(styles.bar, props.titleBarClassName)}
        style={{ backgroundImage: `url(${Res.select})` }}
      >
        <h2 className="ellipsis">{title}</h2>
        {showSuffix && (
          <>
            <button type="button" className="ellipsis" onClick={onSuffixTap}>
              {suffixText}
            </button>
            <Icon name="forward" />
          </>
        )}
      </header>
      {props.children}
    </section>
  )
}
