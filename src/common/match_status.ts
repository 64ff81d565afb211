/*
 * Turns the code a server sends for a match's progress into a name to show, a coarse state and
 * yes-or-no answers such as whether it is over. Tables map codes to rows of name and state.
 * MatchStatusType picks the table by sport, lets `find` parse the status and reads the row. Rows
 * such as CANCELLED are shared between the tables and recognised by identity. A code means nothing
 * without its sport: 5 is an interruption in football, the third quarter in basketball and a
 * cancellation in badminton, table tennis and volleyball.
 */
import { ExtensionBkbPausedType } from './basketball_enums'
import { isSetScored, SportType, SportTypeTool } from './sport_type'

/** The coarse state of a match. `postponed` covers every stopped state. */
export enum MatStateType {
  noStart = 0,
  playing = 1,
  end = 2,
  postponed = 3,
}

/** A detailed status as the server sends it: a number, often as text. */
type Status = number | string | undefined

type Row = [name: string, state: MatStateType]

// What may become of a match in every sport. Each has its own numbers for them.
const INTERRUPTED: Row = ['中断', MatStateType.postponed]
const CANCELLED: Row = ['取消', MatStateType.postponed]
const PUT_OFF: Row = ['延期', MatStateType.postponed]
const ABANDONED: Row = ['腰斩', MatStateType.postponed]
const UNDECIDED: Row = ['待定', MatStateType.postponed]
const ABNORMAL: Row = ['比赛异常', MatStateType.postponed]
const WALKOVER: Row = ['弃权', MatStateType.end]

function _statusTable<E extends number>(rows: Record<E, Row>) {
  return {
    row: (value?: number): Row | undefined => rows[value as E],
    find(status: Status): E | undefined {
      // Only whole decimal numbers are converted: ' 7 ' becomes 7, while '' stays text and is
      // refused. Number('') would be 0, which the tables read as not started.
      const value = typeof status === 'string' && /^[+-]?\d+$/.test(status.trim()) ? Number(status) : status
      return typeof value === 'number' && value in rows ? (value as E) : undefined
    },
  }
}

/**
 * Two codes stand for not started (0 and 17) and two for finished (4 and 10), so compare the
 * coarse state rather than a single member. There is no 12, and `find` answers undefined for it.
 */
export enum FtbStatus {
  Unopened = 0,
  FirstHalf = 1,
  Midfielder = 2,
  SecondHalf = 3,
  FinishTheField = 4,
  Break = 5,
  Cancel = 6,
  Overtime = 7,
  OvertimeFirstHalf = 8,
  OvertimeSecondHalf = 9,
  FinishTheField2 = 10,
  PenaltyKick = 11,
  PutOff = 13,
  Waist = 14,
  Determined = 15,
  GoldenGoal = 16,
  Unopened2 = 17,
  AbnormalGame = 18,
  abstention = 19,
  Pause = 20,
}

export const SelFtbStatus = _statusTable<FtbStatus>({
  [FtbStatus.Unopened]: ['未开始', MatStateType.noStart],
  [FtbStatus.FirstHalf]: ['上半场', MatStateType.playing],
  [FtbStatus.Midfielder]: ['中场', MatStateType.playing],
  [FtbStatus.SecondHalf]: ['下半场', MatStateType.playing],
  [FtbStatus.FinishTheField]: ['完场', MatStateType.end],
  [FtbStatus.Break]: INTERRUPTED,
  [FtbStatus.Cancel]: CANCELLED,
  [FtbStatus.Overtime]: ['加时', MatStateType.playing],
  [FtbStatus.OvertimeFirstHalf]: ['加时赛上半场', MatStateType.playing],
  [FtbStatus.OvertimeSecondHalf]: ['加时赛下半场', MatStateType.playing],
  [FtbStatus.FinishTheField2]: ['完场', MatStateType.end],
  [FtbStatus.PenaltyKick]: ['点球决战', MatStateType.playing],
  [FtbStatus.PutOff]: PUT_OFF,
  [FtbStatus.Waist]: ABANDONED,
  [FtbStatus.Determined]: UNDECIDED,
  [FtbStatus.GoldenGoal]: ['金球', MatStateType.playing],
  [FtbStatus.Unopened2]: ['未开始', MatStateType.noStart],
  [FtbStatus.AbnormalGame]: ABNORMAL,
  [FtbStatus.abstention]: WALKOVER,
  [FtbStatus.Pause]: ['暂停', MatStateType.playing],
})

