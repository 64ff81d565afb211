import { watchBackground } from '@/platform/app_lifecycle'
import { Platform } from '@/platform/host'
import { PlayEvent, type PlayerEvent, type PlayerState } from '@/platform/video/player_events'
import { G } from '@/utils/g'
import { FloatPlayPlugin } from '@/utils/host/float_play_plugin'
import { NetStateTool, OFFLINE_TIP } from '@/utils/host/net_state_tool'
import { OrientationTool } from '@/utils/host/orientation_tool'
import { errorTip, PLAYER_ERRORS } from '../player_errors'
import { TXPlayerControlType } from '../tx_player_tool'
import { EMPTY_URL_TIP } from '../video_player_view'
import { PlayerPart } from './player_part'

const LIVE_CONFIG = { maxAutoAdjustCacheTime: 5, minAutoAdjustCacheTime: 1 }
const SHIFT_CONFIG = { timeout: 5, connectRetryCount: 2, connectRetryInterval: 2 }
const LIVE_FAILED = '直播播放失败，主播可能已经结束直播，\n可切换其他主播，或者稍后重试'
const VIDEO_FAILED = '播放失败，请稍后重试'

/** The content's player: setting it up, driving it, and turning its reports into the shared state. */
export class Playback extends PlayerPart {
  isInBackground = globalThis.document?.hidden === true

  get isPlaying(): boolean {
    return this.ui.playerState === 'playing'
  }

  initState(): void {
    this.own(watchBackground((inBackground) => (inBackground ? this.onPaused() : this.onResumed())))
    this.own(NetStateTool.state.addListener(() => this._onNetworkChanged()))
    // The page may have been covered while it still loaded.
    this.player.isUnseen = this.isInBackground || this.isCovered
    this.ui.initPlayerCallback = () => this._setUpSlots()
    if (!this.ui.isAlreadyStartWithAd) return
    this.ui.isAlreadyStartWithAd = false
    this._setUpSlots()
  }

  /** Later, because the player still counts as unseen while the app comes to the front. */
  didReturn(): void {
    this.after(0, () => {
      const { isError, url } = this.ui
      // What never got an address is its page's to start.
      if (isError && url && !FloatPlayPlugin.isOpen) this.retry()
    })
  }

  dispose(): void {
    this.ui.initPlayerCallback = undefined
    this.player.reportWatchTime()
    this.player.playerTool.release()
  }

  play(): void {
    this.update({ playerState: 'playing', isLoading: true, hideCenterButton: true, isError: false })
    this.player.controller?.resume()
  }

  pausePlay(): void {
    this._pause()
    this.update({ isLoading: false })
  }

  stopPlay(): void {
    this.player.adverts.controller?.stop()
    this.player.controller?.stop()
    // A player that has failed or never began reports no stop, and Back waits for one.
    this.update({ playerState: 'stopped', isLoading: false, hideCenterButton: false })
  }

  /** A TV or the floating window has the video. No advert stays behind to cover that, or to start it here again. */
  giveWay(): void {
    this.player.adverts.takeDown()
    this.stopPlay()
  }

  startPlay(url: string | undefined): void {
    if (!url) {
      this.update({ isError: true, isLoading: false, tipText: EMPTY_URL_TIP })
      return
    }
    this.player.timeShiftOffset = this.player.shiftMax
    this.update({ url, hideCenterButton: true, isLoading: !this.ui.isError })
    if (this.player.controller) this.player.startContent()
    else this._setUpSlots()
  }

  seekTo(ms: number): void {
    const target = ms >= this.ui.duration ? Math.max(0, this.ui.duration - 1000) : ms
    const controller = this.player.playerTool.videoModel?.controller
    controller?.seek(target / 1000)
    // A video that has ended goes on from there. The play button would start it over.
    if (controller?.state === 'stopped') controller.resume()
  }

  /** Starts again where it was. What never got an address begins with the page that asked for it. */
  retry(): void {
    const { url, currentPosition, isShiftPlay, refreshPlayCallBack } = this.ui
    if (!url && refreshPlayCallBack) {
      refreshPlayCallBack()
      return
    }
    this.update({ isError: false, autoPlay: true })
    this.startPlay(url)
    // A position in a sliding playlist means nothing to the next one.
    if (currentPosition > 0 && !isShiftPlay) this.seekTo(currentPosition)
  }

  /** Nothing sounds under another page, whichever. Whoever wants to listen on has the floating window. */
  didPushNext(): void {
    // What already rests, as during a call, doesn't start when the page is closed.
    if (this.ui.playerState === 'paused' && !this.player.isUnseen) this.player.resumeOnForeground = false
    this._onUnseen()
  }

  didPopNext(): void {
    this._onSeen()
  }

  onPaused(): void {
    this.isInBackground = true
    void this.view.floating.onAppLeft()
    this._onUnseen()
  }

  onResumed(): void {
    this.isInBackground = false
    this._onSeen()
    if (Platform.isIOS && this.ui.isLandscape && !this.isCovered)
      void OrientationTool.setPreferredOrientations(true)
  }

  private _onUnseen(): void {
    this.player.isUnseen = true
    this._pause()
  }

  private _onSeen(): void {
    this.player.isUnseen = this.isInBackground || this.isCovered
    // A page that comes to light must not end what the user listens to in the floating window.
    if (this.player.isUnseen || FloatPlayPlugin.isOpen) return
    if (this.ui.playerState === 'paused' && this.player.resumeOnForeground) this.play()
  }

