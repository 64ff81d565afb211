import { CacheUserTool } from '@/cache/cache_user_tool'
import { TargetType } from '@/common/target_type'
import { downloadPageUrl } from '@/components/share/share_link'
import { ShareMenuDisplayStatus } from '@/components/share/share_options'
import { ReModel } from '@/models/account/report_models'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { MyFollowView } from '@/pages/mine/my_follow_view'
import { rootNavigator } from '@/platform/navigator'
import type { ActionRunner } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { UserPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'

const CONTENT_SHARE_EVENT = 6
const LINK_SHARE = 1

/** Opens the author's homepage, unless the user has gone elsewhere while the profile was on its way. */
export async function pushUserPerson(
  action: ActionRunner,
  { user: author }: Pick<DisDataModel, 'user'>,
): Promise<void> {
  const id = author?.id
  if (!id) return
  const from = rootNavigator.top
  const options = { key: 'author', failure: '加载失败', overlay: false }
  const user = await action.run(() => new RequestTool().user.getUserPerson(id), options)
  if (!user || rootNavigator.top !== from) return
  void MyFollowView.startMyself(
    UserPageRouter.of({ userId: user.id, isLive: user.canLive, roomId: user.roomID }),
  )
}

export interface ShareContentOptions {
  /** False offers "删除" in place of "举报", as the user's own posts always do. */
  hideShareMenuDelete?: boolean
  /** False offers neither. */
  showOwnerEntry?: boolean
  shareMenuDeleteTap?: (data: DisDataModel) => void
}

export function shareContent(
  data: DisDataModel,
  { hideShareMenuDelete = true, showOwnerEntry = true, shareMenuDeleteTap }: ShareContentOptions,
): void {
  const { contentId, user: author } = data
  const isOwn = author?.id !== undefined && author.id === CacheUserTool.user?.id
  const showDelete = isOwn || !hideShareMenuDelete
  G.showShareMenu({
    url: data.h5Url || downloadPageUrl(),
    text: '快人一步来Korvel看比赛直播',
    title: data.getShareTitle(),
    imageUrl: data.iconUrl,
    menuDisplayStatus: ShareMenuDisplayStatus.of(
      showOwnerEntry ? { showDelete, showReport: !showDelete } : {},
    ),
    userShareEvent: new UserShareEventModel(CONTENT_SHARE_EVENT, LINK_SHARE, { paramId: contentId }),
    deleteTap: () => shareMenuDeleteTap?.(data),
    report: ReModel.of({ reportType: TargetType.content, contentId, publishDate: data.pubTime }),
  })
}
