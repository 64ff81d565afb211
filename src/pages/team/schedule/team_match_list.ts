import { type LoadOptions, LoadState } from '@/components/lists/loader'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { watchDay } from '@/platform/clock'
import { RequestTool } from '@/request/request_tool'
import { seasonOf, type TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { TimeTool } from '@/utils/text/time_tool'

interface Props extends LoadOptions {
  args: TeamDetailsPageRouter
  /** Only the matches of the competition that the team's page was opened from. */
  withinCompetition: boolean
}

const _timeOf = ({ date }: MatInfoDataModel) => TimeTool.tryParse(date)?.getTime() ?? Number.MAX_SAFE_INTEGER

/** By date. Those without one come last, as they were sent. */
const _inOrder = (matches: MatInfoDataModel[]) => matches.sort((a, b) => _timeOf(a) - _timeOf(b))

/** The last match that way which has a date. */
const _endOf = (matches: readonly MatInfoDataModel[], isFuture: boolean) =>
  matches.filter(({ date }) => TimeTool.tryParse(date)).at(isFuture ? -1 : 0)

/** Larger for those that go further that way. */
function _reachOf(matches: readonly MatInfoDataModel[], isFuture: boolean): number {
  const end = _endOf(matches, isFuture)
  return end ? _timeOf(end) * (isFuture ? 1 : -1) : -Infinity
}

/** A team's matches, which page in both directions. */
export class TeamMatchList extends LoadState<MatInfoDataModel[], Props> {
  /** It stands at a day that has ended since the user was here. */
  private _isOutlived = false

  get matches(): readonly MatInfoDataModel[] {
    return this.value ?? []
  }

  initState() {
    this.refusesOffline()
    this.own(
      watchDay((wasAway) => {
        this._isOutlived ||= wasAway
        this._leaveOldDay()
      }),
    )
    this.own(NetStateTool.state.addListener(() => this._leaveOldDay()))
    return super.initState()
  }

  loadEarlier(): Promise<void> {
    return this.matches.length > 0 ? this._extend(false) : this.refresh()
  }

  loadLater(): Promise<void> {
    return this._extend(true)
  }

  remove(gone: MatInfoDataModel): void {
    this.setState(() => {
      this.value = this.value?.filter(({ matchID }) => matchID !== gone.matchID)
    })
  }

  protected async fetch(isQuiet: boolean) {
    let matches = _inOrder(await this._request())
    if (!isQuiet) return matches.length > 0 ? matches : (this.value ?? matches)
    // Whoever has gone on to other days keeps their place.
    for (const isFuture of [false, true]) {
      while (_reachOf(matches, isFuture) < _reachOf(this.matches, isFuture)) {
        const more = await this._readOn(matches, isFuture)
        if (more.length === matches.length) break
        matches = more
      }
    }
    return matches
  }

  protected isEmpty(matches: MatInfoDataModel[]) {
    return matches.length === 0
  }

  protected didLoad(matches: MatInfoDataModel[] | undefined) {
    if (matches || this.controller.isLoading) this.controller.loadComplete()
  }

  private _leaveOldDay(): void {
    if (!this._isOutlived || NetStateTool.isOffline) return
    this._isOutlived = false
    void this.reload()
  }

  private async _extend(isFuture: boolean): Promise<void> {
    if (this.refusesOffline()) return this.controller.finish({ failed: true })
    // The page would belong to rows that are about to be replaced.
    if (this.isReloading) return this.controller.finish()
    const { matches } = this
    const more = await this.attempt(() => this._readOn(matches, isFuture))
    this.value = more ?? this.value
    this.controller.finish({ failed: !more, noMore: more?.length === matches.length })
    if (!isFuture && more) this.controller.resetNoData()
    this.setState()
  }

  /** These matches with the page next to them. */
  private async _readOn(matches: readonly MatInfoDataModel[], isFuture: boolean) {
    const page = await this._request(isFuture, _endOf(matches, isFuture)?.date)
    const known = new Set(matches.map(({ matchID }) => matchID))
    const unseen = page.filter(({ matchID }) => matchID === undefined || !known.has(matchID))
    return _inOrder([...matches, ...unseen])
  }

  private async _request(isFuture?: boolean, date?: string): Promise<MatInfoDataModel[]> {
    const { args, withinCompetition } = this.props
    const { sportType, teamID } = args
    return new RequestTool().team.getTeamMatchSchedule({
      isFuture,
      matchDate: date,
      sportType,
      teamID,
      ...(withinCompetition && seasonOf(args)),
    })
  }
}
