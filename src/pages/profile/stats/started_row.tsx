/*
 * Renders a sideways row and scrolls it, before it is painted, so that a chosen item stands at its
 * start.
 */
import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { cx } from '@/platform/class_names'
import styles from './stats.module.css'

/** A row that scrolls sideways and opens at one of its items. */
export function StartedRow({
  start,
  className,
  children,
}: {
  start: number
  className?: string
  children: ReactNode[]
}) {
  const row = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    const items = row.current?.children
    const [first, item] = [items?.[0], items?.[start]]
    // With the first item at 16 and the chosen one at 240 it scrolls to 224. A `start` outside the
    // row finds no element and scrolls nothing.
    if (first instanceof HTMLElement && item instanceof HTMLElement)
      row.current?.scrollTo(item.offsetLeft - first.offsetLeft, 0)
  }, [start])
  return (
    <div ref={row} className={cx(styles.row, className)}>
      {children}
    </div>
  )
}
