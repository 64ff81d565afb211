import { HostError } from '../host'
import { toastOverlay } from '../overlay'

/** The stand-in's answers on one channel. Only the app calls them, so the arguments are trusted. */
export type Methods = Record<string, (args: never) => unknown>

/** Calls the app on one channel. */
export type Report = (method: string, args?: unknown) => void

export function unsupported(): never {
  throw new HostError('unsupported', 'A browser cannot do this')
}

export function cannotUpdate(): void {
  toastOverlay.show('浏览器中无法安装更新')
}

export function nothingToDo(): void {}

/** Closes a screen that was opened with `?route=`; a page cannot close the browser. */
export function closeScreen(): void {
  const url = new URL(location.href)
  if (!url.searchParams.has('route')) unsupported()
  url.searchParams.delete('route')
  location.replace(url)
}
