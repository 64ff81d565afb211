/*
 * Holds the state of one clip in the feed and carries out what the user does with it. Reports from
 * the clip's model come in through _onState and _onEvent and become fields that the view draws,
 * each change going through _set. Pausing, stopping and seeking go straight to the clip or its
 * controller, but playing is asked of the feed through onPlay, since it decides which clip plays.
 * Whatever opens another page pauses the clip first and calls play() afterwards, which does
 * nothing if the feed has moved on.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { CusInputController } from '@/components/input/cus_input_controller'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { CommentViewDialog } from '@/pages/dialog/comment_view_dialog'
import { MyFollowView } from '@/pages/user/my_follow_view'
import { Provider } from '@/platform/notifier'
import { DOUBLE_TAP_MS } from '@/platform/one_at_a_time'
import { PlayEvent, type PlayerEvent, type PlayerState } from '@/platform/video/player_events'
import { ViewState } from '@/platform/view_state'
import { Relations } from '@/provider/relations'
import { RequestTool } from '@/request/request_tool'
import { UserPageRouter } from '@/routes/entity/page_routers'
import { turnLike, turnRelation } from '@/service/relation_service'
import { G } from '@/utils/g'
import { OrganiRelatType } from '@/utils/sport/organi_relat_type'
import { errorTip, PLAYER_ERRORS } from '../player_errors'
import type { Clip } from './clip'
import type { Tips } from './short_video_state'

const SEEK_BAR_MS = 3000
const HEART_MS = 2000
/** The action's key. */
export const LIKING = 'like'
const LIKE_FAILED = '点赞失败，请稍后再试'
/**
 * An entry here is more than a text: _onEvent stops the clip for each code that has one.
 */
const ERRORS: typeof PLAYER_ERRORS = {
  ...PLAYER_ERRORS,
  2105: '当前视频播放出现卡顿',
  [PlayEvent.disconnected]: '网络断连，且经多次重连亦不能恢复，更多重试请自行重启播放',
}

export interface Heart {
  key: number
  x: number
  y: number
  /** In half turns. */
  tilt: number
}

export interface ItemProps {
  clip: Clip
  /** Asks the feed to play the clip on screen. */
  onPlay(): void
  onShare(): void
  onTips(tips: Tips): void
}

export class ShortVideoListItemViewState extends ViewState<ItemProps> {
  playerState?: PlayerState
  durationMs = 0
  /**
   * The share of the video played, from 0 to 1, not a time.
   */
  progress = 0
  isLoading = true
  showCover = false
  showSeekBar = false
  /** Width by height, once known. */
  aspect?: number
  likeOverlays: Heart[] = []
  private readonly _comment = new CusInputController()
  private _hearts = 0
  /**
   * While the thumb is held, progress events must not pull it back to where the video is.
   */
  private _isSeeking = false
  private _cancelHide?: () => void
  private _cancelSingleTap?: () => void

  get videoData(): DisDataModel {
    return this.props.clip.data
  }

  get hidePlayButton(): boolean {
    // Before the first report playerState is undefined, and after an error it is 'stopped'; the
    // button stays hidden in both cases.
    return this.playerState !== 'paused'
  }

  initState(): void {
    const { model } = this.props.clip
    model.listen({
      onState: (state) => this._onState(state),
      onEvent: (event) => this._onEvent(event),
      onNetStatus: ({ VIDEO_WIDTH: width, VIDEO_HEIGHT: height }) => {
        if (width > 0 && height > 0) this._set({ aspect: width / height })
      },
    })
    // The model lasts as long as the feed, longer than this state. Empty handlers keep its later
    // reports from reaching a state that is gone.
    this.own(() => model.listen({}))
  }

  // Playback

  play(): void {
    // Also called when a visit to another page ends, by which time the item may be unmounted or
    // another clip current.
    if (!this.mounted || !this.videoData.isCurrent) return
    this.props.onPlay()
    this._set({ showCover: false })
  }

  /** A single tap waits until no second one can follow. */
  onTap(x: number, y: number): void {
    // A wait still pending means that this is the second tap, so the single tap is called off and
    // play is left as it was.
    if (this._cancelSingleTap) {
      this._cancelSingleTap()
      this._cancelSingleTap = undefined
      this._onDoubleTap(x, y)
      return
    }
    // Read at the tap itself, because the answer may be another one by the time the wait is over.
    const isForSound = this.props.clip.model.controller?.isTapForSound
    this._cancelSingleTap = this.after(DOUBLE_TAP_MS, () => {
      this._cancelSingleTap = undefined
      if (isForSound) return
      if (this.playerState === 'playing') this.props.clip.pause()
      else this.play()
    })
  }

  onStripDown(): void {
    this._cancelHide?.()
    this._set({ showSeekBar: true })
  }

  hideSeekbarDelay(): void {
    // Each call starts the wait anew, so the bar hides 3 s after the last release and not after
    // the first.
    this._cancelHide?.()
    if (this.showSeekBar) this._cancelHide = this.after(SEEK_BAR_MS, () => this._set({ showSeekBar: false }))
  }

  onSeekStart(): void {
    this._isSeeking = true
    this._set({ isLoading: false })
  }

  onSeekMove(progress: number): void {
    this._set({ progress })
  }

  onSeekEnd(progress: number): void {
    this._isSeeking = false
    this.hideSeekbarDelay()
    this._dealWithTips(false)
    // The controller seeks in seconds: 0.25 of 120,000 ms is 30.
    this.props.clip.model.controller?.seek((progress * this.durationMs) / 1000)
    if (this.playerState === 'paused') this.play()
  }

