/*
 * Holds the figures of one season as a tree of records. The main record carries plain totals and
 * averages, single highlights that share one small shape, and a list of honours, which in turn
 * hold the places awarded. Reading starts at the main record's field table, whose nested readers
 * build the smaller records. No figure is worked out here: averages and counts are taken as they
 * arrive and are not checked against each other.
 */
import { type Fields, int, Model, real, record, records, text } from '@/platform/model'

/** A match, a goal or a player that stood out. */
export class CompetitionFullStatisticSubModel extends Model {
  title?: string
  value?: number
  playerName?: string
  teamName?: string

  static fields: Fields<CompetitionFullStatisticSubModel> = {
    title: text,
    value: real,
    playerName: text,
    teamName: text,
  }
}

export class PrizeDetail extends Model {
  /** 1 is the first place. */
  rank?: number
  rankName?: string
  teamName?: string

  static fields: Fields<PrizeDetail> = {
    rank: int,
    rankName: text,
    teamName: text,
  }
}

export class TeamHonorModel extends Model {
  title?: string
  details?: PrizeDetail[]

  static fields: Fields<TeamHonorModel> = {
    title: text,
    details: records(() => PrizeDetail),
  }
}

/**
 * One reader serves the ten highlight fields below. It has to stand before the class, because the
 * static field table is evaluated while the class is being defined, and using a const before its
 * declaration throws.
 */
const _sub = record(() => CompetitionFullStatisticSubModel)

/** A season in figures. */
export class CompetitionFullStatisticModel extends Model {
  title?: string
  logo?: string
  startDate?: string
  endDate?: string
  matchCount?: number
  finishCount?: number
  teamCount?: number
  playerCount?: number
  visitCount?: number
  videoPlayCount?: number
  /** In days. */
  timeSpan?: number
  matchLiveCount?: number
  /** In hours. */
  videoTime?: number
  goalPlayerCount?: number
  goalCount?: number
  yellowCardCount?: number
  redCardCount?: number
  goalAvg?: number
  yellowCardAvg?: number
  redCardAvg?: number
  fastestGoal?: CompetitionFullStatisticSubModel
  /**
   * Each entry has its own title and its own list of places, so rank 1 can occur once per entry.
   */
  teamHonorList?: TeamHonorModel[]
  mostGoal?: CompetitionFullStatisticSubModel
  mostYellowCard?: CompetitionFullStatisticSubModel
  mostMatchLive?: CompetitionFullStatisticSubModel
  mostVideoPlay?: CompetitionFullStatisticSubModel
  maxGoalPlayer?: CompetitionFullStatisticSubModel
  maxAssistPlayer?: CompetitionFullStatisticSubModel
  firstPlayer?: CompetitionFullStatisticSubModel
  secondPlayer?: CompetitionFullStatisticSubModel
  thirdPlayer?: CompetitionFullStatisticSubModel
  /**
   * The two teams are plain texts, not highlight records, so the goals conceded by the second one
   * are held apart in minFumbleCount.
   */
  maxGoalsTeam?: string
  minFumbleTeam?: string
  maxGoalCount?: number
  /** Goals conceded by `minFumbleTeam`. */
  minFumbleCount?: number

  static fields: Fields<CompetitionFullStatisticModel> = {
    title: text,
    logo: text,
    startDate: text,
    endDate: text,
    matchCount: real,
    finishCount: real,
    teamCount: real,
    playerCount: real,
    visitCount: real,
    videoPlayCount: real,
    timeSpan: real,
    matchLiveCount: real,
    videoTime: real,
    goalPlayerCount: real,
    goalCount: real,
    yellowCardCount: real,
    redCardCount: real,
    goalAvg: real,
    yellowCardAvg: real,
    redCardAvg: real,
    fastestGoal: _sub,
    teamHonorList: records(() => TeamHonorModel),
    mostGoal: _sub,
    mostYellowCard: _sub,
    mostMatchLive: _sub,
    mostVideoPlay: _sub,
    maxGoalPlayer: _sub,
    maxAssistPlayer: _sub,
    firstPlayer: _sub,
    secondPlayer: _sub,
    thirdPlayer: _sub,
    maxGoalsTeam: text,
    minFumbleTeam: text,
    maxGoalCount: real,
    minFumbleCount: real,
  }
}
