import { rootNavigator } from './navigator'

/** Whoever thinks that a tap wasn't felt taps again about every half second. */
export const AGAIN_MS = 700
/** In pixels: a finger doesn't hit the same point twice. */
const REACH = 30

type Look = ReturnType<typeof _lookAt>

/** Taps at about one place, each soon after the one before. All were meant for what lay there at the first. */
let _series: { first: Look; lastAt: number; isStale: boolean } | undefined

function _lookAt(x: number, y: number) {
  const button = document.elementFromPoint(x, y)?.closest('button')
  return { x, y, route: rootNavigator.top, button, label: button?.textContent }
}

function _hasChanged({ x, y, route, button, label }: Look): boolean {
  const now = _lookAt(x, y)
  return now.route !== route || (!!button && (now.button !== button || now.label !== label))
}

/** Taps that press nothing count too, and those make no clicks. */
function _onPress({ clientX: x, clientY: y, timeStamp: lastAt }: PointerEvent): void {
  const last = _series && lastAt - _series.lastAt <= AGAIN_MS ? _series : undefined
  _series =
    last && Math.hypot(x - last.first.x, y - last.first.y) < REACH
      ? { ...last, lastAt, isStale: last.isStale || _hasChanged(last.first) }
      : { first: _lookAt(x, y), lastAt, isStale: false }
}

function _onClick(event: MouseEvent): void {
  const isByKey = event.detail === 0
  if (isByKey || !_series?.isStale || !(event.target as Element).closest('[data-costs]')) return
  event.preventDefault()
  event.stopPropagation()
}

/** From now on repeated taps press nothing with `data-costs` that has come under the finger since the first. */
export function watchTaps(): () => void {
  const stop = new AbortController()
  const options = { capture: true, signal: stop.signal }
  addEventListener('pointerdown', _onPress, options)
  // Whoever scrolls or types has seen what is there.
  for (const type of ['pointercancel', 'input']) addEventListener(type, () => (_series = undefined), options)
  addEventListener('click', _onClick, options)
  return () => stop.abort()
}
