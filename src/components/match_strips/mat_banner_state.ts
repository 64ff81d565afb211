/*
 * Turns one advert into the single item of a banner and reports its showings and taps. The props
 * start a picture fetch, and `item` is set, with a redraw, only when that gives a usable address.
 * The advert is kept beside it, so the reports concern the advert that was taken in, whatever the
 * props hold later.
 */
import type { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import { DisDataModel } from '@/models/content/dis_data_model'
import { ViewState } from '@/platform/view_state'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'

export const ADVERT_TAP_ACTIVITY = 65

export interface MatBannerProps {
  advert?: LiPlayerAdvert
}

/** The picture's cached file, or else its address; nothing when there is no such picture. */
async function _downloadAdImg(url: string): Promise<string | undefined> {
  try {
    return await FileTool.fetchOnce(url, FileTool.adImageCachePath)
  } catch {
    // A host that refuses scripts still serves an <img>.
    const picture = Object.assign(new Image(), { src: url })
    return picture.decode().then(
      () => url,
      () => undefined,
    )
  }
}

export class MatBannerViewState extends ViewState<MatBannerProps> {
  item?: DisDataModel
  /** The first advert that the strip was given stays. */
  private _advert?: LiPlayerAdvert

  initState() {
    this.didUpdateProps()
  }

  didUpdateProps() {
    // Until an item exists, a different advert starts another attempt, for instance after a
    // picture that failed. Without an advert at mount both sides are undefined and nothing starts.
    if (!this.item && this.props.advert !== this._advert) void this.initBannerList()
  }

  async initBannerList(): Promise<void> {
    const { advert } = this.props
    this._advert = advert
    const iconUrl = advert?.imgURL && (await this.latest(_downloadAdImg(advert.imgURL)))
    if (!advert || !iconUrl) return
    // The `#` signs go first, so that a link ending in `?navlocked=false#` still matches at its
    // end and hides the title bar.
    this.item = DisDataModel.of({
      iconUrl,
      advertRefID: advert.id,
      h5Url: advert.jumpLink || undefined,
      showTitleBar: !/[?&]navlocked=false(&|$)/.test(advert.jumpLink?.replaceAll('#', '') ?? ''),
      isShowAdFlag: !advert.adContentModel.NoAd,
    })
    this.setState()
  }

  onShow(): void {
    // An advert with a missing, zero or empty id is not reported as shown.
    if (!this._advert?.id) return
    AdvertManager.reportShow(this._advert)
    void AdvertManager.advertisingHits(this._advert)
  }

  onClick(): void {
    UserActivityEventUtil.userActivityEvent(ADVERT_TAP_ACTIVITY, String(G.getTime()))
    if (this._advert) AdvertManager.reportClick(this._advert)
  }
}
