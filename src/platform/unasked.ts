import { useContext, useEffect } from 'react'
import { isWriting } from './keyboard'
import { type Route, rootNavigator } from './navigator'
import { RouteContext } from './route_context'
import { AGAIN_MS } from './taps'

let _isPressed = false
/** The pages that show an advert, once for each. */
const _advertPages: (Route | undefined)[] = []
const _waiting: (() => unknown)[] = []
let _stopWatching: (() => void) | undefined

/**
 * Opens a dialog that nobody asked for once no other dialog or sheet is left, so that they never pile up. It
 * also waits for the end of an advert, for whoever is writing, for somebody who taps, whose next tap it would take, and
 * for what a tap has begun, which would be lost.
 */
export function showUnasked(open: () => unknown): void {
  _waiting.push(open)
  _openNext()
}

/** For the start of the app: from then on such dialogs wait for a finger. */
export function watchFingers(): void {
  let timer: ReturnType<typeof setTimeout> | undefined
  const end = () => {
    _isPressed = false
    _openNext()
  }
  const follow = ({ type }: Event) => {
    clearTimeout(timer)
    if (type === 'pointerdown') _isPressed = true
    else timer = setTimeout(end, AGAIN_MS)
  }
  for (const type of ['pointerdown', 'pointerup', 'pointercancel']) addEventListener(type, follow, true)
}

function _openNext(): void {
  while (_waiting.length && !_isPressed && !isUserBusy()) _waiting.shift()?.()
  if (!_waiting.length) {
    _stopWatching?.()
    _stopWatching = undefined
  } else {
    _stopWatching ??= _watch()
  }
}

function _watch(): () => void {
  const stopListening = rootNavigator.addListener(_openNext)
  // The focus may only go on to the next field.
  const onFocusOut = () => setTimeout(_openNext, 0)
  globalThis.document?.addEventListener('focusout', onFocusOut)
  return () => {
    stopListening()
    globalThis.document?.removeEventListener('focusout', onFocusOut)
  }
}

/** With a dialog, an advert, a text or what a tap has begun. A dialog that is still sliding out counts. */
export function isUserBusy(): boolean {
  const top = rootNavigator.entries.at(-1)
  if (top && (top.kind !== 'page' || top.waits > 0 || _advertPages.includes(top))) return true
  return isWriting()
}

/** For the view of an advert: keeps such dialogs off it. */
export function useAdvertTime(): void {
  const page = useContext(RouteContext)
  useEffect(() => {
    _advertPages.push(page)
    return () => {
      _advertPages.splice(_advertPages.indexOf(page), 1)
      _openNext()
    }
  }, [page])
}
