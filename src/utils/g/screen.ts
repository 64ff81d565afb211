import { Platform } from '@/platform/host'
import { isLandscape } from '@/platform/landscape'
import { System } from '@/platform/system'
import { StyleUtil } from '@/utils/look/style_util'

/** Whether the screen is turned on its side. A wide desktop window isn't: it shows an upright column. */
export function isFullScreen(): boolean {
  if (isLandscape()) return true
  if (!(globalThis.innerWidth > globalThis.innerHeight)) return false
  return matchMedia('(pointer: coarse)').matches || Boolean(document.fullscreenElement)
}

/** In pixels, of the upright screen, also while it is turned. */
export function screenWidth(): number {
  return StyleUtil.w(750)
}

export function screenHeight(): number {
  return isFullScreen() ? Math.max(innerWidth, innerHeight) : (globalThis.innerHeight ?? 667)
}

/** In pixels: what the status bar and the home indicator cover. */
export function screenPadding(): { top: number; bottom: number } {
  const style = globalThis.getComputedStyle?.(document.documentElement)
  const inset = (side: string) => Number.parseFloat(style?.getPropertyValue(`--safe-${side}`)) || 0
  return { top: inset('top'), bottom: inset('bottom') }
}

export function isLowEndDevice(): boolean {
  const [short, long] = [screen.width, screen.height].sort((a, b) => a - b)
  if (Platform.isIOS) return (short === 375 && long === 667) || (short === 414 && long === 736)
  return Math.round(long * devicePixelRatio) < 1080 || Math.round(short * devicePixelRatio) < 720
}

export function hideKeyboard(): void {
  ;(globalThis.document?.activeElement as HTMLElement | undefined)?.blur()
}

/** For the field that has the focus. */
export function showKeyboard(): void {
  void System.showKeyboard()
}
