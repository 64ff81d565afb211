/*
 * Keeps the time of a full-screen advert and reports what the viewer does with it. Three timers
 * start together: one ends the advert, one allows skipping, and one counts down the figure on
 * screen.
 */
import { ADVERT_TAP_ACTIVITY } from '@/components/match_strips/mat_banner_state'
import type { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { ViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'

export interface FullscreenAdvertProps {
  detailModel: MatDetailModel
  advert: LiPlayerAdvert
}

export class FullscreenAdvertViewState extends ViewState<FullscreenAdvertProps> {
  /**
   * Falls back to 15 seconds when the advert names no total. The initialiser can read props
   * because the base constructor has already run.
   */
  secondsLeft = this.props.advert.loadAdvertising?.totalTime ?? 15
  canSkip = false
  private _wasTapped = false
  private _isClosed = false

  initState() {
    const mustSeeTime = this.props.advert.loadAdvertising?.mustSeeTime ?? 5
    // The full length is read here, before the first tick lowers secondsLeft. With 15 and 5
    // seconds, skipping becomes possible when about 10 are left.
    this.after(this.secondsLeft * 1000, () => this.closeAd())
    this.after(mustSeeTime * 1000, () => this.setState(() => (this.canSkip = true)))
    // The figure is for display and closes nothing; the floor of 0 covers a tick that comes along
    // with the closing timer.
    this.every(1000, () => this.setState(() => (this.secondsLeft = Math.max(0, this.secondsLeft - 1))))
  }

  tap(): void {
    // The activity event goes out for the first tap, while the jump and the click report follow
    // each one.
    if (!this._wasTapped) UserActivityEventUtil.userActivityEvent(ADVERT_TAP_ACTIVITY, String(G.getTime()))
    this._wasTapped = true
    void AdvertManager.jump(this.props.advert)
    AdvertManager.reportClick(this.props.advert)
  }

  /** A page that the advert has opened stays. */
  closeAd(): void {
    // The skip button and the timer can both get here, and the flag keeps the show from being
    // reported twice.
    if (this._isClosed) return
    this._isClosed = true
    AdvertManager.reportShow(this.props.advert)
    void AdvertManager.advertisingHits(this.props.advert)
    this.close()
  }
}
