import { ChangeNotifier } from '@/platform/notifier'

/** What the player of the open match page or live room is playing. */
export class MatchDetailsModelNoti extends ChangeNotifier {
  isLivePlay = false
  /** The stream source or video that lists mark as playing. */
  activeId?: string

  updateLivePlaySate({ activeId }: { activeId?: string } = {}): void {
    this.isLivePlay = !this.isLivePlay
    this.updateActiveId(activeId)
  }

  /** For a caller that knows which state it wants. */
  setPlaying(isLivePlay: boolean, activeId?: string): void {
    this.isLivePlay = isLivePlay
    this.updateActiveId(activeId)
  }

  updateActiveId(activeId: string | undefined): void {
    this.activeId = activeId
    this.notifyListeners()
  }

  /** For a page that is being left, so nobody is told. */
  resetLivePlaySate(): void {
    this.isLivePlay = false
    this.activeId = undefined
  }

  updateVideoPlayOrientation(): void {
    this.notifyListeners()
  }
}
