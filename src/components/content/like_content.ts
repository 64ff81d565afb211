import type { DisDataModel } from '@/models/content/dis_data_model'
import type { ActionRunner } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { turnLike } from '@/service/relation_service'
import { G } from '@/utils/g'

export const LIKING = 'like'

/** `pubTime` is the one that the post was opened with; its header may write it in another way. */
export async function likeContent(
  action: ActionRunner,
  { contentId, pubTime }: Pick<DisDataModel, 'contentId' | 'pubTime'>,
): Promise<void> {
  if (!G.requireSignIn()) return
  const send = async () => {
    const isDone = await new RequestTool().find.userLikeCont(contentId, pubTime)
    if (!isDone) G.toast('操作失败')
    return isDone
  }
  await action.run(() => turnLike({ type: 'post', id: contentId }, send), { key: LIKING, overlay: false })
}
