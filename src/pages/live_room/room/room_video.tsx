import { FloatPlayModel } from '@/models/live/float_play_model'
import { MatDetailPlayerDataView } from '@/pages/match_tabs/mat_detail_player_data_view'
import type { Json } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { TvDevicesModelNoti } from '@/provider/tv_devices_model_noti'
import type { LiRoomDetailPagePlayBackModel } from '@/routes/entity/match_routers'
import { LIVE_RETRY_TEXTS, type Play, PlayFlow } from '@/service/play_flow'
import { UIState } from '@/txplayer/ui_state'
import { type PlayerOptions, VideoPlayerView } from '@/txplayer/video_player_view'
import { G } from '@/utils/g'
import { FloatPlayPlugin } from '@/utils/host/float_play_plugin'
import { StyleUtil } from '@/utils/look/style_util'
import { StatUtil } from '@/utils/stats/stat_util'
import type { RoomPageState } from './room_page_state'

interface RoomPlay extends Play {
  /** Of a replay. */
  id?: string
  title?: string
  /** Where a replay goes on, in milliseconds. */
  time?: number
}

interface Props {
  page: RoomPageState
  /** The page's own settings and callbacks of the player. */
  ui: Partial<UIState>
  options?: PlayerOptions
}

const _withoutQuery = (url = '') => url.split('?')[0]

/** A room's player, and what it plays: the stream, or one of the streamer's replays. */
export class RoomVideo extends ViewState<Props> {
  private readonly _page = this.props.page
  readonly ui = UIState.of({
    isLive: true,
    isLoading: true,
    showVideoTitle: true,
    centerButtonSize: StyleUtil.w(64),
    refreshPlayCallBack: () => this.flow.refresh(),
    onTapExchangeFullScreen: () => this._page.exchangeMode(),
    ...this.props.ui,
  })
  readonly player: VideoPlayerView = new VideoPlayerView('100%', this.ui, '100%', {
    onBackClicked: () => this._goBack(),
    onFloatPlay: () => this.close(),
    onChangeRatio: (templete) => this.flow.changeDefinition(templete),
    onShareClicked: (isLive, url) => this._page.shareMenu(isLive ? undefined : url),
    onReportClicked: () => void this._page.showReportDialog(),
    onTapGiftFullScreen: () => this._page.showGifts({ isSupportHomeTeam: true, isLandscape: true }),
    buildDataView: ({ tabs }) => <MatDetailPlayerDataView tabs={tabs} />,
    ...this.props.options,
    onPlayerOrientationChanged: (isLandscape) => this._onTurned(isLandscape),
  })
  readonly flow: PlayFlow<RoomPlay> = this.part(
    new PlayFlow<RoomPlay>({
      player: this.player,
      retryTexts: LIVE_RETRY_TEXTS,
      onPaywall: () => this.setState(),
      onStart: (play) => this._onStart(play),
      onAccessChanged: this._page.reload,
    }),
  )
  /** The floating window's video plays already, so the first load starts nothing. */
  private _isTakenOver = false
  /** The page was opened for a replay, and Back from that leads to where it was chosen. */
  readonly isForReplay = this._page.props.args.playBack?.play === true
  private _interrupted?: RoomPlay
  private _hasLoaded = false
  /** A refresh of the stream is no new visit. */
  private _isNewVisit = false

  /** The player has something to show, or is about to. */
  get isShown(): boolean {
    return this.flow.current !== undefined
  }

  get replayID(): string | undefined {
    return this.flow.current?.id
  }

  private get _isOnTv(): boolean {
    return Provider.of(TvDevicesModelNoti).connectStatus
  }

  private get _live(): RoomPlay {
    const { room, match } = this._page
    return { url: _withoutQuery(room?.pullUrl), isLive: true, match: match.detail }
  }

