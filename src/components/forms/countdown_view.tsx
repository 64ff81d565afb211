import { useEffect, useEffectEvent, useState } from 'react'
import { cx } from '@/platform/class_names'
import styles from './forms.module.css'

const SECONDS = 60

interface Props {
  onEnd?: () => void
  /** In place of the usual words. */
  text?: (seconds: number) => string
  className?: string
}

/** Stands in for the button that has sent a code. It shows 0 for a second before it ends. */
export function CountdownView({ onEnd, text, className }: Props) {
  const [left, setLeft] = useState(SECONDS)
  const end = useEffectEvent(() => onEnd?.())
  useEffect(() => {
    // By the clock: timers rest while the user reads the code in another app.
    const start = Date.now()
    const timer = setInterval(() => {
      const remaining = SECONDS - Math.round((Date.now() - start) / 1000)
      setLeft(Math.max(0, remaining))
      if (remaining >= 0) return
      clearInterval(timer)
      end()
    }, 1000)
    return () => clearInterval(timer)
  }, [])
  return (
    <span role="timer" className={cx(styles.countdown, className)}>
      {text?.(left) ?? `重新获取 ${left} s`}
    </span>
  )
}
