import { useSyncExternalStore } from 'react'

function _subscribe(listener: () => void): () => void {
  const stop = new AbortController()
  for (const type of ['resize', 'scroll']) visualViewport?.addEventListener(type, listener, stop)
  return () => stop.abort()
}

function _inset(): number {
  if (!visualViewport) return 0
  return Math.max(0, Math.floor(innerHeight - visualViewport.height - visualViewport.offsetTop))
}

/** The pixels of the window that the keyboard covers: none where the window shrinks for it. */
export function useKeyboardInset(): number {
  return useSyncExternalStore(_subscribe, _inset)
}
