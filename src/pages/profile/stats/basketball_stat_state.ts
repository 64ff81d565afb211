import { type LoadOptions, LoadState } from '@/components/lists/loader'
import { BkbStatsModel } from '@/models/match/bkb_stats_model'
import type { PlayerStatModel } from '@/models/player/player_stat_model'
import { RequestTool } from '@/request/request_tool'
import type { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'

/** As the server numbers them. */
export enum SearchType {
  career,
  league,
  friendly,
}

const PER_GAME = 1

export interface StatProps extends LoadOptions {
  data: PlayerDetailsPageRouter
  search: SearchType
}

interface Choice {
  /** 0 totals, 1 per game. */
  statType: number
  /** 1 three a side, 2 five a side; 0 for all. */
  rule: number
  /** 0 for all. */
  competitionID: number
  competitionName: string
}

/** The server's figures, and what they are. */
interface Shown {
  reply: PlayerStatModel
  choice: Choice
}

/** The figures of one of the three basketball tabs. */
export class BasketballStatState extends LoadState<Shown, StatProps> {
  choice: Choice = { statType: 0, rule: 0, competitionID: 0, competitionName: '全部' }

  get competitions() {
    return this.value?.reply.playerJoinCompetitions ?? []
  }

  get figures() {
    if (!this.value) return []
    const { reply, choice } = this.value
    const options = { rule: choice.rule || undefined }
    return choice.statType === PER_GAME
      ? BkbStatsModel.fromDoubleListMapModel(reply.stats, options)
      : BkbStatsModel.fromIntListMapModel(reply.stats, options)
  }

  /** After a failure the career starts over; the other tabs keep what they show, and go back to its choice. */
  async choose(change: Partial<Choice>): Promise<void> {
    if (this.refusesOffline()) return
    this.setState(() => {
      this.choice = { ...this.choice, ...change }
    })
    await this.refresh()
    if (this.value?.choice === this.choice) return
    this.setState(() => {
      if (this.props.search === SearchType.career) this.value = undefined
      else this.choice = this.value?.choice ?? this.choice
    })
  }

  chooseCompetition(id: number): void {
    const chosen = this.competitions.find(({ competitionID }) => competitionID === id)
    void this.choose({ competitionID: id, competitionName: chosen?.competitionName ?? '全部' })
  }

  protected async fetch(): Promise<Shown | undefined> {
    const { choice } = this
    const { data, search } = this.props
    const reply = await new RequestTool().player.btbPlayerStatData({
      competitionID: choice.competitionID || undefined,
      isMine: data.embedded,
      playerID: data.embedded ? undefined : data.playerID,
      rule: choice.rule || undefined,
      searchType: search,
      statType: choice.statType,
    })
    return reply && { reply, choice }
  }

  protected isEmpty() {
    return false
  }
}
