import {
  CourtMonitoringVideoListModel,
  CourtMonitorListModel,
  DayEdge,
} from '@/models/court/court_monitor_models'
import { parseStr } from '@/platform/loose'
import { isJson } from '@/platform/model'
import { ChangeNotifier } from '@/platform/notifier'
import { readList } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import type { CourtMonitorDetailRouter } from '@/routes/entity/court_routers'
import { UIState } from '@/txplayer/ui_state'
import { VideoPlayerView } from '@/txplayer/video_player_view'
import { G } from '@/utils/g'
import { StyleUtil } from '@/utils/look/style_util'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { TimeTool } from '@/utils/text/time_tool'
import { ClipChoice } from './clip_choice'

const DAYS = 7
/** A seek takes a moment, during which the player still reports where it was. */
const SEEK_MS = 3000
/** Engines don't land on the very millisecond. */
const SEEK_SLOP_MS = 1000

function _lastDays(today: Date): CourtMonitorListModel[] {
  return Array.from({ length: DAYS }, (_, ago) => {
    const date = new Date(today.getFullYear(), today.getMonth(), today.getDate() - ago)
    return CourtMonitorListModel.of({ date: TimeTool.formatYYYYMMDD(date) })
  })
}

export class CourtMonitorDetailState extends BasicUmengState<{ args: CourtMonitorDetailRouter }> {
  /** The live picture is shown, or about to be. */
  isLive = true
  isPlayerShown = true
  dayIndex = 0
  readonly openedAt = new Date()
  /** Today first. Each keeps its own recordings and clip. */
  readonly days = _lastDays(this.openedAt)
  /** Told of each position of the player, which only the marker and its text show. */
  readonly position = new ChangeNotifier()
  readonly clip = new ClipChoice(this)
  readonly uiState = UIState.of({
    autoPlay: true,
    isCourtCamera: true,
    centerButtonSize: StyleUtil.w(64),
    isControlViewShown: false,
    hideSeekBar: true,
    showBackButton: false,
    showTvButton: false,
    showHotCount: false,
    showBarrageButton: false,
    enableBarrage: false,
    refreshPlayCallBack: () => this.refreshPlay(),
  })
  readonly player = new VideoPlayerView(StyleUtil.w(750) / StyleUtil.video_h_w_rate, this.uiState, '100%', {
    onBackClicked: () => this._onPlayerBack(),
    onPlayerOrientationChanged: (isLandscape) => {
      this.player.refreshUI({ showBackButton: isLandscape, isLiveControlViewShown: false })
      this.setState()
    },
    onComplete: () => this._onComplete(),
    onPlayPosition: () => this._onPosition(),
  })
  private readonly _request = new RequestTool().stadium
  /** Counts what was asked of the player, so that the answer to an earlier wish starts nothing. */
  private _turn = 0
  /** Until the wanted stream starts, the player reports the one before. */
  private _awaitsStream = false
  private _seek?: { target: number; at: number }

  getName(): string {
    return 'CourtMonitorDetail'
  }

  get camera(): CourtMonitorListModel {
    return this.props.args.camera
  }

  get day(): CourtMonitorListModel {
    return this.days[this.dayIndex]
  }

  initState(): void {
    this.camera.dayList = this.days
    void this.loadData()
    void this.getPlayUrl(true)
    if (this.props.args.isFromOutside) void this._checkCamera()
  }

  /** The live address is asked for again once the court confirms a camera that only a link has named. */
  private async _checkCamera(): Promise<void> {
    const { stadiumDetails, camera } = this.props.args
    const id = stadiumDetails?.stadium?.stadiumID ?? 0
    const reply = await this._request.getStadiumEquipments(id).catch(() => undefined)
    const cameras = reply?.ok && reply.status === 1 ? reply.list(CourtMonitorListModel) : undefined
    const isListed = cameras?.some(
      ({ deviceID, channelID }) => deviceID === camera.deviceID && channelID === camera.channelID,
    )
    if (isListed && this.mounted && this.isLive) void this.getPlayUrl(true)
  }

  // Playing

  async getPlayUrl(isLive: boolean, video?: CourtMonitoringVideoListModel): Promise<void> {
    const turn = ++this._turn
    this._seek = undefined
    this._awaitsStream = true
    this.setState(() => {
      this.isLive = isLive
    })
    if (isLive) this._clearPosition()
    this.uiState.disableCenterPlay = isLive
    const startTime = isLive ? undefined : TimeTool.dateToString(new Date((video?.begin ?? 0) * 1000))
    const signUrl = async () => {
      const reply = await this._request.getPlayUrl(this.camera.deviceID, isLive, startTime)
      return reply.status === 1 ? parseStr(reply.map?.[isLive ? 'flv' : 'url']) : undefined
    }
    const url = await signUrl().catch(() => undefined)
    const isCurrent = () => this.mounted && turn === this._turn
    if (!isCurrent()) return
    if (!url) return this._onNoUrl()
    this.player.refreshUI({ url, signUrl, isLive, showRatioButton: false })
    this.setState(() => {
      this.isPlayerShown = true
    })
    const goBackReplayCallBack = () => {
      if (!isCurrent()) return
      this.isPlayerShown = true
      void this.getPlayUrl(isLive, video)
    }
    this._awaitsStream = false
    void this.player.startWithAd({ goBackReplayCallBack })
  }

  /** A picture that is running goes on. Otherwise the player offers to ask again. */
  private _onNoUrl(): void {
    if (this.uiState.playerState === 'playing') return
    this.player.refreshUI({ url: '', isLoading: false, isError: true, tipText: '播放失败，请稍后重试' })
  }

