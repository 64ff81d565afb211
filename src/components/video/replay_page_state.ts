import { Platform } from '@/platform/host'
import type { PlayFlow } from '@/service/play_flow'
import { UIState } from '@/txplayer/ui_state'
import { VideoPlayerView } from '@/txplayer/video_player_view'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { StyleUtil } from '@/utils/look/style_util'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

/** The state of a `ReplayPage`: its player, and Back while that fills the screen. */
export abstract class ReplayPageState<P> extends BasicUmengState<P> {
  abstract readonly flow: PlayFlow
  readonly uiState = UIState.of({
    centerButtonSize: StyleUtil.w(64),
    ...this.buttons(),
    refreshPlayCallBack: () => this.flow.refresh(),
  })
  readonly playerView = new VideoPlayerView(
    StyleUtil.w(750) / StyleUtil.video_h_w_rate,
    this.uiState,
    '100%',
    {
      onBackClicked: () => {
        if (this.uiState.isLandscape) this.playerView.exitFullscreenMode()
        else this.close()
        return true
      },
      onPlayerOrientationChanged: (isLandscape) =>
        this.playerView.refreshUI({
          enableGesture: true,
          safeTop: isLandscape && !Platform.isIOS,
          ...this.buttons(),
        }),
      onShareClicked: (isLive, url) => this.onShareClicked?.(isLive, url),
      onPlayButtonClicked: (isPlaying) => this.onPlayButtonClicked(isPlaying),
    },
  )

  /** Those of the player that the page has or lacks. */
  protected abstract buttons(): Partial<Pick<UIState, 'showShareButton' | 'showTvButton'>>

  protected onShareClicked?(isLive: boolean, url: string): void

  /** Answers true when the player has nothing left to do. */
  protected onPlayButtonClicked(isPlaying: boolean): boolean {
    if (!isPlaying && NetStateTool.currentState === 'mobile') G.showMobileNetRemind({ gravity: 'top' })
    return false
  }

  /** Such as the login once the session has ended, which is made for portrait. */
  override didPushNext(): void {
    if (this.uiState.isLandscape) this.playerView.exitFullscreenMode()
  }

  override onWillPop(): boolean {
    if (!this.uiState.isLandscape) return true
    if (!this.uiState.isLock) this.playerView.exitFullscreenMode()
    return false
  }

  override dispose(): void {
    if (this.uiState.isLandscape) this.playerView.exitFullscreenMode()
    this.playerView.stop()
    this.playerView.release()
  }
}
