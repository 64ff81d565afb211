import { type Route, rootNavigator } from './navigator'

/** Whoever thinks that a tap wasn't felt taps again about every half second. */
export const AGAIN_MS = 700
/** In pixels: a finger doesn't hit the same point twice. */
const REACH = 30
const CONTROLS = 'button, a, input, label, [role]'

/** Taps at about one place, each soon after the one before. All were meant for what lay there at the first. */
let _series:
  | { x: number; y: number; beganAt: number; lastAt: number; top?: Route; isBack: boolean }
  | undefined

function _isInSeries({ clientX, clientY, timeStamp }: MouseEvent): boolean {
  if (!_series || timeStamp - _series.lastAt > AGAIN_MS) return false
  return Math.hypot(clientX - _series.x, clientY - _series.y) < REACH
}

/** Taps that press nothing count too, and those make no clicks. */
function _onPress(event: PointerEvent): void {
  const { clientX: x, clientY: y, timeStamp: lastAt, target } = event
  const isBack = target instanceof Element && target.closest('[aria-label=返回]') !== null
  // Quick taps on the arrow go back by as many pages.
  const isMeant = isBack && _series?.isBack
  const first = !isMeant && _isInSeries(event) ? _series : undefined
  _series = { beganAt: lastAt, top: rootNavigator.top, isBack, ...first, x, y, lastAt }
}

/** Whoever scrolls or types has seen what is there. */
function _endSeries(): void {
  _series = undefined
}

function _onClick(event: MouseEvent): void {
  const isByKey = event.detail === 0
  if (isByKey || !_isInSeries(event) || _series?.top === rootNavigator.top) return
  // Taps on the pictures of the guide turn them.
  if (rootNavigator.top?.kind === 'page' && !(event.target as Element).closest(CONTROLS)) return
  event.preventDefault()
  event.stopPropagation()
}

/** From now on a repeated tap presses nothing on what has opened under the finger since the first, or was below it. */
export function watchTaps(): () => void {
  const stop = new AbortController()
  const options = { capture: true, signal: stop.signal }
  addEventListener('pointerdown', _onPress, options)
  for (const type of ['pointercancel', 'input']) addEventListener(type, _endSeries, options)
  addEventListener('click', _onClick, options)
  return () => stop.abort()
}

/** The milliseconds for which a series that began before then may still go on. */
export function restOfTaps(before: number): number {
  if (!_series || _series.beganAt > before) return 0
  return Math.max(0, _series.lastAt + AGAIN_MS - performance.now())
}
