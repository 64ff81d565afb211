import { useContext, useLayoutEffect, useState } from 'react'
import { watchBackground } from './app_lifecycle'
import { watchMinutes } from './clock'
import { comeback, hasLossSince, hasNeededUserSince } from './comeback'
import { nextMoment, stopwatch } from './moment'
import { type Route, rootNavigator } from './navigator'
import { ChangeNotifier, ShownTab, useListen, type ValueNotifier } from './notifier'
import { loadingOverlay, toastOverlay } from './overlay'
import { errorText, UnsureError } from './readable_error'
import { RouteContext } from './route_context'
import { routeObserver } from './route_observer'

const OLD_MS = 60_000
/** All clients lose a server at once, and their minutes begin together. */
const CROWD_MS = 30_000

interface Part extends ChangeNotifier {
  mount(route?: Route, tab?: ValueNotifier<boolean>): unknown
  unmount(): void
}

export interface ActionOptions {
  /**
   * The toast when the work throws, if not empty, unless the error `isTold` already. A function makes it of what
   * the error says to the user. A refusal that the server explains is the work's to tell. What may have been done
   * isn't told as failed: an `UnsureError` has words of its own.
   */
  failure?: string | ((text: string) => string)
  /** False for what shows its outcome in place, such as a like. */
  overlay?: boolean
  /** A few words in the overlay. */
  status?: string
  /** Actions of different keys can run side by side. */
  key?: unknown
}

export function isTold(error: unknown): boolean {
  return error instanceof Error && 'isTold' in error && error.isTold === true
}

/** The logic of a view, without any DOM. Tests drive it through `mount` and `unmount`. */
export abstract class ViewState<P = object> extends ChangeNotifier {
  mounted = false
  route?: Route
  private _awaitsTab = false
  private readonly _cleanups = new Set<() => void>()
  private readonly _requests = new Map<string, Promise<unknown>>()
  private readonly _actions = new Set<unknown>()
  private readonly _parts: Part[] = []

  constructor(public props: P) {
    super()
  }

  initState?(): void | Promise<void>
  /**
   * Follows `initState`. In what is built ahead, a page or a tab of the shell, it waits until somebody sees that;
   * the data can be old by then.
   */
  didShow?(isOld?: boolean): void
  /** The parent drew the view again with a new props object. */
  didUpdateProps?(old: P): void
  /** Another page now covers this one. */
  didPushNext?(): void
  /** The page above has been closed. */
  didPopNext?(): void
  /**
   * What has failed may work now: the network, a server or a user is back, or the view is shown again. It is told only
   * in front of the user, and whether it `isLost` or a call of its page has got no answer since it last loaded for that.
   */
  didReturn?(lacksSomething: boolean): void
  /** Asked before Back closes the route. */
  onWillPop?(): boolean | Promise<boolean>
  dispose?(): void

  /** Another page lies over the view's. */
  get isCovered(): boolean {
    const { routes } = rootNavigator
    const inView = routes.slice(routes.findLastIndex(({ kind }) => kind === 'page'))
    return this.route !== undefined && !inView.includes(this.route)
  }

  /** The user has the view's page before them, and not another page or app. */
  get isInFront(): boolean {
    return !this.isCovered && !globalThis.document?.hidden
  }

  /**
   * The user sees nothing of it but a failure. If no answer came, `didReturn` also follows after a minute, two, four
   * and so on: nothing tells that a server is back whose pushes never stopped.
   */
  protected get isLost(): boolean {
    return false
  }

  /** Nobody has seen it yet. */
  get isPrepared(): boolean {
    return this.route?.isPrepared === true || this._awaitsTab
  }

  mount(route?: Route, tab?: ValueNotifier<boolean>): this {
    this.mounted = true
    this.route = route
    if (route) {
      this.own(routeObserver.subscribe(this, route))
      const guard = this.onWillPop?.bind(this)
      if (guard) {
        route.guards.add(guard)
        this.own(() => route.guards.delete(guard))
      }
    }
    if (tab?.value === false) this._awaitTab(tab)
    if (this.didReturn) this._watchReturns(tab)
    void this.initState?.()
    if (!this.isPrepared) this.didShow?.()
    for (const part of this._parts) {
      this.own(part.addListener(() => this.notifyListeners()))
      this.own(() => part.unmount())
      part.mount(route, tab)
    }
    return this
  }

  unmount(): void {
    this.mounted = false
    for (const cleanup of this._cleanups) cleanup()
    this._cleanups.clear()
    this.dispose?.()
  }

  /** Applies the change and draws again; does nothing once the view is gone. */
  setState(change?: () => void): void {
    if (!this.mounted) return
    change?.()
    this.notifyListeners()
  }

  /** Closes the route that the view is in. */
  close(result?: unknown): void {
    rootNavigator.close(this.route, result)
  }

