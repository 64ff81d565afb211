/*
 * Holds the state of a content's page and carries out what its buttons ask for. The loader reads
 * the content; _didLoad then derives the header item from it, asks for adverts, and loads the
 * related news and the comments, in that order. Most getters read that item, so they hold only
 * defaults until the first load. Likes, reports and sharing use the date with which the page was
 * opened, while collecting and deleting use the item's. Deletions, made here or elsewhere, arrive
 * through watchGone.
 */
import { createElement } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { TargetType } from '@/common/target_type'
import {
  deleteContent,
  dropIfGone,
  SHARE_TEXT,
  shareContent,
  shareItemOf,
} from '@/components/content/content_actions'
import { contentIDOf, getDisplayModels, watchGone } from '@/components/content/content_list'
import { likeContent } from '@/components/content/like_content'
import { Loader } from '@/components/lists/loader'
import { sendReport } from '@/components/report/send_report'
import { ReModel } from '@/models/account/report_models'
import type { ContentData } from '@/models/content/content_data'
import {
  ContentDelModel,
  type ContentDetailDataModel,
  HeadList,
} from '@/models/content/content_detail_models'
import { DisDataModel } from '@/models/content/dis_data_model'
import type { DisGroupModel } from '@/models/content/feed_models'
import { CommentReportViewDialog } from '@/pages/dialog/comment_report_view_dialog'
import { parseStr } from '@/platform/loose'
import { showPage, whileHere } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { Relations } from '@/provider/relations'
import { Refusal } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { dropShielded } from '@/request/shield_filter'
import type { ContentDetailPageRouter } from '@/routes/entity/page_routers'
import { turnRelation } from '@/service/relation_service'
import { FullScreenVideoView } from '@/txplayer/full_screen_video_view'
import { UIState } from '@/txplayer/ui_state'
import { G } from '@/utils/g'
import { ShareTool } from '@/utils/host/share_tool'
import { OrganiRelatType } from '@/utils/sport/organi_relat_type'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { firstWords } from './content_blocks'
import { ContentComments } from './content_comments_state'

const READ_ACTIVITY = 14
const PLAYER_ADVERTS = 2
/**
 * Typed as unknown so that includes accepts whatever type the header gives, even undefined.
 */
const MATCH_TYPES: unknown[] = [0, 1]
const COMPETITION_TYPES: unknown[] = [2, 5]
const SESSION_EXPIRED = 400
/** Archived, and the password dialog was left: the user knows already. */
const TOLD_STATUSES: unknown[] = [404, -100]

interface Loaded {
  /** Absent when the content has been deleted, or was never named. */
  detail?: ContentDetailDataModel
  /**
   * Travels with the detail so that _didLoad can load the comments as quietly as the content was
   * read.
   */
  isQuiet: boolean
}

export class ContentDetailViewState extends ViewState<{ args: ContentDetailPageRouter }> {
  /**
   * Takes the id and date from the props once, when the state is created.
   */
  readonly comments = this.part(new ContentComments(this.props.args))
  readonly loader: Loader<Loaded> = this.part(
    new Loader<Loaded>({
      request: (isQuiet) => this._read(isQuiet),
      refused: { isQuiet: false },
      // A refused read leaves a value without a detail, so it ends as empty. A lost connection is
      // no refusal and keeps the value that was there.
      isEmpty: ({ detail }) => !detail,
      onLoaded: (loaded) => void this._didLoad(loaded),
    }),
  )
  /** The header as a feed item. */
  item = new DisDataModel()
  related: DisGroupModel[] = []
  private readonly _request = new RequestTool()

  get detail(): ContentDetailDataModel | undefined {
    return this.loader.value?.detail
  }

  get blocks(): ContentData[] {
    return this.detail?.contentDatas ?? []
  }

  get isNotice(): boolean {
    return this.props.args.comp !== undefined
  }

  /** A notice is its competition's, whatever circle it was posted in. */
  get circle() {
    return !this.isNotice && this.item.circle?.circleID ? this.item.circle : undefined
  }

  /** A notice's competition, else the author. */
  get followed() {
    // The id may be undefined, for instance before the header has come; _turn then does nothing.
    const { comp } = this.props.args
    return comp
      ? { type: FavType.competition, id: comp.competitionID?.toString(), sportType: comp.sportType }
      : { type: FavType.user, id: this.item.user?.id }
  }

