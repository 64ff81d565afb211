import { type KeyboardEvent, useEffect, useLayoutEffect, useRef } from 'react'
import { scrollByMouse } from '@/components/gestures/scroll_by_mouse'
import type { WheelRow } from './wheel_columns'
import styles from './wheel_sheet.module.css'

const KEY_STEPS: Record<string, number | undefined> = {
  ArrowUp: -1,
  ArrowDown: 1,
  PageUp: -5,
  PageDown: 5,
  Home: -Infinity,
  End: Infinity,
}

interface Props {
  label: string
  rows: WheelRow[]
  index: number
  /** In real pixels. */
  rowHeight: number
  onChange: (index: number) => void
}

/** One column. The browser scrolls and snaps it; the row in the middle is the chosen one at every moment. */
export function Wheel({ label, rows, index, rowHeight, onChange }: Props) {
  const box = useRef<HTMLDivElement>(null)

  const rowAt = ({ scrollTop }: HTMLElement) => Math.round(scrollTop / rowHeight)

  useLayoutEffect(() => {
    if (box.current && rowAt(box.current) !== index) box.current.scrollTop = index * rowHeight
  })

  useEffect(() => scrollByMouse(box.current), [])

  const choose = (wanted: number) => {
    const next = Math.max(0, Math.min(rows.length - 1, wanted))
    if (rows[next] && next !== index) onChange(next)
  }
  // Also where the wheel is still turning, and the row tapped is the one it comes from.
  const onTap = (at: number) => {
    if (box.current) box.current.scrollTop = at * rowHeight
    onChange(at)
  }
  const onKeyDown = (event: KeyboardEvent) => {
    const step = KEY_STEPS[event.key]
    if (!step) return
    event.preventDefault()
    choose(index + step)
  }

  return (
    <div
      ref={box}
      role="listbox"
      tabIndex={0}
      aria-label={label}
      className={styles.wheel}
      onScroll={({ currentTarget }) => choose(rowAt(currentTarget))}
      onKeyDown={onKeyDown}
    >
      {rows.map((row, at) => (
        <button
          key={at}
          type="button"
          role="option"
          tabIndex={-1}
          aria-selected={at === index}
          onClick={() => onTap(at)}
        >
          {row.picture && <img src={row.picture} alt="" />}
          <span className="clamp">{row.label}</span>
        </button>
      ))}
    </div>
  )
}
