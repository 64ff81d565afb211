import { createElement } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import type { OwnThingEBModel } from '@/common/events'
import { MatStateType } from '@/common/match_status'
import { ChatRoomStay } from '@/components/chat/chat_room_stay'
import { LiChatGiftModel } from '@/components/gift/li_chat_gift_model'
import { LiChatGiftShowView } from '@/components/gift/li_chat_gift_show_view'
import { watchChanges } from '@/components/lists/watch_changes'
import { PayTicketSheet } from '@/components/pay/pay_ticket_sheet'
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { GiftMsgEventModel } from '@/models/chat/gift_events'
import type { TabBarDataModel } from '@/models/config/tab_models'
import { LeitaiChangedEventModel } from '@/models/live/leitai_changed_event_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatUserInfoModel } from '@/models/match/mat_user_info_model'
import { showSheet } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { isUserBusy } from '@/platform/unasked'
import { MatchDetailAppBarModel } from '@/provider/app_bar_models'
import { MatchJianjiShiftNoti } from '@/provider/signal_notis'
import { UserModelNoti } from '@/provider/user_model_noti'
import { readAgain } from '@/request/lost_host'
import { RequestTool } from '@/request/request_tool'
import type { MatDetailsPageRouter } from '@/routes/entity/match_routers'
import { watchPayments } from '@/service/host_payment'
import { subscribeToMatch } from '@/service/match_details/match_subscription'
import { MatchUpkeep } from '@/service/match_details/match_upkeep'
import { MatchTabType } from '@/service/match_details/tab_type'
import type { TabHost, TabViews } from '@/service/match_details/tabs'
import { MatchDetailsReqService } from '@/service/match_details_req_service'
import { G } from '@/utils/g'
import { FloatPlayPlugin } from '@/utils/host/float_play_plugin'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { MatchAdverts } from './adverts/match_adverts'
import { shareMatch, type VideoToSave } from './share_match'
import { MatchVideo } from './video/match_video'
import { SourceSheet } from './video/source_sheet'

const VISIT_EVENT = 61
const GIFT_PRELOAD_MS = 1500
const TEAM_SUPPORT = { toType: 1, giftID: '8' }

export interface MatDetailProps {
  args: MatDetailsPageRouter
  /** In place of the app's own table of tab views. */
  tabViews?: TabViews
}

/** What the tab area shows while there are no tabs. */
export type Placeholder = 'loading' | 'offline' | 'error' | 'noInfo' | 'noTabs'

/** What a toast says instead while there are some. */
const FAILURES: Partial<Record<Placeholder, string>> = { offline: '没有网络', error: '加载失败' }

interface LoadOptions {
  isFirst?: boolean
  /** Another round of the challenge. */
  newMatchID?: number
  /** Makes up for what pushes left out. The user asked for nothing, so a failure changes nothing. */
  isCatchUp?: boolean
  /** The first load, after one that failed. Nobody asked, so why there is nothing shows until there is something. */
  isRetry?: boolean
  /** The viewer has signed in or paid. */
  isNewAccess?: boolean
}

/** With the teams' ids, so that they can be opened at once. */
function _fromList(match = new MatInfoDataModel()): MatDetailModel {
  const { homeTeamID, awayTeamID } = match
  return Object.assign(match.toMatchDetails(), { homeTeamID, awayTeamID })
}

export class MatDetailViewState extends BasicUmengState<MatDetailProps> {
  /** The list's record until the page's own has come. */
  detail = _fromList(this.props.args.matchInfo)
  isDataLoaded = false
  placeholder: Placeholder = 'loading'
  tabs: TabBarDataModel[] = []
  tabIndex = 0
  readonly appBar = new MatchDetailAppBarModel()
  readonly adverts: MatchAdverts = this.part(new MatchAdverts({}))
  readonly chat: ChatRoomStay = this.part(
    new ChatRoomStay({
      chatRoomID: () => this.detail.getChatRoomID(),
      isFinish: () => this.detail.matchStatus === MatStateType.end && !this.detail.sources?.length,
    }),
  )
  readonly video: MatchVideo = this.part(new MatchVideo(this))
  private readonly _upkeep: MatchUpkeep = this.part(
    new MatchUpkeep({
      match: () => (this.isDataLoaded ? this.detail : undefined),
      catchUp: () => this._catchUp(),
    }),
  )

