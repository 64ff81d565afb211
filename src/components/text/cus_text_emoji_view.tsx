import { cx } from '@/platform/class_names'
import { gradientOf } from '@/utils/look/hex_color'
import { MarkedText } from './marked_text'
import styles from './rich_text.module.css'

interface Props {
  text?: string
  maxLines?: number
  /** Two or more colour texts paint the text with a gradient. */
  msgColor?: readonly string[]
  className?: string
}

/** A comment or a title, with its emoji as pictures and its topics as links. */
export function CusTextEmojiView({ text = '', maxLines = 1, msgColor = [], className }: Props) {
  const backgroundImage = msgColor.length > 1 ? gradientOf(msgColor) : undefined
  return (
    <span
      className={cx('clamp', styles.lines, backgroundImage && styles.gradient, className)}
      style={{ WebkitLineClamp: maxLines, backgroundImage }}
    >
      <MarkedText text={text} marks={['topic', 'emoji']} />
    </span>
  )
}
