/*
 * Keeps a page in landscape for as long as it is on top, and gives its player one common way out.
 * Subclasses build their player with `createPlayer` and say in `leave` how the page closes. The
 * back button, the orientation button and the system's back all end in `exitFullScreenMode`.
 */
import { Platform } from '@/platform/host'
import { System } from '@/platform/system'
import { ViewState } from '@/platform/view_state'
import { OrientationTool } from '@/utils/host/orientation_tool'
import { StyleUtil } from '@/utils/look/style_util'
import type { UIState } from '../ui_state'
import { type PlayerOptions, VideoPlayerView } from '../video_player_view'

/** A page that is nothing but a player in landscape. Every way out of landscape leaves it. */
export abstract class LandscapePageState<P> extends ViewState<P> {
  abstract readonly player: VideoPlayerView

  protected createPlayer(uiState: UIState, options: PlayerOptions): VideoPlayerView {
    // Writes into the caller's own `uiState`, replacing its values for these fields.
    Object.assign(uiState, {
      orientation: 'landscape',
      hideLockButton: false,
      safeTop: !Platform.isIOS,
      isFullPage: true,
      centerButtonSize: StyleUtil.w(64),
      autoPlay: true,
      enableGesture: true,
    } satisfies Partial<UIState>)
    const leave = () => {
      this.exitFullScreenMode()
      return true
    }
    return new VideoPlayerView('100%', uiState, '100%', {
      ...options,
      onBackClicked: leave,
      onChangeOrientationClicked: leave,
      // `this.player` is read when the list closes; while `createPlayer` runs, the field isn't
      // assigned yet.
      onTvClosed: () => this.player.changeOrientation(true),
    })
  }

  initState(): void {
    void System.setStatusBarStyle('light')
    this._turn(true)
  }

  /** What opens over it, such as a match by a notification, is made for portrait. */
  didPushNext(): void {
    this._turn(false)
  }

  didPopNext(): void {
    this._turn(true)
  }

  /**
   * The answer is false in either case, because `exitFullScreenMode` closes the page itself. While
   * the controls are locked, back does nothing.
   */
  onWillPop(): boolean {
    if (!this.player.uiState.isLock) this.exitFullScreenMode()
    return false
  }

  /**
   * The player is stopped and released before `leave`, so a subclass closes the page with playback
   * already ended.
   */
  exitFullScreenMode(): void {
    this.player.stop()
    this.player.exitFullscreenMode()
    this.player.release()
    this.leave()
  }

  protected abstract leave(): void

  private _turn(isLandscape: boolean): void {
    void OrientationTool.switchFullScreen(isLandscape)
    void OrientationTool.setPreferredOrientations(isLandscape)
  }
}
