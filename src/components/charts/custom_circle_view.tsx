/*
 * Draws a text inside a ring filled by the clamped share.
 */
import styles from './custom_circle_view.module.css'

interface Props {
  value: number
  maxValue: number
  text: string
  progressColor: string
}

/** A score, ringed by its share of the maximum. */
export function CustomCircleView({ value, maxValue, text, progressColor }: Props) {
  // 72 of 100 gives 0.72, 120 of 100 stays at 1, and a zero maximum gives 0 instead of a division.
  // With a path length of 1, the share is directly the dash's length.
  const share = maxValue ? Math.min(1, Math.max(0, value / maxValue)) : 0
  const ring = { cx: 46, cy: 46, r: 44, fill: 'none', strokeWidth: 4 }
  return (
    <span className={styles.gauge}>
      <svg viewBox="0 0 92 92" aria-hidden>
        <circle cx={46} cy={46} r={40} fill="#F2F2F2" stroke="#fff" strokeWidth={12} />
        <circle {...ring} stroke="#F2F2F2" />
        <circle {...ring} stroke={progressColor} pathLength={1} strokeDasharray={`${share} 1`} />
      </svg>
      <span>{text}</span>
    </span>
  )
}
