import type { NavigatorObserver, Route } from './navigator'

export interface RouteAware {
  /** The page was prepared under another, and now takes its place. */
  didShow?(): void
  /** Another page now covers this one. Dialogs and sheets don't count. */
  didPushNext?(): void
  /** The page above has been closed. */
  didPopNext?(): void
}

/** Tells the views of a page when it is covered and uncovered. */
export class RouteObserver implements NavigatorObserver {
  private readonly _subscribers = new Map<RouteAware, Route>()
  private _pages: Route[] = []

  subscribe(subscriber: RouteAware, route: Route): () => void {
    this._subscribers.set(subscriber, route)
    return () => this._subscribers.delete(subscriber)
  }

  didPush(route: Route): void {
    if (route.kind !== 'page') return
    const covered = this._pages.at(-1)
    this._pages.push(route)
    this._tell(covered, 'didPushNext')
    this._show(route)
  }

  didPop(route: Route): void {
    const wasTop = this._pages.at(-1) === route
    this._pages = this._pages.filter((page) => page !== route)
    if (wasTop) this._tell(this._pages.at(-1), 'didPopNext')
  }

  didReplace(route: Route, old: Route): void {
    if (old.kind === 'page') {
      this._pages = this._pages.map((page) => (page === old ? route : page))
      this._show(route)
    } else this.didPush(route)
  }

  /** Nobody listens yet, unless the page was prepared, and so was covered until now. */
  private _show(page: Route): void {
    this._tell(page, 'didShow')
    if (page === this._pages.at(-1)) this._tell(page, 'didPopNext')
  }

  private _tell(page: Route | undefined, event: keyof RouteAware): void {
    for (const [subscriber, route] of [...this._subscribers]) if (route === page) subscriber[event]?.()
  }
}

export const routeObserver = new RouteObserver()
