import { CacheUserTool } from '@/cache/cache_user_tool'
import { type OwnThing, OwnThingEBModel } from '@/common/events'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatchResultEventModel } from '@/models/match/match_result_event_model'
import { watchMinutes } from '@/platform/clock'
import { hasLossSince, hasNeededUserSince, SPREAD_MS } from '@/platform/comeback'
import { lostCode } from '@/platform/lost_code'
import { nextMoment } from '@/platform/moment'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { useViewState, ViewState } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { changesSettled } from '@/request/changes_settled'
import { readAgain } from '@/request/lost_host'
import { Refusal } from '@/request/reply'
import type { Id } from '@/request/request_group'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { RefreshController } from './refresh_controller'
import { watchChanges, watchGaps, watchMoves } from './watch_changes'

export type LoadPhase = 'loading' | 'offline' | 'failed' | 'empty' | 'ready'

export interface LoadOptions {
  /** For the hooks: what the request depends on. When one of them changes, the load starts over. */
  query?: readonly unknown[]
  /** For the hooks: the page's record. When that is loaded again, so is this, behind what is shown. */
  belongsTo?: unknown
  /** The request reads the device's own storage, at least when there is no network. */
  worksOffline?: boolean
  /**
   * It says what the user has bought or may do. When that user goes it starts over; when somebody signs in it is
   * refreshed.
   */
  isPersonal?: boolean
  /** It is all the user's own. When that user goes it is empty until somebody signs in. */
  isOwn?: boolean
  /** It is all such things of the user's, and is refreshed for a new one too. */
  shows?: OwnThing | OwnThing[]
  /**
   * It shows matches or live rooms, which go on by themselves. It is refreshed when pushes may have been missed, and
   * when one of its matches has been given another date.
   */
  goesOn?: boolean
  /** Whether the match's result is in its figures, as in a table. It is refreshed when there is one, or another. */
  counts?(match: MatInfoDataModel): boolean
  /**
   * The kind of thing that it is, if the user changes it in place: it loads once, after whatever of that kind is still
   * being saved.
   */
  isEdited?: OwnThing
  /** A start without a network is also told by a toast. */
  tellsOffline?: boolean
  /** The toast of a failed refresh whose request has shown none; an empty one for none at all. */
  failure?: string
}

interface News {
  /** Which thing it is about, if it is about one. */
  change?: OwnThingEBModel
  /** It is in what is shown already. */
  isWritten?: boolean
}

/**
 * What loading a record and loading a list share. Of several loads only the latest counts. When the user changes a
 * thing that it shows, on whatever page, it loads again behind what is shown.
 */
export abstract class LoadState<V, P extends LoadOptions> extends ViewState<P> {
  readonly controller = new RefreshController()
  value?: V
  private _lack: 'loading' | 'offline' | 'failed' = 'loading'
  private _viewerID?: string
  private readonly _waiting: (() => void)[] = []
  /** What it has heard of that calls for a refresh, since the load of what is shown began. */
  private readonly _news: News[] = []
  /** When the latest load began, and whether it was refused or lost an answer, even if that was caught. */
  protected startedAt = 0
  private _isIncomplete = false
  /** What has failed may work since the load began. */
  private _isDue = false

  /** Nothing, like a rejection, is a failure. Nobody has asked for a load that `isQuiet`. */
  protected abstract fetch(isQuiet: boolean): Promise<V | undefined>
  protected abstract isEmpty(value: V): boolean
  protected didLoad?(value: V | undefined): void

  get phase(): LoadPhase {
    if (this.value === undefined) return this._lack
    return this.isEmpty(this.value) ? 'empty' : 'ready'
  }

  protected override get isLost(): boolean {
    return this.phase === 'failed'
  }

  initState() {
    this.watch()
    return this.reload()
  }

  protected watch() {
    this.own(
      watchMinutes(() => {
        if (this._isBehind && this.isInFront) this.after(Math.random() * SPREAD_MS, () => this._loadChanges())
      }),
    )
    if (this.props.tellsOffline) this.refusesOffline()
    const { isPersonal, isOwn, isEdited } = this.props
    if (!isEdited) this._watchNews()
    if (isPersonal || isOwn) this.own(Provider.of(UserModelNoti).identity.addListener(() => this._onUser()))
  }

