/*
 * Turns the chosen statistic, kind of match, season and competition into one request and keeps its
 * answer. Choices are held as indexes; the getters look them up in the team's competitions or, for
 * friendlies, in a made-up list of years. A change of choice ends in `_choose`, which sets the
 * season and competition and reloads. The loader then calls `_request`, which reads the getters
 * afresh, and `onLoaded` puts the reply into `stats`.
 */
import { SportType } from '@/common/sport_type'
import { Loader } from '@/components/lists/loader'
import { pickOne } from '@/components/pickers/pickers'
import { TeamCompItem } from '@/models/competition/comp_item'
import type { TeamBtbStatDataModel, TeamFtbStatDataModel } from '@/models/team/team_stat_data'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { playsIn, type TeamDetailsPageRouter } from '@/routes/entity/team_routers'

const FIRST_YEAR = 2000

export const STAT_MENU = [
  { name: '总计', value: 0 },
  { name: '场均', value: 1 },
]
export const TYPE_MENU = [
  { name: '常规比赛', value: 1 },
  { name: '友谊赛', value: 2 },
]

export interface TeamStats {
  football?: TeamFtbStatDataModel
  basketball?: TeamBtbStatDataModel
}

/** One for each year, as friendlies belong to no competition. */
function _years(): TeamCompItem[] {
  const year = new Date().getFullYear()
  // Newest first, so index 0 is the current year: in 2026 this gives 27 items, from 2026 down to
  // 2000.
  return Array.from({ length: year - FIRST_YEAR + 1 }, (_, ago) => TeamCompItem.of({ sessionID: year - ago }))
}

/** A team's statistics for the chosen kind of match, season and competition. */
export class TeamDataState extends ViewState<{ args: TeamDetailsPageRouter }> {
  readonly isFootball = this.props.args.sportType === SportType.football
  readonly loader: Loader<TeamStats> = this.part(
    new Loader<TeamStats>({
      request: () => this._request(),
      shows: 'match',
      counts: (match) => playsIn(this.props.args, match),
      onLoaded: (stats) => {
        this.stats = stats
      },
    }),
  )
  /** What the last reply brought. It stays in sight while the next one is on its way. */
  stats?: TeamStats
  statIndex = 0
  /**
   * `true` becomes 1, so a team without competitions opens on the friendlies instead of an empty
   * list of seasons.
   */
  typeIndex = Number(this._competitions.length === 0)
  private _seasonIndex = 0
  private _competitionIndex = 0

  get isRegular(): boolean {
    return this.typeIndex === 0
  }

  get seasons(): (number | undefined)[] {
    // A Set keeps the order of first appearance: sessions 2026, 2025, 2026 give [2026, 2025].
    // `_seasonIndex` counts in this list, not in `_source`.
    return [...new Set(this._source.map(({ sessionID }) => sessionID))]
  }

  get season(): number | undefined {
    return this.seasons[this._seasonIndex]
  }

  get competitions(): TeamCompItem[] {
    return this._source.filter(({ sessionID }) => sessionID === this.season)
  }

  get competition(): TeamCompItem | undefined {
    return this.competitions[this._competitionIndex]
  }

  selectStat(index: number): void {
    this.statIndex = index
    this._choose(0)
  }

  selectType(index: number): void {
    this.typeIndex = index
    this._choose(0)
  }

  async pickSeason(): Promise<void> {
    const { seasons } = this
    if (seasons.length === 0) return
    // Each season travels with its index, because a season may be undefined and could not be told
    // from no choice if it were picked bare.
    const rows = seasons.map((season, index) => ({ season, index }))
    const picked = await pickOne({
      title: this.isRegular ? '赛季' : '年份',
      items: rows,
      label: ({ season }) => String(season ?? '-'),
      selected: ({ index }) => index === this._seasonIndex,
    })
    // Picking the season already shown changes nothing and sends no request.
    if (picked && picked.index !== this._seasonIndex) this._choose(picked.index)
  }

  async pickCompetition(): Promise<void> {
    const items = this.competitions
    if (items.length === 0) return
    const picked = await pickOne({
      title: '赛事',
      items,
      label: (one) => one.competitionName,
      selected: (_, index) => index === this._competitionIndex,
      maxLines: 2,
    })
    // The position is looked up in the list taken before the picker opened, which holds the
    // competitions of the current season only.
    if (picked) this._choose(this._seasonIndex, items.indexOf(picked))
  }

  private get _competitions(): TeamCompItem[] {
    return this.props.args.competitions ?? []
  }

  private get _source(): TeamCompItem[] {
    return this.isRegular ? this._competitions : _years()
  }

  /**
   * Both indexes are set before the reload, since the request reads them. The competition falls
   * back to 0 because an old index could lie beyond the end of the new season's list.
   */
  private _choose(season: number, competition = 0): void {
    this._seasonIndex = season
    this._competitionIndex = competition
    void this.loader.reload()
  }

  private async _request(): Promise<TeamStats> {
    const { team } = new RequestTool()
    // The choice between total and average counts for basketball only; football asks with 0
    // whatever `statIndex` says.
    const statType = this.isFootball ? 0 : STAT_MENU[this.statIndex].value
    const choice = {
      teamID: this.props.args.teamID,
      statType,
      searchType: TYPE_MENU[this.typeIndex].value,
      competitionID: this.competition?.competitionID,
      seasonID: this.season,
    }
    return this.isFootball
      ? { football: await team.getFbTeamStat(choice) }
      : { basketball: await team.getBtbTeamStat(choice) }
  }
}
