/*
 * Announces important notices and reads back what a user has been sent. The reader finds the user
 * by the id in the call, not by who is signed in, and does not touch isRead.
 */
import type { Handlers } from '../../core/call.ts'
import { timeText } from '../../world/dates.ts'
import type { Announcement } from '../../world/notices.ts'
import { userJson } from '../account/user_json.ts'

/**
 * An announcement is shown from one day before its time to one day after, a window of 48 hours.
 */
const DAY_MS = 86_400_000

/** An important notice of the start-up configuration. */
export const announcementJson = ({ id, title, webUrl, time }: Announcement) => ({
  advertId: id,
  nativeType: '8',
  title,
  webUrl,
  startTimestamp: time - DAY_MS,
  endTimestamp: time + DAY_MS,
})

export const controls: Handlers = {
  publishNotice: (call) =>
    announcementJson(call.world.notices.announce(call.requireText('title'), call.text('webUrl'))),

  /** What the user `id` has been sent. */
  notices(call) {
    const user = call.world.users.require(call.requireText('id'))
    return call.world.notices.of(user).map(({ id, type, text, from, time }) => ({
      id,
      noticeType: type,
      cont: text,
      fromUser: from && userJson(call, from),
      time: timeText(time),
    }))
  },
}