  didShow(isOld = false) {
    if (isOld && this.phase !== 'loading') void this.refreshQuietly()
  }

  didReturn() {
    // What the user has changed in a form must not be replaced.
    if (this.props.isEdited && this.phase === 'ready') return
    // A load that is under way may have begun too early.
    if (this.isReloading) this._isDue = true
    else if (this._isIncomplete || hasLossSince(this.startedAt, this.route)) void this.refreshQuietly()
    else this._loadChanges()
  }

  didUpdateProps({ query: old = [], belongsTo: known }: P) {
    const { query = [], belongsTo } = this.props
    if (query.length !== old.length || query.some((one, at) => !Object.is(one, old[at]))) void this.reload()
    else if (belongsTo !== known) void this.refreshQuietly()
  }

  /** Starts over with nothing shown: for a retry, and after the keyword, the filter or the user has changed. */
  reload({ asks = true } = {}): Promise<void> {
    if (this.phase === 'offline') this.refusesOffline()
    this.setState(() => {
      this.value = undefined
      this._lack = 'loading'
      this.controller.jump = undefined
    })
    return this._load({ asks })
  }

  /** Loads again behind what is shown, which stays if that fails. */
  async refresh(): Promise<void> {
    if (this.refusesOffline()) this.controller.refreshFailed()
    else await this._load()
  }

  /**
   * For a form that is opened with it: the value once all that the user has saved of that kind is in it. A form of one
   * thing among others gives its id, and doesn't wait for those.
   */
  upToDate(kind: OwnThing, id?: Id): Promise<V | undefined> {
    const isOld = () => this.isOld(OwnThingEBModel.of({ kind, id: id?.toString() }))
    const settle = async () => {
      await changesSettled(kind)
      while (isOld() && this.isReloading) await new Promise<void>((resolve) => this._waiting.push(resolve))
      if (isOld()) await this.refresh()
      return isOld() ? undefined : this.value
    }
    return this.run(settle, { key: changesSettled })
  }

  /** To be called for each change that has been saved and then written into the value: no form needs to wait for it. */
  didWrite(): void {
    const news = this._news.findLast(({ isWritten }) => !isWritten)
    if (news) news.isWritten = true
  }

  /** A refresh that nobody asked for: it says nothing when it fails. A page that closes needs none. */
  async refreshQuietly(): Promise<void> {
    if (this._mayAsk && !this._isCutOff && !this.route?.leaving) await this._load({ isQuiet: true })
  }

  protected refusesOffline(): boolean {
    if (this._isCutOff) G.toast('没有网络')
    return this._isCutOff
  }

  /** The latest request's answer, or nothing when it failed. */
  protected attempt<T>(request: () => Promise<T>): Promise<T | undefined> {
    const onError = (error: unknown): undefined => {
      console.warn('Could not load', error)
      lostCode.ask(error)
      if (error instanceof Refusal) this._isIncomplete = true
    }
    return this.latest(readAgain(request).catch(onError))
  }

  /** A request's answer. Whoever asked for the load reads why it was refused, which can count as an answer, too. */
  protected async answer<A>(asking: Promise<A | undefined>, isQuiet: boolean, refused?: A) {
    try {
      return (await asking) ?? undefined
    } catch (error) {
      if (isQuiet || !(error instanceof Refusal)) throw error
      error.tell()
      if (refused === undefined) throw error
      this._isIncomplete = true
      return refused
    }
  }

  /** What is shown is about to be replaced. */
  get isReloading(): boolean {
    return this._waiting.length > 0
  }

  private get _isBehind(): boolean {
    return this._news.length > 0
  }

  /** What is shown lacks a change, which may be one of this thing. */
  protected isOld({ kind, id }: Partial<OwnThingEBModel> = {}): boolean {
    const isOther = (change?: OwnThingEBModel) => change?.kind === kind && id && change?.id !== id
    return this.value === undefined || this._news.some((one) => !one.isWritten && !isOther(one.change))
  }

  /** Without a user the server would ask for a login that nobody wants. */
  private get _mayAsk(): boolean {
    return !this.props.isOwn || CacheUserTool.user !== undefined
  }

  private get _isCutOff(): boolean {
    return NetStateTool.isOffline && !this.props.worksOffline
  }

