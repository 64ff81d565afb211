import { type LoadOptions, LoadState } from '@/components/lists/loader'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { RequestTool } from '@/request/request_tool'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { TimeTool } from '@/utils/text/time_tool'

interface Props extends LoadOptions {
  args: TeamDetailsPageRouter
  /** Only the matches of the competition that the team's page was opened from. */
  withinCompetition: boolean
}

/** By date. Those without one come last, as they were sent. */
function _inOrder(matches: MatInfoDataModel[]): MatInfoDataModel[] {
  const timeOf = ({ date }: MatInfoDataModel) => TimeTool.tryParse(date)?.getTime() ?? Number.MAX_SAFE_INTEGER
  return matches.sort((a, b) => timeOf(a) - timeOf(b))
}

/** A team's matches, which page in both directions. */
export class TeamMatchList extends LoadState<MatInfoDataModel[], Props> {
  get matches(): readonly MatInfoDataModel[] {
    return this.value ?? []
  }

  initState() {
    this.refusesOffline()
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
      this.value = this.value?.filter((match) => match !== gone)
    })
  }

  protected async fetch() {
    const matches = await this._request()
    return matches.length > 0 ? _inOrder(matches) : (this.value ?? matches)
  }

  protected isEmpty(matches: MatInfoDataModel[]) {
    return matches.length === 0
  }

  protected didLoad() {
    this.controller.loadComplete()
  }

  private async _extend(isFuture: boolean): Promise<void> {
    if (this.refusesOffline()) return this.controller.finish({ failed: true })
    const dated = this.matches.filter(({ date }) => TimeTool.tryParse(date))
    const added = await this.attempt(() => this._request(isFuture, dated.at(isFuture ? -1 : 0)?.date))
    const shown = new Set(this.matches.map(({ matchID }) => matchID))
    const unseen = added?.filter(({ matchID }) => matchID === undefined || !shown.has(matchID)) ?? []
    this.value = _inOrder([...this.matches, ...unseen])
    this.controller.finish({ failed: !added, noMore: unseen.length === 0 })
    if (!isFuture && added) this.controller.resetNoData()
    this.setState()
  }

  private async _request(isFuture?: boolean, date?: string): Promise<MatInfoDataModel[]> {
    const { args, withinCompetition } = this.props
    const { season, sportType, teamID } = args
    const { team } = new RequestTool()
    const matches = await team.getTeamMatchSchedule({
      isFuture,
      matchDate: date,
      sportType,
      TeamID: teamID,
      ...(withinCompetition && season),
    })
    this.own(new ScorePushReqService().holdScorePush(matches))
    return matches
  }
}
