import { Loader } from '@/components/lists/loader'
import {
  JoinTeamModel,
  type PlayerFtbDataItemModel,
  type PlayerFtbDataModel,
} from '@/models/player/player_ftb_data_model'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import type { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'

export const MATCH_TYPES = [{ label: '全部类型' }, { label: '联赛', value: 1 }, { label: '友谊赛', value: 2 }]
const ALL_TEAMS = JoinTeamModel.of({ teamName: '全部球队' })
const FIRST_YEAR = 2000

export const yearText = (year: number) => (year > 0 ? `${year}年` : '全部时间')

function _sort(lines: PlayerFtbDataItemModel[] | undefined): void {
  lines?.sort((a, b) => a.matchRule - b.matchRule)
}

export class FootPlayerDataState extends ViewState<{ data: PlayerDetailsPageRouter }> {
  readonly loader = this.part(
    new Loader<PlayerFtbDataModel>({
      request: () => this._request(),
      onLoaded: (record) => this._take(record),
    }),
  )
  readonly years = [0]
  teams = [ALL_TEAMS]
  /** Kept as it was chosen: every reply brings a new list of teams. */
  team = ALL_TEAMS
  matchType = MATCH_TYPES[0]
  year = 0

  initState() {
    for (let year = new Date().getFullYear(); year >= FIRST_YEAR; year--) this.years.push(year)
  }

  choose(filter: Partial<Pick<FootPlayerDataState, 'team' | 'matchType' | 'year'>>): void {
    this.setState(() => Object.assign(this, filter))
    void this.loader.refresh()
  }

  private _request(): Promise<PlayerFtbDataModel | undefined> {
    const { playerId, embedded } = this.props.data
    return new RequestTool().player.fbPlayerStatData({
      playerID: embedded ? undefined : playerId,
      isMine: embedded,
      matchType: this.matchType.value,
      teamID: this.team.teamID,
      year: this.year > 0 ? `${this.year}-01-01` : undefined,
    })
  }

  private _take(record: PlayerFtbDataModel): void {
    const { attendance, record: results, goalInfo, assists, discipline, joinTeams } = record
    for (const lines of [attendance?.attendanceDetails, results, goalInfo?.goals, assists, discipline])
      _sort(lines)
    if (joinTeams) this.teams = [ALL_TEAMS, ...joinTeams]
  }
}
