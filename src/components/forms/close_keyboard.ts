import type { MouseEvent } from 'react'
import { G } from '@/utils/g'

const FIELDS = 'input, textarea'

/** The `onClickCapture` of a page with fields: iOS leaves the keyboard open after a tap beside them. */
export function closeKeyboard({ target }: MouseEvent): void {
  const isTyping = document.activeElement?.matches(FIELDS)
  if (isTyping && target instanceof Element && !target.closest(`label, ${FIELDS}`)) G.hideKeyboard()
}
