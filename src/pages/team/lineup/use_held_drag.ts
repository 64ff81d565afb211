import { type DOMAttributes, type PointerEvent, useRef } from 'react'
import { useLongPress } from '@/components/gestures/use_long_press'

interface Press {
  element: HTMLElement
  pointerID: number
  x: number
  y: number
  isHeld?: boolean
}

/**
 * Handlers for an element that follows the finger or the mouse after a long press. Only the element itself
 * moves, without a redraw, until `onDrop` has its new box. It should have `touch-action: none`.
 */
export function useHeldDrag(onDrop: ((box: DOMRect) => void) | undefined): DOMAttributes<HTMLElement> {
  const current = useRef<Press>(undefined)
  const hold = () => {
    const press = current.current
    if (!press) return
    press.isHeld = true
    press.element.setPointerCapture(press.pointerID)
    press.element.dataset.held = 'true'
  }
  const longPress = useLongPress(onDrop && hold)
  if (!onDrop) return {}

  const end = (event: PointerEvent<HTMLElement>) => {
    longPress.onPointerCancel?.(event)
    const press = current.current
    current.current = undefined
    if (!press?.isHeld) return
    const box = press.element.getBoundingClientRect()
    press.element.style.transform = ''
    delete press.element.dataset.held
    if (event.type === 'pointerup') onDrop(box)
  }
  return {
    ...longPress,
    onPointerDown(event) {
      const { currentTarget: element, clientX: x, clientY: y, isPrimary, button } = event
      if (isPrimary && button === 0) current.current = { element, pointerID: event.pointerId, x, y }
      longPress.onPointerDown?.(event)
    },
    onPointerMove(event) {
      const press = current.current
      if (!press?.isHeld) return longPress.onPointerMove?.(event)
      press.element.style.transform = `translate(${event.clientX - press.x}px, ${event.clientY - press.y}px)`
    },
    onPointerUp: end,
    onPointerCancel: end,
  }
}
