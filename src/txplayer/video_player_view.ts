import type { ReactNode } from 'react'
import type { TabBarDataModel } from '@/models/config/tab_models'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { ChangeNotifier } from '@/platform/notifier'
import type { VideoController } from '@/platform/video/video_controller'
import { G } from '@/utils/g'
import { FloatPlayPlugin } from '@/utils/host/float_play_plugin'
import { OrientationTool } from '@/utils/host/orientation_tool'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { AdvertQueue } from './state/advert_queue'
import { TXPlayerTool } from './tx_player_tool'
import { ORIGINAL_TEMPLETE, PlayerFromPageType, type UIState } from './ui_state'

export const EMPTY_URL_TIP = '播放地址为空，播放失败'
const DEFAULT_SHIFT_SECONDS = 3600
const WATCH_ACTIVITY = 58
const RELEASE_CHECKS = 6
const RELEASE_CHECK_MS = 500

/** A callback that answers true has handled the matter itself. */
export interface PlayerOptions {
  titleTextWidget?: ReactNode
  /** Signs a time-shift address. */
  authUrl?(url: string | undefined): Promise<string | undefined>
  onBackClicked?(): boolean
  onPlayButtonClicked?(isPlaying: boolean): boolean
  onChangeOrientationClicked?(isLandscape: boolean): boolean
  onPlayerOrientationChanged?(isLandscape: boolean): void
  onFullFillChanged?(): void
  /** The floating window has taken the video. Without it the player goes back. */
  onFloatPlay?(): void
  /** The list of TVs was closed by its button. */
  onTvClosed?(): void
  /** After a login that the player asked for. */
  refreshViewData?(): void
  onPrepared?(): void
  onComplete?(): void
  onPlayPosition?(): void
  onControlViewVisibilityChanged?(shown: boolean): void
  onShareClicked?(isLive: boolean, url: string): void
  onReportClicked?(): void
  onTapGiftFullScreen?(): void
  /** What the data panel shows in landscape. It fills a flex column. */
  buildDataView?(data: {
    tabs: TabBarDataModel[]
    matchDetail?: MatDetailModel
    liveRoomDetail: LiRoomDetailDataModel
  }): ReactNode
  onChangeRatio?(templete: string | undefined): void
}

/** A page's player. The page keeps it, drives it, and draws it with `<VideoPlayerBody player={…} />`. */
export class VideoPlayerView extends ChangeNotifier {
  readonly playerTool = new TXPlayerTool()
  readonly adverts: AdvertQueue
  resumeOnForeground = true
  /** The app is in the background, or another page lies over the player's. */
  isUnseen = false
  /** Seconds from the start of the time-shift window; `shiftMax` is the live edge. */
  timeShiftOffset: number

  /** The size in portrait, in pixels or as a CSS length. In landscape the player covers the screen. */
  constructor(
    public height: number | string,
    readonly uiState: UIState,
    public width: number | string,
    readonly options: PlayerOptions = {},
  ) {
    super()
    this.adverts = new AdvertQueue(uiState, this.playerTool)
    this.timeShiftOffset = this.shiftMax
  }

  get shiftMax(): number {
    this.uiState.shiftMax ??= DEFAULT_SHIFT_SECONDS
    return this.uiState.shiftMax
  }

  /** The player of the content, as opposed to that of the adverts. */
  get controller(): VideoController | undefined {
    return (this.uiState.isLive ? this.playerTool.liveModel : this.playerTool.videoModel)?.controller
  }

  /** Changes the shared state and draws again. A page calls it after changes of its own. */
  refreshUI(change: Partial<UIState> = {}): void {
    Object.assign(this.uiState, change)
    this.notifyListeners()
  }