/**
 * The end of the fourth quarter (8) still counts as playing; the ended states are 9, 11 and the
 * walkover, 18.
 */
export enum BkbStatus {
  Unopened = 0,
  FirstSection = 1,
  AfterFirstQuarter = 2,
  SectionII = 3,
  AfterSecondQuarter = 4,
  SectionIII = 5,
  AfterThirdQuarter = 6,
  SectionIV = 7,
  SectionIVFinish = 8,
  FinishField = 9,
  Overtime = 10,
  FinishOvertime = 11,
  Break = 12,
  Cancel = 13,
  Extension = 14,
  Waist = 15,
  BeDetermined = 16,
  AbnormalGame = 17,
  abstention = 18,
}

const _basketball = _statusTable<BkbStatus>({
  [BkbStatus.Unopened]: ['未开始', MatStateType.noStart],
  [BkbStatus.FirstSection]: ['第一节', MatStateType.playing],
  [BkbStatus.AfterFirstQuarter]: ['第一节完', MatStateType.playing],
  [BkbStatus.SectionII]: ['第二节', MatStateType.playing],
  [BkbStatus.AfterSecondQuarter]: ['第二节完', MatStateType.playing],
  [BkbStatus.SectionIII]: ['第三节', MatStateType.playing],
  [BkbStatus.AfterThirdQuarter]: ['第三节完', MatStateType.playing],
  [BkbStatus.SectionIV]: ['第四节', MatStateType.playing],
  [BkbStatus.SectionIVFinish]: ['第四节完', MatStateType.playing],
  [BkbStatus.FinishField]: ['完场', MatStateType.end],
  [BkbStatus.Overtime]: ['加时', MatStateType.playing],
  [BkbStatus.FinishOvertime]: ['加时（完）', MatStateType.end],
  [BkbStatus.Break]: INTERRUPTED,
  [BkbStatus.Cancel]: CANCELLED,
  [BkbStatus.Extension]: PUT_OFF,
  [BkbStatus.Waist]: ABANDONED,
  [BkbStatus.BeDetermined]: UNDECIDED,
  [BkbStatus.AbnormalGame]: ABNORMAL,
  [BkbStatus.abstention]: WALKOVER,
})

/** What statuses 1 to 4 are called in a game of one period and in one of two halves. */
const _periodNames: Record<number, string[] | undefined> = {
  1: ['进行中', '常规时间结束'],
  2: ['上半场', '上半场结束', '下半场', '下半场结束'],
}

export const SelectedBasketballStatus = {
  ..._basketball,

  /** `quarter` is the number of regular periods, `otQuarter` the number of the overtime. */
  getNameWithQuarter(status?: number, quarter = 4, otQuarter = 0): string | undefined {
    if (status === undefined) return undefined
    // The overtime number touches only the two overtime statuses: 10 with `otQuarter` 2 reads 加时2,
    // and with 0 it falls through to the plain 加时.
    if (otQuarter > 0 && status === BkbStatus.Overtime) return `加时${otQuarter}`
    if (otQuarter > 0 && status === BkbStatus.FinishOvertime) return `加时${otQuarter}（完）`
    // In a game of two halves, status 3 takes index 2 and reads 下半场. Status 0 gives index -1 and 5
    // or more runs past the list, so both fall back to the table's own name, as everything does
    // with four periods, which have no list.
    return _periodNames[quarter]?.[status - 1] ?? _basketball.row(status)?.[0]
  },
}

/** Badminton, table tennis and volleyball. */
export enum RoundMatStatus {
  Unopened = 0,
  Playing = 1,
  Finished = 2,
  GamePoint = 3,
  Break = 4,
  Cancel = 5,
  Extension = 6,
  Waist = 7,
  BeDetermined = 8,
  GiveUp = 9,
}

export const SelectedRoundMatchStatus = _statusTable<RoundMatStatus>({
  [RoundMatStatus.Unopened]: ['未开始', MatStateType.noStart],
  [RoundMatStatus.Playing]: ['进行中', MatStateType.playing],
  [RoundMatStatus.Finished]: ['完赛', MatStateType.end],
  [RoundMatStatus.GamePoint]: ['赛点', MatStateType.playing],
  [RoundMatStatus.Break]: INTERRUPTED,
  [RoundMatStatus.Cancel]: CANCELLED,
  [RoundMatStatus.Extension]: PUT_OFF,
  [RoundMatStatus.Waist]: ABANDONED,
  [RoundMatStatus.BeDetermined]: UNDECIDED,
  [RoundMatStatus.GiveUp]: WALKOVER,
})

