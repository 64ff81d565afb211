import { type ComponentProps, type MouseEvent, useEffect, useState } from 'react'
import { SETTLE_MS } from '@/platform/one_at_a_time'

function _ignore(event: MouseEvent): void {
  event.preventDefault()
  event.stopPropagation()
}

/**
 * A bare button. For a moment after its label or pressed state has changed it takes no tap: that one was meant
 * for what the button did before, which it would undo.
 */
export function SteadyButton({ onClick, ...props }: ComponentProps<'button'>) {
  const meaning = props['aria-pressed'] ?? (typeof props.children === 'string' ? props.children : undefined)
  const [settled, setSettled] = useState(meaning)
  const isNew = settled !== meaning
  useEffect(() => {
    if (!isNew) return
    const timer = setTimeout(() => setSettled(meaning), SETTLE_MS)
    return () => clearTimeout(timer)
  }, [isNew, meaning])
  return (
    <button type="button" aria-disabled={isNew || undefined} {...props} onClick={isNew ? _ignore : onClick} />
  )
}
