/*
 * Builds the address of the feedback page for the current platform, with the user's details as
 * encoded query parameters.
 */
import { settings } from '@/common/settings'
import { Platform } from '@/platform/host'
import type { FeedbackPageRoute } from '@/routes/entity/page_routers'

/** The app's page of the feedback service, told who is writing. */
export function feedbackAddress({ userID = '', nickName, photo }: FeedbackPageRoute): string {
  const { android, ios, defaultAvatar } = settings.feedback
  const page = Platform.isIOS ? ios : android
  // Without a nickname the plain page is returned, even if a userID is known.
  if (!nickName) return page
  const avatar = photo ? photo.replace('http://', 'https://') : defaultAvatar
  return `${page}?${new URLSearchParams({ nickname: nickName, openid: userID, avatar })}`
}
