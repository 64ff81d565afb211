import { scrollerOf } from '@/components/gestures/scroll_by_mouse'
import { pointIn } from '@/platform/landscape'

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
/** A wheel that rests this long has been let go. */
const WHEEL_REST_MS = 250
const WHEEL_REACH = 110

/** Whether nothing around the target, such as a page with a collapsing head, can still scroll that way. */
const _isAt = (end: PullEnd, target: Element) => !scrollerOf(target, 'top', end === 'bottom')

/** Follows drags, by finger, mouse or wheel, beyond the ends of what scrolls in `frame`. Answers how to stop. */
export function watchPulls(frame: HTMLElement, handlers: PullHandlers): () => void {
  const stop = new AbortController()
  const { signal } = stop
  let drag: { x: number; y: number; target: HTMLElement; end?: PullEnd; distance: number } | undefined
  let hasPulled = false

  const start = (pointer: Touch | MouseEvent) => {
    hasPulled = false
    drag = { ...pointIn(pointer), target: pointer.target as HTMLElement, distance: 0 }
  }
  const move = (pointer: Touch | MouseEvent, event: Event) => {
    if (!drag) return
    const { x, y } = pointIn(pointer)
    const down = y - drag.y
    if (!drag.end) {
      const across = Math.abs(x - drag.x)
      if (Math.max(across, Math.abs(down)) < SLOP) return
      const end = down > 0 ? 'top' : 'bottom'
      if (across > Math.abs(down) || !handlers.allows(end) || !_isAt(end, drag.target)) {
        drag = undefined
        return
      }
      drag.end = end
      hasPulled = true
      // A finger's events go to what it first touched, even once the list has replaced that.
      followFinger(drag.target)
    }
    if (event.cancelable) event.preventDefault()
    drag.distance = Math.max(0, drag.end === 'top' ? down : -down) * RESISTANCE
    handlers.move(drag.end, drag.distance)
  }
  const finish = (event: Event) => {
    if (drag?.end) handlers.release(drag.end, event.type === 'touchcancel' ? 0 : drag.distance)
    drag = undefined
  }
  const moveFinger = (event: TouchEvent) => move(event.touches[0], event)
  const followFinger = (over: HTMLElement) => {
    over.addEventListener('touchmove', moveFinger, { signal, passive: false })
    over.addEventListener('touchend', finish, { signal })
    over.addEventListener('touchcancel', finish, { signal })
  }
  let wheel: { distance?: number; rest?: ReturnType<typeof setTimeout> } | undefined
  const turn = ({ deltaX, deltaY, target }: WheelEvent) => {
    // Only a turn that begins at the top pulls, not the rest of one that ran into it.
    const isUp = -deltaY > Math.abs(deltaX)
    wheel ??= isUp && handlers.allows('top') && _isAt('top', target as Element) ? { distance: 0 } : {}
    if (wheel.distance !== undefined) {
      wheel.distance = deltaY > 0 ? 0 : Math.min(wheel.distance - deltaY * RESISTANCE, WHEEL_REACH)
      handlers.move('top', wheel.distance)
    }
    clearTimeout(wheel.rest)
    wheel.rest = setTimeout(() => {
      if (wheel?.distance !== undefined && !signal.aborted) handlers.release('top', wheel.distance)
      wheel = undefined
    }, WHEEL_REST_MS)
  }
  const swallowClick = (event: Event) => {
    if (hasPulled) event.stopPropagation()
    hasPulled = false
  }

  frame.addEventListener('touchstart', (e) => drag?.end || start(e.touches[0]), { signal, passive: true })
  followFinger(frame)
  frame.addEventListener('mousedown', (e) => e.button === 0 && start(e), { signal })
  // A passive listener would hear of a turn only after it has scrolled.
  frame.addEventListener('wheel', turn, { signal, passive: false })
  frame.addEventListener('click', swallowClick, { signal, capture: true })
  // A tap moves the mouse too, which holds nothing then.
  addEventListener('mousemove', (e) => e.buttons && move(e, e), { signal })
  addEventListener('mouseup', finish, { signal })
  return () => stop.abort()
}
