import { isTurned, pointIn } from '@/platform/landscape'

const SLOP = 6
/** The share of a page from which a drag turns it. */
const TURNS_PAGE = 0.15
const GLIDE_MS = 500

type Axis = 'left' | 'top'

/** Of several boxes inside each other the innermost follows a press. */
let _followed: MouseEvent | undefined

const _offset = (box: Element, axis: Axis) => (axis === 'left' ? box.scrollLeft : box.scrollTop)

/** The nearest box around the target that can still scroll that way. */
export function scrollerOf(target: Element | null, axis: Axis, forwards: boolean): HTMLElement | undefined {
  for (let box = target; box; box = box.parentElement) {
    const reach = axis === 'left' ? box.scrollWidth - box.clientWidth : box.scrollHeight - box.clientHeight
    const style = getComputedStyle(box)
    // A reversed column counts from its end, downwards from 0.
    const passed =
      _offset(box, axis) + (axis === 'top' && style.flexDirection === 'column-reverse' ? reach : 0)
    const room = forwards ? reach - passed : passed
    const overflow = axis === 'left' ? 'overflowX' : 'overflowY'
    if (room > 1 && /auto|scroll/.test(style[overflow])) return box as HTMLElement
  }
}

function _dragOf(box: HTMLElement, axis: Axis) {
  const start = _offset(box, axis)
  const snaps = getComputedStyle(box).scrollSnapType !== 'none'
  // Wheels snap downwards too, but to rows.
  const hasPages = axis === 'left' ? snaps : 'pages' in box.dataset
  const snapAgain = () => box.style.removeProperty('scroll-snap-type')
  let way = 0
  return {
    axis,
    move(distance: number) {
      way = distance
      if (snaps) box.style.scrollSnapType = 'none'
      box.scrollTo({ [axis]: start + way })
    },
    end() {
      if (!hasPages) return snapAgain()
      const size = axis === 'left' ? box.clientWidth : box.clientHeight
      const page = Math.round(start / size) + (Math.abs(way) > size * TURNS_PAGE ? Math.sign(way) : 0)
      box.scrollTo({ [axis]: page * size, behavior: 'smooth' })
      setTimeout(snapAgain, GLIDE_MS)
    },
  }
}

function _follow(press: MouseEvent, axes: Axis[], byFinger = false): void {
  const target = press.target as HTMLElement
  const isTaken =
    target.closest('input, textarea, [contenteditable]') || getComputedStyle(target).touchAction === 'none'
  if (press.button !== 0 || press === _followed || isTaken) return
  _followed = press
  const stop = new AbortController()
  const options = { signal: stop.signal, capture: true }
  let drag: ReturnType<typeof _dragOf> | undefined

  const from = pointIn(press)
  const move = (event: MouseEvent | TouchEvent) => {
    const { x, y } = pointIn('touches' in event ? event.touches[0] : event)
    const way = { left: from.x - x, top: from.y - y }
    if (!drag) {
      const axis = Math.abs(way.left) > Math.abs(way.top) ? 'left' : 'top'
      if (Math.abs(way[axis]) < SLOP) return
      const box = axes.includes(axis) && scrollerOf(target, axis, way[axis] > 0)
      if (!box) return stop.abort()
      drag = _dragOf(box, axis)
    }
    if (byFinger && event.cancelable) event.preventDefault()
    getSelection()?.removeAllRanges()
    drag.move(way[drag.axis])
  }
  const release = () => {
    drag?.end()
    if (drag) addEventListener('click', (click) => click.stopPropagation(), options)
    removeEventListener('mousemove', move, options)
    // The click, if one comes, follows at once.
    setTimeout(() => stop.abort())
  }
  // A finger's events go to what it first touched, even once that has left the list.
  const source: GlobalEventHandlers = byFinger ? target : window
  source.addEventListener(byFinger ? 'touchmove' : 'mousemove', move, { ...options, passive: false })
  for (const type of byFinger ? ['touchend', 'touchcancel'] : ['mouseup'])
    source.addEventListener(type, release, options)
}

/**
 * On a desk, dragging inside the element scrolls as a finger would, and is no click. Whatever scrolls sideways has
 * this from the start of the app. Answers how to stop.
 */
export function scrollByMouse(element: HTMLElement | null, axes: Axis[] = ['left', 'top']): () => void {
  const followMouse = (press: MouseEvent) => _follow(press, axes)
  // A browser gives a swipe to the box that scrolls along the screen's axis, which in a turned app is the wrong one.
  const followFinger = (press: PointerEvent) => {
    if (press.pointerType === 'touch' && press.isPrimary && isTurned()) _follow(press, axes, true)
  }
  element?.addEventListener('mousedown', followMouse)
  element?.addEventListener('pointerdown', followFinger)
  return () => {
    element?.removeEventListener('mousedown', followMouse)
    element?.removeEventListener('pointerdown', followFinger)
  }
}
