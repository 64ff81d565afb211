/*
 * Chooses a title and a detail line for a place, passing over texts of fewer than two characters.
 */
import type { UserLocationModel } from '@/models/account/user_location_model'

const _isLong = (text: string) => text.length >= 2

/** How a place is shown, whatever is known of it. */
export function placeLines({ name = '', address = '', addrDetail = '' }: UserLocationModel) {
  const pieces = address.includes('-') ? address.split('-') : ['']
  const title = _isLong(name) ? name : (pieces.at(-1) ?? '')
  const shownTitle = _isLong(title) ? title : address
  // Name 'A' with '广东省-深圳市' gives the title '深圳市' and the detail '广东省'.
  const detail = _isLong(name) || _isLong(addrDetail) ? addrDetail : pieces[0]
  return { title: shownTitle, detail: _isLong(detail) ? detail : shownTitle }
}
