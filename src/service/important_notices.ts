import type { LaunchAdvert } from '@/models/config/launch_page_model'
import { serverNow } from '@/platform/clock'
import { preferences } from '@/platform/preferences'

const NOTICE_TYPE = '8'

/** The notices in force at this start. The tab shell shows the first one. */
export let importantNotices: LaunchAdvert[] = []

/** A configuration without any adverts changes nothing. */
export function selectImportantNotices(adverts: LaunchAdvert[] | undefined): void {
  if (!adverts?.length) return
  const now = serverNow()
  importantNotices = adverts.filter(
    ({ nativeType, startTimestamp = Number.NaN, endTimestamp = Number.NaN }) =>
      nativeType === NOTICE_TYPE && startTimestamp <= now && now <= endTimestamp,
  )
}

const _key = (notice: LaunchAdvert) => `important_notice_show${notice.advertID ?? ''}`

export function hideNotice(notice: LaunchAdvert): void {
  preferences.setJson(_key(notice), false)
}

export function isNoticeHidden(notice: LaunchAdvert): boolean {
  return preferences.getBool(_key(notice)) === false
}