  private _watchNews(): void {
    const { shows, goesOn, counts } = this.props
    const onChange = (change?: OwnThingEBModel) => {
      this._news.push({ change })
      this._loadChanges()
    }
    // All clients can hear of it at once, so what lies under another page waits until the user is back there.
    const onNews = () => {
      if (this.isCovered) this._news.push({})
      else onChange()
    }
    this.own(watchChanges(() => this.value, onChange, shows))
    if (goesOn) {
      this.own(watchGaps(() => this.startedAt, onNews))
      this.own(watchMoves(() => this.value, onChange))
    }
    if (counts) {
      this.own(
        G.eventBus.on(MatchResultEventModel, ({ match }) => {
          if (this.props.counts?.(match)) this.after(Math.random() * SPREAD_MS, onNews)
        }),
      )
    }
  }

  /**
   * Of several changes in a row, the later ones wait for the load of the first.
   * What couldn't be loaded is tried again when the network or the user comes back, and every minute.
   */
  private _loadChanges(): void {
    if (this._isBehind && !this.isReloading && !NetStateTool.isOffline) void this.refreshQuietly()
  }

  private _onUser(): void {
    if (this._viewerID || this.value === undefined) void this.reload({ asks: this._mayAsk })
    else void this.refreshQuietly()
  }

  /** Whoever waits for a load that another overtakes goes on after the latest. */
  private _load(options: { asks?: boolean; isQuiet?: boolean } = {}): Promise<void> {
    return new Promise((resolve) => {
      this._waiting.push(resolve)
      void this._loadLatest(options)
    })
  }

  private async _loadLatest({ asks = true, isQuiet = false }): Promise<void> {
    this._viewerID = CacheUserTool.user?.id
    const oldToast = toastOverlay.value
    const known = this._news.length
    this.startedAt = nextMoment()
    this._isIncomplete = false
    this._isDue = false
    const wasOffline = NetStateTool.isOffline
    const value = await this.attempt(async () => {
      if (this.props.isEdited) await changesSettled(this.props.isEdited)
      const answer = asks && !this._isCutOff ? await this.fetch(isQuiet) : undefined
      this._isIncomplete ||= answer === undefined
      return answer
    })
    // What is shown has a change that came too late for this reply.
    if (value !== undefined && this._news.slice(known).some(({ isWritten }) => isWritten))
      return this._loadLatest({ isQuiet })
    if (value === undefined) {
      this._lack = NetStateTool.isOffline ? 'offline' : 'failed'
      const failure = isQuiet ? '' : (this.props.failure ?? '加载失败')
      // Any toast, even an empty one, would take away what the request has said.
      const isTold = toastOverlay.value !== undefined && toastOverlay.value !== oldToast
      if (this.value !== undefined && failure && !isTold) G.toast(failure)
      this.controller.refreshFailed()
    } else {
      this.value = value
      this._news.splice(0, known)
      this.controller.refreshCompleted()
    }
    const hasLoss = wasOffline || hasLossSince(this.startedAt)
    // Asking again for what needs a user would open the login.
    const isRefused = this._isIncomplete && !hasNeededUserSince(this.startedAt)
    this._isIncomplete = hasLoss || isRefused
    this.controller.loads++
    this.didLoad?.(value)
    this.setState()
    for (const goOn of this._waiting.splice(0)) goOn()
    if (this._isDue && hasLoss) this.didReturn()
    else if (value !== undefined) this._loadChanges()
  }
}

export interface LoaderOptions<T> extends LoadOptions {
  /** Nothing, like a rejection, is a failure. */
  request(isQuiet: boolean): Promise<T | undefined>
  /** What a refusal counts as, if somebody asked for the load. By default it is a failure. */
  refused?: T
  /** By default only a list without items is. */
  isEmpty?(value: T): boolean
  onLoaded?(value: T): void
}

/** One record. `LoaderView` draws it. */
export class Loader<T> extends LoadState<T, LoaderOptions<T>> {
  protected fetch(isQuiet: boolean) {
    return this.answer(this.props.request(isQuiet), isQuiet, this.props.refused)
  }

  protected isEmpty(value: T) {
    return this.props.isEmpty?.(value) ?? (Array.isArray(value) && value.length === 0)
  }

  protected didLoad(value: T | undefined) {
    if (value !== undefined) this.props.onLoaded?.(value)
  }
}

export function useLoader<T>(options: LoaderOptions<T>): Loader<T> {
  return useViewState(Loader<T>, options)
}
