/*
 * Draws a small animated meter out of three identical bars that differ only in when their
 * animation starts. The outer view sizes the box and hands the remaining props to the bars.
 */
import type { CSSProperties } from 'react'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './live_flag.module.css'

/**
 * Doubles as the React keys of the bars, so the values must stay distinct.
 */
const START_DELAYS_MS = [420, 0, 600]

/** Sizes are design units. */
interface BarProps {
  height: number
  /** Whether a bar grows upwards or both ways. */
  alignment?: 'bottom' | 'center'
  barWidth?: number
  barColor?: string
}

export function LiveFlagAnimateItemView(props: BarProps & { delay: number }) {
  const { height, alignment = 'bottom', barWidth = 4, barColor = 'currentColor', delay } = props
  const style = {
    width: StyleUtil.w(barWidth),
    height: StyleUtil.w(height),
    background: barColor,
    transformOrigin: alignment,
    animationDelay: `${delay}ms`,
  }
  return <span className={styles.bar} style={style} />
}

/** Three bars that swing like a sound-level meter: something is live. */
export function LiveFlgAnimateView(props: BarProps & { width: number; decoration?: CSSProperties }) {
  const { width, decoration, ...bar } = props
  // The size comes after the spread, so a width or height inside `decoration` has no effect.
  const style = { ...decoration, width: StyleUtil.w(width), height: StyleUtil.w(bar.height) }
  return (
    <span className={styles.bars} style={style} aria-hidden>
      {START_DELAYS_MS.map((delay) => (
        <LiveFlagAnimateItemView key={delay} {...bar} delay={delay} />
      ))}
    </span>
  )
}
