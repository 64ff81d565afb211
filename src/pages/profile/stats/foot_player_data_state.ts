/*
 * Loads a footballer's figures for a filter of match type, team and year, and keeps the filter in
 * step with the figures on view. choose changes the filter, refreshes the loader and then takes
 * over the filter stored with the loader's value. _request returns the record together with the
 * filter it was asked with, which is what makes that step back possible. _take puts the lines in
 * order and renews the list of teams after a load.
 */
import { Loader } from '@/components/lists/loader'
import {
  JoinTeamModel,
  type PlayerFtbDataItemModel,
  type PlayerFtbDataModel,
} from '@/models/player/player_ftb_data_model'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import type { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'

/**
 * The first entry has no value, so the request goes out without a match type.
 */
export const MATCH_TYPES = [{ label: '全部类型' }, { label: '联赛', value: 1 }, { label: '友谊赛', value: 2 }]
const ALL_TEAMS = JoinTeamModel.of({ teamName: '全部球队' })
const FIRST_YEAR = 2000

export const yearText = (year: number) => (year > 0 ? `${year}年` : '全部时间')

interface Filter {
  matchType: (typeof MATCH_TYPES)[number]
  /** Kept as it was chosen: every reply brings a new list of teams. */
  team: JoinTeamModel
  year: number
}

/** The server's figures, and what they are of. */
interface Shown {
  /**
   * The filter object that the record was asked with, so it can be put back as it is.
   */
  record: PlayerFtbDataModel
  filter: Filter
}

/**
 * Sorts in place, so the record itself changes. Rule 0 comes first: 8, 0, 5 becomes 0, 5, 8. A
 * missing list is passed over.
 */
function _sort(lines: PlayerFtbDataItemModel[] | undefined): void {
  lines?.sort((a, b) => a.matchRule - b.matchRule)
}

export class FootPlayerDataState extends ViewState<{ data: PlayerDetailsPageRouter }> {
  readonly loader = this.part(
    new Loader<Shown>({
      request: () => this._request(),
      onLoaded: ({ record }) => this._take(record),
    }),
  )
  readonly years = [0]
  teams = [ALL_TEAMS]
  filter: Filter = { matchType: MATCH_TYPES[0], team: ALL_TEAMS, year: 0 }

  initState() {
    // Newest first after the leading 0, which stands for all time: 0, then this year, and so on
    // down to 2000.
    for (let year = new Date().getFullYear(); year >= FIRST_YEAR; year--) this.years.push(year)
  }

  /** After a failure the filter goes back to that of the figures that still show. */
  async choose(change: Partial<Filter>): Promise<void> {
    this.setState(() => {
      this.filter = { ...this.filter, ...change }
    })
    await this.loader.refresh()
    // After a successful load this is the filter just chosen, so nothing changes. If no figures
    // have ever loaded, there is nothing to go back to and the new filter stays.
    this.setState(() => {
      this.filter = this.loader.value?.filter ?? this.filter
    })
  }

  private async _request(): Promise<Shown | undefined> {
    // Taken before the await, so a later choice can't be paired with the figures of this request.
    const { filter } = this
    const { playerID, embedded } = this.props.data
    const record = await new RequestTool().player.fbPlayerStatData({
      playerID: embedded ? undefined : playerID,
      isMine: embedded,
      matchType: filter.matchType.value,
      teamID: filter.team.teamID,
      year: filter.year > 0 ? `${filter.year}-01-01` : undefined,
    })
    return record && { record, filter }
  }

  private _take(record: PlayerFtbDataModel): void {
    const { attendance, record: results, goalInfo, assists, discipline, joinTeams } = record
    for (const lines of [attendance?.attendanceDetails, results, goalInfo?.goals, assists, discipline])
      _sort(lines)
    // A reply without teams keeps the earlier list. ALL_TEAMS is put in front again, as the
    // server's list replaces the whole array.
    if (joinTeams) this.teams = [ALL_TEAMS, ...joinTeams]
  }
}
