import { useSyncExternalStore } from 'react'

/** Fields that bring up the keyboard. */
export const WRITING = 'textarea, [contenteditable], input:not([type=checkbox], [type=radio], [type=range])'

export function isWriting(): boolean {
  return globalThis.document?.activeElement?.matches(WRITING) === true
}

/** Pixels: less than any keyboard, more than a browser's bars. */
const KEYBOARD_HEIGHT = 120

function _subscribe(listener: () => void): () => void {
  const stop = new AbortController()
  for (const type of ['resize', 'scroll']) visualViewport?.addEventListener(type, listener, stop)
  return () => stop.abort()
}

let _inset = 0

function _measureInset(): void {
  if (!visualViewport) return
  _inset = Math.max(0, Math.floor(innerHeight - visualViewport.height - visualViewport.offsetTop))
}

/** Measures only once the view is there: while it is being drawn, that would lay out half of it. */
function _followInset(listener: () => void): () => void {
  _measureInset()
  return _subscribe(() => {
    _measureInset()
    listener()
  })
}

/** The pixels of the window that the keyboard covers: none where the window shrinks for it. */
export function useKeyboardInset(): number {
  return useSyncExternalStore(_followInset, () => _inset)
}

/** The system can put the keyboard away and leave the focus; only the room that comes back tells of it. */
export function onKeyboardClosed(listener: () => void): () => void {
  const measure = () => {
    const { height = innerHeight, scale = 1 } = visualViewport ?? {}
    return { width: innerWidth, height: height * scale }
  }
  let room = measure()
  let wasUp = false
  return _subscribe(() => {
    const now = measure()
    const isTurned = now.width !== room.width
    if (isTurned || now.height > room.height) room = now
    const isUp = room.height - now.height > KEYBOARD_HEIGHT
    if (wasUp && !isUp && !isTurned) listener()
    wasUp = isUp
  })
}
