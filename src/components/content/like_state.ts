import type { DisDataModel } from '@/models/content/dis_data_model'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

export class LikeState extends ViewState<{ data: DisDataModel }> {
  get isLiking(): boolean {
    return this.isRunning()
  }

  /** Likes, or takes the like back. The record gets the outcome even if its card has scrolled away by then. */
  async clickLike(): Promise<void> {
    if (!G.requireSignIn()) return
    const { data } = this.props
    const like = () => new RequestTool().find.userLikeCont(data.contentId, data.pubTime)
    const accepted = await this.run(like, { overlay: false })
    if (accepted) {
      data.isLike = data.isLike ? 0 : 1
      if (data.isLike) data.likeCount = (data.likeCount ?? 0) + 1
      else data.likeCountReduce()
    } else if (accepted === false) G.toast('操作失败')
    this.setState()
  }
}
