import { isValidElement, type ReactNode } from 'react'
import { ChangeNotifier } from './notifier'

/** A page covers what is below it; the others lie over it. A popup has no dimmed barrier and places itself. */
export type RouteKind = 'page' | 'dialog' | 'sheet' | 'popup'

export interface RouteOptions {
  kind?: RouteKind
  name?: string
  arguments?: unknown
  /** Whether a tap outside closes it; true by default. */
  barrierDismissible?: boolean
  /** Whether Back closes it; true by default. */
  backDismissible?: boolean
}

export type BackGuard = () => boolean | Promise<boolean>

export interface NavigatorObserver {
  didPush?(route: Route): void
  didPop?(route: Route): void
  didReplace?(route: Route, old: Route): void
}

export const TRANSITION_MS = 260
let _nextID = 0

/** One entry of the stack. */
export class Route {
  readonly id = ++_nextID
  readonly kind: RouteKind
  readonly name?: string
  readonly arguments?: unknown
  readonly barrierDismissible: boolean
  /** Its view is a `form`. */
  readonly isForm: boolean
  /** Each must agree before Back closes the route. The latest is asked first, since it lies inside the others. */
  readonly guards = new Set<BackGuard>()
  readonly result: Promise<unknown>
  complete: (result?: unknown) => void = () => {}
  /** Closed, and only still drawn for its transition. */
  leaving = false
  /** Built out of sight, and not on the stack yet. */
  isPrepared = false
  animated = true
  /** The name under which the tab shell opens on the tab that it shows. */
  tab?: string
  /** How often the user has gone from one of its tabs to another. */
  tabTurns = 0
  /** How much that was begun here is on its way. */
  waits = 0
  /** How much of what the user has asked for here goes on. */
  actions = 0
  /** The input bars that were written in here. They keep their texts while they are closed. */
  readonly inputs = new Set<{ text: string }>()

  constructor(
    readonly view: ReactNode,
    options: RouteOptions = {},
  ) {
    this.kind = options.kind ?? 'page'
    this.name = options.name
    this.arguments = options.arguments
    this.barrierDismissible = options.barrierDismissible ?? true
    this.isForm = isValidElement(view) && (view.type as { isForm?: boolean }).isForm === true
    if (options.backDismissible === false) this.guards.add(() => false)
    this.result = new Promise((resolve) => {
      this.complete = resolve
    })
  }
}

/** One stack of pages, dialogs and sheets. */
export class Navigator extends ChangeNotifier {
  readonly observers = new Set<NavigatorObserver>()
  /** Turns a name into a route; nothing for an unknown name. */
  onGenerateRoute?: (name: string, args?: unknown) => Route | undefined
  /** What is drawn, bottom first, with the routes that are leaving or prepared. */
  entries: readonly Route[] = []
  private _asking?: Route
  private _locked?: Route

  get routes(): Route[] {
    return this.entries.filter((route) => !route.leaving && !route.isPrepared)
  }

  get top(): Route | undefined {
    return this.routes.at(-1)
  }

  /** The page in view, under whatever dialogs and sheets lie over it. */
  get topPage(): Route | undefined {
    return this.routes.findLast((route) => route.kind === 'page')
  }

  canPop(): boolean {
    return this.routes.length > 1
  }

  get isLocked(): boolean {
    return this._locked !== undefined
  }

  /** Until `unlock`, nothing closes, replaces or covers the route that is on top now. */
  lock(): void {
    this._locked = this.top
  }

  unlock(): void {
    this._locked = undefined
  }

  /** Answers what the route is closed with. */
  push<R>(route: Route): Promise<R | undefined> {
    if (this._locked) return Promise.resolve(undefined)
    route.animated = this.top !== undefined
    this._set([...this._takeOut(route), route])
    for (const observer of this.observers) observer.didPush?.(route)
    return route.result as Promise<R | undefined>
  }

  /** Puts the route in the place of `old`, the top one by default. */
  replace<R>(route: Route, old = this.top): Promise<R | undefined> {
    if (!old || old === this._locked || !this.routes.includes(old)) return this.push(route)
    route.animated = false
    this._set(this._takeOut(route).map((entry) => (entry === old ? route : entry)))
    old.complete()
    for (const observer of this.observers) observer.didReplace?.(route, old)
    return route.result as Promise<R | undefined>
  }

