/*
 * Holds one comment, the paged list of its replies and the input for writing another. The list
 * calls `_request` with its last row, and the first page that carries the comment fills `comment`.
 * `send` needs that comment, so nothing is posted before a page has brought it; afterwards it
 * updates the count, the notifier and the list.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { postComment } from '@/components/comment/post_comment'
import { CusInputController } from '@/components/input/cus_input_controller'
import { PagedList } from '@/components/lists/paged_list'
import type { ReplyCommentData } from '@/models/content/comment_models'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { CommentReplyedModelNoti } from '@/provider/content_notis'
import { RequestTool } from '@/request/request_tool'
import type { CommentPageRouter } from '@/routes/entity/page_routers'

/** More than most comments are high, so that one stays in view above the reply just sent. */
const ROOM_FOR_COMMENT = 700

export class CommenReplyListViewState extends ViewState<{ args: CommentPageRouter }> {
  readonly input = new CusInputController()
  readonly replies = this.part(
    new PagedList<ReplyCommentData>({
      request: ({ last }) => this._request(last),
      keyOf: (reply) => reply.id,
      shows: 'comment',
    }),
  )
  comment?: ReplyCommentData

  /** Answers whether the server took the reply. */
  async send(): Promise<boolean> {
    const { args } = this.props
    const { comment, replies } = this
    const reply = comment && (await postComment(this, this.input, args))
    if (!reply) return false
    // A missing count is taken as 0, so the first reply gives 1.
    comment.answerCount = (comment.answerCount ?? 0) + 1
    comment.lastAnswerName = CacheUserTool.user?.nickName
    Provider.of(CommentReplyedModelNoti).replyed(args, comment)
    // Without an id it comes with the list, which loads again.
    if (reply.id !== undefined)
      replies.setItems([reply, ...replies.items.filter(({ id }) => id !== reply.id)])
    replies.controller.jumpTo(0, ROOM_FOR_COMMENT)
    return true
  }

  private async _request(last?: ReplyCommentData): Promise<ReplyCommentData[] | undefined> {
    const page = await new RequestTool().comments.getCommentReplyList(
      this.props.args.commentID,
      last?.postdate,
    )
    // The first comment object is kept when later pages bring another, and with it the count that
    // `send` raised.
    this.comment ??= page.commentInfo
    // Without a comment the result is `undefined`, not a list; with one, a page that lacks replies
    // is an empty list.
    return this.comment && (page.reporyList ?? [])
  }
}