  initState() {
    const { args } = this._page.props
    this.own(
      G.eventBus.on(FloatPlayModel, (model) => {
        if (model.roomID !== undefined && model.roomID === this._page.room?.id) this._restorePlay(model)
      }),
    )
    if (!args.floatModel) return
    this._isTakenOver = true
    this._restorePlay(args.floatModel)
  }

  dispose() {
    this.player.release()
  }

  visitMap(): Json {
    const { roomID, sportType: st, matchID: mthid, programID: progid } = this._page.room ?? {}
    return { roomid: roomID, st, mthid, progid, liveid: roomID }
  }

  /** After each load. A replay that is playing goes on, and so does whatever a TV has. */
  start(): void {
    const { args } = this._page.props
    const { playBack } = args
    const { _interrupted: interrupted, _isTakenOver: isTakenOver } = this
    // Opening the page ends what plays in the floating window; no later load does.
    const waits = this._hasLoaded && FloatPlayPlugin.isOpen
    args.playBack = this._interrupted = undefined
    this._isTakenOver = false
    this._hasLoaded = true
    this.ui.templete = this._page.room?.templete || 'hd'

    if (playBack?.play) this.playReplay(playBack)
    else if (interrupted) this._play(interrupted, waits)
    else if (this.flow.current && (!this.flow.current.isLive || this._isOnTv)) return
    // A refresh is to ask for the room's own address, not for the window's.
    else if (isTakenOver && this.flow.current) this.flow.current = this._live
    else this._playLive(waits)
  }

  playReplay({ playItemID: id, playUrl: url = '', videoTitle: title }: LiRoomDetailPagePlayBackModel): void {
    this._play({ id, url, title, isLive: false })
  }

  floatPlay(): void {
    if (this.isShown) this.ui.floatPlayCallback?.()
  }

  suspend(): void {
    if (this._isOnTv) return
    const { current } = this.flow
    if (current?.isLive === false) this._interrupted = { ...current, time: this.ui.currentPosition }
    this.flow.stop()
    this.setState()
  }

  /** Answers whether the player was in landscape. */
  leaveLandscape(): boolean {
    const { isLandscape } = this.ui
    if (isLandscape) this.player.exitFullscreenMode()
    return isLandscape
  }

  private _playLive(waits = false): void {
    const { room, match } = this._page
    // Without its match nobody knows whether the stream is sold.
    const isOnAir = !match.hasFailed && (room?.isOnline || (match.detail && room?.pullUrl))
    if (isOnAir) this._play(this._live, waits)
    else if (!match.hasFailed || !this.flow.current?.isLive) this.setState(() => this.flow.stop())
  }

  private _play(play: RoomPlay, waits = false): void {
    this._isNewVisit = true
    this.setState(() => (waits ? this.flow.offer(play) : void this.flow.play(play)))
  }

  private _onStart({ id: videoID, title, time, isLive }: RoomPlay): void {
    const { room, props } = this._page
    this.player.refreshUI({
      videoTitle: title ?? room?.roomName,
      floatModel: FloatPlayModel.of({ roomID: props.args.roomID, videoID, time }),
    })
    const visit = this.visitMap()
    if (this._isNewVisit && isLive && (visit.mthid || visit.progid))
      StatUtil.visitRecord('主播节目比赛', { arguments: visit })
    this._isNewVisit = false
  }

  private _restorePlay(model: FloatPlayModel): void {
    const { videoID: id, title, isLive = false } = model
    const known = isLive && this._page.room && this._live
    this.flow.restore(model, known || { id, title, isLive, url: _withoutQuery(model.url) })
    this.setState()
  }

  private _goBack(): boolean {
    if (this.leaveLandscape()) return true
    if (this.flow.current?.isLive === false && !this.isForReplay) this._playLive()
    else this.close()
    return true
  }

  private _onTurned(isLandscape: boolean): void {
    this._page.chat.hideInput()
    this.player.refreshUI({ enableGesture: isLandscape })
    this.props.options?.onPlayerOrientationChanged?.(isLandscape)
    this.setState()
  }
}
