import type { KeyboardEvent } from 'react'

/** Of the Enter that ends a composition in Safari, which no longer says `isComposing`. */
const IME_KEY_CODE = 229

/** The key belongs to the input method, not to the app. */
export const isComposing = (event: KeyboardEvent) =>
  event.nativeEvent.isComposing || event.keyCode === IME_KEY_CODE
