import { type KeyboardEvent, type PointerEvent, useLayoutEffect, useRef } from 'react'
import type { WheelRow } from './wheel_columns'
import styles from './wheel_sheet.module.css'

const SLOP = 4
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
  const drag = useRef<{ y: number; top: number; moved: boolean }>(undefined)

  const rowAt = ({ scrollTop }: HTMLElement) => Math.round(scrollTop / rowHeight)

  useLayoutEffect(() => {
    if (box.current && rowAt(box.current) !== index) box.current.scrollTop = index * rowHeight
  })

  const choose = (wanted: number) => {
    const next = Math.max(0, Math.min(rows.length - 1, wanted))
    if (rows[next] && next !== index) onChange(next)
  }
  // Also where the wheel is still turning, and the row tapped is the one it comes from.
  const onTap = (at: number) => {
    if (box.current) box.current.scrollTop = at * rowHeight
    choose(at)
  }
  const onKeyDown = (event: KeyboardEvent) => {
    const step = KEY_STEPS[event.key]
    if (!step) return
    event.preventDefault()
    choose(index + step)
  }
  const onPointerDown = ({ pointerType, button, clientY, currentTarget }: PointerEvent) => {
    const isMouse = pointerType === 'mouse' && button === 0
    drag.current = isMouse ? { y: clientY, top: currentTarget.scrollTop, moved: false } : undefined
  }
  const onPointerMove = ({ buttons, clientY, pointerId, currentTarget }: PointerEvent<HTMLElement>) => {
    const press = drag.current
    if (!press || !buttons || (!press.moved && Math.abs(clientY - press.y) < SLOP)) return
    press.moved = true
    currentTarget.setPointerCapture(pointerId)
    currentTarget.style.scrollSnapType = 'none'
    currentTarget.scrollTop = press.top + press.y - clientY
  }
  const onRelease = ({ currentTarget }: PointerEvent<HTMLElement>) => {
    if (!drag.current?.moved) return
    drag.current = undefined
    currentTarget.scrollTop = rowAt(currentTarget) * rowHeight
    currentTarget.style.scrollSnapType = ''
    choose(rowAt(currentTarget))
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
      onPointerDown={onPointerDown}
      onPointerMove={onPointerMove}
      onLostPointerCapture={onRelease}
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