  private _pause(): void {
    const { controller } = this.player
    // Asked to go on, it stays paused until it has data, and doesn't report that state again.
    const reportsNothing = controller?.state === 'paused'
    controller?.pause()
    if (reportsNothing) this.update({ playerState: 'paused', isLoading: false, hideCenterButton: false })
  }

  private _setUpSlots(): void {
    this.view.adverts.setUpSlot()
    const { isLive, isShiftPlay, autoPlay, url } = this.ui
    const model = this.player.playerTool.initPlayer(TXPlayerControlType[isLive ? 'live' : 'video'])
    model.controller?.setConfig(isLive ? LIVE_CONFIG : isShiftPlay ? SHIFT_CONFIG : {})
    if (model.controller) model.controller.renewUrl = () => this._renewUrl()
    const isContent = () => model.controller === this.player.controller
    model.listen({
      onState: (state) => isContent() && this._onStateChanged(state),
      onEvent: (event) => isContent() && this._dealWithPlayerEvent(event),
    })
    if (autoPlay && url) this.player.startContent()
    this.setState()
  }

  private async _renewUrl(): Promise<string | undefined> {
    if (this.ui.isShiftPlay) return this.view.seeking.signShifted()
    await this.player.renewUrl()
    return this.ui.getRealPlayUrl()
  }

  private _onNetworkChanged(): void {
    if (!this.isPlaying || this.isInBackground) return
    if (NetStateTool.currentState === 'mobile') G.showMobileNetRemind({ gravity: 'top' })
    else if (NetStateTool.currentState === 'wifi') G.toast('Wi-Fi环境播放')
  }

  private _onStateChanged(state: PlayerState): void {
    const { ui } = this
    ui.hideCenterButton = ui.isLock || ui.isLoading || ui.isError
    this.view.adverts.onContentState(state)
    if (state === 'paused') this.update({ playerState: state, isLoading: false, hideCenterButton: false })
    else if (state === 'stopped') this.update({ playerState: state, isControlViewShown: true })
    else if (state === 'failed') {
      const why = NetStateTool.isOffline ? OFFLINE_TIP : ui.isLive ? LIVE_FAILED : VIDEO_FAILED
      this._onPlayerError(0, why)
      this.update({ playerState: state })
    } else if (state === 'playing') {
      // The user may have paused the video before this one.
      this.player.resumeOnForeground = true
      // One that goes on after its end has no other first frame.
      if (!ui.isLive) ui.videoPlayTimeStart ||= performance.now()
      this.update({ playerState: state, isError: false, isLoading: false, hideCenterButton: true })
      this.view.floating.onPlaying()
      this.view.controls.autoHideControlView()
    }
  }

  private _dealWithPlayerEvent(report: PlayerEvent): void {
    const { event } = report
    const error = PLAYER_ERRORS[event]
    if (error) this._onPlayerError(event, error)
    else if (event === PlayEvent.firstFrame) this._onRenderingStarted()
    else if (event === PlayEvent.loading) this.update({ isLoading: true, hideCenterButton: true })
    else if (event === PlayEvent.loadingEnd) this._onLoadingEnded()
    else if (event === PlayEvent.disconnected) this.retry()
    else if (event === PlayEvent.progress) this._onInfo(report)
    else if (this.ui.isLive) return
    else if (event === PlayEvent.prepared) this._onPrepared()
    else if (event === PlayEvent.end) this._onCompleted()
  }

  private _onPrepared(): void {
    this.view.floating.onPrepared()
    this.player.options.onPrepared?.()
  }

  private _onLoadingEnded(): void {
    // After a seek while paused, the play button comes back.
    this.update({ isLoading: false, hideCenterButton: this.ui.playerState !== 'paused' || this.ui.isLock })
  }

  private _onRenderingStarted(): void {
    if (!this.ui.isLive) this.ui.videoPlayTimeStart = performance.now()
    this.update({ isError: false, isLoading: false })
    this.view.controls.autoHideControlView()
    // Nobody sees a stream behind the begin advert, and it has another first frame after that.
    if (this.player.adverts.beginAd) return
    if (this.ui.isLive) this.ui.liveStartedCallback?.()
    this.view.sideAdverts.schedule()
    this.view.preview.startCountdown()
  }

  private _onInfo(report: PlayerEvent): void {
    const { ui } = this
    const progress = Math.trunc((report.EVT_PLAY_PROGRESS ?? 0) * 1000)
    if (!ui.isLive && !ui.inSeek) {
      ui.duration = Math.trunc(report.EVT_PLAY_DURATION ?? 0) * 1000
      if (ui.duration > 0 && progress <= ui.duration) {
        ui.currentPosition = progress
        ui.playableDuration = report.EVT_PLAYABLE_DURATION_MS ?? 0
      }
      this.update({ displayPosition: Math.min(progress, ui.duration || progress) })
    }
    this.player.options.onPlayPosition?.()
  }

  private _onCompleted(): void {
    this.update({ isControlViewShown: true, hideCenterButton: false, isLoading: false })
    this.view.adverts.onContentCompleted()
    this.player.reportWatchTime()
  }

  private _onPlayerError(code: number, text: string): void {
    this.ui.isError = true
    if (!this.ui.isLive) this.stopPlay()
    this.update({ isLoading: false, tipText: errorTip(code, text), hideCenterButton: true })
  }
}
