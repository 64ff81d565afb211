import type { LoadPhase } from '@/components/lists/loader'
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

interface Choice {
  /** 0 totals, 1 per game. */
  statType: number
  /** 1 three a side, 2 five a side; 0 for all. */
  rule: number
  /** 0 for all. */
  competitionID: number
  competitionName: string
}

/** The figures of one of the three basketball tabs. */
export class BasketballStatState extends ViewState<{ data: PlayerDetailsPageRouter; search: SearchType }> {
  choice: Choice = { statType: 0, rule: 0, competitionID: 0, competitionName: '全部' }
  competitions: Comp[] = []
  /** The server's last figures, and what they are. */
  shown: { reply?: PlayerStatModel; choice: Choice } = { choice: this.choice }
  private _hasFailed = false

  initState() {
    return this.load()
  }

  get phase(): LoadPhase {
    if (this.shown.reply) return 'ready'
    return this._hasFailed ? 'failed' : 'loading'
  }

  get figures() {
    const { reply, choice } = this.shown
    const options = { rule: choice.rule || undefined }
    return choice.statType === PER_GAME
      ? BkbStatsModel.fromDoubleListMapModel(reply?.stats, options)
      : BkbStatsModel.fromIntListMapModel(reply?.stats, options)
  }

  choose(change: Partial<Choice>): void {
    this.setState(() => {
      this.choice = { ...this.choice, ...change }
    })
    void this.load()
  }

  chooseCompetition(id: number): void {
    const chosen = this.competitions.find(({ competitionID }) => competitionID === id)
    this.choose({ competitionID: id, competitionName: chosen?.competitionName ?? '全部' })
  }

  async load(): Promise<void> {
    const { choice } = this
    const { data, search } = this.props
    this.setState(() => {
      this._hasFailed = false
    })
    const request = new RequestTool().player.btbPlayerStatData({
      competitionID: choice.competitionID || undefined,
      isMine: data.embedded,
      playerID: data.embedded ? undefined : data.playerId,
      Rule: choice.rule || undefined,
      searchType: search,
      statType: choice.statType,
    })
    const reply = await this.latest(request.catch((error) => void console.warn('No figures', error)))
    this.setState(() => {
      this._hasFailed = !reply
      // The career starts over after a failure; the other tabs keep what they show, and go back to its choice.
      if (!reply && search !== SearchType.career) this.choice = this.shown.choice
      else {
        this.shown = { reply, choice }
        this.competitions = reply?.playerJoinCompetitions ?? []
      }
    })
  }
}
