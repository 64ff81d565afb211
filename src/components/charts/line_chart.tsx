import { useId } from 'react'
import { cx } from '@/platform/class_names'
import styles from './small_charts.module.css'

const WIDTH = 110
const HEIGHT = 60

interface Props {
  values: readonly number[]
  /** What reaches the top; the largest value by default. */
  full?: number
  /** Where each value stands, from 0 to 1; evenly spaced by default. */
  places?: readonly number[]
  /** Sets the size. */
  className?: string
}

/** The curve's path: level at each point, so that it never runs above or below the values. */
export function curveThrough({ values, places, full = Math.max(0, ...values) }: Props): string {
  const round = (length: number) => Math.round(length * 100) / 100
  const points = values.map((value, at) => ({
    x: round(WIDTH * (places?.[at] ?? at / Math.max(1, values.length - 1))),
    y: round(HEIGHT * (1 - Math.max(0, full > 0 ? value / full : 0))),
  }))
  return points
    .map(({ x, y }, at) => {
      if (at === 0) return `M${x} ${y}`
      const middle = round((points[at - 1].x + x) / 2)
      return `C${middle} ${points[at - 1].y} ${middle} ${y} ${x} ${y}`
    })
    .join('')
}

/** A curved line over a filled area, without any labels. */
export function LineChart(props: Props) {
  const fill = useId()
  const curve = curveThrough(props)
  return (
    <svg
      className={cx(styles.chart, props.className)}
      viewBox={`0 -1 ${WIDTH} ${HEIGHT + 2}`}
      preserveAspectRatio="none"
      aria-hidden
    >
      <linearGradient id={fill} x2="0" y2="1">
        <stop offset="0" stopColor="#E1E1FE" />
        <stop offset="1" stopColor="#F8F8FF" />
      </linearGradient>
      {curve && <path d={`${curve}V${HEIGHT}H0z`} fill={`url(#${fill})`} />}
      <path d={curve} fill="none" stroke="#5B77FE" strokeLinecap="round" vectorEffect="non-scaling-stroke" />
    </svg>
  )
}