  get isOwn(): boolean {
    return CacheUserTool.isViewer(this.item.user?.id)
  }

  get canFollow(): boolean {
    // A notice can be followed whoever wrote it. Otherwise there must be a known author who is not
    // the viewer.
    return this.isNotice || (!!this.item.user?.id && !this.isOwn)
  }

  /** As the page was opened. The header may write the same time in another way. */
  private get _address() {
    // The header's time steps in only when the page was opened with no date at all, since a
    // default replaces just undefined.
    const { id: contentID, publishDate: pubTime = this.item.pubTime } = this.props.args
    return { contentID, pubTime }
  }

  get shareTitle(): string {
    if (MATCH_TYPES.includes(this.item.relatedType)) return this.item.getShareTitle()
    // An empty title or text falls through to the next choice, which ?? would not allow.
    return this.item.title || firstWords(this.blocks) || SHARE_TEXT
  }

  initState(): void {
    UserActivityEventUtil.userActivityEvent(READ_ACTIVITY, this.props.args.id ?? '')
    // Owned by the state, so that the listening is tied to the page's life.
    this.own(watchGone((contentID) => this._drop(contentID)))
  }

  async onRefresh(): Promise<void> {
    // Each successful read makes a new object. Finding the same one after the refresh therefore
    // means that it brought nothing, and the pull is reported as failed.
    const before = this.loader.value
    await this.loader.refresh()
    this.comments.controller.finish({ failed: this.loader.value === before })
  }

  async onLikeClicked(): Promise<void> {
    await this.run(() => likeContent(this._address), { key: 'like', overlay: false })
  }

  onCollectClick(): Promise<void> {
    // Takes the item's time, which is the header's where it has one and the page's own otherwise.
    const { contentID: id, pubTime: publishDate } = this.item
    return this._turn({ type: FavType.news, id }, '收藏', publishDate)
  }

  onFollowClick(): Promise<void> {
    return this._turn(this.followed, '关注')
  }

  showShare({ showReport = true } = {}): void {
    const { item } = this
    const onDeleted = () => this.close(ContentDelModel.of({ contentID: item.contentID }))
    const shareMenuDeleteTap = () => deleteContent(this, item, onDeleted)
    // The address is written onto a clone, because the deletion above needs the item with its own
    // time. With a page date of 'then' and a header date of 'header', the share carries 'then' and
    // the deletion 'header'.
    const shared = Object.assign(item.clone(), this._address)
    shareContent(shared, { showOwnerEntry: showReport, shareMenuDeleteTap }, this.shareTitle)
  }

  get shareTool(): ShareTool {
    return new ShareTool(shareItemOf(this.item, this.shareTitle))
  }

  async showReportDialog(): Promise<void> {
    // Signing in comes first, so nobody picks a reason for a report that could not be sent.
    if (!G.requireSignIn()) return
    const reason = await CommentReportViewDialog.show()
    if (!reason) return
    const { id: contentID, publishDate } = this.props.args
    const report = { reportType: TargetType.content, reasonType: reason.code, contentID, publishDate }
    await sendReport(this, ReModel.of(report))
  }

  async playVideo({ video, desc }: ContentData): Promise<void> {
    const options = { isLive: false, matchID: this.item.relatedData?.matchID }
    const check = () => this._request.matchDetails.matchLiveAuth(video, options)
    const checking = this.run(check, { key: 'video', overlay: false, failure: '视频鉴权失败' })
    const reply = await whileHere(checking)
    if (!reply) return
    // Both are needed, status 1 and an address that isn't empty. Any other reply goes on to the
    // messages below.
    const url = reply.status === 1 && parseStr(reply.data)
    if (url) {
      // Passed as a function, so the player can ask for an address later instead of relying on the
      // first one alone.
      const signUrl = () => this._request.matchDetails.signUrl(video, options)
      const uiState = UIState.of({ url, signUrl, videoTitle: desc, safeTop: true })
      void showPage(createElement(FullScreenVideoView, { uiState, startPosition: 1 }))
    } else if (!TOLD_STATUSES.includes(reply.status) && reply.code !== SESSION_EXPIRED) {
      // Reached only for outcomes that the user has not been told of otherwise. The reply's own
      // message comes first.
      G.toast(reply.msg ?? '视频鉴权失败')
    }
  }

