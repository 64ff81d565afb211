import { PageVolume } from '../video/page_volume'
import type { Methods } from './methods'
import './screen_methods.css'

/** Browsers turn the screen only on a phone, in full screen; elsewhere the style sheet turns the app. */
export async function lockOrientation(kind: 'landscape' | 'portrait'): Promise<void> {
  document.documentElement.toggleAttribute('data-turns-app', kind === 'landscape')
  await (screen.orientation as { lock?(kind: string): Promise<void> }).lock?.(kind).catch(() => {})
}

export function screenMethods(): Methods {
  let brightness = 1
  let keepsAwake = false
  let wakeLock: Promise<WakeLockSentinel | undefined> | undefined

  function renewWakeLock(): void {
    void wakeLock?.then((lock) => lock?.release())
    wakeLock = keepsAwake ? navigator.wakeLock?.request().catch(() => undefined) : undefined
  }
  // The browser takes the lock away from a hidden page.
  document.addEventListener('visibilitychange', renewWakeLock)

  return {
    getBrightness: () => brightness,
    setBrightness({ value }: { value: number }) {
      brightness = value
      const filter = value < 1 ? `brightness(${0.2 + 0.8 * value})` : 'none'
      document.documentElement.style.setProperty('--picture-filter', filter)
    },
    getVolume: () => PageVolume.value,
    setVolume({ value }: { value: number }) {
      PageVolume.value = value
    },
    setKeepAwake({ on }: { on: boolean }) {
      keepsAwake = on
      renewWakeLock()
    },
  }
}
