import { ChangeNotifier } from '@/platform/notifier'

/** What the player of the open match page or live room is playing. */
export class MatchDetailsModelNoti extends ChangeNotifier {
  isLivePlay = false
  /** The stream source or video that lists mark as playing. */
  activeID?: string

  updateLivePlaySate({ activeID }: { activeID?: string } = {}): void {
    this.isLivePlay = !this.isLivePlay
    this.updateActiveID(activeID)
  }

  /** For a caller that knows which state it wants. */
  setPlaying(isLivePlay: boolean, activeID?: string): void {
    this.isLivePlay = isLivePlay
    this.updateActiveID(activeID)
  }

  updateActiveID(activeID: string | undefined): void {
    this.activeID = activeID
    this.notifyListeners()
  }

  /** For a page that is being left, so nobody is told. */
  resetLivePlaySate(): void {
    this.isLivePlay = false
    this.activeID = undefined
  }

  updateVideoPlayOrientation(): void {
    this.notifyListeners()
  }
}
