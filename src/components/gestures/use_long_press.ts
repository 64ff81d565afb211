import { type DOMAttributes, useEffect, useRef } from 'react'

const HOLD_MS = 500
const SLOP = 10

/** Lifting the finger must not tap what the press has opened, nor open the browser's own menu. */
function _swallowRestOfPress(): void {
  const press = new AbortController()
  const options = { capture: true, signal: press.signal }
  const swallow = (event: Event) => {
    if (!event.isTrusted) return
    event.preventDefault()
    event.stopPropagation()
  }
  for (const type of ['click', 'contextmenu']) addEventListener(type, swallow, options)
  for (const type of ['pointerdown', 'keydown']) addEventListener(type, () => press.abort(), options)
}

/** Handlers for an element that answers a long press, or a right click. It should have `user-select: none`. */
export function useLongPress(onLongPress: (() => void) | undefined): DOMAttributes<HTMLElement> {
  const press = useRef<{ x: number; y: number; timer: number }>(undefined)
  const cancel = () => clearTimeout(press.current?.timer)
  useEffect(() => () => clearTimeout(press.current?.timer), [])
  if (!onLongPress) return {}
  const fire = () => {
    cancel()
    _swallowRestOfPress()
    onLongPress()
  }
  return {
    onPointerDown({ isPrimary, button, clientX: x, clientY: y }) {
      cancel()
      if (isPrimary && button === 0) press.current = { x, y, timer: window.setTimeout(fire, HOLD_MS) }
    },
    onPointerMove({ clientX, clientY }) {
      if (press.current && Math.hypot(clientX - press.current.x, clientY - press.current.y) > SLOP) cancel()
    },
    onPointerUp: cancel,
    onPointerLeave: cancel,
    onPointerCancel: cancel,
    onContextMenu(event) {
      event.preventDefault()
      fire()
    },
  }
}
