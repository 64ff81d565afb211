import { rootNavigator } from './navigator'

const _waiting: (() => unknown)[] = []
let _stopWatching: (() => void) | undefined

/** Opens a dialog that nobody asked for once no other dialog or sheet is left, so that they never pile up. */
export function showUnasked(open: () => unknown): void {
  _waiting.push(open)
  _openNext()
}

function _openNext(): void {
  while (_waiting.length && !_isCovered()) _waiting.shift()?.()
  if (!_waiting.length) {
    _stopWatching?.()
    _stopWatching = undefined
  } else {
    _stopWatching ??= rootNavigator.addListener(_openNext)
  }
}

/** One that is still sliding out counts. */
function _isCovered(): boolean {
  const top = rootNavigator.entries.at(-1)
  return !!top && top.kind !== 'page'
}
