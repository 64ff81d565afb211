/*
 * Sends the typed text as a comment or a reply and copes with an answer that gets lost. The input
 * hands over to the action runner, which runs a send that can look up its own result on the
 * server. A confirmed comment then raises the shared count.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import type { CusInputController } from '@/components/input/cus_input_controller'
import { CommentModel, type ReplyCommentData } from '@/models/content/comment_models'
import { Provider } from '@/platform/notifier'
import type { ActionRunner } from '@/platform/view_state'
import { Relations } from '@/provider/relations'
import { RequestTool } from '@/request/request_tool'
import { findSince } from '@/service/find_sent'
import { sendOnce } from '@/service/send_once'

const TEXT_PART = 1

interface Target {
  contentID?: string
  publishDate?: string
  commentCount?: number
  /** Makes it a reply. */
  commentID?: string
}

/** What the user has written there since then. The server trims it. */
async function _find({ contentID, publishDate, commentID }: Target, text: string, since: number) {
  const { comments } = new RequestTool()
  // A reply is looked for among the replies to its comment, anything else in the content's comment
  // list.
  const written = commentID
    ? (await comments.getCommentReplyList(commentID)).reporyList
    : await comments.getCommentList(contentID, publishDate)
  // Both sides are trimmed, so "abc " typed matches "abc" stored; the author must be the user.
  const isIt = ({ user, contentDatas }: ReplyCommentData) =>
    CacheUserTool.isViewer(user?.id) && contentDatas?.some(({ content }) => content?.trim() === text.trim())
  return findSince(written, since, ({ postdate }) => postdate, isIt)
}

/** Posts what is typed. What the server doesn't take comes back into the input. */
export async function postComment(
  action: ActionRunner,
  input: CusInputController,
  target: Target,
): Promise<ReplyCommentData | undefined> {
  const content = input.text
  if (!content) return undefined
  const { contentID, publishDate, commentID } = target
  const parts = [CommentModel.of({ content, type: TEXT_PART })]
  const send = () =>
    sendOnce({
      deed: `comment ${contentID} ${commentID} ${content}`,
      form: 'bar',
      send: () => new RequestTool().comments.contentComment(contentID, publishDate, parts, { commentID }),
      find: (since) => _find(target, content, since),
    })
  const comment = await input.send(() =>
    action.run(send, { overlay: false, key: content, failure: '发送失败' }),
  )
  // Replies are not counted, nor is a post that brought no comment back.
  if (comment && !commentID) Provider.of(Relations).countComment(target)
  return comment
}
