import { CacheUserTool } from '@/cache/cache_user_tool'
import { TargetType } from '@/common/target_type'
import { downloadPageUrl } from '@/components/share/share_link'
import { ShareMenuDisplayStatus } from '@/components/share/share_options'
import { ReModel } from '@/models/account/report_models'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import { ContentDelModel } from '@/models/content/content_detail_models'
import { DisDataModel } from '@/models/content/dis_data_model'
import { ContentDetailView } from '@/pages/content/content_detail_view'
import { Provider } from '@/platform/notifier'
import type { ActionRunner } from '@/platform/view_state'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { settle } from '@/request/settle'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import { ShortVideoView } from '@/txplayer/short_video_view'
import { G } from '@/utils/g'
import type { ShareItem } from '@/utils/host/share_tool'

export const SHARE_TEXT = '快人一步来Korvel看比赛直播'
const CONTENT_SHARE_EVENT = 6
const LINK_SHARE = 1

export interface OpenContentOptions {
  /** The display types that open the short-video page. */
  shortVideoTypes?: readonly number[]
  /** False keeps the item out of the watch history. */
  savesHistory?: boolean
  /** The competition whose notices the items are. */
  comp?: CompDetailsModel
  /** Opens the item in another way. Answers what its page is closed with. */
  open?: (item: DisDataModel) => Promise<unknown>
}

/** Marks the item as read and opens it. It ends when the page has been closed. */
export async function openContent(
  item: DisDataModel,
  displayType: number | undefined,
  { shortVideoTypes = [1014, 1022], savesHistory = true, comp, open }: OpenContentOptions = {},
): Promise<void> {
  const openPage = () =>
    shortVideoTypes.some((type) => type === displayType)
      ? ShortVideoView.startMyselfCallback([item])
      : ContentDetailView.launch(item.pubTime, item.contentID, { comp, user: item.user })
  item.isViewed = true
  const closed = (open ?? openPage)(item)
  if (savesHistory) void new WatchHistoryReqService().saveNewsHistory(item, displayType)
  if ((await closed) instanceof ContentDelModel) G.toast('删除成功')
}

export interface DeleteFailures {
  /** Before the server's reason, which otherwise stands alone. */
  refused?: string
  /** Before what went wrong. */
  broken?: string
}

async function _isGone(contentID = ''): Promise<boolean> {
  const { list = [] } = await new RequestTool().find.contentListByIds([contentID])
  return !list.some(({ displayDatas = [] }) => displayDatas.some((item) => item.contentID === contentID))
}

/** The open lists drop the post if somebody has deleted it, as they do a shielded one. */
export async function dropIfGone(contentID: string): Promise<void> {
  const isGone = await _isGone(contentID).catch(() => false)
  if (isGone) Provider.of(FindShieldModelNoti).shield(DisDataModel.of({ contentID }))
}

/** Asks first. A refusal is shown; `onDeleted` has the word on success. */
export function deleteContent(
  action: ActionRunner,
  { contentID, pubTime }: Pick<DisDataModel, 'contentID' | 'pubTime'>,
  onDeleted: () => void,
  { refused, broken }: DeleteFailures = {},
): void {
  const send = async () => {
    const deleting = new RequestTool().minePublish.deleteMinePublishItem(contentID, pubTime)
    const reply = await settle(deleting, async () => (await _isGone(contentID)) && Reply.done)
    if (refused && !reply.ok) return G.toast(refused + (reply.msg ?? ''))
    if (!reply.okOrToast('删除失败')) return
    // The other open lists drop it as they do a shielded post.
    Provider.of(FindShieldModelNoti).shield(DisDataModel.of({ contentID }))
    if (contentID) void new WatchHistoryReqService().deleteById([contentID])
    onDeleted()
  }
  G.showCustomDialog({
    costs: true,
    contentText: '是否删除本条发布内容？',
    rightOnTap() {
      G.pop()
      void action.run(send, { key: 'delete', failure: broken ? (text) => broken + text : '删除失败' })
    },
  })
}

export interface ShareContentOptions {
  /** False offers "删除" in place of "举报", as the user's own posts always do. */
  hideShareMenuDelete?: boolean
  /** False offers neither. */
  showOwnerEntry?: boolean
  shareMenuDeleteTap?: (data: DisDataModel) => void
}

/** The link, the words and the picture that a content is shared with. */
export function shareItemOf(data: DisDataModel, title = data.getShareTitle()): ShareItem {
  return { url: data.h5Url || downloadPageUrl(), text: SHARE_TEXT, title, imageUrl: data.iconUrl }
}

export function shareContent(
  data: DisDataModel,
  { hideShareMenuDelete = true, showOwnerEntry = true, shareMenuDeleteTap }: ShareContentOptions,
  title?: string,
): void {
  const { contentID, user: author } = data
  const showDelete = CacheUserTool.isViewer(author?.id) || !hideShareMenuDelete
  G.showShareMenu({
    ...shareItemOf(data, title),
    menuDisplayStatus: ShareMenuDisplayStatus.of(
      showOwnerEntry ? { showDelete, showReport: !showDelete } : {},
    ),
    userShareEvent: new UserShareEventModel(CONTENT_SHARE_EVENT, LINK_SHARE, { paramID: contentID }),
    deleteTap: () => shareMenuDeleteTap?.(data),
    report: ReModel.of({ reportType: TargetType.content, contentID, publishDate: data.pubTime }),
  })
}
