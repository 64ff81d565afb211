/*
 * Posts comments on content, and loads comments and the replies to them. Posting shows a refusal
 * as a toast and answers nothing, whereas loading throws a refusal that brings no data, so callers
 * of the two have to handle failure differently.
 */
import { type CommentModel, CommentReplyModel, ReplyCommentData } from '@/models/content/comment_models'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { RequestGroup, type Text } from './request_group'

const COMMENTED_EVENT = 67

export class RequestComments extends RequestGroup {
  /** With `commentID` it replies to that comment. Answers the new comment; a refusal is shown. */
  async contentComment(
    contentID: Text,
    PublishDate: Text,
    parts: CommentModel[],
    { commentID }: { commentID?: string } = {},
  ) {
    // `CommentCont` is a JSON string inside the body, not a nested list. `CommentID` is left out
    // altogether for a comment on the content itself.
    const body = {
      contentId: contentID,
      PublishDate,
      CommentCont: JSON.stringify(parts),
      ...(commentID && { CommentID: commentID }),
    }
    const reply = await this.change('comment', undefined, 'ContentComment', body)
    // The event is reported after this check, so a refused comment leaves none.
    if (!reply.okOrToast('发送失败')) return undefined
    UserActivityEventUtil.userActivityEvent(COMMENTED_EVENT, String(Date.now()))
    // It was accepted even when it isn't sent back, and must not be posted twice.
    return reply.one(ReplyCommentData) ?? new ReplyCommentData()
  }

  async getCommentList(
    contentID: Text,
    PublishDate: Text,
    { isHot = false, minTime }: { isHot?: boolean; minTime?: string } = {},
  ) {
    // An empty `minTime` is dropped like a missing one: the key isn't sent at all.
    const body = { contentId: contentID, PublishDate, isHot, ...(minTime && { minTime }) }
    const reply = await this.post('ContentCommentList', body)
    return reply.rows(ReplyCommentData)
  }

  async getCommentReplyList(commentID: Text, minTime?: string) {
    const reply = await this.post('CommentReplyList', { commentId: commentID, ...(minTime && { minTime }) })
    return reply.page(CommentReplyModel)
  }
}