  refreshPlay(): void {
    const { isPreviewing, previewVideo, currentVideo } = this.day
    const video = isPreviewing ? previewVideo : currentVideo
    if (this.isLive || video) void this.getPlayUrl(this.isLive, video)
  }

  stop(): void {
    this._turn++
    this.player.stop()
  }

  toggleLive(): void {
    this.stop()
    if (this.isLive) this.setState(() => (this.isLive = false))
    else void this.getPlayUrl(true)
  }

  /** The recording at a moment; when there is none, the user is told. */
  findVideo(ms: number): CourtMonitoringVideoListModel | undefined {
    const video = this.day.videoList.find((one) => one.covers(ms))
    if (!video) G.toast('该时间点，没有视频，请重新选择时间')
    return video
  }

  /** The timeline was tapped, at a moment that a recording covers. */
  playFrom(time: Date): void {
    const { day } = this
    day.tapTime = time
    const video = this.findVideo(+time)
    if (!video) return
    this.stop()
    day.currentVideo = video
    day.tapSeekMs = Math.floor(+time / 1000) * 1000 - (video.begin ?? 0) * 1000
    day.isPreviewing = false
    void this.getPlayUrl(false, video)
    day.currentPlayPosition = TimeTool.dateToString(time)
    day.hidePlayTag = false
    this.position.notifyListeners()
  }

  /** Answers whether the player still has to get there. A seek that the engine has lost is repeated. */
  seekUpTo(target: number): boolean {
    if (this.uiState.currentPosition >= target - SEEK_SLOP_MS) return false
    const isUnderWay = this._seek?.target === target && performance.now() - this._seek.at < SEEK_MS
    if (!isUnderWay) {
      this._seek = { target, at: performance.now() }
      this.player.seekTo(target)
    }
    return true
  }

  private _onPosition() {
    const { day, isLive, uiState } = this
    if (this._awaitsStream) return
    if (isLive || uiState.isLive) return this._clearPosition()
    const video = day.isPreviewing ? day.previewVideo : day.currentVideo
    if (!video) return
    const position = uiState.currentPosition
    const { begin = 0, shownBegin, dayEdgeKind, dayEdgeOffsetMs } = video
    const target = Math.max((shownBegin - begin) * 1000, day.tapSeekMs ?? 0)
    // Where it is before it has reached its start would make the marker jump.
    if (!day.isPreviewing && this.seekUpTo(target)) return
    day.tapSeekMs = undefined
    day.currentPlayPosition = TimeTool.dateToString(new Date(begin * 1000 + position))
    day.hidePlayTag = false
    this.position.notifyListeners()
    if (day.isPreviewing) this.clip.onPosition(position)
    else if (dayEdgeKind === DayEdge.runsOn && position >= dayEdgeOffsetMs) this._playNext()
  }

  /** The live picture has none. */
  private _clearPosition(): void {
    if (!this.day.currentPlayPosition) return
    this.day.currentPlayPosition = ''
    this.position.notifyListeners()
  }

  private _onComplete(): void {
    if (this.isLive || this._awaitsStream) return
    if (this.day.isPreviewing) this.clip.onComplete()
    else this._playNext()
  }

  /** The next later recording of the day; after the last, the first. */
  private _playNext(): void {
    const { day } = this
    const at = day.currentVideo ? day.videoList.indexOf(day.currentVideo) : -1
    if (at < 0) return
    day.currentVideo = day.videoList.at(at - 1)
    day.tapSeekMs = undefined
    void this.getPlayUrl(false, day.currentVideo)
  }

  private _onPlayerBack(): true {
    if (this.uiState.isLandscape) this.player.exitFullscreenMode()
    else {
      const { isLive } = this.uiState
      this.player.stop()
      this.uiState.isLive = isLive
      this.setState(() => {
        this.isPlayerShown = false
      })
    }
    return true
  }

  // Days

  selectDay(index: number): void {
    if (!this.days[index]) return
    if (!this.isLive) {
      this.stop()
      // Without a play button: there is nothing that it could go on with.
      this.player.refreshUI({ url: '', disableCenterPlay: true })
    }
    this.setState(() => {
      this.dayIndex = index
    })
    void this.loadData()
  }

  async loadData({ isQuiet = false } = {}): Promise<void> {
    const { day, camera } = this
    if (this.isRunning(day)) return
    const { date = '' } = day
    const { deviceID } = camera
    const load = () => this._request.getEquipmentVideos({ day: date, deviceID }).catch(() => undefined)
    const reply = await this.run(load, { key: day, overlay: !isQuiet })
    if (!reply?.ok || reply.status !== 1) {
      if (!isQuiet && day === this.day && this.mounted) G.toast(reply?.msg ?? '获取视频失败')
      return
    }
    const [first] = Array.isArray(reply.data) ? reply.data : []
    const videos = readList(CourtMonitoringVideoListModel, isJson(first) ? first.list : undefined)
    if (!videos?.length) return
    for (const video of videos) video.placeInDay(date)
    this.setState(() => {
      day.videoList = videos.sort((a, b) => (b.end ?? 0) - (a.end ?? 0))
      day.hidePlayTag = true
    })
  }

  // The page

  didReturn(lacksSomething: boolean): void {
    if (!lacksSomething) return
    if (this.uiState.isError && !this.uiState.url) this.refreshPlay()
    if (this.day.videoList.length === 0) void this.loadData({ isQuiet: true })
  }

  /** What opens over it, such as the login after a session has ended, is made for portrait. */
  didPushNext(): void {
    if (this.uiState.isLandscape) this.player.exitFullscreenMode()
  }

  onWillPop(): boolean {
    if (!this.uiState.isLandscape) return true
    if (!this.uiState.isLock) this.player.exitFullscreenMode()
    return false
  }

  dispose(): void {
    this.player.release()
  }
}
