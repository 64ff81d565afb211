import { QuarterScoresDataModel } from '@/models/match/match_parts'
import { bool, type Checks, type Fields, int, Model, rawList, records, text } from '@/platform/model'

export class FtbPushModel extends Model {
  status?: number
  /** Each is [home, away], as numbers or texts. */
  score?: unknown[]
  scoreAll?: unknown[]
  scorePoint?: unknown[]
  /** When the running half kicked off. */
  tStartTime?: string

  static fields: Fields<FtbPushModel> = {
    status: int,
    score: rawList,
    scoreAll: rawList,
    scorePoint: rawList,
    tStartTime: text,
  }

  static checks: Checks = {
    redCard: rawList,
    yellowCard: rawList,
    corner: rawList,
    half: text,
    note: text,
    date: text,
    homeTeamColour: text,
    awayTeamColour: text,
  }
}

export class BkbPushModel extends Model {
  status?: number
  /** The score table's rows, `a` home and `b` away. The total comes first. */
  aScore?: unknown[]
  bScore?: unknown[]
  aScoreOT?: unknown[]
  bScoreOT?: unknown[]
  otQuarter?: number
  /** The clock. */
  time?: string
  paused?: boolean
  /** A `BkbPausedType`. */
  pausedType?: number

  static fields: Fields<BkbPushModel> = {
    status: int.or(0),
    aScore: rawList,
    bScore: rawList,
    aScoreOT: rawList,
    bScoreOT: rawList,
    otQuarter: int.or(0),
    time: text,
    paused: bool,
    pausedType: int,
  }

  static checks: Checks = { homeClothesColor: text, awayClothesColor: text }
}

/** The score push of badminton, table tennis and volleyball. */
export class TMatchScoreWebSocketModel extends Model {
  sportType?: number
  status?: number
  quarterHomeScore?: number
  quarterAwayScore?: number
  currentQuarter?: number
  homeScoreAll?: number
  awayScoreAll?: number
  homeColor?: number
  awayColor?: number
  quarterScores?: QuarterScoresDataModel[]

  static fields: Fields<TMatchScoreWebSocketModel> = {
    sportType: int,
    status: int,
    quarterHomeScore: int,
    quarterAwayScore: int,
    currentQuarter: int,
    homeScoreAll: int,
    awayScoreAll: int,
    homeColor: int,
    awayColor: int,
    quarterScores: records(() => QuarterScoresDataModel).or(() => []),
  }
}
