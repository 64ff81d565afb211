/*
 * Holds the state of the search results page: keyword, tabs and selected tab. The route arguments
 * decide the tabs once, at construction, and give the first keyword and index. Later searches
 * arrive through the input part, which calls back with the text and perhaps a suggestion type that
 * selects another tab.
 */
import { OrganiType } from '@/common/organization_enums'
import { rootNavigator } from '@/platform/navigator'
import type { SearchPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { SearchInputState } from '../input/search_input_state'
import { searchHistory } from '../search_history'

/**
 * The order of the entries is the order of the tabs, so a tabIndex passed in by a route counts
 * along this list.
 */
export const TAB_LABELS = {
  match: '比赛',
  competition: '赛事',
  streamer: '主播',
  team: '球队',
  player: '球员',
  activity: '活动',
  news: '资讯',
}
export type SearchTab = keyof typeof TAB_LABELS
const TABS = Object.keys(TAB_LABELS) as SearchTab[]

/** The server numbers its suggestions from 1, in another order than the tabs'. */
const SUGGESTED: SearchTab[] = ['competition', 'match', 'streamer', 'team', 'player', 'activity', 'news']
const PARTNER_TABS = new Map<number | undefined, SearchTab>([
  [OrganiType.Team, 'team'],
  [OrganiType.Player, 'player'],
])
const FOCUS_DELAY_MS = 500

export class SearchState extends BasicUmengState<{ args: SearchPageRouter; focusField(): void }> {
  /** The only tab, when an organisation looks for partners. */
  readonly partnerTab = PARTNER_TABS.get(this.props.args.organization?.partnerKind)
  /**
   * The fields initialise from top to bottom: tabs needs partnerTab, index needs tabs, and input
   * needs keyword.
   */
  readonly tabs: readonly SearchTab[] = this.partnerTab ? [this.partnerTab] : TABS
  readonly hint = this.partnerTab ? `搜索${TAB_LABELS[this.partnerTab]}` : '搜索精彩比赛...'
  keyword = this.props.args.keyword
  index = this._getIndexBySearchType(this.props.args.hotWordSearchType) ?? this._firstIndex
  readonly input = this.part(
    new SearchInputState({ text: this.keyword, onSearch: (...args) => this._searchByText(...args) }),
  )

  getName() {
    return 'SearMainPageView'
  }

  initState() {
    this.after(FOCUS_DELAY_MS, () => {
      // A quick user has opened a result by now.
      if (rootNavigator.top !== this.route) return
      this.props.focusField()
      G.showKeyboard()
    })
  }

  onTabChange(index: number): void {
    this.index = index
    this.setState()
  }

  private get _firstIndex(): number {
    const { tabIndex } = this.props.args
    // An index outside the list falls back to the first tab, as 3 does when a partner search has
    // one tab.
    return tabIndex in this.tabs ? tabIndex : 0
  }

  private _searchByText(text: string, hotWordSearchType?: number): void {
    this.keyword = text
    searchHistory.add(text)
    // The keyword must be set before this call, whose setState publishes both changes. A typed
    // search has no type and stays on the current tab.
    this.onTabChange(this._getIndexBySearchType(hotWordSearchType) ?? this.index)
  }

  private _getIndexBySearchType(type: number | undefined): number | undefined {
    // Type 1 is 'competition', which is tab 1, while type 2 is 'match', tab 0. A type that is
    // unknown or has no tab here makes indexOf give -1, raised to 0.
    return type === undefined ? undefined : Math.max(0, this.tabs.indexOf(SUGGESTED[type - 1]))
  }
}