  private readonly _service = new MatchDetailsReqService()
  private readonly _request = new RequestTool().matchDetails
  /** The round was not over when the page came to it, so the page goes on to the next. */
  private _followsChallenge = false
  private _userInfo?: Promise<MatUserInfoModel | undefined>
  private _unsubscribe?: () => void

  getName() {
    return 'MatDetailView'
  }

  /** The header is in sight and the user does nothing else, so a player that nobody asked for disturbs nobody. */
  get isIdle(): boolean {
    return !this.isCovered && !this.appBar.isShowBar && !isUserBusy() && !FloatPlayPlugin.isOpen
  }

  initState() {
    const { matchID, sportType } = this.detail
    this._holdPasswords(this.detail)
    UserActivityEventUtil.userActivityEvent(VISIT_EVENT, `${matchID}_${sportType}`)
    if (!NetStateTool.isOffline)
      this._request.getMatchCilckCallback({ matchID, sportType }).catch(console.warn)

    this.own(G.eventBus.on(LeitaiChangedEventModel, (event) => this._onNextRound(event)))
    this.own(G.eventBus.on(GiftMsgEventModel, ({ msg }) => this._onGift(msg)))
    this.own(Provider.of(UserModelNoti).identity.addListener(() => this._onUser()))
    this.own(
      watchPayments(
        ({ matchID }) => matchID === this.detail.matchID,
        () => this.video.flow.afterBooking(this.reloadAndPlay),
      ),
    )
    const onChange = ({ kind, isDeleted }: OwnThingEBModel) =>
      kind === 'match' && isDeleted ? this.close() : this._catchUp()
    this.own(watchChanges(() => this.detail, onChange))
    return this.initData({ isFirst: true })
  }

  didPushNext() {
    const { video } = this
    if (video.ui.isLandscape) video.player.exitFullscreenMode()
  }

  /** The page above may have been in another chat room. */
  didPopNext() {
    this.video.comeBack()
    if (!this.isDataLoaded) return
    void this.chat.join()
    // The load may have ended under the page that the full-screen advert opened.
    this.video.onSourcesLoaded({ mayStart: !FloatPlayPlugin.isOpen })
  }

  onWillPop(): boolean {
    return !this.video.ui.isLock && !this.video.stepBack()
  }

  readonly refresh = (): void => void this.initData()

  /** After a login or a purchase, which may have opened the stream. */
  readonly reloadAndPlay = (): void => {
    this.video.allowAutoPlay()
    void this.initData({ isNewAccess: true })
  }

  /** The viewer's relation to the match, asked for once with each load. */
  userInfo(): Promise<MatUserInfoModel | undefined> {
    const { matchID, sportType } = this.detail
    this._userInfo ??= this._request.matchUserInfo({ matchID, sportType }).catch(() => undefined)
    return this._userInfo
  }

  shareMenu(video?: VideoToSave): void {
    this.chat.hideInput()
    shareMatch(this.detail, this.chat, video)
  }

  /** The choice of streams, or first the way to buy them. */
  async showSources(): Promise<void> {
    const { video } = this
    this.chat.hideInput()
    if (!video.flow.mustBuyLive) await showSheet(createElement(SourceSheet, { video }))
    else if (CacheUserTool.user) {
      PayTicketSheet.show(this.detail, true, () => video.flow.afterBooking(this.reloadAndPlay))
    } else {
      await this.latest(G.launchLogin(), 'login')
      if (CacheUserTool.user) this.reloadAndPlay()
    }
  }

  /** The route's arguments keep the tab, for a page that is built from them again. */
  selectTab(index: number): void {
    this.chat.hideInput()
    this.setState(() => {
      this.tabIndex = index
      this.props.args.pageIndex = index
    })
  }

  async initData(options: LoadOptions = {}): Promise<void> {
    const { isFirst, isCatchUp, isRetry } = options
    const show = (placeholder: Placeholder) => {
      if (isCatchUp) return
      const failure = FAILURES[placeholder]
      if (failure && this.tabs.length > 0) G.toast(failure)
      this.setState(() => {
        this.placeholder = placeholder
      })
    }

    if (NetStateTool.isOffline) show('offline')
    else {
      if (!isRetry) show('loading')
      try {
        const detail = await this._fetch(options)
        if (!detail) return show('noInfo')
        if (!isCatchUp) await this._loadAdverts(detail)
        await this._adopt(detail, options)
      } catch (error) {
        console.warn('Could not load the match', error)
        show(NetStateTool.isOffline ? 'offline' : 'error')
      }
    }
    if (isFirst) G.addPageVisitRecord('/matchDetails')
  }

