/*
 * Gives the left and the right side a cycle of their own: wait, show, report, wait again. A first
 * frame of the content starts the waits, the queue picks the adverts, and an entry in the visible
 * map means that a side is up. The state of one showing times it and hands the watched seconds
 * back through its onFinish prop.
 */
import type { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import { ViewState } from '@/platform/view_state'
import { AdKind, adTimes, reportAdWatched, userActivityEventMatchAd } from './advert_queue'
import { PlayerPart } from './player_part'

/** The turns of the small adverts at the lower left and right. */
export class SideAdverts extends PlayerPart {
  readonly visible = new Map<AdKind, LiPlayerAdvert>()
  private readonly _cancelWait = new Map<AdKind, () => void>()

  /** At each first frame of the content. A side that is showing carries on with its own round. */
  schedule(): void {
    for (const side of [AdKind.leftSide, AdKind.rightSide]) {
      if (this.visible.has(side)) continue
      // A wait still running starts over, as two timers would bring the side up twice.
      this._cancelWait.get(side)?.()
      const ad = this.player.adverts.next(side)
      if (ad) this._showAfter(side, ad.getFirstTime(), () => ad)
    }
  }

  onFinish(side: AdKind, seconds: number): void {
    const ad = this.visible.get(side)
    // Nothing is up between two rounds, so a late second report for one showing is dropped.
    if (!ad) return
    reportAdWatched(ad, seconds)
    userActivityEventMatchAd(ad)
    this.setState(() => this.visible.delete(side))
    this._showAfter(side, ad.getIntervalTime(), () => this.player.adverts.next(side))
  }

  private _showAfter(side: AdKind, seconds: number, take: () => LiPlayerAdvert | undefined): void {
    const show = () => {
      const ad = take()
      if (!ad) return
      // The first advert is picked before its wait, which must not count as showing time.
      ad.adPlayTimeStart = performance.now()
      this.setState(() => this.visible.set(side, ad))
    }
    this._cancelWait.set(side, this.after(seconds * 1000, show))
  }
}

export interface SideAdProps {
  advert: LiPlayerAdvert
  isLeft: boolean
  onClick(advert: LiPlayerAdvert): void
  onFinish(seconds: number): void
}

/** One showing of a side advert. */
export class SideAdContentViewState extends ViewState<SideAdProps> {
  showClose = false
  private readonly _createdAt = performance.now()

  initState(): void {
    const { total, mustSee } = adTimes(this.props.advert)
    this.after(total * 1000, () => this.props.onFinish(total))
    this.after(mustSee * 1000, () => this.setState(() => (this.showClose = true)))
  }

  finishEarly(): void {
    this.props.onFinish(Math.trunc((performance.now() - this._createdAt) / 1000))
  }
}
