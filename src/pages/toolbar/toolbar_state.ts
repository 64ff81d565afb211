/*
 * Keeps which tab is shown, which tabs have been visited and which are prepared ahead of a visit,
 * and runs the work that follows the start of the app. Initialization picks the first tab from the
 * route and starts two preloads; being shown then sets off timers for pending work, the notice,
 * the preparation of tabs and the notification prompt. Each change of tab goes through one method,
 * so the index, the visited set and the tab noted on the route stay in step.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { AppBarMatchEBModel } from '@/common/events'
import { FindView2 } from '@/pages/find/find_view'
import { Platform } from '@/platform/host'
import { whenAtRest } from '@/platform/idle'
import { whenInView } from '@/platform/navigator'
import { preloadLikelyPages } from '@/service/likely_pages'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { MatIndexView, RECOMMENDED_TAB } from './mat_index_view'
import { MyView } from './my_view'
import { promptForNotifications, showImportantNotice } from './start_tasks'

export const TABS = [
  { label: '首页', routeName: '/index', icon: 'bottom_nav_home' },
  { label: '比赛', routeName: '/match', icon: 'bottom_nav_match' },
  { label: '发布', routeName: '/release', icon: 'bottom_nav_release' },
  { label: '发现', routeName: '/find', icon: 'bottom_nav_find' },
  { label: '我的', routeName: '/mine', icon: 'bottom_nav_mine' },
] as const

const EXIT_WINDOW_MS = 2000
/** By then the home tab is there, and nobody has found a match to tap. */
const PRELOAD_MS = 2000

export class NavigationState extends BasicUmengState {
  currentIndex = 0
  readonly visited = new Set<number>()
  readonly prepared = new Set<number>()
  /**
   * Infinitely long ago, so the first press back can't count as the second of a pair.
   */
  private _lastBackPressTime = Number.NEGATIVE_INFINITY

  getName() {
    return 'ToolbarView'
  }

  initState() {
    // A missing route or an unknown name gives -1, which the maximum turns into 0, the home tab;
    // '/find' gives 3.
    this.showTab(
      Math.max(
        0,
        TABS.findIndex((tab) => tab.routeName === this.route?.name),
      ),
    )
    this.own(
      G.eventBus.on(AppBarMatchEBModel, ({ tabIndex }) => {
        // The inner tab is chosen before the switch, so that it is already set when the match tab
        // is drawn.
        if (TABS[tabIndex]?.routeName === '/match') MatIndexView.index = RECOMMENDED_TAB
        this.showTab(tabIndex)
      }),
    )
    // While there is a network: the stored matches must be readable without one.
    void MatIndexView.preload()
    void FindView2.preload()
  }

  didShow() {
    if (Platform.isAndroid) AndroidTool.loginStatus(CacheUserTool.user).catch(console.warn)
    G.markMainShellReady()
    this.after(1000, G.openPending)
    this.after(2000, () => void showImportantNotice(this))
    this.after(PRELOAD_MS, () => void this._prepare())
    this.after(5000, () => void promptForNotifications(this))
  }

  onTabTap(index: number) {
    // When it is first shown, it loads by itself.
    if (TABS[index].routeName === '/mine' && this.visited.has(index)) void MyView.loadData()
    this.showTab(index)
  }

  showTab(index: number) {
    if (!TABS[index]) return
    this.setState(() => {
      this.currentIndex = index
      this.visited.add(index)
    })
    if (this.route) this.route.tab = TABS[index].routeName
  }

  /** The rows of the tabs that most people go to next are there before the tap. */
  private async _prepare(): Promise<void> {
    await preloadLikelyPages()
    for (const routeName of ['/match', '/find']) {
      // Not under another page, which that would hold up.
      do {
        // Another page may come on top during the wait for rest, so both waits are repeated until
        // the shell is still uncovered after them.
        if (!(await whenInView(this.route))) return
        await whenAtRest()
      } while (this.isCovered)
      // Gives up the remaining tabs too, not just this one.
      if (NetStateTool.isOffline || NetStateTool.savesData) return
      this.setState(() => this.prepared.add(TABS.findIndex((tab) => tab.routeName === routeName)))
    }
  }

  onWillPop() {
    // Presses 1500 ms apart leave the app, while 2500 ms apart the second one counts as a new
    // first. Without the absolute value, a clock set back between two presses would give a
    // negative distance and pass as quick.
    const again = Math.abs(Date.now() - this._lastBackPressTime) <= EXIT_WINDOW_MS
    this._lastBackPressTime = Date.now()
    if (!again) G.toast('再按一次退出')
    return again
  }
}
