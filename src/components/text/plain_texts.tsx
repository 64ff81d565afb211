import { cx } from '@/platform/class_names'
import styles from './rich_text.module.css'

interface Props {
  text?: string
  className?: string
}

/** One line that can be selected and copied, such as a cell of a poster's table. */
export function CusTextView({
  text,
  textAlign,
  className,
}: Props & { textAlign?: 'left' | 'center' | 'right' }) {
  return (
    <span className={cx('ellipsis', styles.selectable, className)} style={{ textAlign }}>
      {text}
    </span>
  )
}

/** Keeps its size whatever the system's font setting. */
export function CusFixSizeTextView({ text, className }: Props) {
  return <span className={cx(styles.fixedSize, className)}>{text}</span>
}