  /** What the user types for a match or its challenge is remembered while a page of it is open. */
  private _holdPasswords({ matchID, challengeMatchID, sportType }: Partial<MatDetailModel>): void {
    for (const id of [matchID, challengeMatchID]) this.own(G.holdMatchPwd({ id, sportType }))
  }

  private async _fetch({ newMatchID, isCatchUp, isRetry }: LoadOptions): Promise<MatDetailModel | undefined> {
    const failResponse =
      this.isDataLoaded && !isCatchUp ? (why: string) => this._offerToLeave(why) : undefined
    const fetchMatch = (matchID: number | undefined, known: MatDetailModel) => {
      const options = {
        competitionID: known.competitionID,
        challengeID: known.challengeMatchID,
        failResponse,
        inBackground: isCatchUp,
        showToast: !isCatchUp && !isRetry,
      }
      this._holdPasswords({ ...known, matchID })
      return this.latest(
        readAgain(() => this._request.matchInfo({ matchID, sportType: known.sportType }, options)),
      )
    }

    const asked = await fetchMatch(newMatchID ?? this.detail.matchID, this.detail)
    if (!asked?.isChallengeMatch) return asked

    const { challengeMatchID, sportType } = asked
    this._holdPasswords(asked)
    // The match itself is there: it can be shown without its series.
    const [newestID, rounds] = await this.latest(
      Promise.all([
        this._request.getChallengeNewestMatchID({ challengeMatchID, sportType }).catch(() => undefined),
        this._request.getChallengeList({ challengeMatchID, sportType }).catch(() => undefined),
      ]),
    )
    const goesOn = this.isDataLoaded ? isCatchUp && this._followsChallenge : asked.isChallengeNotFinish()
    const detail =
      (goesOn && newestID && newestID !== asked.matchID && (await fetchMatch(newestID, asked))) || asked
    detail.challengeNewestMatchID = newestID || undefined
    detail.challengeMatchCount = rounds?.length
    return detail
  }

  /** The first load waits behind the full-screen advert. */
  private async _loadAdverts(detail: MatDetailModel): Promise<void> {
    await this.latest(this.adverts.initAdData(detail))
    if (!this.isDataLoaded) await this.latest(this.adverts.showFullAd(detail))
    this.adverts.startBannerTime()
  }

  private async _adopt(detail: MatDetailModel, options: LoadOptions): Promise<void> {
    const { isCatchUp } = options
    const before = this.detail
    const isSameMatch = detail.matchID === before.matchID
    if (isSameMatch) detail.keepLearnt(before)
    // What plays goes on into the next round.
    else detail.currentSourceModel = before.currentSourceModel
    // A full-screen advert may have held the first load up.
    if (!this.isDataLoaded) this.after(GIFT_PRELOAD_MS, () => this._getGiftList4Cache())
    if (!isSameMatch || !this._unsubscribe) {
      this._unsubscribe?.()
      this._unsubscribe = this.own(subscribeToMatch(detail))
      this._followsChallenge = detail.isChallengeNotFinish()
    }
    this.setState(() => {
      this.detail = detail
      this.isDataLoaded = true
      this._upkeep.didLoad()
    })
    this.video.player.refreshUI({ matchDetail: detail, isChatMuted: detail.muted })
    void this._loadStreams(options, !isSameMatch)

    if (isCatchUp) this._service.catchUp(detail).catch(console.warn)
    if (!isCatchUp || !isSameMatch) {
      void this._service.loadFuncFeeData(String(detail.matchID), detail.sportType).then((funcFee) => {
        detail.funcFee = funcFee ?? detail.funcFee
      })
    }
    // Without a user the tabs are drawn with the header, not after it.
    if (CacheUserTool.user) await this.latest(this._getUserInfo(detail))
    this.setState(() => this._initTabBar())
  }

