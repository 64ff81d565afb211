import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { HomeControlEBModel, LaunchEventBusModel } from '@/common/events'
import { IndexTabModel } from '@/models/config/tab_models'
import { UpgradeAppDialog } from '@/pages/dialog/upgrade_app_dialog'
import { ViewState } from '@/platform/view_state'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'

export const HomeTabType = { career: 1, recommend: 2, sameCity: 3, live: 4, smallVideo: 5, topic: 6 } as const

const BUILT_IN_TABS = [
  { tabName: '生涯', tabType: HomeTabType.career },
  { tabName: '推荐', tabType: HomeTabType.recommend },
  { tabName: '直播', tabType: HomeTabType.live },
  { tabName: '小视频', tabType: HomeTabType.smallVideo },
  { tabName: '同城', tabType: HomeTabType.sameCity },
]

const _serverTabs = () => StartUpAppCached.launch?.indexTabs
const _tabs = () => _serverTabs() ?? BUILT_IN_TABS.map((tab) => IndexTabModel.of(tab))
const _askForTabs = () => void StartUpAppCached.getKnown()
const _startIndex = (tabs: IndexTabModel[]) => Math.min(1, tabs.length - 1)

export class HomeControlState extends ViewState {
  tabs = _tabs()
  index = _startIndex(this.tabs)

  initState() {
    G.setCityID()
    const isKnown = _serverTabs() !== undefined
    // Under the launch screen, the tabs that it has asked for may still come.
    this.own(
      G.eventBus.on(LaunchEventBusModel, () => {
        if (!isKnown || this.isPrepared) this._reloadTabs()
      }),
    )
    this.own(
      G.eventBus.on(HomeControlEBModel, () =>
        this.select(this.tabs.findIndex(({ tabType }) => tabType === HomeTabType.live)),
      ),
    )
  }

  didShow() {
    // By now the launch screen has given its own question up.
    _askForTabs()
    this.after(0, _startChores)
  }

  didReturn() {
    _askForTabs()
  }

  select(index: number): void {
    if (!this.tabs[index]) return
    this.setState(() => {
      this.index = index
    })
  }

  private _reloadTabs(): void {
    this.tabs = _tabs()
    this.select(_startIndex(this.tabs))
  }
}

/** Nobody asked for these, so one that fails waits for the next start. */
function _startChores(): void {
  void UpgradeAppDialog.update()
  // biome-ignore lint/plugin/late: it waits for its turn
  import('./ad_dialog').then(({ AdDialog }) => AdDialog.show()).catch(console.warn)
  void TeenagerModeTool.dealWithTeenagerMode()
  import('../sign/h_sign_alert_view')
    // biome-ignore lint/plugin/late: it waits for its turn
    .then(({ HSignAlertView }) => HSignAlertView.showSignNoticeView())
    .catch(console.warn)
}