  /**
   * Runs what the user asked for, unless it is running already. Answers what the work answers; nothing
   * when it failed or didn't run. The work goes on when the view goes.
   */
  async run<T>(work: () => Promise<T>, options: ActionOptions = {}): Promise<T | undefined> {
    const { failure = '操作失败', overlay = true, key } = options
    if (this.isRunning(key)) return undefined
    this._actions.add(key)
    const { route } = this
    if (route) route.actions++
    this.setState()
    const endOverlay = overlay ? this.own(loadingOverlay.show(this.route, options.status)) : undefined
    try {
      return await work()
    } catch (error) {
      console.warn(error)
      const reason = errorText(error)
      const failed = typeof failure === 'function' ? failure(reason) : failure
      const text = error instanceof UnsureError ? reason : failed
      // An empty toast would take away what the work has said.
      if (text && !isTold(error)) toastOverlay.show(text)
      return undefined
    } finally {
      endOverlay?.()
      if (route) route.actions--
      this._actions.delete(key)
      this.setState()
    }
  }

  isRunning(key?: unknown): boolean {
    return this._actions.has(key)
  }

  /** For a field: a state, such as a list, that starts after `initState`, redraws this view and ends with it. */
  protected part<S extends Part>(state: S): S {
    this._parts.push(state)
    return state
  }

  /**
   * The request's outcome, unless the view is gone or a newer request has been started under the same
   * key. Then it never settles, so the code after the `await` (`finally` too) doesn't run.
   */
  protected latest<T>(request: Promise<T>, key = ''): Promise<T> {
    this._requests.set(key, request)
    return new Promise((resolve) => {
      const settle = () => {
        if (this.mounted && this._requests.get(key) === request) resolve(request)
      }
      request.then(settle, settle)
    })
  }

  /** Runs `cancel` when the view goes. Answers a function that runs it earlier. */
  protected own(cancel: () => void): () => void {
    if (this.mounted) this._cleanups.add(cancel)
    else cancel()
    return () => {
      if (this._cleanups.delete(cancel)) cancel()
    }
  }

  /** A timer that ends with the view. Answers the function that cancels it. */
  protected after(ms: number, task: () => void): () => void {
    const timer = setTimeout(() => {
      cancel()
      task()
    }, ms)
    const cancel = this.own(() => clearTimeout(timer))
    return cancel
  }

  protected every(ms: number, task: () => void): () => void {
    const timer = setInterval(task, ms)
    return this.own(() => clearInterval(timer))
  }

  private _watchReturns(tab?: ValueNotifier<boolean>): void {
    let since = nextMoment()
    // Until it is shown, its calls are made under another page.
    let page = this.isPrepared ? undefined : this.route
    const isSeen = () => this.isInFront && tab?.value !== false && globalThis.navigator?.onLine !== false
    const tell = () => {
      if (!isSeen()) return
      const lacksSomething = hasLossSince(since, page) || (this.isLost && !hasNeededUserSince(since))
      if (lacksSomething) since = nextMoment()
      page = this.route
      this.didReturn?.(lacksSomething)
    }
    this.own(comeback.addListener(tell))
    this.own(watchBackground(tell))
    let lostMinutes = 0
    const onMinute = () => {
      if (!isSeen()) return
      lostMinutes = this.isLost && hasLossSince(since, page) ? lostMinutes + 1 : 0
      if (Number.isInteger(Math.log2(lostMinutes))) this.after(Math.random() * CROWD_MS, tell)
    }
    this.own(watchMinutes(onMinute))
    if (tab) this.own(tab.addListener(tell))
    if (this.route) this.own(routeObserver.subscribe({ didPopNext: tell }, this.route))
  }

  private _awaitTab(tab: ValueNotifier<boolean>): void {
    const age = stopwatch()
    this._awaitsTab = true
    const stop = this.own(
      tab.addListener(() => {
        stop()
        this._awaitsTab = false
        this.didShow?.(age() > OLD_MS)
      }),
    )
  }
}

/** Makes the state once, runs its lifecycle and draws the view whenever it changes. */
export function useViewState<P, S extends ViewState<P>>(type: new (props: P) => S, props: P): S {
  const route = useContext(RouteContext)
  const tab = useContext(ShownTab)
  const [state] = useState(() => new type(props))
  useLayoutEffect(() => {
    const old = state.props
    state.props = props
    if (state.mounted && old !== props) state.didUpdateProps?.(old)
  })
  useLayoutEffect(() => {
    state.mount(route, tab)
    return () => state.unmount()
  }, [state, route, tab])
  return useListen(state)
}

/** What a shared action needs of the view that it runs in: its state, or `useAction()`. */
export type ActionRunner = Pick<ViewState, 'run' | 'isRunning'>

class ActionsState extends ViewState {}

/** `run` for a view that has no state of its own. */
export function useAction(): ActionRunner {
  return useViewState(ActionsState, {})
}
