import { useContext, useEffect } from 'react'
import { PagedList, type PagedListOptions } from '@/components/lists/paged_list'
import { watchMinutes } from '@/platform/clock'
import { ShownTab, useListen } from '@/platform/notifier'

/** Nothing tells when a room goes on air or off, so its list loads again whenever it comes before the user. */
export class OnAirList<T> extends PagedList<T> {
  private _isShown = false

  /** While one of its rows `changesSoon`, the list also loads every minute. */
  constructor(
    props: PagedListOptions<T>,
    private readonly _changesSoon: (item: T) => boolean = () => false,
  ) {
    super(props)
  }

  initState() {
    this.own(watchMinutes(() => this.items.some(this._changesSoon) && this._catchUp()))
    return super.initState()
  }

  didPopNext() {
    this._catchUp()
  }

  show(isShown: boolean): void {
    this._isShown = isShown
    this._catchUp()
  }

  private _catchUp(): void {
    if (this._isShown && this.isInFront && this.phase !== 'loading') void this.refreshQuietly()
  }
}

export function useOnAir(list: Pick<OnAirList<unknown>, 'show'>): void {
  const isShown = useListen(useContext(ShownTab)).value
  useEffect(() => list.show(isShown), [list, isShown])
}
