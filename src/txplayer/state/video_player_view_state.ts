/*
 * Keeps the state behind one drawn player: it builds the feature parts, asks for a redraw whenever
 * the player announces a change, and carries out the actions that lead back, out of landscape or
 * to another page. Each part is given this object, and through it can reach the player and the
 * shared UI state. goBack and closePage both pass through onBackPressed, which takes one step
 * chosen by the orientation and the play state.
 */
import { LiveRoomLikeSocketRegisterEbModel } from '@/common/events'
import { MyFollowView } from '@/pages/user/my_follow_view'
import { Provider } from '@/platform/notifier'
import { System } from '@/platform/system'
import { ViewState } from '@/platform/view_state'
import { MatchDetailsModelNoti } from '@/provider/match_details_model_noti'
import { UserPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { OrientationTool } from '@/utils/host/orientation_tool'
import type { UIState } from '../ui_state'
import type { VideoPlayerView } from '../video_player_view'
import { SideAdverts } from './advert_sides'
import { Adverts } from './adverts'
import { Casting } from './casting'
import { Chat } from './chat'
import { Controls } from './controls'
import { Floating } from './floating'
import { Gestures } from './gestures'
import { LiveExtras } from './live_extras'
import { Playback } from './playback'
import { Preview } from './preview'
import { Seeking } from './seeking'

/** A drawn player: its parts, and the actions that lead out of it. */
export class VideoPlayerViewState extends ViewState<{ player: VideoPlayerView }> {
  /**
   * Field initialisers run from top to bottom, so while a part is being constructed the parts
   * declared below it are still undefined.
   */
  readonly controls: Controls = this.part(new Controls(this))
  readonly gestures: Gestures = this.part(new Gestures(this))
  readonly seeking: Seeking = this.part(new Seeking(this))
  readonly preview: Preview = this.part(new Preview(this))
  readonly casting: Casting = this.part(new Casting(this))
  readonly floating: Floating = this.part(new Floating(this))
  readonly chat: Chat = this.part(new Chat(this))
  readonly extras: LiveExtras = this.part(new LiveExtras(this))
  readonly adverts: Adverts = this.part(new Adverts(this))
  readonly sideAdverts: SideAdverts = this.part(new SideAdverts(this))
  // Last, since it may start playing as it mounts.
  readonly playback: Playback = this.part(new Playback(this))

  get player(): VideoPlayerView {
    return this.props.player
  }

  get ui(): UIState {
    return this.player.uiState
  }

  initState(): void {
    // UIState holds plain fields, so a change shows only once someone calls refreshUI, which
    // notifies this listener.
    this.own(this.player.addListener(() => this.setState()))
    this.own(System.keepAwake())
    // The room is in `ui` by then. The event's may be that of a page above.
    this.own(G.eventBus.on(LiveRoomLikeSocketRegisterEbModel, () => this.setState()))
  }

  /**
   * Turns the device back directly instead of through exitFullscreenMode, which would refresh the
   * UI state and call the page's orientation callback during teardown.
   */
  dispose(): void {
    if (!this.ui.isLandscape) return
    void OrientationTool.setPreferredOrientations(false)
    void OrientationTool.switchFullScreen(false)
  }

  /**
   * Takes one step per press. The page's callback may claim it by answering true; otherwise
   * landscape turns to portrait, a stopped player closes, and any other state, an unset one
   * included, stops playback. So a video playing in portrait needs a second press to close.
   */
  onBackPressed(): void {
    if (this.player.options.onBackClicked?.()) return
    if (this.ui.isLandscape) this.player.exitFullscreenMode()
    else if (this.ui.playerState === 'stopped') this.close()
    else this.playback.stopPlay()
  }

  /** The back arrows. In portrait the match page's lists also stop marking what played. */
  goBack(): void {
    // Checked before onBackPressed, which may itself turn the player to portrait and make this
    // test true.
    if (!this.ui.isLandscape) Provider.of(MatchDetailsModelNoti).updateActiveID(undefined)
    this.onBackPressed()
  }

  /** The error tip's 返回. */
  onReturnPressed(): void {
    // A page that is only ever in landscape has no portrait to go back to.
    const hasPortrait = !this.ui.isShiftPlay && !this.ui.isFullPage
    // Turning to portrait leaves isError set, so the tip stays up; only the other branch clears
    // it.
    if (this.ui.isLandscape && hasPortrait) this.player.exitFullscreenMode()
    else {
      this.goBack()
      this.player.refreshUI({ isError: false })
    }
  }

  closePage(): void {
    // This may only leave landscape or stop playback, so the close below is still needed.
    this.goBack()
    this.close()
  }

  share(): void {
    this.leaveLandscape()
    this.player.options.onShareClicked?.(this.ui.isLive, this.ui.url)
  }

  report(): void {
    this.leaveLandscape()
    this.player.options.onReportClicked?.()
  }

  openAnchor(): void {
    const room = this.ui.likeLiveRoomDetail
    if (!room) return
    // Runs in portrait too, where it still resets the button flags and tells the page of the
    // orientation.
    this.player.exitFullscreenMode()
    void MyFollowView.startMyself(
      UserPageRouter.of({ tabIndex: 0, userID: room.userID, isLive: false, roomID: room.roomID }),
    )
  }

  leaveLandscape(): void {
    // The guard matters because exitFullscreenMode rewrites the button flags even when the player
    // is already in portrait.
    if (this.ui.isLandscape) this.player.exitFullscreenMode()
  }
}
