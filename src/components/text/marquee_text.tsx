/*
 * Scrolls a line of text only while it is wider than its frame. An observer keeps the measured
 * width in state, and that width decides the moving style, the second copy of the text and the lap
 * time.
 */
import { type CSSProperties, useLayoutEffect, useRef, useState } from 'react'
import { cx } from '@/platform/class_names'
import styles from './marquee_text.module.css'

interface Props {
  text: string
  /** Pixels a second. */
  speed?: number
  className?: string
}

/** One line that scrolls round from right to left when it doesn't fit. */
export function MarqueeText({ text, speed = 8, className }: Props) {
  const line = useRef<HTMLSpanElement>(null)
  const [cutWidth, setCutWidth] = useState(0)
  useLayoutEffect(() => {
    const frame = line.current
    // The first child is the original text, so the added copy doesn't count in the measurement.
    const words = frame?.firstElementChild
    if (!frame || !words) return
    const observer = new ResizeObserver(() =>
      setCutWidth(words.clientWidth > frame.clientWidth ? words.clientWidth : 0),
    )
    observer.observe(frame)
    // The effect runs only once; a changed `text` is noticed through the new width of the words.
    observer.observe(words)
    return () => observer.disconnect()
  }, [])
  return (
    <span
      ref={line}
      className={cx(styles.line, cutWidth > 0 && styles.moving, className)}
      style={{ '--lap': `${cutWidth / speed}s` } as CSSProperties}
    >
      <span>{text}</span>
      {cutWidth > 0 && <span aria-hidden>{text}</span>}
    </span>
  )
}
