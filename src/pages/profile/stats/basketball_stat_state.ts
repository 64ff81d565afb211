import { BkbStatsModel } from '@/models/match/bkb_stats_model'
import type { Comp } from '@/models/match/mat_comp'
import type { PlayerStatModel } from '@/models/player/player_stat_model'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import type { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'

/** As the server numbers them. */
export enum SearchType {
  career,
  league,
  friendly,
}

const PER_GAME = 1

/** The figures of one of the three basketball tabs. */
export class BasketballStatState extends ViewState<{ data: PlayerDetailsPageRouter; search: SearchType }> {
  /** 0 totals, 1 per game. */
  statType = 0
  /** 1 three a side, 2 five a side; 0 for all. */
  rule = 0
  /** 0 for all. */
  competitionID = 0
  competitionName = '全部'
  competitions: Comp[] = []
  /** The server's last figures, and what they are. */
  shown: { reply?: PlayerStatModel; statType: number; rule: number } = { statType: 0, rule: 0 }

  initState() {
    return this.load()
  }

  get figures() {
    const { reply, statType, rule } = this.shown
    const options = { rule: rule || undefined }
    return statType === PER_GAME
      ? BkbStatsModel.fromDoubleListMapModel(reply?.stats, options)
      : BkbStatsModel.fromIntListMapModel(reply?.stats, options)
  }

  choose(choice: Partial<Pick<BasketballStatState, 'statType' | 'rule'>>): void {
    this.setState(() => Object.assign(this, choice))
    void this.load()
  }

  chooseCompetition(id: number): void {
    const name = this.competitions.find(({ competitionID }) => competitionID === id)?.competitionName
    this.setState(() => {
      this.competitionID = id
      this.competitionName = name ?? '全部'
    })
    void this.load()
  }

  async load(): Promise<void> {
    const { statType, rule, competitionID } = this
    const { data, search } = this.props
    const request = new RequestTool().player.btbPlayerStatData(
      data.embedded,
      data.embedded ? undefined : data.playerId,
      search,
      statType,
      { competitionID: competitionID || undefined, rule: rule || undefined },
    )
    const reply = await this.latest(request.catch((error) => void console.warn('No figures', error)))
    // The career starts over after a failure; the other tabs keep what they show.
    if (!reply && search !== SearchType.career) return
    this.setState(() => {
      this.shown = { reply, statType, rule }
      this.competitions = reply?.playerJoinCompetitions ?? []
    })
  }
}
