import { rootNavigator } from '@/platform/navigator'

/** For Back buttons: the second of two quick taps falls through the page that is leaving, onto the one below. */
export function backOnce(back: () => void): void {
  if (!rootNavigator.entries.some(({ kind, leaving }) => leaving && kind === 'page')) back()
}