  private _drop(contentID: string): void {
    // Runs for any deleted content, so an entry among the related news disappears even when this
    // page's own content stays.
    this.related = this.related.filter((group) => contentIDOf(group) !== contentID)
    this.setState()
    // A second page of this content has deleted it. When this one does, it closes with the news as its result.
    if (contentID === this._address.contentID && this.isCovered) this.close()
  }

  private async _read(isQuiet: boolean): Promise<Loaded> {
    const { id, publishDate } = this.props.args
    const detail = id ? await this._request.content.getContentDetail(id, publishDate) : undefined
    // Covers both a page without an id, which sends no request, and a reply without a detail.
    if (!detail) throw new Refusal()
    return { detail, isQuiet }
  }

  private async _didLoad({ detail, isQuiet }: Loaded): Promise<void> {
    const { id, publishDate } = this.props.args
    // An absent header still gives an item, so the getters need no check for one. The id and date
    // fill in below only where the header left them empty.
    this.item = (detail?.headList ?? new HeadList()).toDisplayData()
    this.item.contentID ||= id
    this.item.pubTime ||= publishDate
    // Without a detail the rest would have nothing to belong to. The lists are told only if an id
    // was named.
    if (!detail) return id ? dropIfGone(id) : undefined
    this._loadAdData()
    await this._loadRelated()
    // Comes last and waits for the related news, whose failure is caught and so cannot keep the
    // comments from loading.
    await this.comments.load(isQuiet)
  }

  private async _loadRelated(): Promise<void> {
    const { id, publishDate } = this.props.args
    const groups = this._request.content
      .getRelatedNews(id, publishDate)
      .then(dropShielded)
      .then((page) => getDisplayModels(page?.list ?? []))
    // A failed request puts back the news already shown. Groups without a content id are dropped,
    // as _drop could not find them by it.
    this.related = (
      await this.latest(
        groups.catch(() => this.related),
        'related',
      )
    ).filter(contentIDOf)
    this.setState()
  }

  /** The reply goes into the store that the player takes its adverts from. */
  private _loadAdData(): void {
    // With no type, -1 is in neither list, both ids stay undefined and no request is sent. A type
    // of 1 takes the match's id, a type of 2 the competition's.
    const { relatedType = -1, relatedData } = this.item
    const matchID = MATCH_TYPES.includes(relatedType) ? relatedData?.matchID : undefined
    const competitionID = COMPETITION_TYPES.includes(relatedType) ? relatedData?.competitionID : undefined
    if (matchID === undefined && competitionID === undefined) return
    const sportType = OrganiRelatType.getSportType(relatedType)
    void this._request.match.getLivePlayerAdvertising(PLAYER_ADVERTS, { matchID, competitionID, sportType })
  }

  private async _turn(thing: ContentDetailViewState['followed'], deed: string, publishDate?: string) {
    const { type, id, sportType } = thing
    if (!id) return
    // A visitor is led to sign in and the page is loaded again, since relations depend on the
    // user. The click itself turns nothing.
    if (!CacheUserTool.user) {
      await G.launchLogin()
      return this.loader.refresh()
    }
    // Worded before the turn, while the relation still has its old value: a failed click on
    // something already followed speaks of cancelling.
    const failure = Provider.of(Relations).get(thing).is ? '取消失败' : `${deed}失败`
    // The parameter is the state wanted, so true creates the relation and false deletes it. Only
    // creating sends the date.
    const send = async (is: boolean) => {
      const { message } = this._request
      const reply = await (is
        ? message.getUserFavoriteCreate(id, type, { sportType, publishDate })
        : message.getUserFavoriteDelete(id, type, { sportType }))
      G.toast(reply.ok ? `${is ? deed : `取消${deed}`}成功` : failure)
    }
    // Keyed by type, so a collection and a follow can run side by side, while a second click on
    // the same button does not undo the first.
    await this.run(() => turnRelation(thing, send), { key: type, overlay: false, failure })
  }
}
