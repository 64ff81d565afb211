/*
 * Runs the launch screen: it loads the launch data, counts down over an advert stored earlier, and
 * then replaces the screen with '/index'. Loading starts before the question of consent and runs
 * beside it, while the countdown waits for the answer. The count, a skip and an opened advert all
 * end in `_end`, whose flag lets the change of route happen once. The adverts fetched along the
 * way are requested after this launch's pick.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { StartUpAppCached } from '@/cache/start_up_app_cached'
import type { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import { ToolbarView } from '@/pages/toolbar/toolbar_view'
import { Platform } from '@/platform/host'
import { listenToShakes } from '@/platform/shake'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { selectImportantNotices } from '@/service/important_notices'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { StatUtil } from '@/utils/stats/stat_util'
import { StringTool } from '@/utils/text/string_tool'
import { LaunchAdvertView } from './launch_advert_view'

/**
 * The type under which this screen's advert is looked up among the stored ones.
 */
const LAUNCH_PLACE = 19
/** The adverts around matches and videos, and the general ones, those of this screen among them. */
const ADVERT_GROUPS = [2, 4]
const DEFAULT_SECONDS = 3
const LINKED_ADVERT_SECONDS = 5
/** The tabs of the home page come with the launch data. */
const PATIENCE_MS = 1000
const PICTURE_MS = 100

export class LaunchPageViewState extends ViewState {
  /**
   * Set once the pick has been made, with or without a result, so the view can wait with its
   * default picture.
   */
  loaded = false
  /** Stored by an earlier start. */
  advert?: LiPlayerAdvert
  countdown = DEFAULT_SECONDS
  private _ended = false

  async initState() {
    // Not awaited here, so that the request is under way while the user reads the dialog.
    const launchData = this._loadLaunchData()
    void ToolbarView.preload()
    import('@/service/start_up_chores').then(({ runLaunchChores }) => runLaunchChores(), console.warn)

    if (G.hasConsent()) {
      G.initNativeSDK()
      this.own(listenToShakes(() => void this.openAdvert()))
    } else {
      // The countdown starts below this line, so time spent on the dialog costs the advert none of
      // its seconds.
      await this.latest(G.showUserClauseDialog())
    }
    this.every(1000, () => this._tick())
    if (G.hasConsent()) void new RequestTool().stat.addDeviceRecord()
    // Preparing the next page waits for the launch data, but for no longer than `PATIENCE_MS`.
    await this.latest(Promise.race([launchData, G.sleep(PATIENCE_MS)]))
    // After this screen's picture.
    this.after(PICTURE_MS, () => this.route && this.own(G.prepareRoute(this.route, '/index')))
  }

  /**
   * With 5 seconds in all and 2 to be seen, the count 3 gives 2 elapsed and still refuses, and the
   * count 2 gives 3 and allows. Without an advert both times are 0, so skipping is allowed at
   * once.
   */
  get canSkip(): boolean {
    const { TotalTime = 0, MustSeeTime = 0 } = this.advert?.adContentModel ?? {}
    const elapsed = (TotalTime >= 1 ? TotalTime : LINKED_ADVERT_SECONDS) - this.countdown
    return MustSeeTime <= 0 || elapsed < 0 || elapsed > MustSeeTime
  }

  skip(): void {
    if (this.canSkip) this._end()
  }

  async openAdvert(): Promise<void> {
    const { advert } = this
    const link = advert?.jumpLink ?? ''
    if (this._ended || !advert?.imgURL || !StringTool.isHttpUrl(link)) return
    // Sets the flag before anything is awaited, so a second tap or a shake meanwhile returns above
    // and the click is recorded once.
    this._end()
    StatUtil.startupClick(advert)
    await G.openAdvertLink(link, { from: 1 })
  }

  private async _loadLaunchData() {
    // Nothing is picked or requested offline; the default countdown still leads on to '/index'.
    if (NetStateTool.isOffline) {
      G.toast('没有网络')
      StartUpAppCached.init()
      return
    }
    // Runs beside the configuration's request. The failure is caught here, where it merely means a
    // launch without an advert, and not left unhandled during the wait below.
    const advertCode = Promise.all([
      import('@/utils/stats/advert_manager'),
      LaunchAdvertView.preload(),
    ]).catch(() => undefined)
    // Not `latest`: the configuration is worth saving even when the countdown has ended first.
    const launch = await StartUpAppCached.load()
    selectImportantNotices(launch?.advertData)

    const [manager, hasView] = (await advertCode) ?? []
    // A pick counts as a showing, so there is none once the screen has gone.
    this.setState(() => {
      this.loaded = true
      // Without its view the advert could not be seen, so it is not picked and no showing is
      // counted.
      if (hasView) this.advert = manager?.AdvertManager.getModelByType(LAUNCH_PLACE)
      // Counting starts again from the advert's own time, whatever has ticked away so far.
      if (this.advert && launch) this.countdown = _showTime(this.advert)
    })
    // Outside `setState`, so the adverts for the next start are fetched even if this screen has
    // gone.
    if (!launch) return
    for (const group of ADVERT_GROUPS) void new RequestTool().match.getLivePlayerAdvertising(group)
  }

  /**
   * The count stops at 1 and the following tick ends the launch, so 0 is never shown.
   */
  private _tick() {
    if (this.countdown > 1) this.setState(() => this.countdown--)
    else this._end()
  }

  private _end() {
    if (this._ended) return
    this._ended = true
    void G.replaceRoute(this.route, '/index')
    // The bridge is called only while no user is cached, and on Android it also needs consent.
    if (CacheUserTool.user || !(Platform.isIOS || G.hasConsent())) return
    const bridge = Platform.isIOS ? IOSTool : AndroidTool
    bridge.onKeyLogin({ accelerate: true }).catch(console.warn)
  }
}

function _showTime({ adContentModel: { TotalTime }, jumpLink }: LiPlayerAdvert): number {
  if (TotalTime >= 1) return TotalTime
  return jumpLink ? LINKED_ADVERT_SECONDS : DEFAULT_SECONDS
}
