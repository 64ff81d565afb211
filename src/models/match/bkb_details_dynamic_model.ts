import { blankText, count, type Fields, local, Model, rawList, Struct } from '@/platform/model'
import type { BkbPlayerModel } from './bkb_player_model'
import type { BkbTeamModel } from './bkb_team_model'
import type { FullStatCountModel } from './full_stat_count_model'

/** Each side's best player in one statistic. */
export class BkbBallOptimalModel extends Model {
  /** The statistic's name. */
  key?: string
  sort?: number
  home?: number
  away?: number
  /** The first entry is the best player's id, as text. */
  homeList?: unknown[]
  awayList?: unknown[]
  homePlayer?: BkbPlayerModel
  awayPlayer?: BkbPlayerModel

  static fields: Fields<BkbBallOptimalModel> = {
    key: blankText,
    sort: count,
    home: count,
    away: count,
    homeList: rawList,
    awayList: rawList,
    homePlayer: local,
    awayPlayer: local,
  }
}

export class BkbPlayerCountModel extends Struct {
  homePlayers?: BkbPlayerModel[]
  awayPlayers?: BkbPlayerModel[]
}

export class BkbTeamCountModel extends Struct {
  homeTeamStat?: BkbTeamModel
  awayTeamStat?: BkbTeamModel
}

/** All statistics of a basketball match. */
export class BkbDetailsDynamicModel extends Struct {
  optimal?: BkbBallOptimalModel[]
  fullCount?: FullStatCountModel[]
  playerCount?: BkbPlayerCountModel
  teamCount?: BkbTeamCountModel
}

export type ScoreTrendPoint = [time: number, score: number]

export class BkbScoreTrendChartModel extends Struct {
  homePoints?: ScoreTrendPoint[]
  awayPoints?: ScoreTrendPoint[]
  /** The ends of the two axes. */
  maxScore?: number
  totalTime?: number
  /** The number of regular periods, and the length of one. */
  quarter?: number
  time?: number
  otCount?: number
  homeMaxLead?: number
  awayMaxLead?: number
}
