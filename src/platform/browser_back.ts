import { rootNavigator } from './navigator'

const SPARE = 'korvel-back'

/** The history's length with the spare entry on top; a frame that navigates makes it longer. */
let _armedLength = 0
/** How many entries lie between the app's first one and the one below the spare, which has this as its state. */
let _buried = 0

function _arm(): void {
  if (history.state === SPARE) {
    const added = history.length - _armedLength
    if (added > 0) {
      // A frame's entries swallow Back, even after the frame has gone, so a new pair goes on top of them.
      _buried += added + 2
      history.pushState(_buried, '')
    } else if (_buried < rootNavigator.routes.length) {
      // From a spare that was set without a touch, Safari's Back also passes over the entry below it.
      history.replaceState(++_buried, '')
    } else {
      return
    }
  }
  history.pushState(SPARE, '')
  _armedLength = history.length
}

/** The browser's Back uses up one spare history entry, which is set again unless the app is to be left. */
export function followBrowserBack(): void {
  _armedLength = history.length
  _arm()
  rootNavigator.addListener(_arm)
  document.addEventListener('load', ({ target }) => target instanceof HTMLIFrameElement && _arm(), true)
  addEventListener('popstate', async () => {
    if (history.state === SPARE) return
    _buried = Number(history.state)
    if (await rootNavigator.maybePop()) _arm()
    else history.go(-1 - _buried)
  })
}
