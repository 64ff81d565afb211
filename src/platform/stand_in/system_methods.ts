/*
 * Answers the app's system calls with browser APIs, from one table keyed by the method names that
 * `../system` invokes. Groups from sibling modules are spread in first, so an entry written here
 * wins over one of the same name. Location and notifications use the browser's own permissions,
 * and other names go to the media permission functions.
 */
import { HostError } from '../host'
import type {
  Orientation,
  Permission,
  PermissionStatus,
  Position,
  ShareAnswer,
  ShareContent,
  SystemBars,
} from '../system'
import { libraryMethods, saveToLibrary } from './library'
import { type Methods, nothingToDo, type Report, unsupported } from './methods'
import { mediaPermissionStatus, requestMediaPermission } from './permissions'
import { reminderMethods } from './reminders'
import { lockOrientation, screenMethods } from './screen_methods'
import { download, heicToJpg, readAsFile, share } from './sharing'

/** Anything else could run inside the app's own origin, or has no handler that a page can know of. */
const OPENABLE = /^(https?|tel|sms|mailto):/i

/**
 * Code 1 is a refusal. No position (2) and a timeout (3) both become 'unavailable', a difference
 * that `requestPermission` relies on.
 */
function _position(): Promise<Position> {
  return new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
      ({ code, message }) => reject(new HostError(code === 1 ? 'denied' : 'unavailable', message)),
      { maximumAge: 60_000, timeout: 15_000 },
    )
  })
}

const _isBrowsers = (name: Permission) => name === 'location' || name === 'notification'

async function _permissionStatus({ name }: { name: Permission }): Promise<PermissionStatus> {
  if (!_isBrowsers(name)) return mediaPermissionStatus(name)
  const state =
    name === 'location'
      ? (await navigator.permissions.query({ name: 'geolocation' })).state
      : Notification.permission
  if (state === 'granted') return 'granted'
  // A browser doesn't ask again after a refusal.
  return state === 'denied' ? 'permanentlyDenied' : 'prompt'
}

export function systemMethods(report: Report): Methods {
  return {
    ...reminderMethods(report),
    ...screenMethods(),
    ...libraryMethods,

    // 'all' and 'top' both leave full screen. `exitFullscreen` rejects when nothing is in full
    // screen, hence the check.
    async setSystemBars({ bars }: { bars: SystemBars }) {
      if (bars === 'none') await document.documentElement.requestFullscreen()
      else if (document.fullscreenElement) await document.exitFullscreen()
    },
    // Only the first entry counts, so the list must not be empty: 'landscapeLeft' locks to
    // 'landscape'.
    setOrientations: ({ orientations }: { orientations: Orientation[] }) =>
      lockOrientation(orientations[0].startsWith('landscape') ? 'landscape' : 'portrait'),
    deviceInfo: () => ({ model: 'browser' }),

    canOpenUrl: ({ url }: { url: string }) => OPENABLE.test(url),
    openUrl({ url }: { url: string }) {
      if (!OPENABLE.test(url)) unsupported()
      // With `noopener` this would answer null even on success and look blocked, so the opener is
      // cut afterwards.
      const opened = window.open(url)
      if (!opened) throw new HostError('denied', 'The browser blocked the new window')
      opened.opener = null
    },

    permissionStatus: _permissionStatus,
    async requestPermission({ name }: { name: Permission }): Promise<PermissionStatus> {
      if (!_isBrowsers(name)) return requestMediaPermission(name)
      if (name === 'notification')
        return (await Notification.requestPermission()) === 'granted' ? 'granted' : 'denied'
      // Asking for a position is what brings up the prompt. A timeout still counts as 'granted',
      // since only code 1 means a refusal.
      return _position().then(
        () => 'granted',
        (error: HostError) => (error.code === 'denied' ? 'denied' : 'granted'),
      )
    },
    isLocationEnabled: () => 'geolocation' in navigator,
    currentPosition: _position,

    // A failed read ends this before anything is saved. `System.saveToAlbum` takes nothing but
    // `true` for success.
    async saveToAlbum({ path }: { path: string }) {
      const file = await readAsFile(path)
      await saveToLibrary(path)
      download(file, file.name)
      return true
    },
    chooseFolder: unsupported,
    saveToFolder: async ({ path, name }: { path: string; name: string }) =>
      download(await readAsFile(path), name),
    heicToJpg,
    shareConsent: nothingToDo,
    // `imageUrl` goes in only when `url` is empty. Empty parts are dropped, so 'Hi' without either
    // stays 'Hi', with no trailing space.
    share: async ({ title, text, url, imageUrl, imagePath }: ShareContent): Promise<ShareAnswer> => ({
      state: await share({ title, text: [text, url || imageUrl].filter(Boolean).join(' '), imagePath }),
    }),

    setStatusBarStyle: unsupported,
    showKeyboard: unsupported,
    clearWebCookies: unsupported,
    analyticsStart: unsupported,
    analyticsSignIn: unsupported,
    analyticsSignOut: unsupported,
    analyticsEvent: unsupported,
  }
}
