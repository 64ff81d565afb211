import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { MatMenuType } from '@/common/match_menus'
import { PageIndexType } from '@/common/page_index_type'
import type { Thing } from '@/common/thing'
import { RefreshController } from '@/components/lists/refresh_controller'
import { watchFavorites } from '@/components/lists/use_favorites'
import { watchChanges, watchGaps } from '@/components/lists/watch_changes'
import { isWithin, type MatchRow, matchesOf, rowsOf, withMoved } from '@/components/match_days/match_rows'
import { LeitaiChangedEventModel } from '@/models/live/leitai_changed_event_model'
import type { MatDataModel } from '@/models/match/mat_data_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatchMovedEventModel } from '@/models/match/match_moved_event_model'
import { watchDay } from '@/platform/clock'
import { nextMoment } from '@/platform/moment'
import { Provider } from '@/platform/notifier'
import { MatchFollowNoti } from '@/provider/match_follow_noti'
import { UserModelNoti } from '@/provider/user_model_noti'
import { readAgain } from '@/request/lost_host'
import { askForList } from '@/service/relation_service'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { StatUtil } from '@/utils/stats/stat_util'
import { jumpToCurrent } from './current_match'

/**
 * `start` replaces the list and scrolls to the current match, and so does `newDay`, for which nobody has asked;
 * `catchUp` renews it without the user noticing.
 */
export type Load = 'start' | 'newDay' | 'pullDown' | 'pullUp' | 'catchUp'

/** A new record, because the row's own may be the live copy of the round before. */
function _nextRoundOf(row: MatInfoDataModel, round: MatInfoDataModel): MatInfoDataModel {
  const known = Object.entries(round).filter(([, value]) => value !== undefined)
  return Object.assign(row.clone(), Object.fromEntries(known), { date: row.date })
}

/** What the lists of the match tab share: loading, live scores, follow marks, challenges, being offline. */
export abstract class MatchListState<P extends { type: MatMenuType }> extends BasicUmengState<P> {
  readonly refreshController = new RefreshController()
  matchList: MatDataModel[] = []
  /** Why the list is empty, when it is. */
  phase: 'loading' | 'loaded' | 'failed' = 'loading'
  private _running?: Load
  private _caughtUpAt = 0
  private _isCatchUpDue = false
  /** It stands at a day that has ended since the user was here. The next catch-up starts over. */
  private _isOutlived = false
  /** What was followed or let go during the load, whose reply may not know of it. */
  private _followsMeanwhile: [match: MatInfoDataModel, isFollow: boolean][] = []

  protected abstract readonly hasDayHeaders: boolean
  /** Nothing, or a failure, when the server gave no answer. */
  protected abstract request(load: Load): Promise<MatDataModel[] | undefined>
  protected abstract stored(): Promise<MatDataModel[]>
  /** Takes in the days of a load that doesn't replace the list. Answers whether that has grown. */
  protected abstract merge(days: MatDataModel[], load: Load): boolean
  /** For a list of what is followed: a match was followed or let go, here or anywhere else. */
  protected onFollowChange?(match: MatInfoDataModel, isFollow: boolean): void

  get rows(): MatchRow[] {
    return rowsOf(this.matchList, this.hasDayHeaders)
  }

  protected override get isLost(): boolean {
    return this.phase === 'failed' && this.matchList.length === 0
  }

  initState() {
    const follows = Provider.of(MatchFollowNoti)
    follows.activateConsumer(this.props.type)
    this.own(follows.addListener(() => this._onFollows(follows)))
    // Later, because whoever has the match itself hands it on after this.
    this.own(
      watchFavorites([FavType.match], (...news) => void this.after(0, () => this._onFavorite(...news))),
    )
    this.own(Provider.of(UserModelNoti).identity.addListener(() => this._onUser()))
    this.own(G.eventBus.on(LeitaiChangedEventModel, ({ matchInfo }) => this.updateChallenge(matchInfo)))
    this.own(
      watchGaps(
        () => this._caughtUpAt,
        () => {
          if (this.isCovered) this._isCatchUpDue = true
          else this.catchUp()
        },
      ),
    )
    this.own(G.eventBus.on(MatchMovedEventModel, ({ match }) => this._onMoved(match)))
    this.own(
      watchDay((wasAway) => {
        this._isOutlived ||= wasAway
        this.catchUp()
      }),
    )
    this.own(
      watchChanges(
        () => this.matchList,
        () => this.catchUp(),
        'match',
      ),
    )
    void this._load('start')
  }

  didShow(isOld = false) {
    StatUtil.matchListVisit(this.props.type)
    if (this.phase === 'failed' && !NetStateTool.isOffline) void this._load('start')
    else if (isOld) {
      this._jumpToCurrent()
      this.catchUp()
    }
  }

  didReturn(lacksSomething: boolean) {
    if (this._running) return
    if (lacksSomething || this.phase === 'failed' || this._isCatchUpDue) this.catchUp()
  }

  refresh() {
    if (!this._refusedOffline()) void this._load('start')
  }

  onRefresh() {
    this.refreshController.resetNoData()
    this._pull('pullDown')
  }

  onLoading() {
    this._pull('pullUp')
  }

