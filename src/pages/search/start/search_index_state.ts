/*
 * Drives the search start page. A loader fetches the groups once for the page, and the getters
 * pick popular words and boards out of its value on each read, so they hold no copy that could go
 * stale. A submitted text either opens as a web address or replaces this page with the results.
 */
import { Loader } from '@/components/lists/loader'
import type { DisDatas, GroData } from '@/models/content/search_models'
import { RequestTool } from '@/request/request_tool'
import { SearchPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { StringTool } from '@/utils/text/string_tool'
import { SearchInputState } from '../input/search_input_state'
import { searchHistory } from '../search_history'

export interface Board {
  kind: 'comptionrank' | 'matchrank'
  items: DisDatas[]
}

/**
 * Only the first entry of a group's list is read; a missing list or entry gives no items.
 */
const _itemsOf = ({ list }: GroData) => list?.[0]?.displayDatas ?? []

export class SearchIndexState extends BasicUmengState {
  readonly input = this.part(new SearchInputState({ onSearch: (...args) => this._searchByText(...args) }))
  readonly groups = this.part(
    new Loader({
      request: async () => (await new RequestTool().search.getSearchIndex())?.groupData ?? [],
      refused: [],
      // Counts what the page can show, not what arrived: a reply with only unknown group keys is
      // empty.
      isEmpty: (): boolean => this.hotWords.length + this.boards.length === 0,
    }),
  )
  history = searchHistory.read()

  getName() {
    return 'SearIndexPageView'
  }

  get hotWords(): string[] {
    const groups = (this.groups.value ?? []).filter(({ groupKey }) => groupKey === 'searchkey')
    // Returning an empty list for a missing or empty title makes flatMap drop it.
    return groups.flatMap(_itemsOf).flatMap(({ title }) => title || [])
  }

  get boards(): Board[] {
    return (this.groups.value ?? []).flatMap((group) => {
      const kind = group.groupKey
      return kind === 'comptionrank' || kind === 'matchrank' ? { kind, items: _itemsOf(group) } : []
    })
  }

  clearHistory(): void {
    G.showCustomDialog({
      costs: true,
      contentText: '是否删除搜索历史？',
      rightOnTap: () => {
        G.pop()
        searchHistory.clear()
        this._showHistory()
      },
    })
  }

  private _searchByText(text: string, hotWordSearchType?: number): void {
    const address = text.trim()
    if (StringTool.isHttpUrl(address)) {
      searchHistory.add(address)
      // This page stays open after an address, so its copy of the history must be read again.
      this._showHistory()
      return void G.openAdvertLink(address)
    }
    // Cut before use, so the history and the results page get the same keyword.
    const keyword = StringTool.getByMaxLen(text)
    searchHistory.add(keyword)
    void G.replaceRoute(this.route, '/search', SearchPageRouter.of({ keyword, hotWordSearchType }))
  }

  private _showHistory(): void {
    this.history = searchHistory.read()
    this.setState()
  }
}
