import type { DisDataModel } from '@/models/content/dis_data_model'
import { RequestTool } from '@/request/request_tool'
import { turnLike } from '@/service/relation_service'
import { G } from '@/utils/g'

/** `pubTime` is the one that the post was opened with; its header may write it in another way. */
export async function likeContent({
  contentID,
  pubTime,
}: Pick<DisDataModel, 'contentID' | 'pubTime'>): Promise<void> {
  if (!G.requireSignIn()) return
  await turnLike({ type: 'post', id: contentID }, async () => {
    const isDone = await new RequestTool().find.userLikeCont(contentID, pubTime)
    if (!isDone) G.toast('操作失败')
    return isDone
  })
}