  private _onState(playerState: PlayerState): void {
    // A failed state carries no code of its own, so it is shown as a lost connection, and
    // playerState becomes 'stopped' instead of 'failed'.
    if (playerState === 'failed') this._onPlayerError(PlayEvent.disconnected)
    else if (playerState === 'buffering') this._set({ playerState, isLoading: true })
    else this._set({ playerState, isLoading: false })
    if (playerState !== 'playing') return
    this._set({ showCover: false })
    this._dealWithTips(false)
    if (!this._isSeeking) this.hideSeekbarDelay()
  }

  private _onEvent({ event, EVT_PLAY_PROGRESS = 0, EVT_PLAY_DURATION = 0 }: PlayerEvent): void {
    if (ERRORS[event]) this._onPlayerError(event)
    else if (event === PlayEvent.loading) this._set({ isLoading: true })
    else if (event === PlayEvent.loadingEnd || event === PlayEvent.firstFrame) this._set({ isLoading: false })
    else if (event === PlayEvent.progress) {
      // Measured against the duration of the event before. On the first event that is 0, so the
      // share is Infinity or NaN, fails the test and leaves progress alone; at 30 s of 120,000 ms
      // it is 0.25.
      const share = (EVT_PLAY_PROGRESS * 1000) / this.durationMs
      if (share <= 1 && !this._isSeeking) this.progress = share
      this._set({ durationMs: Math.trunc(EVT_PLAY_DURATION * 1000) })
    }
  }

  private _onPlayerError(code: number): void {
    // Once the controller reports the stop, the clip no longer counts its media as loaded, so the
    // next load() prepares it again at the last position.
    this.props.clip.stop()
    this._set({ playerState: 'stopped', isLoading: false })
    this._dealWithTips(true, errorTip(code, ERRORS[code] ?? ''))
  }

  /** A neighbour keeps its troubles to itself; it is tried again when its turn comes. */
  private _dealWithTips(isShow: boolean, tipsContent = ''): void {
    if (this.videoData.isCurrent) this.props.onTips({ isShow, tipsContent })
  }

  private _onPause(): void {
    this.props.clip.pause()
    this._set({ showCover: true })
  }

  private async _visit(open: () => Promise<unknown>): Promise<void> {
    this._onPause()
    await open()
    this.play()
  }

  // Actions

  /** Whether somebody is signed in. If not, the clip waits for the login. */
  requireSignIn(): boolean {
    if (CacheUserTool.user) return true
    // The login is not awaited. Callers give up their action on false, and the user has to repeat
    // it once signed in.
    void this._visit(G.launchLogin)
    return false
  }

  async onLikeClicked(): Promise<void> {
    const { contentID, pubTime } = this.videoData
    if (!contentID) return void G.toast(LIKE_FAILED)
    if (!this.requireSignIn()) return
    const send = async () => {
      const isDone = await new RequestTool().find.userLikeCont(contentID, pubTime)
      if (!isDone) G.toast(LIKE_FAILED)
      return isDone
    }
    // Running under LIKING lets the view show the like while the request is still on its way.
    const like = () => turnLike({ type: 'post', id: contentID }, send)
    await this.run(like, { key: LIKING, overlay: false, failure: LIKE_FAILED })
  }

  async onFavClick(): Promise<void> {
    if (!this.requireSignIn()) return
    const { contentID, pubTime: publishDate } = this.videoData
    const thing = { type: FavType.news, id: contentID }
    // Worded before the turn, since the relation may already have changed when the reply comes.
    // send gets the state wanted: true creates the favourite, false deletes it.
    const deed = Provider.of(Relations).get(thing).is ? '取消收藏' : '收藏'
    const send = async (is: boolean) => {
      const { message } = new RequestTool()
      const reply = await (is
        ? message.getUserFavoriteCreate(contentID, FavType.news, { publishDate })
        : message.getUserFavoriteDelete(contentID, FavType.news))
      G.toast(`${deed}${reply.ok ? '成功' : '失败'}`)
    }
    const collect = () => turnRelation(thing, send)
    await this.run(collect, { key: 'collect', overlay: false, failure: `${deed}失败` })
  }

  onCommentClicked(): void {
    const data = this.videoData
    void CommentViewDialog.show({
      contentID: data.contentID,
      publishDate: data.pubTime,
      commentCount: data.commentCount,
      input: this._comment,
      onPause: () => this._onPause(),
      onResume: () => this.play(),
    })
  }

  onUserAvatarClicked(): void {
    const args = UserPageRouter.of({ tabIndex: 0, userID: this.videoData.user?.id ?? '', isLive: false })
    void this._visit(() => MyFollowView.startMyself(args))
  }

  /** A topic has no page, and the clip plays on. */
  onRelatedClicked(): void {
    // Asked before the visit, so that a clip without a related page is not paused.
    const page = OrganiRelatType.goRelatedDetail(this.videoData)
    if (page) void this._visit(() => page)
  }

  private _onDoubleTap(x: number, y: number): void {
    // The counter gives each heart its own key, even for taps on the same spot. The tilt runs from
    // -0.24 to 0.24 half turns, about 43 degrees either way.
    const heart = { key: this._hearts++, x, y, tilt: (Math.floor(Math.random() * 49) - 24) / 100 }
    this._set({ likeOverlays: [...this.likeOverlays, heart] })
    this.after(HEART_MS, () => this._set({ likeOverlays: this.likeOverlays.filter((one) => one !== heart) }))
    const thing = { type: 'post', id: this.videoData.contentID } as const
    // A double tap can give a like but not take one back.
    if (!Provider.of(Relations).get(thing).is) void this.onLikeClicked()
  }

  private _set(fields: Partial<ShortVideoListItemViewState>): void {
    this.setState(() => Object.assign(this, fields))
  }
}