  /** Draws the route unseen under `old`, which it will replace. Answers the function that drops it until then. */
  prepare(route: Route, old: Route): () => void {
    route.isPrepared = true
    route.animated = false
    this._set(this.entries.toSpliced(this.entries.indexOf(old), 0, route))
    return () => {
      if (route.isPrepared) this._set(this._takeOut(route))
    }
  }

  /** Closes the top route. The last one stays. */
  pop(result?: unknown): void {
    this.close(this.top, result)
  }

  /** Closes this route, wherever it lies. Closing twice does nothing. */
  close(route: Route | undefined, result?: unknown): void {
    const routes = this.routes
    if (!route || route === this._locked || !routes.includes(route) || routes.length < 2) return
    route.leaving = true
    this.notifyListeners()
    route.complete(result)
    for (const observer of this.observers) observer.didPop?.(route)
    // It stays as long where nothing moves: its shield catches the second of two quick taps.
    setTimeout(() => this._set(this.entries.filter((entry) => entry !== route)), TRANSITION_MS)
  }

  /** Closes `from`, the top route by default, and those below it down to one that `stop` accepts or the last. */
  popUntil(stop: (route: Route) => boolean, from = this.top): void {
    if (this._locked || !from) return
    const { routes } = this
    for (let at = routes.indexOf(from); at > 0 && !stop(routes[at]); at--) this.close(routes[at])
  }

  /** The Back key. Answers false when the last route lets it through: the app should be left. */
  async maybePop(): Promise<boolean> {
    const route = this.top
    if (!route) return false
    if (this._asking === route) return true
    this._asking = route
    try {
      for (const guard of [...route.guards].reverse()) if (!(await guard())) return true
    } finally {
      this._asking = undefined
    }
    if (!this.routes.includes(route)) return true
    if (!this.canPop()) return false
    this.close(route)
    return true
  }

  /** Takes a prepared route from its place, and answers the others. */
  private _takeOut(route: Route): Route[] {
    route.isPrepared = false
    return this.entries.filter((entry) => entry !== route)
  }

  private _set(entries: readonly Route[]): void {
    this.entries = entries
    this.notifyListeners()
  }
}

export const rootNavigator = new Navigator()

/**
 * What a wait brings, or nothing once the user has gone elsewhere: back, to another page or tab, or to a dialog.
 * Whatever opens or closes after a wait belongs to the page that began it, so it asks for the answer like this.
 * A wait for the user's own choice needs none of this: what it opens at once would pass for the place it began at.
 * One that brings nothing would say "gone" each time, so the type refuses it.
 */
export async function whileHere<T extends object | string | number | boolean | null | undefined>(
  wait: Promise<T>,
): Promise<T | undefined> {
  const { top } = rootNavigator
  if (!top) return wait
  const { tabTurns } = top
  top.waits++
  try {
    const answer = await wait
    return rootNavigator.top === top && top.tabTurns === tabTurns ? answer : undefined
  } finally {
    // After whatever the answer opens.
    setTimeout(() => {
      top.waits--
      rootNavigator.notifyListeners()
    })
  }
}

/**
 * For what mustn't be lost: waits until the page is in view again and something can be opened. Answers false once it
 * has closed instead.
 */
export function whenInView(page: Route | undefined): Promise<boolean> {
  return new Promise((resolve) => {
    const check = () => {
      const isOpen = !page || rootNavigator.routes.includes(page)
      if (rootNavigator.isLocked || (isOpen && page && page !== rootNavigator.topPage)) return
      stop()
      resolve(isOpen)
    }
    const stop = rootNavigator.addListener(check)
    check()
  })
}

type ShowOptions = Omit<RouteOptions, 'kind'>

function _opener(kind: RouteKind) {
  return <R>(view: ReactNode, options?: ShowOptions) =>
    rootNavigator.push<R>(new Route(view, { ...options, kind }))
}

/** Opens a page that has no name in the route table. */
export const showPage = _opener('page')
export const showDialog = _opener('dialog')
export const showSheet = _opener('sheet')
export const showPopup = _opener('popup')
