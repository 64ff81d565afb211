import { AppBarCacheTool } from '@/cache/app_bar_cache_tool'
import { AppBarMatchEBModel, CusSportTypeEBModel, DISCOVERY_TAB } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { ContentList, contentIDOf, watchGone } from '@/components/content/content_list'
import { watchFavorites } from '@/components/lists/use_favorites'
import {
  type DisGroupModel,
  type FindFollowData,
  FindPlazaModel,
  FindTopContentModel,
} from '@/models/content/feed_models'
import { Provider } from '@/platform/notifier'
import { loadingOverlay } from '@/platform/overlay'
import { FindFollowNoti } from '@/provider/content_notis'
import { dropShielded } from '@/request/shield_filter'
import { ToolBarReqService } from '@/service/tool_bar_req_service'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

export const FIND_TABS = ['推荐', '关注']
const FOLLOWS_TAB = 1
const FOLLOWED_KINDS = [FavType.user, FavType.clique, FavType.topic]

export class FindState extends BasicUmengState {
  private readonly _service = new ToolBarReqService()
  private readonly _cache = new AppBarCacheTool()
  readonly list = this.part(
    ContentList.of({
      request: ({ page, cursor }) => (page === 1 ? this._firstPage() : this.loadFindPlaza(false, cursor)),
      worksOffline: true,
      keepsRows: true,
    }),
  )
  tabIndex = 0
  top = this._cache.getFindTopContent() ?? new FindTopContentModel()
  /** What the user follows, as the first page of "关注" has named it. */
  follows: FindFollowData[] = []
  private _reloadsTop = true
  private _isVisitReported = false

  getName() {
    return 'FindView2'
  }

  get showsFollows(): boolean {
    return this.tabIndex === FOLLOWS_TAB
  }

  initState() {
    this.own(G.eventBus.on(CusSportTypeEBModel, () => void this.loadFindTopContent()))
    const onFollow = () => {
      // Of the recommendations all are followed first, one by one.
      if (this.showsFollows && !this.isRunning('follow')) void this.list.refreshQuietly()
    }
    this.own(watchFavorites(FOLLOWED_KINDS, onFollow))
    this.own(watchGone((contentID) => this._drop(contentID)))
    const startOver = () => {
      this.tabIndex = 0
      void this.onReload()
    }
    this.own(Provider.of(FindFollowNoti).addListener(startOver))
    // Whoever is taken here, as after publishing, finds what is new on top.
    this.own(G.eventBus.on(AppBarMatchEBModel, ({ tabIndex }) => tabIndex === DISCOVERY_TAB && startOver()))
  }

  didShow() {
    G.updatePageVisitRecordParameter()
    if (this.list.phase !== 'loading') this._reportVisit()
  }

  onTabTap(index: number): void {
    if (index === this.tabIndex || (index === FOLLOWS_TAB && !G.requireSignIn())) return
    this.tabIndex = index
    // The recommendations may still be followed.
    loadingOverlay.dismiss(this.route)
    void this.onReload()
  }

  /** Starts the feed over; with `resetFirst` the top block too, as a pull-down does. */
  onReload({ resetFirst = false } = {}): Promise<void> {
    this.follows = []
    this._reloadsTop = resetFirst
    return this.list.reload()
  }

  /** What is shown stays if it fails. */
  async loadFindTopContent(): Promise<void> {
    if (NetStateTool.isOffline) return
    const top = this._service.getFindTopContent(true).catch(() => this.top)
    this.top = await this.latest(top, 'top')
    // The posts of a first page are about to redraw it anyway, and would wait for this drawing and its pictures.
    if (this.list.phase !== 'loading') this.setState()
  }

  async loadFindPlaza(isFirstPage: boolean, cursor?: string): Promise<FindPlazaModel | undefined> {
    if (NetStateTool.isOffline) {
      G.toast('没有网络')
      // The saved page is that of "推荐".
      return isFirstPage && !this.showsFollows ? dropShielded(this._cache.getFindPlaza()) : undefined
    }
    return this.showsFollows
      ? this._service.getFindPlazaFollows(cursor)
      : this._service.getFindPlaza(isFirstPage, cursor)
  }

  private async _firstPage(): Promise<FindPlazaModel | undefined> {
    if (this._reloadsTop) void this.loadFindTopContent()
    this._reloadsTop = true
    const page = await this.latest(this.loadFindPlaza(true).finally(() => this._reportVisit()))
    // Offline without a saved page: the user has been told, and what is shown stays.
    if (!page) return this.list.value && new FindPlazaModel()
    if (!this.showsFollows) return page
    this.follows = page.followData ?? []
    // Without anything followed, the recommendations stand in the place of the posts.
    const posts = this.follows.length > 0 ? page : new FindPlazaModel()
    // A refresh without posts leaves what is shown, which can be of somebody whom the user has just let go.
    if (this.list.value && !posts.list?.length) this.list.setItems([])
    return posts
  }

  /** From the clock-ins, and from what is saved, so that a deleted post doesn't come back offline. */
  private _drop(contentID: string): void {
    const without = (groups?: DisGroupModel[]) => groups?.filter((group) => contentIDOf(group) !== contentID)
    this.setState(() => (this.top.contents = without(this.top.contents)))
    this._cache.findTopContentSave(this.top)
    const page = this._cache.getFindPlaza()
    if (page) this._cache.findPlazaSave(Object.assign(page, { list: without(page.list) }))
  }

  private _reportVisit(): void {
    if (this.isPrepared || this._isVisitReported) return
    G.addPageVisitRecord('/find')
    this._isVisitReported = true
  }
}
