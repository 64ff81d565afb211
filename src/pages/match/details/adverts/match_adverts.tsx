import type { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { Route, rootNavigator } from '@/platform/navigator'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { FullscreenAdvertView } from './fullscreen_advert_view'

const MATCH_ADVERTS = 2
const Place = { fullScreen: 16, header: 18, banner: 24 }

/** Fetches a match's adverts, the player's and the tabs' too, and picks those of the page itself. */
export class MatchAdverts extends ViewState {
  headerAdvert?: LiPlayerAdvert
  /** Under the header, until its time is up. */
  bannerAdvert?: LiPlayerAdvert
  private _bannerAdvertTimeUp = false

  async initAdData(match: MatDetailModel): Promise<void> {
    const { competitionID, challengeMatchID, matchID, sportType } = match
    const fetching = new RequestTool().match.getLivePlayerAdvertising(MATCH_ADVERTS, {
      competitionID,
      sportType,
      matchID: challengeMatchID || matchID,
      saveToLocalCompleteCallback: () => this.setState(() => this._updateAdList(match)),
    })
    await fetching.catch(console.warn)
    this.setState(() => {
      this.headerAdvert ??= AdvertManager.getMatAdModelByTypeAndMatchModel(Place.header, match)
    })
  }

  /** Ends when the advert has closed. It never opens over a page that the user has gone on to. */
  async showFullAd(match: MatDetailModel): Promise<void> {
    if (NetStateTool.isOffline || (this.route && this.route !== rootNavigator.top)) return
    const advert = AdvertManager.getMatAdModelByTypeAndMatchModel(Place.fullScreen, match)
    if (!advert) return
    const view = <FullscreenAdvertView detailModel={match} advert={advert} />
    const route = new Route(view, { kind: 'popup', barrierDismissible: false, backDismissible: false })
    const closed = rootNavigator.push(route)
    const close = this.own(() => rootNavigator.close(route))
    await closed
    close()
  }

  /** Once the banner can be seen. */
  startBannerTime(): void {
    const seconds = this.bannerAdvert?.adContentModel.TotalTime ?? 0
    if (seconds <= 0) return
    this.after(seconds * 1000, () => {
      this._bannerAdvertTimeUp = true
      this.setState(() => (this.bannerAdvert = undefined))
    })
  }

  private _updateAdList(match: MatDetailModel): void {
    if (this._bannerAdvertTimeUp) return
    this.bannerAdvert = AdvertManager.getMatAdModelByTypeAndMatchModel(Place.banner, match)
  }
}
