import type { Key } from 'react'
import { useViewState } from '@/platform/view_state'
import { type LoadOptions, LoadState } from './loader'

/** Where a page begins. A request takes the one that its endpoint pages by. */
export interface PageStart<T> {
  /** From 1. */
  page: number
  /** The cursor that the page before named. */
  cursor?: string
  /** The last row of the page before. */
  last?: T
}

/** For a reply that says more than its rows. */
export interface Page<T> {
  items: readonly T[] | undefined
  /** Where the next page begins. Given but empty, or the same again, it ends the list. */
  cursor?: string
  /** Overrules every other sign, as for a page that was filtered empty. */
  hasMore?: boolean
}

export interface PagedListOptions<T> extends LoadOptions {
  /** No rows end the list. Nothing, like a rejection, is a failure. */
  request(start: PageStart<T>): Promise<T[] | Page<T> | undefined>
  /** What a refusal counts as, if somebody asked for the load: no rows. By default it is a failure. */
  refused?: T[]
  /** A row that comes again in a later page is shown once. */
  keyOf?(item: T): Key | undefined
  /** All rows come at once, so the list has no footer. */
  isWhole?: boolean
  /** The rows to show. When a page has none, the next one is read. */
  where?(item: T): boolean
  /** A refresh that the user asked for and that brings no rows leaves those that are shown. */
  keepsRows?: boolean
  /** Told of the rows that a load has brought, once they are in the list. */
  onLoaded?(items: readonly T[]): void
}

interface Rows<T> {
  items: readonly T[]
  /** Nothing at the end. */
  next?: PageStart<T>
}

const FIRST = { page: 1 }
/** So that a server which never ends isn't asked for ever. */
const MOST_PAGES_AT_ONCE = 50

/** The rows of a list that loads page by page. `PagedListView` draws it. */
export class PagedList<T> extends LoadState<Rows<T>, PagedListOptions<T>> {
  get items(): readonly T[] {
    return this.value?.items ?? []
  }

  /** To add or move rows. A row that has changed in place needs only `setState()`. */
  setItems(items: readonly T[]): void {
    this.setState(() => {
      this.value = { next: FIRST, ...this.value, items }
    })
  }

  remove(isGone: (item: T) => boolean): void {
    if (!this.items.some(isGone)) return
    this.setItems(this.items.filter((item) => !isGone(item)))
    if (this.items.length === 0 && this.value?.next) void this.reload()
  }

  async loadMore(): Promise<void> {
    const next = this.value?.next
    // The page would belong to rows that are about to be replaced.
    if (!next || this.isReloading) return this._restFooter()
    if (this.refusesOffline()) return this.controller.loadFailed()
    this.controller.beginLoading()
    const page = await this.attempt(() => this._read(next, this.items))
    if (!page) return this.controller.loadFailed()
    // Rows may have been added while it was on its way.
    const added = this._unseen(page.items, this.items)
    this.value = { items: [...this.items, ...added], next: page.next }
    this._restFooter()
    this.props.onLoaded?.(added)
    this.setState()
  }

  protected async fetch(isQuiet: boolean) {
    let rows: Rows<T> | undefined = await this._read(FIRST, [], isQuiet)
    // Whoever has scrolled down keeps their place.
    while (isQuiet && rows?.next && rows.items.length < this.items.length) {
      const { items } = rows
      const more = await this._read(rows.next, items, isQuiet)
      rows = more && { items: [...items, ...more.items], next: more.next }
    }
    const keepsRows = this.props.keepsRows && !isQuiet
    return keepsRows && rows?.items.length === 0 ? (this.value ?? rows) : rows
  }

  protected isEmpty({ items }: Rows<T>) {
    return items.length === 0
  }

  protected didLoad(rows: Rows<T> | undefined) {
    this._restFooter()
    if (rows) this.props.onLoaded?.(rows.items)
  }

  private _restFooter(): void {
    if (this.value && !this.value.next) this.controller.loadNoData()
    else this.controller.loadComplete()
  }

  /** Reads on until there is something to show. It changes nothing, so a failure or a late reply costs no page. */
  private async _read(from: PageStart<T>, shown: readonly T[], isQuiet = false) {
    const { request, refused, isWhole, where = () => true } = this.props
    for (let start = from; ; ) {
      const reply = await this.answer(request(start), isQuiet, refused)
      const page: Page<T> | undefined = Array.isArray(reply) ? { items: reply } : reply
      if (!page?.items) return undefined
      const unseen = this._unseen(page.items, shown)
      const isStuck = 'cursor' in page && (!page.cursor || page.cursor === start.cursor)
      const hasMore = !isWhole && (page.hasMore ?? (unseen.length > 0 && !isStuck))
      const next = { page: start.page + 1, cursor: page.cursor, last: page.items.at(-1) ?? start.last }
      const items = unseen.filter(where)
      const isEnough = items.length > 0 || next.page - from.page >= MOST_PAGES_AT_ONCE || !this.mounted
      if (!hasMore || isEnough) return { items, next: hasMore ? next : undefined }
      start = next
    }
  }

  private _unseen(items: readonly T[], shown: readonly T[]): T[] {
    const keyOf = (item: T) => this.props.keyOf?.(item)
    const seen = new Set(shown.map(keyOf))
    return items.filter((item) => {
      const key = keyOf(item)
      return key === undefined || (!seen.has(key) && seen.add(key))
    })
  }
}

export function usePagedList<T>(options: PagedListOptions<T>): PagedList<T> {
  return useViewState(PagedList<T>, options)
}
