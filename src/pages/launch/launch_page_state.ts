import { CacheUserTool } from '@/cache/cache_user_tool'
import { ImageGifCached } from '@/cache/image_gif_cached'
import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { PrivacyEventModel } from '@/common/events'
import { ToolbarView } from '@/pages/toolbar/toolbar_view'
import { Platform } from '@/platform/host'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { AndroidTool } from '@/utils/android_tool'
import { G } from '@/utils/g'
import { IOSTool } from '@/utils/ios_tool'
import { NetStateTool } from '@/utils/net_state_tool'

export class LaunchPageViewState extends ViewState {
  loaded = false
  countdown = 3
  private _stopCountdown?: () => void

  async initState() {
    void this._loadLaunchData()
    ImageGifCached.init()
    void ToolbarView.preload()

    if (G.hasConsent()) {
      G.initNativeSDK()
    } else {
      await this.latest(
        G.showUserClauseDialog({ rightOnTap: () => G.eventBus.fire(PrivacyEventModel.of()) }),
        'consent',
      )
    }
    this._stopCountdown = this.every(1000, () => this._tick())
    if (G.hasConsent()) void new RequestTool().stat.addDeviceRecord()
  }

  private async _loadLaunchData() {
    if (NetStateTool.isOffline) {
      G.toast('没有网络')
    } else {
      // Not `latest`: the configuration is worth saving even when the countdown has ended first.
      const launch = await new RequestTool().home.getLaunchData().catch(() => undefined)
      this.setState(() => {
        this.loaded = true
      })
      if (launch) StartUpAppCached.saveLaunch(launch.toJson())
    }
    StartUpAppCached.init()
  }

  private _tick() {
    if (this.countdown > 1) this.setState(() => this.countdown--)
    else this._end()
  }

  private _end() {
    this._stopCountdown?.()
    void G.openRoute('/index', undefined, this.route)
    if (CacheUserTool.user || !(Platform.isIOS || G.hasConsent())) return
    const bridge = Platform.isIOS ? IOSTool : AndroidTool
    bridge.onKeyLogin({ accelerate: true }).catch(console.warn)
  }
}
