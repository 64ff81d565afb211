import type { DisDataModel } from '@/models/content/dis_data_model'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

export class LikeState extends ViewState<{ data: DisDataModel }> {
  isLiking = false

  /** Likes, or takes the like back. The record gets the outcome even if its card has scrolled away by then. */
  async clickLike(): Promise<void> {
    if (this.isLiking) return
    if (!G.requireSignIn()) return
    const { data } = this.props
    this.isLiking = true
    this.setState()
    const accepted = await new RequestTool().find
      .userLikeCont(data.contentId, data.pubTime)
      .catch(console.warn)
    if (accepted) {
      data.isLike = data.isLike ? 0 : 1
      if (data.isLike) data.likeCount = (data.likeCount ?? 0) + 1
      else data.likeCountReduce()
    } else if (accepted === false) G.toast('操作失败')
    this.isLiking = false
    this.setState()
  }
}
