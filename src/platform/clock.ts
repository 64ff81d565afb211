// The time as it goes on while a page is open.
import { useSyncExternalStore } from 'react'
import { watchBackground } from './app_lifecycle'
import { ChangeNotifier } from './notifier'

const MINUTE_MS = 60_000
/** Records name the second, by a clock that ours follows to about a second. */
export const SLOP_MS = 2000

/** What the device's clock lacks to the server's. */
let _lag = 0

/** The time by which the server opens, closes and starts things, as far as its replies have told it. */
export function serverNow(): number {
  return Date.now() + _lag
}

/** Takes a reply's `Date` header, which names the second in which it was sent. A clock that agrees is left alone. */
export function learnServerTime(date: string | null, askedAt: number): void {
  const second = Date.parse(date ?? '')
  if (Number.isNaN(second)) return
  // It was sent after the request, and before now.
  const least = second - Date.now()
  const most = second + 1000 - askedAt
  _lag = Math.min(most, Math.max(least, _lag))
}

const _minutes = new ChangeNotifier()
let _stop = () => {}

function _start(): () => void {
  let timer: ReturnType<typeof setTimeout>
  const wait = () => {
    timer = setTimeout(tick, MINUTE_MS - (Date.now() % MINUTE_MS))
  }
  const tick = () => {
    wait()
    if (!globalThis.document?.hidden) _minutes.notifyListeners()
  }
  wait()
  const leaveBackground = watchBackground((inBackground) => inBackground || _minutes.notifyListeners())
  return () => {
    clearTimeout(timer)
    leaveBackground()
  }
}

/** Tells at every full minute in the front, and on return to it. In the background timers sleep, but not everywhere. */
export function watchMinutes(listener: () => void): () => void {
  if (!_minutes.hasListeners) _stop = _start()
  const leave = _minutes.addListener(listener)
  return () => {
    leave()
    if (!_minutes.hasListeners) _stop()
  }
}

const _today = () => new Date().toDateString()

/** Tells when another day has begun, and whether it did while nobody was there. */
export function watchDay(listener: (wasAway: boolean) => void): () => void {
  let shown = _today()
  let seenAt = Date.now()
  return watchMinutes(() => {
    const wasAway = Date.now() - seenAt > 2 * MINUTE_MS
    seenAt = Date.now()
    if (shown === _today()) return
    shown = _today()
    listener(wasAway)
  })
}

/** What `read` makes of the present time, such as "今天 19:30". The view is drawn again when that changes. */
export function useNow<T extends string | number | boolean | undefined>(read: () => T): T {
  return useSyncExternalStore(watchMinutes, read)
}

/** Draws a view again when another day begins, for one that names many days. */
export function useToday(): void {
  useNow(_today)
}