  protected catchUp() {
    this._isCatchUpDue = NetStateTool.isOffline || this._running !== undefined
    if (NetStateTool.isOffline) return
    if (this.refreshController.footerStatus === 'failed') this.refreshController.loadComplete()
    if (this._running) return
    this._caughtUpAt = nextMoment()
    void this._load(this._isOutlived || this.matchList.length === 0 ? 'newDay' : 'catchUp')
  }

  protected updateChallenge(round: MatInfoDataModel | undefined) {
    if (!round?.isChallengeMatch || round.challengeMatchID === undefined) return
    for (const { matchInfos = [] } of this.matchList) {
      const index = matchInfos.findIndex((match) => match.challengeMatchID === round.challengeMatchID)
      if (index >= 0) this.setState(() => matchInfos.splice(index, 1, _nextRoundOf(matchInfos[index], round)))
    }
  }

  private _onMoved(match: MatInfoDataModel): void {
    const days = withMoved(this.matchList, match)
    if (days) this.setState(() => (this.matchList = days))
    this.refreshController.resetNoData()
    if (days ? days.length === 0 : isWithin(this.matchList, match.date)) this.catchUp()
  }

  private get _needsLogin(): boolean {
    return this.props.type === MatMenuType.follow && !CacheUserTool.user
  }

  private _pull(load: Load) {
    if (this._refusedOffline()) this.refreshController.finish({ failed: true })
    // A load that the user is waiting for already will end this pull too.
    else if (!this._running || this._running === 'catchUp') {
      void this._load(this.matchList.length > 0 ? load : 'start')
    }
  }

  private _refusedOffline(): boolean {
    if (NetStateTool.isOffline) G.toast('没有网络')
    return NetStateTool.isOffline
  }

  private async _load(load: Load) {
    if (this._running === 'catchUp') this._isCatchUpDue = load !== 'start'
    this._running = load
    if (load === 'start' && this.phase === 'failed' && this.matchList.length === 0)
      this.setState(() => (this.phase = 'loading'))
    this._followsMeanwhile = []
    const days = await this.latest(this._fetch(load))
    const stored = !days && this.matchList.length === 0 && (await this.latest(this.stored()))
    this._running = undefined

    let hasGrown = false
    if (days && (load === 'start' || load === 'newDay')) this._replace(days)
    else if (days) hasGrown = this.merge(days, load)
    else if (stored) this._replace(this._joinGroup(stored))
    // An empty list shows the failure itself, and being offline has its own notice.
    const isUntold = !days && this.matchList.length > 0 && !NetStateTool.isOffline && !this.isPrepared
    if (isUntold && (load === 'start' || load === 'pullDown')) G.toast('加载失败')
    for (const [match, isFollow] of this._followsMeanwhile) this.onFollowChange?.(match, isFollow)
    this.setState(() => {
      this.phase = days ? 'loaded' : 'failed'
    })
    this.refreshController.finish({ failed: !days, noMore: load === 'pullUp' && !hasGrown })
    if (days) this._getMatchListFav(matchesOf(days))

    if (this._isCatchUpDue) this.catchUp()
  }

  private async _fetch(load: Load): Promise<MatDataModel[] | undefined> {
    if (this._needsLogin) return []
    if (NetStateTool.isOffline) return undefined
    const days = await readAgain(() => this.request(load)).catch(
      (error) => void console.warn('Could not load the matches', error),
    )
    return this._joinGroup(days)
  }

  private _replace(days: MatDataModel[]) {
    this.matchList = days
    this._isOutlived = false
    this.refreshController.resetNoData()
    this._jumpToCurrent()
  }

  private _jumpToCurrent() {
    this.refreshController.jumpTo(...jumpToCurrent(this.rows))
  }

  private _joinGroup<Days extends MatDataModel[] | undefined>(days: Days): Days {
    new ScorePushReqService().joinScorePush(matchesOf(days ?? []), PageIndexType.listPages)
    return days
  }

  private _getMatchListFav(matches: MatInfoDataModel[]) {
    if (this.props.type === MatMenuType.follow) return
    askForList(matches.map(({ matchID: id, sportType }) => ({ type: FavType.match, id, sportType })))
  }

  /** A web page, or a lost answer that came to light, tells only of the id. */
  private _onFavorite({ id, sportType }: Thing, isFavorite: boolean) {
    const isListed = matchesOf(this.matchList).some(
      (match) => match.matchID?.toString() === id && match.sportType === sportType,
    )
    if (this.props.type === MatMenuType.follow && isListed !== isFavorite) void this._load('start')
  }

  private _onFollows(follows: MatchFollowNoti) {
    const { favType, favMatch, isFollow } = follows
    if (favType === FavType.match && favMatch && isFollow !== undefined) {
      if (this.props.type !== MatMenuType.follow) return
      if (this._running) this._followsMeanwhile.push([favMatch, isFollow])
      this.setState(() => this.onFollowChange?.(favMatch, isFollow))
    } else if (favType === undefined && follows.isRefresh) {
      // Later, because the days of one sport share a type, and the first to answer would speak for them all.
      this.after(0, () => {
        follows.changeRefresh(this.props.type)
        this.refresh()
      })
    }
  }

  /** A session also ends by itself, and the follows that are shown were that user's. */
  private _onUser() {
    Provider.of(MatchFollowNoti).cleanAll()
    if (this.props.type !== MatMenuType.follow) return this.catchUp()
    this.setState(() => (this.matchList = []))
    void this._load('start')
  }
}
