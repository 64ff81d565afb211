/*
 * Holds a football player's statistics, split into sections for appearances, results, goals,
 * assists, discipline and teams. `PlayerFtbDataModel` is the root, and most sections are lists of
 * the same `PlayerFtbDataItemModel`, one entry for each match size. What an entry's `count` means
 * therefore depends on the section it was read from. Figures start at 0, so sums and charts need
 * no check for undefined.
 */
import { type Checks, count, type Fields, looseText, Model, real, record, records } from '@/platform/model'

/** A football player's figures in the matches of one size. */
export class PlayerFtbDataItemModel extends Model {
  title?: string
  /** Players per side; 0 for all matches. */
  matchRule = 0
  win = 0
  flat = 0
  defeat = 0
  /** A fraction. */
  winRate = 0
  /** Appearances, goals or assists, by section. */
  count = 0
  redCard = 0
  yellowCard = 0

  /**
   * In `count: count` the left side is the property and the right side the imported field type.
   * `winRate` is read as a `real` instead, since it is a fraction.
   */
  static fields: Fields<PlayerFtbDataItemModel> = {
    title: looseText,
    matchRule: count,
    win: count,
    flat: count,
    defeat: count,
    winRate: real.or(0),
    count: count,
    redCard: count,
    yellowCard: count,
  }

  /**
   * `goal` is checked on reading but not kept; the number to show is in `count`.
   */
  static checks: Checks = { goal: count }
}

export class Attendance extends Model {
  total = 0
  attendanceDetails?: PlayerFtbDataItemModel[]

  static fields: Fields<Attendance> = {
    total: count,
    attendanceDetails: records(() => PlayerFtbDataItemModel),
  }
}

/**
 * `goals` splits the goals by match size, while the counters beside it are numbers of matches, so
 * the two don't add up to each other.
 */
export class GoalInfoModel extends Model {
  goals?: PlayerFtbDataItemModel[]
  oneGoal = 0
  twoGoals = 0
  threeGoals = 0
  fourGoals = 0
  fiveGoals = 0
  moreThanFiveGoals = 0

  static fields: Fields<GoalInfoModel> = {
    goals: records(() => PlayerFtbDataItemModel),
    oneGoal: count,
    twoGoals: count,
    threeGoals: count,
    fourGoals: count,
    fiveGoals: count,
    moreThanFiveGoals: count,
  }

  /** The numbers of matches with one, two and up to more than five goals. */
  getCountList(): number[] {
    // The order is fixed: index 0 is one goal, index 4 is five, and index 5 gathers every match
    // with six or more. With `oneGoal` 4, `twoGoals` 1 and the rest 0 the result is [4, 1, 0, 0,
    // 0, 0].
    return [
      this.oneGoal,
      this.twoGoals,
      this.threeGoals,
      this.fourGoals,
      this.fiveGoals,
      this.moreThanFiveGoals,
    ]
  }
}

export class JoinTeamModel extends Model {
  teamID?: number
  teamName = ''

  static fields: Fields<JoinTeamModel> = {
    teamID: count,
    teamName: looseText.or(''),
  }
}

export class PlayerFtbDataModel extends Model {
  attendance?: Attendance
  record?: PlayerFtbDataItemModel[]
  goalInfo?: GoalInfoModel
  assists?: PlayerFtbDataItemModel[]
  discipline?: PlayerFtbDataItemModel[]
  joinTeams?: JoinTeamModel[]

  /**
   * The key `record` doesn't hide the imported function `record`, because a property name creates
   * no variable.
   */
  static fields: Fields<PlayerFtbDataModel> = {
    attendance: record(() => Attendance),
    record: records(() => PlayerFtbDataItemModel),
    goalInfo: record(() => GoalInfoModel),
    assists: records(() => PlayerFtbDataItemModel),
    discipline: records(() => PlayerFtbDataItemModel),
    joinTeams: records(() => JoinTeamModel),
  }
}
