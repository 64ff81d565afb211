import type { DisDataModel } from '@/models/content/dis_data_model'
import { Provider } from '@/platform/notifier'
import { type ActionRunner, ViewState } from '@/platform/view_state'
import { DisplayDataSyncModelNoti } from '@/provider/content_notis'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

const LIKING = 'like'

/**
 * Likes, or takes the like back. The record gets the outcome even if its card has scrolled away by then.
 * `target` is for a page that was opened with another address than the record has.
 */
export async function likeContent(
  action: ActionRunner,
  data: DisDataModel,
  target: Pick<DisDataModel, 'contentId' | 'pubTime'> = data,
): Promise<void> {
  if (!G.requireSignIn()) return
  const like = async () => {
    const wasLiked = Boolean(data.isLike)
    if (!(await new RequestTool().find.userLikeCont(target.contentId, target.pubTime)))
      return G.toast('操作失败')
    // The content's page, opened meanwhile, may have brought the outcome already.
    if (Boolean(data.isLike) !== wasLiked) return
    data.isLike = data.isLike ? 0 : 1
    if (data.isLike) data.likeCount = (data.likeCount ?? 0) + 1
    else data.likeCountReduce()
    Provider.of(DisplayDataSyncModelNoti).setDisplayData(data)
  }
  await action.run(like, { key: LIKING, overlay: false })
}

export class LikeState extends ViewState<{ data: DisDataModel }> {
  get isLiking(): boolean {
    return this.isRunning(LIKING)
  }

  clickLike(): Promise<void> {
    return likeContent(this, this.props.data)
  }
}
