import styles from './loading_view.module.css'

interface Props {
  /** Pixels, or a CSS length. */
  width: number | string
  height: number | string
  /** Of one cycle, in milliseconds. */
  duration: number
  color: string
}

/** A line that grows from its middle and thins away, over and over. */
export function LoadingView({ width, height, duration, color }: Props) {
  return (
    <div
      className={styles.line}
      style={{ width, height, background: color, animationDuration: `${duration}ms` }}
      role="progressbar"
      aria-label="加载中"
    />
  )
}
