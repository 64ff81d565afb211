/*
 * Turns the notices that a user has received into message screens: a summary with one row per
 * kind, and paged lists of a single kind. The list handlers share pageJson, and it and the summary
 * both read through inbox, which runs the seeding first and needs a signed-in user. The summary
 * leaves isRead alone, while a list sets it, so opening a list lowers the unread count of the next
 * summary.
 */
import { type Call, type Handlers, type Json, Refusal } from '../../core/call.ts'
import { pageByCursor } from '../../core/paging.ts'
import type { Content } from '../../world/contents.ts'
import { timeText } from '../../world/dates.ts'
import { seedNotices } from '../../world/notice_seeds.ts'
import { type Notice, NoticeType } from '../../world/notices.ts'
import { perWorld } from '../../world/world.ts'
import { userJson } from '../account/user_json.ts'

const Block = { text: 1, picture: 2, video: 4 } as const

const seeded = perWorld(seedNotices)

function inbox(call: Call, type: number): Notice[] {
  seeded(call.world)
  return call.world.notices.of(call.requireUser()).filter((notice) => notice.type === type)
}

/** Opening a list reads all of its kind. */
function pageJson(call: Call, type: number, rowJson: (notice: Notice) => Json) {
  const notices = inbox(call, type)
  for (const notice of notices) notice.isRead = true
  const page = pageByCursor(notices, call.text('minTime'), ({ time }) => timeText(time))
  // The last row's time is the cursor: the client sends it back as minTime to get the following
  // page. An empty page has no last row and so gives no cursor.
  const last = page.at(-1)
  return { list: page.map(rowJson), minTime: last && timeText(last.time) }
}

function blockType({ kind }: Content): number {
  if (kind === 'article') return Block.text
  return kind === 'pictures' ? Block.picture : Block.video
}

export const handlers: Handlers = {
  Message: (call) =>
    Object.values(NoticeType).flatMap((noticeType) => {
      const notices = inbox(call, noticeType)
      // flatMap drops the empty array, so a kind without notices gets no row, and notices[0]
      // exists below.
      if (notices.length === 0) return []
      const noReadCount = notices.filter(({ isRead }) => !isRead).length
      // The first notice stands for the latest, so this depends on the order in which the notices
      // are listed.
      return { noticeType, noReadCount, recentTime: timeText(notices[0].time), newMsg: notices[0].text }
    }),

  Notice: (call) =>
    pageJson(call, call.requireInt('noticeType'), ({ id, text, time, from }) => ({
      id,
      cont: from ? `${from.nickName} ${text}` : text,
      time: timeText(time),
      fromUser: from && userJson(call, from),
    })),

  MyGetComment(call) {
    // getType is a position in this array: 0 picks comments, 1 picks likes, and 2 finds nothing
    // and is refused.
    const type = [NoticeType.comment, NoticeType.like][call.requireInt('getType')]
    if (!type) throw new Refusal('消息类型有误')
    return pageJson(call, type, ({ text, time, from, about }) => ({
      atTime: timeText(time),
      atUser: from && userJson(call, from),
      contentId: about?.id,
      title: about?.title,
      pubTime: about && timeText(about.time),
      contentDatas: about && [{ type: blockType(about), content: about.title }],
      commentData: { contentDatas: [{ type: Block.text, content: text }] },
    }))
  },
}
