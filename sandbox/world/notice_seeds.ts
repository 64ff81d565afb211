/*
 * Fills the message centres of a new world with backdated notices. The first named user gets a
 * long run of system and audit rows, then follows, likes and comments are read from their stores
 * and turned into notices for whoever they concern. Everything goes through notices.add, which
 * keeps the given time, where send would stamp the present.
 */
import { FavoriteType } from './follows.ts'
import { type Notice, NoticeType } from './notices.ts'
import type { World } from './world.ts'

const HOUR_MS = 3_600_000
const SYSTEM = [
  '你关注的球队本周六 15:00 有一场比赛，开赛前我们会再提醒你。',
  '本轮城市联赛的技术统计已更新，快去看看自己的数据吧。',
  '滨江体育公园本周三进行草皮养护，当天的场次顺延一天。给你带来不便，敬请谅解。',
]
const AUDIT = [
  '你发布的内容已通过审核。',
  '你上传的球队相册已通过审核。',
  '你的球员档案修改申请未通过：证件照不清晰，请重新上传。',
]

/** What happened before the service started: the seeded follows, likes and comments, and the service's own words. */
export function seedNotices({ users, notices, follows, contents }: World): true {
  const [first] = users.named
  const hoursAgo = (hours: number) => Date.now() - hours * HOUR_MS
  // Time is left out of the comparison, so the same comment made twice by one user on one content
  // gives one notice.
  const addOnce = (past: Omit<Notice, 'id'>) => {
    const isSame = ({ type, from, about, text }: Notice) =>
      type === past.type && from === past.from && about === past.about && text === past.text
    if (!notices.of(past.to).some(isSame)) notices.add(past)
  }

  // Calls add directly, since addOnce would keep just one row of each repeated text. System rows
  // are 2, 32, 62... hours old.
  for (let n = 0; n < 105; n++) {
    notices.add({ to: first, type: NoticeType.system, text: SYSTEM[n % 3], time: hoursAgo(2 + n * 30) })
    if (n < 45)
      notices.add({ to: first, type: NoticeType.audit, text: AUDIT[n % 3], time: hoursAgo(26 + n * 50) })
  }
  for (const to of users.named) {
    for (const [n, { user: from }] of follows.to(FavoriteType.user, to.id).entries()) {
      addOnce({ to, from, type: NoticeType.follow, text: '关注了你', time: hoursAgo(1 + n * 9) })
    }
  }
  // The last of the named users has an empty message centre.
  for (const about of contents.all.filter(({ author }) => author !== users.named.at(-1))) {
    const to = about.author
    for (const [n, from] of [...about.likedBy].entries()) {
      // Likes carry no time here, so they are spaced five minutes apart: the third liker comes 15
      // minutes after the content.
      const time = about.time + (n + 1) * 300_000
      if (from !== to) addOnce({ to, from, about, type: NoticeType.like, text: '点赞了', time })
    }
    for (const { author: from, text, time, isDeleted } of contents.commentsOn(about.id)) {
      if (from !== to && !isDeleted) addOnce({ to, from, about, type: NoticeType.comment, text, time })
    }
  }
  return true
}
