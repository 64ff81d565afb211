import { type Page, PagedList } from '@/components/lists/paged_list'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { MatchDetailsTextLiveItem as Line } from '@/models/match/text_live_models'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { MatTxtLiModel } from '@/provider/mat_txt_li_model'
import { RequestTool } from '@/request/request_tool'

const _sortOf = (line: Line | undefined) => line?.sort ?? 0
const _keyOf = ({ sort, msg }: Line) => (sort === undefined ? undefined : `${sort} ${msg}`)

function _without(lines: readonly Line[], others: readonly Line[]): Line[] {
  const known = new Set(others.map(_keyOf))
  return lines.filter((line) => line.sort === undefined || !known.has(_keyOf(line)))
}

/** A match's commentary for one view: what was loaded and what was pushed, each line once, newest first. */
export class TextLiveLines extends ViewState<{ match: MatDetailModel }> {
  readonly list: PagedList<Line> = this.part(
    new PagedList<Line>({
      request: ({ last }) => (last ? this._olderPage(_sortOf(last)) : this._firstPage()),
      keyOf: _keyOf,
    }),
  )

  /** Pushed since the first page was last asked for, so its reply may lack them. */
  private _pushed: Line[] = []
  /** No line up to this one has been missed. */
  private _completeUpTo = 0

  /** A new array whenever the lines change. */
  get lines(): readonly Line[] {
    return this.list.items
  }

  initState() {
    const { matchID, sportType } = this.props.match
    if (matchID === undefined || sportType === undefined) return
    const registry = Provider.of(MatTxtLiModel)
    const onPush = () => this.onPushUpdate(registry.getValue(matchID))
    registry.register({ matchID, sportType }, onPush)
    this.own(() => registry.remove(matchID, onPush))
    this.own(registry.rejoined.addListener(() => void this._fetchMissed().catch(console.warn)))
  }

  /** A push without a line wipes the commentary. */
  onPushUpdate(pushed: readonly Line[]): void {
    const isWiped = pushed.length === 0
    const fresh = _without(pushed, this.lines).reverse()
    this._pushed = isWiped ? [] : [...fresh, ...this._pushed]
    if (this.list.value) this.list.setItems(isWiped ? [] : [...fresh, ...this.lines])
    // A push shows that the server is back, and the trend has no other way to try again.
    else if (this.list.phase === 'failed') void this.list.reload()
  }

  private async _fetch(sort?: number): Promise<Line[]> {
    const { matchID, sportType } = this.props.match
    const days = await new RequestTool().matchDetails.matchDetailTextLive({ matchID, sportType, sort })
    return days.flatMap(({ data }) => data ?? [])
  }

  private async _firstPage(): Promise<Page<Line>> {
    this._pushed = []
    const loaded = await this._fetch()
    if (loaded.length === 0 && this.list.value) return { items: this.lines, hasMore: !!this.list.value.next }
    this._completeUpTo = _sortOf(loaded[0])
    return { items: [..._without(this._pushed, loaded), ...loaded], hasMore: _sortOf(loaded.at(-1)) > 0 }
  }

  private async _olderPage(sort: number): Promise<Page<Line>> {
    const items = sort > 0 ? await this._fetch(sort) : []
    const next = _sortOf(items.at(-1))
    return { items, hasMore: next > 0 && next !== sort }
  }

  /** Reads back until it meets the lines that it has, so the pages below them stay. */
  private async _fetchMissed(): Promise<void> {
    if (this.list.phase === 'failed') return this.list.reload()
    if (!this.list.value) return
    const missed: Line[] = []
    for (let before: number | undefined; ; ) {
      const page = await this.latest(this._fetch(before))
      missed.push(...page)
      const oldest = _sortOf(page.at(-1))
      if (oldest <= this._completeUpTo || oldest >= (before ?? Infinity)) break
      before = oldest
    }
    const fresh = _without(missed, this.lines).filter((line) => _sortOf(line) > this._completeUpTo)
    if (fresh.length === 0) return
    this._completeUpTo = _sortOf(missed[0])
    this.list.setItems([...fresh, ...this.lines].sort((a, b) => _sortOf(b) - _sortOf(a)))
  }
}
