import { useSyncExternalStore } from 'react'

function _onHashChange(listener: () => void): () => void {
  addEventListener('hashchange', listener)
  return () => removeEventListener('hashchange', listener)
}

/** What follows the "#". */
export function useAddress(): string {
  return useSyncExternalStore(_onHashChange, () => location.hash.slice(1))
}

/** Not a link: that would add a history entry, which the navigator takes for Back. */
export function setAddress(address: string): void {
  history.replaceState(history.state, '', `#${address}`)
  dispatchEvent(new Event('hashchange'))
}
