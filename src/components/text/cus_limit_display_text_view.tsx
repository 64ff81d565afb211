import { type CSSProperties, type MouseEvent, type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { cx } from '@/platform/class_names'
import styles from './cus_limit_display_text_view.module.css'

const EXPANDED_LINES = 99

interface Props {
  text?: string
  /** While shrunk; 0 or less shows the plain text. */
  maxLines: number
  /** The text's look. Its line height must not be `normal`. */
  className?: string
  btnColor?: string
  /** The control while shrunk: the icon, else the text. */
  shrinkBtnText?: string
  shrinkIcon?: ReactNode
  /** The control while expanded. */
  expandBtnText?: string
  expandIcon?: ReactNode
  /** Both are told how many more lines the expanded text has. */
  onExpand?: (extraLines: number) => void
  onShrink?: (extraLines: number) => void
  tapTextToToggle?: boolean
}

function _linesOf(ruler: Element): number {
  return Math.round(ruler.clientHeight / Number.parseFloat(getComputedStyle(ruler).lineHeight)) || 0
}

/** A text cut to some lines, whose last line ends in the control that unfolds it. */
export function CusLimitDisplayTextView(props: Props) {
  const { text = '', maxLines, shrinkBtnText = '展开', expandBtnText = '收起' } = props
  const [isExpanded, setExpanded] = useState(false)
  const [lines, setLines] = useState({ alone: 0, withControl: 0 })
  const rulers = useRef<HTMLDivElement>(null)

  useLayoutEffect(() => {
    const [alone, withControl] = rulers.current?.children ?? []
    if (!withControl) return
    const measure = () => setLines({ alone: _linesOf(alone), withControl: _linesOf(withControl) })
    const observer = new ResizeObserver(measure)
    observer.observe(alone)
    observer.observe(withControl)
    measure()
    return () => observer.disconnect()
  }, [text, maxLines])

  if (maxLines <= 0) return <div className={cx(styles.plain, props.className)}>{text}</div>

  const overflows = lines.alone > maxLines
  const limit = isExpanded ? EXPANDED_LINES : maxLines
  const isCut = overflows && lines.withControl > limit
  const toggle = (event: MouseEvent) => {
    event.stopPropagation()
    setExpanded(!isExpanded)
    const shown = overflows ? Math.min(lines.withControl, EXPANDED_LINES) : lines.alone
    ;(isExpanded ? props.onShrink : props.onExpand)?.(shown - maxLines)
  }
  const label = isExpanded ? expandBtnText : shrinkBtnText
  const control = (
    <button
      type="button"
      className={cx(styles.control, 'reach')}
      style={{ color: props.btnColor }}
      aria-label={label}
      aria-expanded={isExpanded}
      onClick={toggle}
    >
      {(isExpanded ? props.expandIcon : props.shrinkIcon) ?? label}
    </button>
  )

  return (
    // biome-ignore lint/a11y: the control inside does the same for the keyboard
    <div className={props.className} onClick={props.tapTextToToggle ? toggle : undefined}>
      <div className={cx(styles.text, isCut && styles.cut)} style={{ '--lines': limit } as CSSProperties}>
        {isCut && (
          <span className={styles.tail}>
            {lines.alone > limit && '...'}
            {control}
          </span>
        )}
        {text}
        {overflows && !isCut && control}
        <div ref={rulers} className={styles.rulers} aria-hidden>
          <div data-text={text} />
          <div data-text={text}>
            <span className={styles.control}>{props.expandIcon ?? <span data-text={expandBtnText} />}</span>
          </div>
        </div>
      </div>
    </div>
  )
}
