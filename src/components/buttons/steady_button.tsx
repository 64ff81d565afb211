import type { ComponentProps, MouseEvent } from 'react'
import { useSettled } from '@/platform/use_settled'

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
  const isNew = useSettled(meaning) !== meaning
  return (
    <button type="button" aria-disabled={isNew || undefined} {...props} onClick={isNew ? _ignore : onClick} />
  )
}
