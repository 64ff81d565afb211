import { SportType } from '@/common/sport_type'
import { tryParseInteger } from '@/platform/loose'
import {
  cutInt,
  type Fields,
  int,
  isJson,
  looseText,
  Model,
  raw,
  real,
  records,
  Struct,
  text,
} from '@/platform/model'
import { CompetitionScheduleData } from './competition_schedule_data'
import { PlayerRankGroupData } from './rankings'

/** Held as text, sent as a number. */
const _numberText = looseText.writtenAs(tryParseInteger)

/** One team's row of a points table. */
export class CompetitionScoreRankData extends Model {
  rank?: number
  teamID?: number
  teamName?: string
  teamLogo?: string
  games?: number
  wins?: number
  flats?: number
  loses?: number
  goalsScored?: number
  /** Goals conceded. */
  fumbles?: number
  points?: number
  dPoints?: number
  score?: number
  scoreGap?: number
  /** In per cent. */
  winRate?: number
  modifyDate?: unknown
  netWinScore?: string
  scoreAvg?: number
  /** Draws that were won, and lost, in the tie-break. */
  flatWins?: number
  flatLoses?: number

  static fields: Fields<CompetitionScoreRankData> = {
    rank: int,
    teamID: int,
    teamName: text,
    teamLogo: text,
    games: int,
    wins: int,
    flats: int,
    loses: int,
    goalsScored: int,
    fumbles: int,
    points: int,
    dPoints: int,
    score: int,
    scoreGap: int,
    winRate: cutInt,
    modifyDate: raw,
    netWinScore: looseText,
    scoreAvg: real,
    flatWins: int,
    flatLoses: int,
  }
}

/** The points table of one group. */
export class CompetitionScoreRankGroupData extends Model {
  groupName?: string
  /** How many teams qualify. */
  winOutTeamsNum?: string
  groupID?: string
  scoreRankList?: CompetitionScoreRankData[]

  static fields: Fields<CompetitionScoreRankGroupData> = {
    groupName: text,
    winOutTeamsNum: _numberText.or('0'),
    groupID: _numberText.or('0').key('groupId'),
    scoreRankList: records(() => CompetitionScoreRankData),
  }
}

/** One stage of the table page. */
export class CompScore extends Model {
  periodName?: string
  /** A `CompModeType`, as text. */
  periodMode?: string
  periodID?: string
  /** The matches of the knockout tree. */
  scheduleList?: CompetitionScheduleData[]
  scoreRankGroupList?: CompetitionScoreRankGroupData[]

  static fields: Fields<CompScore> = {
    periodName: text,
    periodMode: _numberText,
    periodID: _numberText.or('0').key('periodId'),
    scheduleList: records(() => CompetitionScheduleData),
    scoreRankGroupList: records(() => CompetitionScoreRankGroupData),
  }
}

/** What the poster of a round's report shows. */
export class CompSchedulePosterModel extends Model {
  roundName?: string
  scheduleList?: CompetitionScheduleData[]
  scoreRankGroupList?: CompetitionScoreRankGroupData[]
  rankList?: PlayerRankGroupData[]

  static fields: Fields<CompSchedulePosterModel> = {
    roundName: text,
    scheduleList: records(() => CompetitionScheduleData),
    scoreRankGroupList: records(() => CompetitionScoreRankGroupData),
    rankList: records(() => PlayerRankGroupData),
  }

  /** Football ranks its scorers, the other sports their players. */
  static fromJson<M extends Model>(this: new () => M, source: unknown, sportType?: number): M {
    const key = sportType === SportType.football ? 'shootRank' : 'playerRank'
    return Model.fromJson.call(this, isJson(source) ? { ...source, rankList: source[key] } : source) as M
  }
}

/** A stage, or one of its groups, in the choice of what to share of a points table. */
export class CompPeriodTreeModel extends Struct {
  name = ''
  key = ''
  children?: CompPeriodTreeModel[]

  static ofStage({ periodName = '', scoreRankGroupList: groups }: CompScore): CompPeriodTreeModel {
    const node = (name: string) => CompPeriodTreeModel.of({ name, key: name })
    const stage = node(periodName)
    if (groups?.length) {
      stage.children = groups
        .map((group) => group.groupName ?? '')
        .filter((name) => name !== periodName)
        .map(node)
    }
    return stage
  }
}
