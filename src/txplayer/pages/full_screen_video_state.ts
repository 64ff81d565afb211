import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import type { UIState } from '../ui_state'
import { getPlayerStateModel } from '../video_player_state_tool'
import { LandscapePageState } from './landscape_page_state'

export interface FullScreenVideoProps {
  uiState: UIState
  /** In milliseconds. */
  startPosition: number
}

export class FullScreenVideoViewState extends LandscapePageState<FullScreenVideoProps> {
  private _seekOnPrepared = true
  readonly player = this.createPlayer(this.props.uiState, {
    onPrepared: () => {
      // Only once: a replay starts at the beginning, and a retry where it was.
      if (this._seekOnPrepared) this.player.seekTo(this.props.startPosition)
      this._seekOnPrepared = false
    },
  })

  initState(): void {
    super.initState()
    if (NetStateTool.currentState !== 'wifi') G.showMobileNetRemind({ gravity: 'center' })
    void this.player.startWithAd()
  }

  /** The inline player of the page below goes on from here. */
  protected leave(): void {
    const model = getPlayerStateModel()
    model.isBackFromFull = true
    model.saveCurrentProgress({ progress: this.player.uiState.currentPosition })
    G.goBackNative()
  }
}
