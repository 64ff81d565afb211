/*
 * Words the facts of the information tab from a match's info. Missing info gives undefined values,
 * which are handed on to the facts card under their labels.
 */
import { BasketMatchType } from '@/common/basketball_enums'
import { SportType } from '@/common/sport_type'
import type { MatchInfo } from '@/models/match/mat_info_model'
import type { MatchBase } from '@/models/match/match_base'
import { dateValue, type Facts } from '../common/facts_card'
import { playersPerSide } from '../common/players_per_side'

/**
 * Football adds a suffix to the count from `playersPerSide`: 3 stays '3' and gives '3人制', while 11
 * becomes '10 + 1' and gets a space before the suffix. Other sports keep the count as it is, such
 * as '5 v 5'.
 */
export function getRules(players: number | undefined, sportType: number | undefined): string | undefined {
  const count = playersPerSide(players, sportType)
  if (count === undefined || sportType !== SportType.football) return count
  return count === String(players) ? `${count}人制` : `${count} 人制`
}

export function basicFacts(info: MatchInfo | undefined, { sportType, competitionID }: MatchBase): Facts {
  // The game type is listed for basketball within a competition only; otherwise its label is
  // absent too.
  const hasMode = sportType === SportType.basketball && competitionID !== undefined
  return {
    时间: dateValue(info?.date),
    地点: info?.place,
    ...(hasMode && { 比赛类型: BasketMatchType.getName(info?.matchMode) }),
    赛制: getRules(info?.rules, sportType),
    主队队服: info?.homeClothes,
    客队队服: info?.awayClothes,
  }
}

export function entryFacts(info: MatchInfo | undefined): Facts {
  const { leastPlayerNum = 1, mostPlayerNum, applyEndDate, remark } = info ?? {}
  // The range needs its upper end. A missing lower end counts as 1, so a maximum of 20 alone reads
  // '1 - 20'.
  return {
    报名人数: mostPlayerNum === undefined ? undefined : `${leastPlayerNum} - ${mostPlayerNum}`,
    报名截止时间: dateValue(applyEndDate),
    备注: remark,
  }
}
