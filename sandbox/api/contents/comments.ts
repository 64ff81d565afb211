import { randomUUID } from 'node:crypto'
import { type Call, type Handlers, isJson, type Json, Params, Refusal } from '../../core/call.ts'
import { timeText } from '../../world/dates.ts'
import { type User, userJson } from '../../world/users.ts'
import { perWorld, type World } from '../../world/world.ts'

const PAGE_SIZE = 10
const MAX_LENGTH = 500
/** Any id can be commented on; this one has a discussion already. */
const DISCUSSED_CONTENT = '1'
const TALK = [
  '这脚远射太漂亮了[点赞][点赞]',
  '现场看的，气氛比视频里还要好，下半场最后十分钟全场都站起来了，孩子回家路上还在说那个倒钩。下一轮在哪个场地？',
  '门将尽力了[流泪]',
  '约下周六的球，缺两个后卫⚽',
  '这球越位了吧[看VAR]',
  '求一个完整回放',
  '教练的换人很关键',
  '[666]',
]
const SEEDED = 24

interface Comment {
  id: string
  contentId: string
  /** Of a reply. */
  parentId?: string
  user: User
  text: string
  time: number
  likedBy: Set<string>
  isDeleted?: boolean
}

function seed({ users }: World): Comment[] {
  const comment = (n: number, text: string, minutesAgo: number): Comment => ({
    id: randomUUID(),
    contentId: DISCUSSED_CONTENT,
    user: users.all[(n + 1) % users.all.length],
    text,
    time: Date.now() - minutesAgo * 60_000,
    likedBy: new Set(users.all.slice(1, 6 - (n % 6)).map((user) => user.id)),
  })
  const thread = Array.from({ length: SEEDED }, (_, n) => comment(n, TALK[n % TALK.length], 30 + n * 17))
  thread[5].isDeleted = true
  const replies = ['还是滨江体育公园', '同问'].map((text, n) => ({
    ...comment(4 - n, text, 10 + n),
    parentId: thread[1].id,
  }))
  return [...replies, ...thread]
}

/** Newest first. */
const comments = perWorld(seed)

const repliesTo = (world: World, { id }: Comment) => comments(world).filter((one) => one.parentId === id)

const threadOf = (world: World, contentId: string) =>
  comments(world).filter((one) => one.contentId === contentId && !one.parentId)

export const commentCount = (world: World, contentId: string) => threadOf(world, contentId).length

function named(call: Call, key: string): Comment {
  const id = call.requireText(key)
  const comment = comments(call.world).find((one) => one.id === id)
  if (!comment) throw new Refusal('评论不存在')
  return comment
}

function commentJson(call: Call, comment: Comment): Json {
  const replies = repliesTo(call.world, comment)
  const content = comment.isDeleted ? '' : comment.text
  return {
    id: comment.id,
    detailId: comment.contentId,
    content,
    contentDatas: [{ type: 1, content }],
    user: userJson(comment.user, call.origin),
    postdate: timeText(comment.time),
    isDelete: Number(comment.isDeleted === true),
    isLike: Number(comment.likedBy.has(call.user?.id ?? '')),
    likeCount: comment.likedBy.size,
    answerCount: replies.length,
    lastAnswerName: replies[0]?.user.nickName,
  }
}

/** The cursor has only seconds, so a page never ends in the middle of one. */
function pageJson(call: Call, rows: Comment[]): Json[] {
  const before = call.text('minTime')
  const older = rows.filter(({ time }) => !before || timeText(time) < before)
  const last = older[PAGE_SIZE - 1]
  return older
    .filter(({ time }) => !last || timeText(time) >= timeText(last.time))
    .map((comment) => commentJson(call, comment))
}

function postedText(call: Call): string {
  try {
    const parts: unknown[] = JSON.parse(call.requireText('CommentCont'))
    return parts.map((part) => (isJson(part) && new Params(part).text('content')) || '').join('')
  } catch {
    throw new Refusal('评论格式有误')
  }
}

export const handlers: Handlers = {
  ContentCommentList(call) {
    const thread = threadOf(call.world, call.requireText('contentId'))
    return pageJson(call, call.flag('isHot') ? thread.filter((one) => one.likedBy.size >= 5) : thread)
  },

  CommentReplyList(call) {
    const comment = named(call, 'commentId')
    const reporyList = pageJson(call, repliesTo(call.world, comment))
    return { commentInfo: commentJson(call, comment), reporyList }
  },

  ContentComment(call) {
    const user = call.requireUser()
    const text = postedText(call).trim()
    if (!text) throw new Refusal('评论内容不能为空')
    if (text.length > MAX_LENGTH) throw new Refusal(`评论最多${MAX_LENGTH}个字`)
    const comment = {
      id: randomUUID(),
      contentId: call.requireText('contentId'),
      parentId: call.text('CommentID') && named(call, 'CommentID').id,
      user,
      text,
      time: Date.now(),
      likedBy: new Set<string>(),
    }
    comments(call.world).unshift(comment)
    return commentJson(call, comment)
  },

  UserLikeComment(call) {
    const { id } = call.requireUser()
    const { likedBy } = named(call, 'id')
    if (!likedBy.delete(id)) likedBy.add(id)
  },
}
