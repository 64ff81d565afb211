import { createElement } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavoriteEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { TargetType } from '@/common/target_type'
import { countFollowedUser } from '@/components/buttons/follow_btniew_state'
import { deleteContent, SHARE_TEXT, shareContent, shareItemOf } from '@/components/content/content_actions'
import { contentIdOf, getDisplayModels, watchContents } from '@/components/content/content_list'
import { likeContent } from '@/components/content/like_state'
import { sendReport } from '@/components/report/send_report'
import { ReModel } from '@/models/account/report_models'
import type { ContentData } from '@/models/content/content_data'
import {
  ContentDelModel,
  type ContentDetailDataModel,
  HeadList,
} from '@/models/content/content_detail_models'
import { DisDataModel } from '@/models/content/dis_data_model'
import { DisGroupModel } from '@/models/content/feed_models'
import { CommentReportViewDialog } from '@/pages/dialog/comment_report_view_dialog'
import { parseStr } from '@/platform/loose'
import { showPage } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { DisplayDataSyncModelNoti } from '@/provider/content_notis'
import { RequestTool } from '@/request/request_tool'
import { dropShielded } from '@/request/shield_filter'
import type { ContentDetailPageRouter } from '@/routes/entity/page_routers'
import { FullScreenVideoView } from '@/txplayer/full_screen_video_view'
import { UIState } from '@/txplayer/ui_state'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { ShareTool } from '@/utils/host/share_tool'
import { OrganiRelatType } from '@/utils/sport/organi_relat_type'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { firstWords } from './content_blocks'
import { ContentComments } from './content_comments_state'

const READ_ACTIVITY = 14
const PLAYER_ADVERTS = 2
const MATCH_TYPES: unknown[] = [0, 1]
const COMPETITION_TYPES: unknown[] = [2, 5]
const SESSION_EXPIRED = 400
/** Archived, and the password dialog was left: the user knows already. */
const TOLD_STATUSES: unknown[] = [404, -100]

const FOLLOW_TEXTS = { on: '关注', off: '取消关注' }

interface Favorite {
  id: string | undefined
  type: FavType
  isOn: boolean | undefined
  texts: typeof FOLLOW_TEXTS
  sportType?: number
  publishDate?: string
  onChanged(isOn: boolean): void
}

export class ContentDetailViewState extends ViewState<{ args: ContentDetailPageRouter }> {
  readonly comments = this.part(new ContentComments(this.props.args))
  detail?: ContentDetailDataModel
  /** The header as a feed item. It holds the counts and what the user has done to the content. */
  item = new DisDataModel()
  related: DisGroupModel[] = []
  hasFailed = false
  private readonly _request = new RequestTool()

  get blocks(): ContentData[] {
    return this.detail?.contentDatas ?? []
  }

  get isNotice(): boolean {
    return this.props.args.comp !== undefined
  }

  /** A notice is its competition's, whatever circle it was posted in. */
  get circle() {
    return !this.isNotice && this.item.circle?.circleId ? this.item.circle : undefined
  }

  get isFollowed(): boolean {
    return (this.props.args.comp ?? this.item.user)?.isFavorite === true
  }

  get canFollow(): boolean {
    const authorId = this.item.user?.id
    return this.isNotice || (!!authorId && authorId !== CacheUserTool.user?.id)
  }

  /** As the page was opened. The header may write the same time in another way. */
  private get _address() {
    const { id: contentId, publishDate: pubTime = this.item.pubTime } = this.props.args
    return { contentId, pubTime }
  }

  get shareTitle(): string {
    if (MATCH_TYPES.includes(this.item.relatedType)) return this.item.getShareTitle()
    return this.item.title || firstWords(this.blocks) || SHARE_TEXT
  }

  initState() {
    UserActivityEventUtil.userActivityEvent(READ_ACTIVITY, this.props.args.id ?? '')
    this.own(
      watchContents({
        // The related news can lead to a second page of this content.
        groups: () => [DisGroupModel.of({ displayDatas: [this.item] }), ...this.related],
        onChanged: () => this.setState(),
        onShielded: (contentId) => this.removeRelated(contentId),
      }),
    )
    this.own(G.eventBus.on(FavoriteEBModel, (event) => this._takeOver(event)))
    return this.loadData()
  }

  async loadData(): Promise<void> {
    const { id, publishDate } = this.props.args
    const { controller } = this.comments
    this.hasFailed = !id
    this.setState()
    if (!id) return
    try {
      this.detail = await this.latest(this._request.content.getContentDetail(id, publishDate))
    } catch {
      if (this.detail) G.toast('加载失败')
      this.hasFailed = true
      controller.refreshFailed()
      return this.setState()
    }
    this.hasFailed = !this.detail
    this.item = (this.detail?.headList ?? new HeadList()).toDisplayData()
    this.item.contentId ||= id
    this.item.pubTime ||= publishDate
    controller.refreshCompleted()
    this.setState()
    if (!this.detail) return
    if (this.detail.headList) this._syncDisplayData()
    this._loadAdData()
    await this._loadRelated()
    await this.comments.load()
  }

  onRefresh(): void {
    if (!NetStateTool.isOffline) return void this.loadData()
    G.toast('没有网络')
    this.comments.controller.refreshFailed()
  }

  removeRelated(contentId: string | undefined): void {
    this.related = this.related.filter((group) => contentIdOf(group) !== contentId)
    this.setState()
  }

