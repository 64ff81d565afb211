/*
 * Remembers hidden notices by advert id, where a stored false means hidden; notices without an id
 * share one key.
 */
import type { LaunchAdvert } from '@/models/config/launch_page_model'
import { preferences } from '@/platform/preferences'

const _key = (notice: LaunchAdvert) => `important_notice_show${notice.advertId ?? ''}`

export function hideNotice(notice: LaunchAdvert): void {
  preferences.setJson(_key(notice), false)
}

export function isNoticeHidden(notice: LaunchAdvert): boolean {
  return preferences.getBool(_key(notice)) === false
}
