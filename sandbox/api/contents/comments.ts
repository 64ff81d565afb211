/*
 * Serves the comments on a content and the replies to a comment, and lets signed-in users post and
 * like. Both lists run through pageJson, which cuts the page before commentJson looks up the
 * replies of its rows. Posting reads the text out of the client's JSON parts, stores the comment
 * and then notifies the person it answers.
 */
import { type Call, type Handlers, isJson, type Json, Params, Refusal } from '../../core/call.ts'
import { pageByCursor } from '../../core/paging.ts'
import { pictureUrl } from '../../storage/files.ts'
import type { Comment } from '../../world/contents.ts'
import { timeText } from '../../world/dates.ts'
import { NoticeType } from '../../world/notices.ts'
import { userJson } from '../account/user_json.ts'

const PAGE_SIZE = 10
const MAX_LENGTH = 500

const named = (call: Call, key: string) => call.world.contents.requireComment(call.requireText(key))

/**
 * A sticker takes precedence over a scene, and its one address serves as both icon and gif.
 */
function pictureParts({ origin }: Call, { scene, sticker }: Comment): Json[] {
  const gif = sticker && `${origin}/storage/stickers/${encodeURIComponent(sticker)}.png`
  if (gif) return [{ type: 3, icon: gif, gif }]
  return scene ? [{ type: 2, icon: pictureUrl(origin, 'cover', scene) }] : []
}

function commentJson(call: Call, comment: Comment): Json {
  const replies = call.world.contents.repliesTo(comment)
  // A deleted comment keeps its place in the list, with its text blanked and isDelete set to 1.
  const content = comment.isDeleted ? '' : comment.text
  return {
    id: comment.id,
    detailId: comment.contentId,
    content,
    contentDatas: [{ type: 1, content }, ...pictureParts(call, comment)],
    user: userJson(call, comment.author),
    postdate: timeText(comment.time),
    isDelete: Number(comment.isDeleted === true),
    isLike: Number(call.user !== undefined && comment.likedBy.has(call.user)),
    likeCount: comment.likedBy.size,
    answerCount: replies.length,
    lastAnswerName: replies[0]?.author.nickName,
  }
}

function pageJson(call: Call, rows: Comment[]): Json[] {
  // The cursor is a comment's time in the same text form that postdate sends.
  const page = pageByCursor(rows, call.text('minTime'), ({ time }) => timeText(time), PAGE_SIZE)
  return page.map((comment) => commentJson(call, comment))
}

function postedText(call: Call): string {
  try {
    // Parts that are not objects or have no content add nothing, so [{"content":"a"}, 5,
    // {"content":"b"}] gives "ab". A missing field, broken JSON or a value that is not a list all
    // end in the same refusal.
    const parts: unknown[] = JSON.parse(call.requireText('CommentCont'))
    return parts.map((part) => (isJson(part) && new Params(part).text('content')) || '').join('')
  } catch {
    throw new Refusal('评论格式有误')
  }
}

export const showcase: Handlers = {
  commentWithReplies({ world: { contents } }) {
    // flatMap builds a new array, so this sort does not disturb the stored comments.
    const [comment] = contents.all
      .flatMap(({ id }) => contents.commentsOn(id))
      .sort((a, b) => contents.repliesTo(b).length - contents.repliesTo(a).length)
    const { id, time } = contents.require(comment.contentId)
    return { contentID: id, publishDate: timeText(time), commentID: comment.id }
  },
}

export const handlers: Handlers = {
  ContentCommentList(call) {
    const thread = call.world.contents.commentsOn(call.requireText('contentId'))
    return pageJson(call, call.flag('isHot') ? thread.filter((one) => one.likedBy.size >= 5) : thread)
  },

  CommentReplyList(call) {
    const comment = named(call, 'commentId')
    const reporyList = pageJson(call, call.world.contents.repliesTo(comment))
    return { commentInfo: commentJson(call, comment), reporyList }
  },

  ContentComment(call) {
    const user = call.requireUser()
    // Trimmed before the checks, so blank text counts as empty and outer spaces do not use up the
    // limit. Exactly 500 is accepted; length counts UTF-16 units, so an emoji can take two or
    // more.
    const text = postedText(call).trim()
    if (!text) throw new Refusal('评论内容不能为空')
    if (text.length > MAX_LENGTH) throw new Refusal(`评论最多${MAX_LENGTH}个字`)
    // An empty or absent CommentID makes a comment on the content itself, not a reply.
    const comment = call.world.contents.comment({
      contentId: call.requireText('contentId'),
      parent: call.text('CommentID') ? named(call, 'CommentID') : undefined,
      author: user,
      text,
    })
    const about = call.world.contents.all.find(({ id }) => id === comment.contentId)
    // A reply notifies the author of the comment it answers, and other comments the content's
    // author. If the content is not among contents.all, no notice is sent.
    const to = comment.parent?.author ?? about?.author
    if (to && about) call.world.notices.send(to, NoticeType.comment, text, user, about)
    return commentJson(call, comment)
  },

  UserLikeComment(call) {
    const user = call.requireUser()
    call.world.contents.toggleLike(named(call, 'id'), user)
  },
}
