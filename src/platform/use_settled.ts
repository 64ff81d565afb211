import { useEffect, useState } from 'react'

/** Longer than it takes to see a change and hold back a tap that was already on its way. */
const SETTLE_MS = 500

/**
 * The value, a moment late. While it differs, a tap may still have been meant for what was there before. A change
 * that `isHarmless` counts at once, without another draw.
 */
export function useSettled<T>(value: T, isHarmless?: (before: T) => boolean): T {
  const [settled, setSettled] = useState(value)
  if (settled !== value && isHarmless?.(settled)) setSettled(value)
  useEffect(() => {
    if (settled === value) return
    const timer = setTimeout(() => setSettled(value), SETTLE_MS)
    return () => clearTimeout(timer)
  }, [settled, value])
  return settled
}