  onLikeClicked(): Promise<void> {
    return likeContent(this, this.item, this._address)
  }

  onCollectClick(): Promise<void> {
    const { contentId: id, pubTime: publishDate, isFlow } = this.item
    return this._toggle({
      ...{ id, publishDate, type: FavType.news, isOn: isFlow === 1 },
      texts: { on: '收藏', off: '取消收藏' },
      onChanged: (isOn) => {
        this.item.isFlow = Number(isOn)
      },
    })
  }

  /** Follows the competition of a notice, else the author. */
  onFollowClick(): Promise<void> {
    const { comp } = this.props.args
    const target = comp
      ? { id: comp.competitionID?.toString(), type: FavType.competition, sportType: comp.sportType }
      : { id: this.item.user?.id, type: FavType.user }
    return this._toggle({
      ...target,
      isOn: this.isFollowed,
      texts: FOLLOW_TEXTS,
      onChanged: (isOn) => {
        const followed = comp ?? this.item.user
        if (followed) followed.isFavorite = isOn
        if (comp) comp.fansCount = Math.max(0, (comp.fansCount ?? 0) + (isOn ? 1 : -1))
        else countFollowedUser(isOn)
      },
    })
  }

  /** Answers whether the comment was posted. */
  async onSendCommentClicked(): Promise<boolean> {
    if (!(await this.comments.send())) return false
    this.item.commentCount = (this.item.commentCount ?? 0) + 1
    this._syncDisplayData()
    return true
  }

  showShare({ showReport = true } = {}): void {
    const { item } = this
    const onDeleted = () => this.close(ContentDelModel.of({ contentId: item.contentId }))
    const shareMenuDeleteTap = () => deleteContent(this, item, onDeleted)
    const shared = Object.assign(item.clone(), this._address)
    shareContent(shared, { showOwnerEntry: showReport, shareMenuDeleteTap }, this.shareTitle)
  }

  get shareTool(): ShareTool {
    return new ShareTool(shareItemOf(this.item, this.shareTitle))
  }

  async showReportDialog(): Promise<void> {
    if (!G.requireSignIn()) return
    const reason = await CommentReportViewDialog.show()
    if (!reason) return
    const { id: contentId, publishDate } = this.props.args
    const report = { reportType: TargetType.content, reasonType: reason.code, contentId, publishDate }
    await sendReport(this, ReModel.of(report))
  }

  async playVideo({ video, desc }: ContentData): Promise<void> {
    const options = { isLive: false, matchId: this.item.relatedData?.matchID }
    const check = () => this._request.matchDetails.matchLiveAuth(video, options)
    const reply = await this.run(check, { key: 'video', overlay: false, failure: '视频鉴权失败' })
    if (!reply || !this.mounted) return
    const url = reply.status === 1 && parseStr(reply.data)
    if (url) {
      const uiState = UIState.of({ url, videoTitle: desc, safeTop: true })
      void showPage(createElement(FullScreenVideoView, { uiState, startPosition: 1 }))
    } else if (!TOLD_STATUSES.includes(reply.status) && reply.code !== SESSION_EXPIRED) {
      G.toast(reply.msg ?? '视频鉴权失败')
    }
  }

  /** The author is also followed on the homepage that opens from here, and the content collected on a second page. */
  private _takeOver({ type, id, isFavorite }: FavoriteEBModel): void {
    const { user, contentId } = this.item
    if (type === FavType.user && user && user.id === id) user.isFavorite = isFavorite
    else if (type === FavType.news && contentId === id) this.item.isFlow = Number(isFavorite)
    else return
    this.setState()
  }

  private async _loadRelated(): Promise<void> {
    const { id, publishDate } = this.props.args
    const groups = this._request.content
      .getRelatedNews(id, publishDate)
      .then(dropShielded)
      .then((page) => getDisplayModels(page?.list ?? []))
    this.related = (
      await this.latest(
        groups.catch(() => []),
        'related',
      )
    ).filter(contentIdOf)
    this.setState()
  }

  /** The reply goes into the store that the player takes its adverts from. */
  private _loadAdData(): void {
    const { relatedType = -1, relatedData } = this.item
    const matchId = MATCH_TYPES.includes(relatedType) ? relatedData?.matchID : undefined
    const competitionID = COMPETITION_TYPES.includes(relatedType) ? relatedData?.competitionID : undefined
    if (matchId === undefined && competitionID === undefined) return
    const sportType = OrganiRelatType.getSportType(relatedType)
    void this._request.match.getLivePlayerAdvertising(PLAYER_ADVERTS, { matchId, competitionID, sportType })
  }

  private _syncDisplayData(): void {
    Provider.of(DisplayDataSyncModelNoti).setDisplayData(this.item)
  }

  private async _toggle({ id, type, isOn, texts, onChanged, ...options }: Favorite): Promise<void> {
    if (!id) return
    if (!CacheUserTool.user) {
      await G.launchLogin()
      return this.loadData()
    }
    const failure = isOn ? '取消失败' : `${texts.on}失败`
    const change = async () => {
      const call = isOn ? 'getUserFavoriteDelete' : 'getUserFavoriteCreate'
      if (!(await this._request.message[call](id, type, options)).ok) return G.toast(failure)
      G.toast(`${isOn ? texts.off : texts.on}成功`)
      onChanged(!isOn)
    }
    await this.run(change, { key: type, overlay: false, failure })
  }
}
