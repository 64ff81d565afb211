import { OrganiType } from '@/common/organization_enums'
import { rootNavigator } from '@/platform/navigator'
import type { SearchPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { SearchInputState } from '../input/search_input_state'
import { searchHistory } from '../search_history'

const LABELS = ['比赛', '赛事', '主播', '球队', '球员', '活动', '资讯'] as const
export type SearchTab = (typeof LABELS)[number]

/** The server numbers its suggestions from 1, in another order than the tabs'. */
const SUGGESTED: SearchTab[] = ['赛事', '比赛', '主播', '球队', '球员', '活动', '资讯']
const PARTNER_TABS = new Map<number | undefined, SearchTab>([
  [OrganiType.Team, '球队'],
  [OrganiType.Player, '球员'],
])
const FOCUS_DELAY_MS = 500

export class SearchState extends BasicUmengState<{ args: SearchPageRouter; focusField(): void }> {
  /** The only tab, when an organisation looks for partners. */
  readonly partnerTab = PARTNER_TABS.get(this.props.args.organization?.partnerKind)
  readonly labels: readonly SearchTab[] = this.partnerTab ? [this.partnerTab] : LABELS
  readonly hint = this.partnerTab ? `搜索${this.partnerTab}` : '搜索精彩比赛...'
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
    return tabIndex in this.labels ? tabIndex : 0
  }

  private _searchByText(text: string, hotWordSearchType?: number): void {
    this.keyword = text
    searchHistory.add(text)
    this.onTabChange(this._getIndexBySearchType(hotWordSearchType) ?? this.index)
  }

  private _getIndexBySearchType(type: number | undefined): number | undefined {
    return type === undefined ? undefined : Math.max(0, this.labels.indexOf(SUGGESTED[type - 1]))
  }
}
