import type { ReactNode } from 'react'
import { cx } from '@/platform/class_names'
import styles from './ring_chart.module.css'

export interface Share {
  value: number
  color: string
}

interface Props {
  shares: readonly Share[]
  /** What fills the whole ring; the shares' sum by default. */
  total?: number
  /** Of the ring, in percent of its radius. */
  thickness?: number
  /** Sets the size. */
  className?: string
  /** In the middle. */
  children?: ReactNode
}

const RADIUS = 100

/** A ring that is divided, or only partly filled. With nothing to show it stays grey. */
export function RingChart({ shares, thickness = 25, className, children, ...props }: Props) {
  const sum = shares.reduce((total, { value }) => total + value, 0)
  const { total = sum } = props
  const ring = { r: RADIUS - thickness / 2, fill: 'none', strokeWidth: thickness, pathLength: 1 }
  let start = 0
  return (
    <div className={cx(styles.chart, className)}>
      <svg viewBox={`${-RADIUS} ${-RADIUS} ${2 * RADIUS} ${2 * RADIUS}`} aria-hidden>
        <circle {...ring} stroke="#ECEEF0" />
        {total > 0 &&
          shares.map(({ value, color }, at) => {
            const share = Math.min(1, Math.max(0, value / total))
            const offset = -start
            start += share
            return (
              <circle
                key={at}
                {...ring}
                stroke={color}
                strokeDasharray={`${share} 1`}
                strokeDashoffset={offset}
              />
            )
          })}
      </svg>
      <div>{children}</div>
    </div>
  )
}

/** The same shares side by side. */
export function ShareBar({ shares, className }: Pick<Props, 'shares' | 'className'>) {
  return (
    <div className={cx(styles.bar, className)} aria-hidden>
      {shares.some(({ value }) => value > 0) ? (
        shares.map(({ value, color }, at) => (
          <i key={at} style={{ flexGrow: Math.max(0, value), background: color }} />
        ))
      ) : (
        <i className={styles.stub} />
      )}
    </div>
  )
}