  private async _loadStreams({ isCatchUp, isNewAccess }: LoadOptions, isNextRound: boolean): Promise<void> {
    const { detail, video } = this
    void video.sources.getMyLiveAuthorRates()
    // Neither the stream nor the chat waits for the outside links.
    void video.sources.getThirdPartyMatchLiveUrls()
    await this.latest(video.sources.getMatchNewLiveSources(), 'streams')
    // The streamer of a challenge stays on while the new round doesn't list them yet.
    const stayer = isNextRound && video.ui.isLive && !detail.sources?.length && detail.currentSourceModel
    if (stayer) this.setState(() => (detail.sources = [stayer]))
    video.onSourcesLoaded({ mayStart: isCatchUp ? this.isIdle : !this.isCovered })
    if (!this.isCovered) await this.chat.join({ forcedJoin: isNewAccess })
  }

  /** What the last user was allowed to do goes with them. */
  private _onUser(): void {
    this._userInfo = undefined
    Object.assign(this.detail, MatUserInfoModel.fromJson({}))
    this.setState()
    if (this.isDataLoaded && CacheUserTool.user) {
      void this._getUserInfo(this.detail).then(() => this.setState())
    }
  }

  private async _getUserInfo(detail: MatDetailModel): Promise<void> {
    this._userInfo = undefined
    const asked = this.userInfo()
    const info = await asked
    // The user may have changed meanwhile.
    if (asked !== this._userInfo) return
    Object.assign(detail, info)
    Provider.of(MatchJianjiShiftNoti).notifyListeners()
  }

  /** A reload stays on the tab that is showing, even when tabs before it have come or gone. */
  private _initTabBar(): void {
    const shown = this.tabs.at(this.tabIndex)
    const { video, chat } = this
    const host: TabHost = {
      refresh: this.refresh,
      playVideo: (lists) => video.playVideo(lists),
      showSources: () => void this.showSources(),
      authorRates: video.sources.authorRates,
      uiState: video.ui,
      isShield: chat.isShield,
      inputController: chat.inputController,
    }
    this.tabs = this._service.getTabBarModel(this.detail, host, this.props.tabViews)
    video.ui.matchDataTabs = this.tabs
    this.placeholder = 'noTabs'
    const wanted = shown
      ? this.tabs.findIndex((tab) => tab.tabType === shown.tabType)
      : this.props.args.pageIndex
    this.tabIndex = wanted !== undefined && wanted in this.tabs ? wanted : this._findSelectedIndex()
  }

  private _findSelectedIndex(): number {
    if (this.tabs.length <= 2) return 0
    const { matchStatus, isHaveCollectVideo, isHaveRecord } = this.detail
    let wanted = MatchTabType.dynamic
    if (matchStatus === MatStateType.noStart || matchStatus === MatStateType.playing)
      wanted = MatchTabType.chat
    if (matchStatus === MatStateType.end && (isHaveCollectVideo || isHaveRecord))
      wanted = MatchTabType.replays
    const index = this.tabs.findIndex((tab) => tab.tabType === wanted)
    return Math.max(0, index)
  }

  private _offerToLeave(why: string): void {
    if (!this.mounted) return
    G.showCustomDialog({
      contentText: `${why}是否返回上一页`,
      rightOnTap: () => {
        G.pop()
        this.close()
      },
    })
  }

  private _getGiftList4Cache(): void {
    if (!CacheUserTool.user) return
    const room = {
      chatRoomID: this.detail.getChatRoomID(),
      sportType: this.detail.sportType,
      isCompetition: false,
    }
    this._request.getGiftProducts(room).catch(console.warn)
  }

  private _onNextRound({ matchID, dataID }: LeitaiChangedEventModel): void {
    if (matchID === undefined || dataID !== this.detail.getChatRoomID() || !this._followsChallenge) return
    void this.initData({ newMatchID: matchID })
  }

  private _catchUp(): void {
    if (this.placeholder === 'loading') return
    void this.initData(this.isDataLoaded ? { isCatchUp: true } : { isRetry: true })
  }

  private _onGift(gift: ChatMsgContentModel | undefined): void {
    const { detail } = this
    if (!gift || gift.chatRoomID !== detail.getChatRoomID()) return
    if (!this.isCovered) LiChatGiftShowView.show(LiChatGiftModel.fromMsg(gift))
    if (gift.toType !== TEAM_SUPPORT.toType || gift.giftID !== TEAM_SUPPORT.giftID) return
    const side = gift.toID === String(detail.homeTeamID) ? 'homeSupportCount' : 'awaySupportCount'
    this.setState(() => {
      detail[side] = (detail[side] ?? 0) + (gift.giftCount ?? 0)
    })
  }
}