  /**
   * Plays `uiState`. A player set up for the other kind (live or on demand) is closed through
   * `onBackClicked` instead, and `goBackReplayCallBack` may then start over.
   */
  async startWithAd({ goBackReplayCallBack }: { goBackReplayCallBack?: () => void } = {}): Promise<void> {
    const { uiState, playerTool } = this
    this.reportWatchTime()
    const otherKind = uiState.isLive ? playerTool.videoModel : playerTool.liveModel
    if (otherKind?.controller) {
      this.options.onBackClicked?.()
      for (let check = 0; check < RELEASE_CHECKS && otherKind.controller; check++)
        await G.sleep(RELEASE_CHECK_MS)
      // A page that keeps the view drawn would otherwise go round in circles.
      if (otherKind.controller) playerTool.release()
      await G.sleep(RELEASE_CHECK_MS)
      return goBackReplayCallBack?.()
    }

    void FloatPlayPlugin.destroy()
    this.timeShiftOffset = this.shiftMax
    this._stopControllers()
    if (!uiState.url) return this.refreshUI({ isError: true, isLoading: false, tipText: EMPTY_URL_TIP })

    uiState.currentTemplete ??= ORIGINAL_TEMPLETE
    this.adverts.start()
    this.refreshUI({
      isLoading: uiState.autoPlay && !this.adverts.beginAd,
      hideCenterButton: true,
      isError: false,
      currentPosition: 0,
      displayPosition: 0,
      isAlreadyStartWithAd: true,
    })
    if (this._hasController) this.startContent()
    else uiState.initPlayerCallback?.()
  }

  /** Hands the address to the content's player, and touches nothing else. */
  startContent(): void {
    // Behind the begin advert a video waits, and a live stream runs without sound.
    const isBehindAd = this.adverts.beginAd !== undefined
    this.controller?.setMute(isBehindAd && this.uiState.isLive)
    this.controller?.setAutoPlay(this.uiState.isLive || (this.uiState.autoPlay && !isBehindAd))
    this.controller?.startPlay(this.uiState.getRealPlayUrl())
    if (!this.isUnseen) return
    this.resumeOnForeground = true
    this.controller?.pause()
  }

  /** For whoever hands the address on: it may have been signed hours ago. */
  async renewUrl(): Promise<void> {
    const { url, signUrl } = this.uiState
    const renewed = url && (await signUrl?.().catch(() => undefined))
    if (renewed && this.uiState.url === url) this.uiState.url = renewed
  }

  stop(): void {
    this._stopControllers()
    this.refreshUI({
      isLoading: false,
      isLive: false,
      isLock: false,
      isError: false,
      hideCenterButton: false,
    })
  }

  /** Until the user goes on. */
  pause(): void {
    this.controller?.pause()
    this.resumeOnForeground = false
    this.refreshUI({ isLoading: false, hideCenterButton: false })
  }

  seekTo(ms = 0): void {
    if (this._hasController) this.playerTool.videoModel?.controller?.seek(ms / 1000)
    else this.uiState.initPlayerCallback?.()
    this.uiState.isAlreadyStartWithAd = true
  }

  release(): void {
    const { options } = this
    options.onChangeOrientationClicked = options.onBackClicked = undefined
    options.onPlayerOrientationChanged = options.onPlayButtonClicked = undefined
    this.playerTool.release()
    this.refreshUI({ isLoading: false, hideCenterButton: false, isError: false })
  }

  /** The page, which hears of the turn, has the last word on the buttons. */
  exitFullscreenMode(): void {
    if (this.uiState.isCourtCamera) {
      this.refreshUI({ isLock: false })
      this.changeOrientation(false)
      return
    }
    // The streaming room draws these itself.
    const shown = this.uiState.fromPageType !== PlayerFromPageType.newLiveRoom
    this.refreshUI({
      isLock: false,
      showShareButton: shown,
      showTvButton: shown,
      showBarrageButton: shown,
      showHotCount: shown,
      showBottomView: shown,
      showBackButton: shown,
    })
    this.changeOrientation(false)
  }

  changeOrientation(landscape: boolean): void {
    void OrientationTool.setPreferredOrientations(landscape)
    void OrientationTool.switchFullScreen(landscape)
    this.refreshUI({
      orientation: landscape ? 'landscape' : 'portrait',
      hideLockButton: !landscape,
      isLiveControlViewShown: landscape,
    })
    this.options.onPlayerOrientationChanged?.(landscape)
  }

  reportWatchTime(): void {
    const { uiState } = this
    if (uiState.videoPlayTimeStart <= 0) return
    uiState.videoPlayTimeTotal = performance.now() - uiState.videoPlayTimeStart
    uiState.videoPlayTimeStart = 0
    UserActivityEventUtil.userActivityEvent(WATCH_ACTIVITY, String(G.getTime()), {
      taskProgressNum: Math.trunc(uiState.videoPlayTimeTotal / 1000),
    })
  }

  private get _hasController(): boolean {
    return this.playerTool.playerModelList.some((model) => model?.controller)
  }

  private _stopControllers(): void {
    this.adverts.takeDown()
    for (const model of this.playerTool.playerModelList) model?.controller?.stop()
  }
}
