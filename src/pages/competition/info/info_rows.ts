/*
 * Builds the label and value pairs of the information tab, with facts in one list and rules in the
 * other. Both functions only read the record and return rows in display order. Some rows vanish
 * when they do not apply, while the others stay even with a blank value.
 */
import { BasketMatchType } from '@/common/basketball_enums'
import { CompTypeTool } from '@/common/competition_enums'
import { SportType } from '@/common/sport_type'
import type { CompeSponsor, CompInfoModel } from '@/models/competition/comp_info_model'
import { SportTool } from '@/utils/sport/sport_tool'
import { dayText, deadlineText } from '../dates'

export type InfoRow = [label: string | undefined, value: string | undefined]

/**
 * Yields a list of one row or none, to be spread in place. The row is built before the test, so
 * its value must be computable even when it is not shown.
 */
const _only = (isShown: unknown, row: InfoRow): InfoRow[] => (isShown ? [row] : [])

export function factRows(info: CompInfoModel, additions: readonly CompeSponsor[] = []): InfoRow[] {
  return [
    ['赛事全称', info.competitionName],
    ['赛事简称', info.shortName],
    ['所在地区', info.area],
    ['比赛场地', info.stadium],
    ..._only(info.organizer, ['主办方', info.organizer]),
    ..._only(info.contractor, ['承办方', info.contractor]),
    ..._only(info.cosponsor, ['协办方', info.cosponsor]),
    ['开始时间', dayText(info.startDate)],
    ['结束时间', dayText(info.endDate)],
    ['报名截止时间', deadlineText(info.registrationDeadline)],
    ...additions.map(({ title, h5Content }): InfoRow => [title, h5Content]),
  ]
}

/**
 * The sport decides which rows appear and how the last one is labelled.
 */
export function ruleRows(info: CompInfoModel, sportType: number | undefined): InfoRow[] {
  const isBasketball = sportType === SportType.basketball
  // Basketball holds this in seconds, so 750 is divided by 60 and cut to 12 分钟; otherwise it is
  // already in minutes and 45 shows as 45 分钟. Missing counts as 0 and leaves the value blank.
  const { halfTime = 0 } = info
  const size = SportTool.getCompetitionRules(info.competitionRules, sportType)
  return [
    ..._only(isBasketball, ['比赛类型', BasketMatchType.getName(info.matchMode)]),
    ['赛事类型', CompTypeTool.getName(info.competitionType)],
    ['积分规则', info.scoreRule],
    ..._only(SportTool.isFootOrBasket(sportType), ['赛制', size]),
    isBasketball
      ? ['单节时长', halfTime > 60 ? `${Math.trunc(halfTime / 60)} 分钟` : '']
      : ['半场时长', halfTime >= 1 ? `${halfTime} 分钟` : ''],
  ]
}
