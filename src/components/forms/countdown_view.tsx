import { useEffect, useEffectEvent, useState } from 'react'
import { cx } from '@/platform/class_names'
import styles from './forms.module.css'

const SECONDS = 60

interface Props {
  /** The `stopwatch` that was started when the code was sent. */
  since: () => number
  onEnd?: () => void
  /** In place of the usual words. */
  text?: (seconds: number) => string
  className?: string
}

// By the clock: timers rest while the user reads the code in another app.
const _remaining = (since: () => number) => SECONDS - Math.round(since() / 1000)

/** Stands in for the button that has sent a code. It shows 0 for a second before it ends. */
export function CountdownView({ since, onEnd, text, className }: Props) {
  const [left, setLeft] = useState(() => _remaining(since))
  const end = useEffectEvent(() => onEnd?.())
  useEffect(() => {
    const timer = setInterval(() => {
      const remaining = _remaining(since)
      setLeft(remaining)
      if (remaining >= 0) return
      clearInterval(timer)
      end()
    }, 1000)
    return () => clearInterval(timer)
  }, [since])
  const shown = Math.max(0, left)
  return (
    <span role="timer" className={cx(styles.countdown, className)}>
      {text?.(shown) ?? `重新获取 ${shown} s`}
    </span>
  )
}
