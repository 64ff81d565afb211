/*
 * Shows options as radio buttons and reports the choice only on confirmation. A tap on an option
 * changes just the local `picked`; cancelling drops it, and `onSelect` isn't called.
 */
import { useState } from 'react'
import { useClose } from '@/platform/route_context'
import styles from './formation_view.module.css'
import { SheetFrame } from './sheet_frame'

interface Props {
  title: string
  value?: number
  /**
   * Values should differ, since each is both the row's key and what marks it as checked.
   */
  options: { label?: string; value?: number }[]
  onSelect: (value: number) => void
}

/** A sheet that picks one of a few options. */
export function FormationView({ title, value, options, onSelect }: Props) {
  // The prop only seeds the state, so a later change of `value` doesn't move the mark.
  const [picked, setPicked] = useState(value)
  const close = useClose()
  const confirm = () => {
    close()
    // Compared with undefined, so that an option whose value is 0 is still reported.
    if (picked !== undefined) onSelect(picked)
  }
  return (
    <SheetFrame className={styles.sheet}>
      <header>
        <button type="button" onClick={() => close()}>
          取消
        </button>
        <h2 className="ellipsis">{title}</h2>
        <button type="button" className={styles.confirm} onClick={confirm}>
          确定
        </button>
      </header>
      {options.map((option) => (
        <label key={option.value}>
          {option.label}
          <input type="radio" checked={option.value === picked} onChange={() => setPicked(option.value)} />
        </label>
      ))}
    </SheetFrame>
  )
}
