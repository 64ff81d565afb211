import { useId } from 'react'
import { cx } from '@/platform/class_names'
import styles from './small_charts.module.css'

/** So that a day without anything still shows. */
const STUB = 0.02
/** Of a column's place. */
const THICKNESS = 0.4

interface Props {
  values: readonly number[]
  /** What fills the whole height; the largest value by default. */
  full?: number
  /** Sets the size. */
  className?: string
}

export const columnHeights = ({ values, full = Math.max(0, ...values) }: Props) =>
  values.map((value) => Math.min(1, Math.max(0, full > 0 ? value / full : value)) || STUB)

/** Columns side by side, without any labels. */
export function ColumnChart(props: Props) {
  const fill = useId()
  const place = 100 / props.values.length
  return (
    <svg className={cx(styles.chart, props.className)} aria-hidden>
      <linearGradient id={fill} x2="0" y2="1">
        <stop offset="0" stopColor="#5B77FE" />
        <stop offset="1" stopColor="#3F5CEB" />
      </linearGradient>
      {columnHeights(props).map((height, at) => (
        <rect
          key={at}
          x={`${place * (at + (1 - THICKNESS) / 2)}%`}
          y={`${100 * (1 - height)}%`}
          width={`${place * THICKNESS}%`}
          height={`${100 * height}%`}
          rx={3}
          fill={`url(#${fill})`}
        />
      ))}
    </svg>
  )
}
