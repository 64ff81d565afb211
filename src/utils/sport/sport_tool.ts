import { ExtensionSportType, isSetScored, SportType, SportTypeTool } from '@/common/sport_type'
import { Res } from '@/utils/look/res'
import { StringTool } from '@/utils/text/string_tool'

const ALL_SPORTS = -1
const UNIT = '人制'
const SET_SCORED_SPORTS = 2
const TEAM_SIZES = [
  [3, 4, 5, 6, 7, 8, 9, 10, 11],
  [1, 3, 5],
  [1, 2],
  [1, 2],
  [4, 5, 6],
]

/** Picks from pictures in the order of the sport types; an unknown sport gets football's. */
function _pictureOf(sportType: number | undefined, pictures: string[]): string {
  return pictures[sportType ?? 0] ?? pictures[0]
}

/** A "T match" is one scored in sets: badminton, table tennis or volleyball. */
export class SportTool {
  static getAllSportTypes(): number[] {
    return [SportType.football, SportType.basketball, ...SportTool.getTMatchSportTypes()]
  }

  static getTMatchSportTypes(): number[] {
    return [SportType.badminton, SportType.pingpong, SportType.volleyball]
  }

  static isTMatch(sportType: number | undefined): boolean {
    return isSetScored(sportType)
  }

  static isFootOrBasket(sportType: number | undefined): boolean {
    return sportType === SportType.football || sportType === SportType.basketball
  }

  /** The sports that a list's sport filter stands for. */
  static getSportTypesBySportType(filter: number | undefined): number[] | undefined {
    if (filter === ALL_SPORTS) return SportTool.getAllSportTypes()
    if (filter === SET_SCORED_SPORTS) return SportTool.getTMatchSportTypes()
    return filter != null && SportTool.isFootOrBasket(filter) ? [filter] : undefined
  }

  static getSportName(sportType: number | undefined): string {
    return ExtensionSportType.name(SportTypeTool.getByValue(sportType)) ?? ''
  }

  static getSportIcon(sportType: number | undefined): string {
    return _pictureOf(sportType, [
      Res.footballIcon,
      Res.basketballIcon,
      Res.badmintonIcon,
      Res.pingpongIcon,
      Res.volleyballIcon,
    ])
  }

  static getTeamLogo(sportType: number | undefined): string {
    return _pictureOf(sportType, [
      Res.teamDefLogoFootball,
      Res.teamDefLogoBasketball,
      Res.teamDefLogoBadminton,
      Res.teamDefLogoPingpong,
      Res.teamDefLogoVolleyball,
    ])
  }

  static getTeamDetailBg(sportType: number | undefined): string {
    return _pictureOf(sportType, [
      Res.teamDetailsFootballBg,
      Res.teamDetailsBasketballBg,
      Res.teamDetailsBadmintonBg,
      Res.teamDetailsPingpongBg,
      Res.teamDetailsVolleyballBg,
    ])
  }

  /** The format for so many players per side; football counts the goalkeeper apart. */
  static getCompetitionRules(players: number | undefined, sportType: number | undefined): string {
    if (players == null || players <= 0) return ''
    if (sportType !== SportType.football) return `${players} v ${players}`
    return players <= 3 ? `${players} ${UNIT}` : `${players - 1} + 1`
  }

  /** The same with its unit. Few players a side have it already. */
  static getRulesWithUnit(players: number | undefined, sportType: number | undefined): string {
    const rules = SportTool.getCompetitionRules(players, sportType)
    return rules === '' || rules.endsWith(UNIT) ? rules : rules + UNIT
  }

  /** The team sizes offered when a match is created. */
  static getMatchPeoples(sportType: number): number[] {
    return [...(TEAM_SIZES[sportType] ?? [1])]
  }

  /** `quarter` is the period mode: 1 a single period, 2 halves, anything else quarters. */
  static getScoreTableHeadByQuarter(quarter: number | undefined): string[] {
    if (quarter === 1) return ['球队', '常规时间', 'OT1', '总分']
    if (quarter === 2) return ['球队', '上半场', '下半场', 'OT1', '总分']
    return ['球队', '一', '二', '三', '四', 'OT1', '总分']
  }

  /** Cuts a row of four quarters down to the headings of the period mode. */
  static getScoreTableValueListByQuarter<T>(row: T[], quarter: number | undefined): T[]
  static getScoreTableValueListByQuarter<T>(
    row: T[] | undefined,
    quarter: number | undefined,
  ): T[] | undefined
  static getScoreTableValueListByQuarter<T>(row: T[] | undefined, quarter: number | undefined) {
    if (!row || (quarter !== 1 && quarter !== 2) || row.length < quarter + 3) return row
    return [...row.slice(0, quarter + 1), ...row.slice(-2)]
  }

  static getTMatchScoreTableHeadByQuarter(sets: number | undefined): string[] {
    const numbers = Array.from({ length: sets ?? 0 }, (_, index) => StringTool.numToChinese(index + 1))
    return ['球队', ...numbers, '总分']
  }
}
