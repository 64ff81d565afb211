import type { CusInputController } from '@/components/input/cus_input_controller'
import { CommentModel, type ReplyCommentData } from '@/models/content/comment_models'
import type { ActionRunner } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { sendOnce } from '@/service/send_once'

const TEXT_PART = 1

/** Posts what is typed, as a reply where a comment is named. The text stays until the server has taken it. */
export async function postComment(
  action: ActionRunner,
  input: CusInputController,
  { contentId, publishDate, commentId }: { contentId?: string; publishDate?: string; commentId?: string },
): Promise<ReplyCommentData | undefined> {
  const content = input.text
  if (!content) return undefined
  const parts = [CommentModel.of({ content, type: TEXT_PART })]
  const post = () => new RequestTool().comments.contentComment(contentId, publishDate, parts, { commentId })
  const send = () => sendOnce(`comment ${contentId} ${content}`, post)
  const comment = await action.run(send, { overlay: false, failure: '发送失败' })
  if (comment && input.text === content) input.setText('')
  return comment
}
