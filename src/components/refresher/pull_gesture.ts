export type PullEnd = 'top' | 'bottom'

export interface PullHandlers {
  allows(end: PullEnd): boolean
  /** `distance` is in pixels, and less than the finger has moved. */
  move(end: PullEnd, distance: number): void
  /** A gesture that the system took away ends at distance 0. */
  release(end: PullEnd, distance: number): void
}

const SLOP = 4
const RESISTANCE = 0.55

/** Whether nothing around the target, such as a page with a collapsing head, can still scroll that way. */
function _isAt(end: PullEnd, target: Element | null): boolean {
  for (let box = target; box; box = box.parentElement) {
    const room = end === 'top' ? box.scrollTop : box.scrollHeight - box.clientHeight - box.scrollTop
    if (room > 1 && /auto|scroll/.test(getComputedStyle(box).overflowY)) return false
  }
  return true
}

/** Follows drags, by finger or mouse, beyond the ends of what scrolls in `frame`. Answers how to stop. */
export function watchPulls(frame: HTMLElement, handlers: PullHandlers): () => void {
  const stop = new AbortController()
  const { signal } = stop
  let drag: { x: number; y: number; target: Element; end?: PullEnd; distance: number } | undefined
  let hasPulled = false

  const start = ({ clientX, clientY, target }: Touch | MouseEvent) => {
    hasPulled = false
    drag = { x: clientX, y: clientY, target: target as Element, distance: 0 }
  }
  const move = ({ clientX, clientY }: Touch | MouseEvent, event: Event) => {
    if (!drag) return
    const down = clientY - drag.y
    if (!drag.end) {
      const across = Math.abs(clientX - drag.x)
      if (Math.max(across, Math.abs(down)) < SLOP) return
      const end = down > 0 ? 'top' : 'bottom'
      if (across > Math.abs(down) || !handlers.allows(end) || !_isAt(end, drag.target)) {
        drag = undefined
        return
      }
      drag.end = end
      hasPulled = true
    }
    if (event.cancelable) event.preventDefault()
    drag.distance = Math.max(0, drag.end === 'top' ? down : -down) * RESISTANCE
    handlers.move(drag.end, drag.distance)
  }
  const finish = (event: Event) => {
    if (drag?.end) handlers.release(drag.end, event.type === 'touchcancel' ? 0 : drag.distance)
    drag = undefined
  }
  const swallowClick = (event: Event) => {
    if (hasPulled) event.stopPropagation()
    hasPulled = false
  }

  frame.addEventListener('touchstart', (e) => drag?.end || start(e.touches[0]), { signal, passive: true })
  frame.addEventListener('touchmove', (e) => move(e.touches[0], e), { signal, passive: false })
  frame.addEventListener('touchend', finish, { signal })
  frame.addEventListener('touchcancel', finish, { signal })
  frame.addEventListener('mousedown', (e) => e.button === 0 && start(e), { signal })
  frame.addEventListener('click', swallowClick, { signal, capture: true })
  addEventListener('mousemove', (e) => move(e, e), { signal })
  addEventListener('mouseup', finish, { signal })
  return () => stop.abort()
}
