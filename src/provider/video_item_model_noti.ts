import { ChangeNotifier } from '@/platform/notifier'
import { UIState } from '@/txplayer/ui_state'

/** The one video that plays inside a feed, and its way to the full screen and back. */
export class VideoItemModelNoti extends ChangeNotifier {
  uiState = new UIState()
  /** The position to resume at. */
  progress = 0
  isPlaying = false
  isBackFromFull = false

  releasePlayer({ keepState = false, notify = false } = {}): void {
    if (!keepState) this.clearState()
    this.isPlaying = false
    if (notify) this.notifyListeners()
  }

  clearState(): void {
    this.uiState = new UIState()
  }

  saveCurrentProgress({ progress = this.uiState.currentPosition } = {}): void {
    this.progress = progress
  }
}
