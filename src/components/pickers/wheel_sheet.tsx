import { type KeyboardEvent, useState } from 'react'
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
}

function _focusFirst(wheels: HTMLElement | null): void {
  wheels?.querySelector<HTMLElement>('[role=listbox]')?.focus({ preventScroll: true })
}

/** Closes with the value of each column. */
export function WheelSheet({ title = '', columns, initial = [], linked, confirmColor }: WheelSheetProps) {
  const [wanted, setWanted] = useState(initial)
  const close = useClose()
  const { wheels, values } = settleColumns(columns, wanted)
  const isEmpty = !wheels[0]?.rows.length

  const turn = (at: number, value: number) =>
    setWanted([...values.slice(0, at), value, ...(linked ? [] : values.slice(at + 1))])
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
        <div ref={_focusFirst} className={styles.wheels} data-many={wheels.length > 3 || undefined}>
          {wheels.map(({ rows, index }, at) => (
            <Wheel
              key={at}
              label={`第${at + 1}列`}
              rows={rows}
              index={index}
              onChange={(row) => turn(at, rows[row].value)}
            />
          ))}
        </div>
      )}
    </SheetFrame>
  )
}
