import { type CSSProperties, type KeyboardEvent, useLayoutEffect, useRef, useState } from 'react'
import { Button } from '@/components/buttons/button'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { useClose } from '@/platform/route_context'
import { Wheel } from './wheel'
import { settleColumns, type WheelColumn } from './wheel_columns'
import styles from './wheel_sheet.module.css'

export interface WheelSheetProps {
  title?: string
  columns: readonly WheelColumn[]
  /** The values at which the columns start. */
  initial?: readonly number[]
  /** Turning a column puts those to its right back to their first rows. */
  linked?: boolean
  /** Black by default. */
  confirmColor?: string
  /** Of each row, 1 by default. All rows are as high as the highest. */
  maxLines?: number
}

/** In real pixels. */
const ROW_HEIGHT = 32
const ROW_GAP = 5

/** Closes with the value of each column. */
export function WheelSheet({ title = '', columns, initial = [], linked, ...look }: WheelSheetProps) {
  const { confirmColor, maxLines = 1 } = look
  const box = useRef<HTMLDivElement>(null)
  // Not what is shown: the 31st comes back after a look at February.
  const [wanted, setWanted] = useState(() => columns.map((_, at) => initial[at] ?? 0))
  const [rowHeight, setRowHeight] = useState(ROW_HEIGHT)
  const close = useClose()
  const { wheels, values } = settleColumns(columns, wanted)
  const isEmpty = !wheels[0]?.rows.length

  useLayoutEffect(() => {
    box.current?.querySelector<HTMLElement>('[role=listbox]')?.focus({ preventScroll: true })
    const texts = box.current?.querySelectorAll<HTMLElement>('[role=option] > span') ?? []
    const highest = Math.max(0, ...Array.from(texts, ({ offsetHeight }) => offsetHeight))
    if (highest > ROW_HEIGHT) setRowHeight(highest + ROW_GAP)
  }, [])

  const turn = (at: number, value: number) =>
    setWanted((now) => (linked ? [...values.slice(0, at), value] : now.with(at, value)))
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' || !(event.target as Element).closest('[role=listbox]')) return
    event.preventDefault()
    close(values)
  }

  return (
    <SheetFrame className={styles.sheet} onKeyDown={onKeyDown}>
      <header>
        <Button look="text" onClick={() => close()}>
          取消
        </Button>
        <h2 className="ellipsis">{title}</h2>
        <Button look="text" disabled={isEmpty} style={{ color: confirmColor }} onClick={() => close(values)}>
          确定
        </Button>
      </header>
      {isEmpty ? (
        <p className={styles.empty}>暂无数据</p>
      ) : (
        <div
          ref={box}
          className={styles.wheels}
          style={{ '--row-height': `${rowHeight}px`, '--max-lines': maxLines } as CSSProperties}
          data-many={wheels.length > 3 || undefined}
        >
          {wheels.map(({ rows, index }, at) => (
            <Wheel
              key={at}
              label={`第${at + 1}列`}
              rows={rows}
              index={index}
              rowHeight={rowHeight}
              onChange={(row) => turn(at, rows[row].value)}
            />
          ))}
        </div>
      )}
    </SheetFrame>
  )
}
