import { CusSportTypeEBModel } from '@/common/events'
import { contentIDOf, getDisplayModels } from '@/components/content/content_list'
import { DisplayType } from '@/components/display/display_type'
import { UserLocationModel } from '@/models/account/user_location_model'
import type { GroupDataModel } from '@/models/content/feed_models'
import { Provider } from '@/platform/notifier'
import { FindFollowNoti } from '@/provider/content_notis'
import { ToolBarReqService } from '@/service/tool_bar_req_service'
import { G } from '@/utils/g'
import { HomeContentBasicViewState } from './home_content_basic_view_state'
import { askFollowedCompetitions, itemsOf, typeOf } from './sections'

export const CITY_NEWS_KEY = 'citynews'
/** For this long after the start a change of follows doesn't load the feed again. */
const GRACE_MS = 3000
const CARD_COLORS = [
  ['#5CB5FF', '#0772F1'],
  ['#FDD000', '#FC7732'],
  ['#4E92BE', '#2B468D'],
]
const STAR_BACKGROUNDS = ['home_star_bg', 'home_star_bg2', 'home_star_bg3']

/** Any, but the same whenever the feed loads again behind what is shown. */
const _firstLook = Math.floor(Math.random() * CARD_COLORS.length)
const _choice = () => `${G.customSportType} ${G.homeCityID}`
const _newsOf = (groups: GroupDataModel[]) => groups.findLast(({ groupKey }) => groupKey === CITY_NEWS_KEY)
const _endOf = (news?: GroupDataModel) => news?.list?.at(-1)?.displayDatas?.[0]?.pubTime

function _colour(section: GroupDataModel): void {
  const type = typeOf(section)
  for (const [at, item] of itemsOf(section).entries()) {
    const look = (_firstLook + at) % CARD_COLORS.length
    if (type === DisplayType.anchors || type === DisplayType.hotTeams) item.iconColors = CARD_COLORS[look]
    if (type === DisplayType.hotPlayers) item.bgPhoto = STAR_BACKGROUNDS[look]
  }
}

export class HomeSameCityState extends HomeContentBasicViewState {
  private readonly _service = new ToolBarReqService()
  /** The sport and the city of the latest load. */
  private _choice = _choice()
  private _cursor?: string
  private _isLoading = false

  initState() {
    const follow = () => {
      if (_choice() !== this._choice) void this.reload()
    }
    this.own(G.eventBus.on(CusSportTypeEBModel, follow))
    this.own(G.eventBus.on(UserLocationModel, follow))
    const onUser = () => void this.renew({ isQuiet: true })
    this.after(GRACE_MS, () => this.own(Provider.of(FindFollowNoti).addListener(onUser)))
    return super.initState()
  }

  /** The next page of the city news. One that fails ends them until the next pull. */
  async loadMore(): Promise<void> {
    const news = _newsOf(this.groups)
    if (this._isLoading) return this.controller.loadComplete()
    if (!news) return this.controller.loadNoData()
    const count = news.list?.length
    this._cursor = await this.attempt(() => this._extend(news, this._cursor))
    if (!this._cursor) this.controller.loadNoData()
    else if (news.list?.length === count) return this.loadMore()
    else this.controller.loadComplete()
    this.setState()
  }

  /** An empty answer leaves what is shown, which a new choice has cleared before. */
  protected async fetch(isQuiet: boolean) {
    this._choice = _choice()
    this._isLoading = true
    const sections = await this.answer(this._service.getIndexSameCity(), isQuiet, [])
    if (!sections?.length) return this.groups
    sections.forEach(_colour)
    void askFollowedCompetitions(sections)
    const news = _newsOf(sections)
    let cursor = _endOf(news)
    // Whoever has scrolled down keeps their place, but a sign-in starts over.
    const isShort = () => (news?.list?.length ?? 0) < (_newsOf(this.groups)?.list?.length ?? 0)
    while (isQuiet && !this.isRenewing && news && cursor && isShort())
      cursor = await this._extend(news, cursor)
    return sections
  }

  protected didLoad(sections: GroupDataModel[] | undefined) {
    super.didLoad(sections)
    this._isLoading = false
    this._cursor = _endOf(_newsOf(this.groups))
    this.controller.loadComplete()
  }

  /** Adds the next page to the news. Answers where the one after it begins, or nothing at the end. */
  private async _extend(news: GroupDataModel, cursor = ''): Promise<string | undefined> {
    const { list = [], minTime } = await this._service.getFindPlaza(false, cursor)
    const shown = new Set(news.list?.map(contentIDOf))
    const added = list.filter((block) => !contentIDOf(block) || !shown.has(contentIDOf(block)))
    news.list = [...(news.list ?? []), ...(await getDisplayModels(added))]
    return list.length > 0 && minTime !== cursor ? minTime : undefined
  }
}
