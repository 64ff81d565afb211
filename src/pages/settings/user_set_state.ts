/*
 * Does the work behind the settings page: it stores switches, measures and clears the caches, and
 * signs the user out. Clearing and signing out start only from the right button of a dialog, whose
 * handler pops the dialog itself.
 */
import { Provider } from '@/platform/notifier'
import { preferences } from '@/platform/preferences'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestURLCached } from '@/request/request_url_cached'
import { EtagReqService } from '@/service/etag_req_service'
import { LocalNotiReqService } from '@/service/local_noti_req_service'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import { CacheTool } from '@/utils/files/cache_tool'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

export class UserSetViewState extends BasicUmengState {
  cacheSize = '0B'

  getName() {
    return 'UserSetView'
  }

  async initState() {
    // A failed measurement gives back the present size, so the row keeps its text and no error
    // goes further.
    this._showSize(await this.latest(CacheTool.loadCache().catch(() => this.cacheSize)))
  }

  /** Switching on needs the user's consent to the terms. */
  async setSwitch(key: string, isOn: boolean, openFunc?: () => unknown): Promise<void> {
    // Without consent the method ends before storing, so the switch stays where it was and
    // `openFunc` is not called.
    if (isOn && !(await G.checkUserClause())) return
    this.setState(() => preferences.setJson(key, isOn))
    if (isOn) openFunc?.()
  }

  clearCache(): void {
    G.showCustomDialog({
      costs: true,
      contentText: '是否清除缓存？',
      rightOnTap: () => {
        const history = new WatchHistoryReqService()
        // The five deletions run side by side, and one that fails does not stop the others.
        // Nothing waits for them: the dialog closes and the row reads `0B` while they may still be
        // running.
        void Promise.allSettled([
          history.deleteMatch(),
          history.delete(),
          new EtagReqService().delete(),
          new LocalNotiReqService().delete(),
          CacheTool.clearCache(),
        ])
        G.pop()
        RequestURLCached.clearAppDomainsExceptDefault()
        this._showSize('0B')
      },
    })
  }

  logout(): void {
    G.showCustomDialog({
      title: '退出登录',
      contentText: '您确定要退出登录吗？',
      rightOnTap: () => {
        // The order is dialog, sign-out and then, delayed by `after`, the page itself, which
        // closes with `logOut`.
        G.pop()
        Provider.of(UserModelNoti).signOut()
        this.after(100, () => this.close('logOut'))
      },
    })
  }

  private _showSize(size: string): void {
    this.setState(() => {
      this.cacheSize = size
    })
  }
}
