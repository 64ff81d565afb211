import { cx } from '@/platform/class_names'
import styles from './small_charts.module.css'

/** So that a day without anything still shows. */
const STUB = 0.02

interface Props {
  values: readonly number[]
  /** What fills the whole height; the largest value by default. */
  full?: number
  /** Sets the height, and `--column` the fill. */
  className?: string
}

export const columnHeights = ({ values, full = Math.max(0, ...values) }: Props) =>
  values.map((value) => Math.min(1, Math.max(0, full > 0 ? value / full : value)) || STUB)

/** Columns side by side, without any labels. */
export function ColumnChart(props: Props) {
  return (
    <div className={cx(styles.columns, props.className)} aria-hidden>
      {columnHeights(props).map((height, at) => (
        <i key={at} style={{ height: `${height * 100}%` }} />
      ))}
    </div>
  )
}