/**
 * A number that is neither football nor basketball gets the round table, even one that SportType
 * lacks. Sport 9 with status 2 therefore has the state `end`, but its text is 未知比赛状态, because
 * `_statusText` checks the sport first.
 */
function _tableOf(sportType: number) {
  if (sportType === SportType.football) return SelFtbStatus
  return sportType === SportType.basketball ? SelectedBasketballStatus : SelectedRoundMatchStatus
}

function _rowOf(sportType: number | undefined, status: Status): Row | undefined {
  if (sportType === undefined) return undefined
  const table = _tableOf(sportType)
  return table.row(table.find(status))
}

/** False in an unknown sport, of which only the coarse state is read. */
function _isOneOf(rows: Row[], sportType: number | undefined, status: Status): boolean {
  const row = _rowOf(SportTypeTool.getByValue(sportType), status)
  // Compares references, not contents. A table that spelled out a fresh ['取消', ...] instead of
  // using CANCELLED would show the same text but no longer count as cancelled here.
  return row !== undefined && rows.includes(row)
}

function _statusText(sportType: number, status: Status, quarter?: number, otQuarter?: number) {
  if (sportType === SportType.basketball)
    return SelectedBasketballStatus.getNameWithQuarter(_basketball.find(status), quarter, otQuarter)
  const [name, state] = _rowOf(SportTypeTool.getByValue(sportType), status) ?? []
  // Every playing state counts, so with `quarter` 3 a game point also reads 第3局 进行中 and not 赛点.
  const isInSet = isSetScored(sportType) && quarter !== undefined && state === MatStateType.playing
  return isInSet ? `第${quarter}局 进行中` : name
}

export class MatchStatusType {
  static getFootballStatusByValue(status: Status): FtbStatus | undefined {
    return SelFtbStatus.find(status)
  }

  static getBasketballStatusByValue(status: Status): BkbStatus | undefined {
    return SelectedBasketballStatus.find(status)
  }

  static getRoundMatchStatusByValue(status: Status): RoundMatStatus | undefined {
    return SelectedRoundMatchStatus.find(status)
  }

  static getMatchStatus(sportType: number | undefined, status: Status): MatStateType {
    // A missing sport or an unrecognised status also reads as not started, so this answer does not
    // prove that the server said so.
    return _rowOf(sportType, status)?.[1] ?? MatStateType.noStart
  }

  /** `quarter` is the number of regular periods in basketball, the set in play in set-scored sports. */
  static getStatusStr(
    sportType: number | undefined,
    status: Status,
    { quarter, otQuarter }: { quarter?: number; otQuarter?: number } = {},
  ): string {
    if (sportType === undefined || status === undefined || status === '') return '未开始'
    return _statusText(sportType, status, quarter, otQuarter) ?? '未知比赛状态'
  }

  /** Whether there is a score to show. A match that was put off or called off has one only if somebody had scored. */
  static hasScore(
    sportType: number | undefined,
    status: Status,
    { homeScoreAll = 0, awayScoreAll = 0 }: { homeScoreAll?: number; awayScoreAll?: number },
  ): boolean {
    const state = MatchStatusType.getMatchStatus(sportType, status)
    if (state !== MatStateType.postponed) return state !== MatStateType.noStart
    // Interrupted, abandoned and abnormal matches have a score to show even at 0-0. Football
    // status 13, put off, shows none at 0-0 but does at 1-0.
    const neverBegan = _isOneOf([PUT_OFF, CANCELLED, UNDECIDED], sportType, status)
    return !neverBegan || homeScoreAll + awayScoreAll > 0
  }

  /** Whether nothing more of it will be played. */
  static isOver(sportType: number | undefined, status: Status): boolean {
    const state = MatchStatusType.getMatchStatus(sportType, status)
    // CANCELLED and ABANDONED carry the postponed state and yet are final, hence the second check.
    // Matches that are put off, undecided or interrupted answer false.
    return state === MatStateType.end || _isOneOf([CANCELLED, ABANDONED], sportType, status)
  }

  static isWalkover(sportType: number | undefined, status: Status): boolean {
    return _isOneOf([WALKOVER], sportType, status)
  }

  static getBBPausedNameByValue(value?: number): string {
    return ExtensionBkbPausedType.name(value) ?? ''
  }
}
