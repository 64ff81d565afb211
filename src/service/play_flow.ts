import { CacheUserTool } from '@/cache/cache_user_tool'
import type { FloatPlayModel } from '@/models/live/float_play_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { PayTicketModel } from '@/models/wallet/pay_ticket_model'
import { isWriting } from '@/platform/keyboard'
import { parseStr } from '@/platform/loose'
import { type Route, rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { loadingOverlay } from '@/platform/overlay'
import { showUnasked } from '@/platform/unasked'
import { ViewState } from '@/platform/view_state'
import { TvDevicesModelNoti } from '@/provider/tv_devices_model_noti'
import { TransportError } from '@/request/http_client'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { TryToWatchVideoModel } from '@/txplayer/try_to_watch_video_model'
import { ORIGINAL_TEMPLETE, type UIState } from '@/txplayer/ui_state'
import type { VideoPlayerView } from '@/txplayer/video_player_view'
import { G } from '@/utils/g'
import { DlnaUtils } from '@/utils/host/dlna_utils'
import { FloatPlayPlugin } from '@/utils/host/float_play_plugin'
import { NetStateTool, OFFLINE_TIP } from '@/utils/host/net_state_tool'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { StringTool } from '@/utils/text/string_tool'
import { TicketAccess } from './ticket_access'

const MAX_RETRIES = 3
/** The server needs a moment to book a purchase. */
const BOOKING_MS = 1000
const FAILED = '播放失败，请稍后重试'
const LIVE_WATCH_ACTIVITY = 66
/** Archived, and the password dialog was left: the user knows already. */
const TOLD_STATUSES: (number | undefined)[] = [404, -100]

/** What a page asks to have played. A page adds what it wants back, such as a title. */
export interface Play {
  /** As stored, before authorisation. */
  url: string
  isLive: boolean
  /** A video that is sold. Whether a stream is, the server is asked. */
  paid?: boolean
  /** Without one no stream is sold. */
  match?: MatDetailModel
  /** A stream that no ticket is asked for, whatever its match's own streams cost. */
  isFree?: boolean
  /** Picks a remembered password. */
  competitionID?: number
  /** The one that `url` has been changed to. */
  definition?: UIState['currentTemplete']
}

export interface RetryTexts {
  /** The question after a refusal, or after a request that got no reply. Nothing offers no retry. */
  question(reply: Reply | undefined): string | undefined
  gaveUp: string
}

export const LIVE_RETRY_TEXTS: RetryTexts = {
  question: (reply) => reply && `${reply.msg ?? '直播流播放失败'}！是否重试？`,
  gaveUp: '重试3次失败，请观看其它直播',
}

export interface PlayFlowOptions<P extends Play> {
  player: VideoPlayerView
  retryTexts: RetryTexts
  /** The loading overlay shows while an address is authorised. */
  overlay?: boolean
  /** For a page that shows its player only while that plays. */
  isPlayerShown?(): boolean
  /** The paywall is up, so the player has to be on screen. */
  onPaywall?(play: P): void
  /** Just before the player or the TV gets the address: for the title, the floating model, statistics. */
  onStart?(play: P, address: string): void
  /** A second after a login at the paywall, or after a purchase anywhere. Without it the play is chosen again. */
  onAccessChanged?(play: P): void
}

/** A video that costs nothing, and a stream without a match, need no question. */
const _isSold = ({ isLive, isFree, match, paid }: Play) => (isLive ? !isFree && match !== undefined : paid)

function _authOptions({ isLive, match, competitionID }: Play) {
  return { isLive, competitionID, matchID: match?.matchID, sportType: match?.sportType }
}

/**
 * From a choice to a picture: purchase check, free preview, authorisation, retries and casting. A page
 * holds one as a part. Whatever answers for an earlier choice is dropped.
 */
export class PlayFlow<P extends Play = Play> extends ViewState<PlayFlowOptions<P>> {
  current?: P
  /** Confirmed retries. The page says when they start over. */
  retryCount = 0
  /** The match whose own streams the page shows. */
  private _streamed?: MatDetailModel
  /** Of `current`; unknown while the server is asked. */
  private _mustBuy?: boolean
  /** For want of an answer `current` hasn't started, or its paywall names no price. */
  private _isUnanswered = false
  /** Whether to try again. It goes when `current` starts after all; who has said no isn't overruled. */
  private _question?: Route
  /** Plays on until `current` starts, which it may never do. */
  private _before?: P
  private _livePlay?: { since: number; match: MatDetailModel }
  private _endOverlay?: () => void
  private _endBooking?: () => void
  private readonly _request = new RequestTool()
  private readonly _access = Provider.of(TicketAccess)

  /** What the player has. */
  get shown(): P | undefined {
    return this._before ?? this.current
  }

  /** The match's stream is sold, and the viewer hasn't bought it. */
  get mustBuyLive(): boolean {
    return this._streamed !== undefined && this._access.get(this._streamed, true) === 'sold'
  }

  /** The viewer is offered the stream that was chosen, or a preview of it. */
  get isSellingLive(): boolean {
    return this.current?.isLive === true && this._mustBuy === true
  }

  initState() {
    this.own(this._access.addListener(() => this._followAccess()))
  }

  didReturn() {
    this._followAccess()
    if (this._isUnanswered && !this._question?.leaving && !FloatPlayPlugin.isOpen) this.refresh()
  }

  dispose() {
    this.reportLivePlay()
    this._setPreview(undefined)
  }

  async play(play: P): Promise<void> {
    this._drop()
    if (this.props.player.uiState.url) this._before ??= this.current
    this.current = play
    this._showStart()
    this._mustBuy = undefined
    if (play.isLive) this._streamed = play.isFree ? undefined : play.match
    const asking = _isSold(play) && this._access.ask(play.match ?? {}, play.isLive)
    this._mustBuy = (await this.latest(Promise.resolve(asking || 'open'))) !== 'open'
    await this._playLive(play)
  }

  /** The player's refresh button. What is unbought stays so. */
  refresh(): void {
    if (!this.current) return
    if (this._mustBuy === undefined) void this.play(this.current)
    else void this._playLive(this.current)
  }

  /** Leaves it to the player's play button, as after a pause. */
  offer(play: P): void {
    this._drop()
    this.current = play
    this._mustBuy = undefined
    this.props.player.refreshUI({
      isLive: play.isLive,
      isLoading: false,
      isError: false,
      playerState: 'paused',
      hideCenterButton: false,
    })
  }

  changeDefinition(templete: string | undefined): void {
    const { shown } = this
    if (!shown?.isLive || this._mustBuy === undefined) return
    const url = StringTool.liveUrlWithTemplete(shown.url, templete) ?? ''
    this.current = { ...shown, url, definition: this.props.player.uiState.currentTemplete }
    this._mustBuy = this.mustBuyLive
    this.refresh()
  }

  /** Takes over from the floating window, whose address is authorised. `play` is what a refresh asks for. */
  restore(floatModel: FloatPlayModel, play: P): void {
    this._drop()
    this.current = play
    this._mustBuy = false
    this._setPreview(undefined)
    this.props.player.refreshUI({ floatModel, videoTitle: floatModel.title })
    this._startPlayer(play, floatModel.url ?? '')
  }

  /** Stops the player, and whatever was about to start. */
  stop(): void {
    this._drop()
    this.current = undefined
    this._endCasting()
    this._setPreview(undefined)
    this._stopPlayer({ url: '' })
  }

  /** For a page that shows the match's own streams, or none, and plays none yet. */
  offerStreams(match: MatDetailModel | undefined): void {
    this._streamed = match
    if (match) void this._access.ask(match, true)
    this.setState()
  }

  /** Reports how long the stream of a match has run, once. */
  reportLivePlay(): void {
    if (!this._livePlay) return
    const { since, match } = this._livePlay
    this._livePlay = undefined
    UserActivityEventUtil.userActivityEvent(LIVE_WATCH_ACTIVITY, `${match.matchID}_${match.sportType}`, {
      taskProgressNum: Math.trunc((performance.now() - since) / 1000),
    })
  }

  /** Shows the loading overlay while the server books a purchase. */
  afterBooking(then: () => void): void {
    this._endBooking?.()
    const dismiss = this.own(loadingOverlay.show(this.route))
    const cancel = this.after(BOOKING_MS, () => {
      dismiss()
      then()
    })
    this._endBooking = () => {
      dismiss()
      cancel()
    }
  }

  /** The viewer has bought it, on whatever page, or is another one now, or the stream is over. */
  private _followAccess(): void {
    this.setState()
    const { current: play } = this
    if (!play || this._mustBuy === undefined || !_isSold(play)) return
    const access = this._access.get(play.match ?? {}, play.isLive)
    if (access === undefined || (access === 'sold') === this._mustBuy) return
    if (this._mustBuy) this._playAfterBooking(play)
    else void this.play(play)
  }

  private _playAfterBooking(play: P): void {
    const { onAccessChanged = () => void this.play(play) } = this.props
    this.afterBooking(() => this.current === play && onAccessChanged(play))
  }

  private _playLive(play: P): Promise<void> {
    this._drop()
    if (this._mustBuy) return this._tryToWatchVideoInfoLoad(play)
    return this._videoAuth(play)
  }

  private async _tryToWatchVideoInfoLoad(play: P): Promise<void> {
    const { match, isLive } = play
    const asking = this._request.match.ticketProduct({ sportType: match?.sportType, matchID: match?.matchID })
    // A refusal means that nothing is sold, a lost answer or an ended session that nobody knows.
    const isUnknown = (error: unknown) => error instanceof TransportError || !CacheUserTool.user
    const onFailure = (error: unknown) => (isUnknown(error) ? undefined : new PayTicketModel())
    const products = await this.latest(asking.catch(onFailure))
    this._isUnanswered = !products
    const preview = TryToWatchVideoModel.of({
      isShowTryView: true,
      secondsLeft: products?.matchProduct(isLive)?.freeForWatchTime ?? 0,
      matchPayByTicketModel: products,
      matchModel: match,
      onTapTryWatch: () => void this._videoAuth(play, preview),
      onAccessChanged: () => this._playAfterBooking(play),
    })
    // A TV would play the preview without end.
    this._endCasting()
    this._setPreview(preview)
    this._stopPlayer({ url: '', isLive, matchDetail: match })
    this.props.onPaywall?.(play)
  }

  private async _videoAuth(play: P, preview?: TryToWatchVideoModel): Promise<void> {
    if (this.props.overlay) this._endOverlay = this.own(loadingOverlay.show(this.route))
    this._showStart()
    const asking = this._request.matchDetails.matchLiveAuth(play.url, _authOptions(play))
    const reply = await this.latest(asking.catch(() => undefined))
    this._endOverlay?.()

    const address = reply?.status === 1 && parseStr(reply.data)
    if (address) return this._start(play, address, preview)

    const isUsedUp = reply?.msg?.includes('已试看') === true
    if (preview) {
      Object.assign(preview, { isShowTryView: true, isTryBtnEnable: !isUsedUp })
      this.props.player.refreshUI({ isLoading: false })
      if (isUsedUp) return
    } else this._showStart(reply?.msg ?? (NetStateTool.isOffline ? OFFLINE_TIP : FAILED))
    if (TOLD_STATUSES.includes(reply?.status) || G.isCodeNeedPwd(reply?.code, reply?.msg)) return
    this._retryPlayLive(play, reply, preview)
  }

  private _retryPlayLive(play: P, reply: Reply | undefined, preview?: TryToWatchVideoModel): void {
    const { retryTexts, player, isPlayerShown } = this.props
    const contentText = retryTexts.question(reply)
    const isIdle = !preview && !player.uiState.url
    this._isUnanswered = isIdle && !reply
    // Over another page nobody would know what it is about.
    if (this.isCovered || this._question?.leaving === false) return
    if (!contentText) {
      const isOnPlayer = isIdle && isPlayerShown?.() !== false
      if (!isOnPlayer && !NetStateTool.isOffline) G.toast(reply?.msg ?? FAILED)
    } else if (this.retryCount >= MAX_RETRIES) G.toast(retryTexts.gaveUp)
    else {
      const rightOnTap = () => {
        G.pop()
        if (this.current !== play) return
        this.retryCount++
        void this._videoAuth(play, preview)
      }
      const ask = () => {
        if (this.isCovered || this.current !== play) return
        G.showCustomDialog({ contentText, rightOnTap })
        this._question = rootNavigator.top
      }
      // A stream that starts by itself can be refused while the user writes in the chat.
      if (isWriting()) showUnasked(ask)
      else ask()
    }
  }

  /** A player without a picture says how the start goes: by a spinner, or by the failure and a way to try again. */
  private _showStart(failure?: string): void {
    const { player, overlay } = this.props
    if (player.uiState.url) return
    player.refreshUI({ isLoading: !failure && !overlay, isError: failure !== undefined, tipText: failure })
  }

  private _start(play: P, address: string, preview?: TryToWatchVideoModel): void {
    const { player, onStart } = this.props
    rootNavigator.close(this._question)
    // Only now: a preview that is still playing keeps its limit when the next choice fails.
    this._setPreview(preview)
    if (preview) preview.isShowTryView = false
    player.uiState.matchDetail = play.match
    player.uiState.currentTemplete = play.definition ?? ORIGINAL_TEMPLETE
    onStart?.(play, address)
    if (NetStateTool.currentState === 'mobile') G.showMobileNetRemind({ gravity: 'top' })

    const tv = Provider.of(TvDevicesModelNoti)
    if (tv.connectStatus && tv.deviceInfo) {
      this._stopPlayer({ ...this._source(play, address), autoPlay: true })
      tv.startPlayByUrl(address)
      void DlnaUtils.dlnaCast(tv.deviceInfo)
    } else this._startPlayer(play, address)
  }

  private _source(play: P, url: string): Partial<UIState> {
    const signUrl = () => this._request.matchDetails.signUrl(play.url, _authOptions(play))
    return { url, signUrl, isLive: play.isLive }
  }

  private _startPlayer(play: P, url: string): void {
    const { player } = this.props
    const { isLive, match } = play
    this._before = undefined
    this.reportLivePlay()
    if (isLive && match) this._livePlay = { since: performance.now(), match }
    // The player would otherwise close its page's video to change between a stream and a recording.
    const { playerTool } = player
    if ((isLive ? playerTool.videoModel : playerTool.liveModel)?.controller) playerTool.release()
    player.refreshUI({ ...this._source(play, url), autoPlay: true, matchDetail: match })
    void player.startWithAd()
  }

  /** Nothing is left that would start again when the player is drawn anew. */
  private _stopPlayer(change: Partial<UIState>): void {
    const { player } = this.props
    this._before = undefined
    this.reportLivePlay()
    player.reportWatchTime()
    player.stop()
    player.playerTool.release()
    player.refreshUI({ isAlreadyStartWithAd: false, playerState: 'stopped', ...change })
  }

  private _endCasting(): void {
    const tv = Provider.of(TvDevicesModelNoti)
    if (tv.connectStatus) tv.changeConnectStatus(false, { connectCode: -1 })
  }

  private _setPreview(preview: TryToWatchVideoModel | undefined): void {
    const { uiState } = this.props.player
    uiState.tryToWatchVideoModel?.stopTime()
    uiState.tryToWatchVideoModel = preview
  }

  /** Makes the answers that are still to come late ones. */
  private _drop(): void {
    this._isUnanswered = false
    if (this._question?.leaving) this._question = undefined
    this._endOverlay?.()
    void this.latest(Promise.resolve())
  }
}
