import { cx } from '@/platform/class_names'
import styles from './two_sided_bar.module.css'

/** How much of its half each side fills, from 0 to 1. */
export type Shares = readonly [home: number, away: number]

/** Each side's part of the sum. What is no number counts as 0. */
export function sharesOf(home: unknown, away: unknown): Shares {
  const [left, right] = [home, away].map((value) => Math.max(0, Number(value) || 0))
  return left + right > 0 ? [left / (left + right), right / (left + right)] : [0, 0]
}

interface Props {
  shares: Shares
  /** May set `--home-fill`, `--away-fill`, `--bar-gap` and `--bar-track`. */
  className?: string
}

/** Two bars that grow outwards from the middle. */
export function TwoSidedBar({ shares, className }: Props) {
  return (
    <div className={cx(styles.bar, className)} aria-hidden>
      {shares.map((share, side) => (
        <span key={side} className={side === 0 ? styles.home : styles.away}>
          <i style={{ width: `${Math.min(1, share || 0) * 100}%` }} />
        </span>
      ))}
    </div>
  )
}
