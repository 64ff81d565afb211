import { HostError } from '../host'
import { toastOverlay } from '../overlay'
import { preferences } from '../preferences'
import type { LocalNotification } from '../system'
import type { Methods, Report } from './methods'

const KEY = 'standInReminders'
const CHECK_MS = 5000
/** A reminder that fell due while no page was open is dropped after this time. */
const STALE_MS = 10 * 60_000

function _pending(): LocalNotification[] {
  const saved = preferences.getJson(KEY)
  return Array.isArray(saved) ? saved.filter((each) => typeof each?.at === 'number') : []
}

function _without(id: number): LocalNotification[] {
  return _pending().filter((each) => each.id !== id)
}

/** Local notifications. They survive a reload, but fire only while the app is open in some tab. */
export function reminderMethods(report: Report): Methods {
  let timer: ReturnType<typeof setTimeout> | undefined

  function show({ id, title, body, payload }: LocalNotification): void {
    try {
      const notification = new Notification(title, { body, tag: `korvel-${id}` })
      notification.onclick = () => {
        window.focus()
        notification.close()
        report('notificationTapped', { payload })
      }
    } catch {
      // Phone browsers only notify through a service worker.
      toastOverlay.show(body, 'top')
    }
  }

  function watch(): void {
    clearTimeout(timer)
    const now = Date.now()
    for (const due of _pending().filter(({ at }) => at <= now)) {
      preferences.setJson(KEY, _without(due.id))
      if (now - due.at < STALE_MS) show(due)
    }
    if (_pending().length > 0) timer = setTimeout(watch, CHECK_MS)
  }

  return {
    initNotifications: watch,
    scheduleNotification(notification: LocalNotification) {
      if (globalThis.Notification?.permission !== 'granted') throw new HostError('denied')
      preferences.setJson(KEY, [..._without(notification.id), notification])
      watch()
    },
    pendingNotifications: () => _pending().map(({ id }) => id),
    cancelNotification: ({ id }: { id: number }) => void preferences.setJson(KEY, _without(id)),
  }
}
