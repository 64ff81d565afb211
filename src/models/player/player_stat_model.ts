/*
 * Collects a basketball player's statistics: overall figures, honours, single matches and
 * competitions joined. `PlayerStatModel` is the root, and its lists are read into their own
 * records.
 */
import { BkbStatsModel } from '@/models/match/bkb_stats_model'
import { Comp } from '@/models/match/mat_comp'
import {
  type Checks,
  count,
  type Fields,
  looseInt,
  looseText,
  Model,
  record,
  records,
} from '@/platform/model'
import { BkbPlayerHonorModel } from './player_honors'

/** A player's figures in one basketball match. */
export class PlayerMatDataModel extends Model {
  teamName?: string
  opponentTeamName?: string
  matchDate?: string
  /**
   * The figures start at 0, so a new record can be added up at once, but a 0 doesn't tell whether
   * the figure was sent.
   */
  score = 0
  /** Attempts; `shootNum` are those made, and so on for the next pairs. */
  shots = 0
  /**
   * With `shots` 10 and `shootNum` 4 the player made 4 of 10. Guard the division, as the attempts
   * can be 0.
   */
  shootNum = 0
  threeShots = 0
  threeShotNum = 0
  freeThrows = 0
  freeThrowsNum = 0
  totalBoards = 0
  assists = 0
  foul = 0
  steals = 0
  error = 0
  blocks = 0

  static fields: Fields<PlayerMatDataModel> = {
    teamName: looseText,
    opponentTeamName: looseText,
    matchDate: looseText,
    score: count,
    shots: count,
    shootNum: count,
    threeShots: count,
    threeShotNum: count,
    freeThrows: count,
    freeThrowsNum: count,
    totalBoards: count,
    assists: count,
    foul: count,
    steals: count,
    error: count,
    blocks: count,
  }

  /**
   * Two-point figures are checked but not kept, so they can't be read from this record.
   */
  static checks: Checks = { sportType: looseInt, twoShots: count, twoShootNum: count }
}

/** A player's basketball statistics. */
export class PlayerStatModel extends Model {
  stats?: BkbStatsModel
  honors?: BkbPlayerHonorModel[]
  matchList?: PlayerMatDataModel[]
  playerJoinCompetitions?: Comp[]

  static fields: Fields<PlayerStatModel> = {
    stats: record(() => BkbStatsModel),
    honors: records(() => BkbPlayerHonorModel),
    matchList: records(() => PlayerMatDataModel),
    playerJoinCompetitions: records(() => Comp),
  }
}
