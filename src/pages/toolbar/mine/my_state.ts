/*
 * Loads the user and then the assets for the personal page, and turns the outcome of a pull into a
 * finished refresh or a toast. Loads start on mounting, when the signed-in identity changes, on a
 * return that lacks something, and through the reload handle given to MyView.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { TaskCenterEBModel } from '@/common/events'
import { RefreshController } from '@/components/lists/refresh_controller'
import type { MyAssetsModel } from '@/models/account/my_assets_model'
import type { UserDataModel } from '@/models/account/user_data_model'
import { Provider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { MyView } from '../my_view'

export class MyViewState extends BasicUmengState {
  readonly refreshController = new RefreshController()
  assets?: MyAssetsModel
  private _isLoading = false

  getName() {
    return 'MyView'
  }

  initState() {
    MyView.setReloadHandle(this)
    G.updatePageVisitRecordParameter()
    this.own(G.eventBus.on(TaskCenterEBModel, () => this.setState()))
    // The old assets go before the new load starts, so one user's storage is not shown to the
    // next.
    this.own(
      Provider.of(UserModelNoti).identity.addListener(() => {
        this.assets = undefined
        void this.loadData()
      }),
    )
    void this.loadData().then(() => G.addPageVisitRecord('/mine'))
  }

  didReturn(lacksSomething: boolean) {
    // The tab's tap has begun to load already.
    if (lacksSomething && !this._isLoading) void this.loadData()
  }

  async loadData(): Promise<UserDataModel | undefined> {
    // Read before the reload, which can end the session; afterwards "never signed in" and "just
    // expired" would look the same.
    const wasSignedIn = CacheUserTool.user !== undefined
    this._isLoading = true
    const user = await G.reloadUser()
    this._isLoading = false
    if (user) void this._loadAssets()
    // Loads that no pull started end here, without touching the controller or showing a toast.
    if (!this.refreshController.isRefresh) return user
    if (user) this.refreshController.refreshCompleted()
    else {
      this.refreshController.refreshFailed()
      if (!wasSignedIn) G.toast('请先登录，再执行刷新操作')
      // A session that has just expired was announced, and so was a missing network.
      else if (CacheUserTool.user && !NetStateTool.isOffline) G.toast('刷新失败')
    }
    return user
  }

  private async _loadAssets(): Promise<void> {
    // A failed request falls back to the assets already held.
    this.assets = await this.latest(new RequestTool().user.myAssets().catch(() => this.assets))
    this.setState()
  }
}
