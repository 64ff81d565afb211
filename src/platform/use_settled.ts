import { useEffect, useState } from 'react'
import { restOfTaps } from './taps'

/** Longer than it takes to see a change and hold back a tap that was already on its way. */
const SETTLE_MS = 500

/**
 * The value, a moment late, or once somebody who taps on and on has stopped. While it differs, a tap may still have
 * been meant for what was there before. A change that `isHarmless` counts at once, without another draw.
 */
export function useSettled<T>(value: T, isHarmless?: (before: T) => boolean): T {
  const [settled, setSettled] = useState(value)
  if (settled !== value && isHarmless?.(settled)) setSettled(value)
  useEffect(() => {
    if (settled === value) return
    const changedAt = performance.now()
    const settle = () => {
      const rest = restOfTaps(changedAt)
      if (rest > 0) timer = setTimeout(settle, rest)
      else setSettled(value)
    }
    let timer = setTimeout(settle, SETTLE_MS)
    return () => clearTimeout(timer)
  }, [settled, value])
  return settled
}

/** A list has just lost a row, and the next one's buttons lie under the finger, unless it `startsOver`. */
export function useHasLostRow(count: number, startsOver = false): boolean {
  return count < useSettled(count, (before) => startsOver || before < count)
}
