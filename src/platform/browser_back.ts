import { rootNavigator } from './navigator'

const SPARE = 'korvel-back'

function _arm(): void {
  if (history.state !== SPARE) history.pushState(SPARE, '')
}

/** The browser's Back uses up one spare history entry, which is set again unless the app is to be left. */
export function followBrowserBack(): void {
  _arm()
  rootNavigator.addListener(_arm)
  addEventListener('popstate', async () => {
    if (history.state === SPARE) return
    if (await rootNavigator.maybePop()) _arm()
    else history.back()
  })
}
