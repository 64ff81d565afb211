import { ViewState } from '@/platform/view_state'
import type { UIState } from '../ui_state'
import type { VideoPlayerView } from '../video_player_view'
import type { VideoPlayerViewState } from './video_player_view_state'

/** One concern of the player view's state. It reaches the others through `view`. */
export abstract class PlayerPart extends ViewState<VideoPlayerViewState> {
  protected get view(): VideoPlayerViewState {
    return this.props
  }

  protected get player(): VideoPlayerView {
    return this.view.player
  }

  protected get ui(): UIState {
    return this.player.uiState
  }

  /** Changes the shared state and draws again. */
  protected update(change: Partial<UIState>): void {
    this.player.refreshUI(change)
  }
}
