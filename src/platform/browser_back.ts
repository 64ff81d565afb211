// A browser doesn't ask the page about Back, it only tells which history entry it has gone to. So the app keeps at
// least as many entries as it has routes, and closes one route for each step back.
import { rootNavigator } from './navigator'

/** The state of each history entry that the app has added. */
interface Place {
  /** How many entries lie between it and whatever was open before the app. */
  index: number
  /** How many times Back can be pressed from here before it reaches the app's first entry, or a frame's. */
  presses: number
}

const _place = (): Place => history.state ?? { index: 0, presses: 0 }

let _lastIndex = 0
/** The history's length without what a frame has added since. */
let _length = 0
/** We are on an entry that a tap has added. Safari's own Back button passes over the others. */
let _isTapped = false

function _add({ index, presses }: Place): void {
  history.pushState({ index: index + 1, presses: presses + 1 } satisfies Place, '')
  _lastIndex = index + 1
  _length = history.length
  _isTapped = false
}

/** Back uses up one entry for each route that it closes, and two to leave the app. */
function _arm(): void {
  const added = history.length - _length
  // A frame's entries swallow Back, even after the frame has gone, so new ones go on top of them.
  if (added > 0) _add({ index: _place().index + added, presses: -1 })
  while (_place().presses < rootNavigator.routes.length) _add(_place())
}

/** The browser's Back closes what is on top, as the Back key of a phone does. */
export function followBrowserBack(): void {
  _lastIndex = _place().index
  _length = history.length
  rootNavigator.observers.add({ didPush: _arm })
  document.addEventListener('load', ({ target }) => target instanceof HTMLIFrameElement && _arm(), true)
  const onClick = ({ isTrusted }: MouseEvent) => {
    if (!isTrusted) return
    _arm()
    // Enough for what the tap may open, and for the question at the end.
    while (!_isTapped || _place().presses < rootNavigator.routes.length + 2) {
      _add(_place())
      _isTapped = true
    }
  }
  addEventListener('click', onClick, true)
  addEventListener('popstate', async () => {
    const { index } = _place()
    const isForward = index >= _lastIndex
    _lastIndex = index
    _isTapped = false
    if (isForward) return
    if (await rootNavigator.maybePop()) _arm()
    else history.go(-1 - _place().index)
  })
}
