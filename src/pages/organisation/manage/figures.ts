/*
 * Holds the fixed tables and small calculations behind the management pages: how a kind of partner
 * is named and pictured, who may add whom, and how changes and fan counts are written. Everything
 * here is a pure function of its arguments, so the tests can check it without a page.
 */
import { OrganiType } from '@/common/organization_enums'
import type { FansDataModel, StatisticModel } from '@/models/organization/organi_stats'

const KINDS: Partial<Record<number, { name: string; picture: string }>> = {
  [OrganiType.Organization]: { name: '合作机构', picture: 'organization' },
  [OrganiType.School]: { name: '院校协会', picture: 'school' },
  [OrganiType.Association]: { name: '官方协会', picture: 'association' },
  [OrganiType.SchoolSociety]: { name: '校园', picture: 'schoolSociety' },
  [OrganiType.JuniorClub]: { name: '青训俱乐部', picture: 'club' },
  [OrganiType.Competition]: { name: '赛事', picture: 'competition' },
  [OrganiType.Team]: { name: '球队', picture: 'team' },
  [OrganiType.Player]: { name: '球员', picture: 'player' },
  [OrganiType.Stadium]: { name: '球场', picture: 'stadium' },
  [OrganiType.Referee]: { name: '裁判', picture: 'referee' },
  [OrganiType.Coach]: { name: '教练', picture: 'coach' },
  [OrganiType.ParentCompetition]: { name: '母赛事', picture: 'parent_competition' },
}

/** The name and the picture of a tile. Nothing for an unknown kind. */
export const tileOf = (kind: number | undefined) => KINDS[kind ?? 0]

/** By the kind of the organisation: the kinds of partners that its managers may add. */
const ADDS: Partial<Record<number, number[]>> = {
  1: [1, 2, 3, 6],
  2: [1, 4, 5, 7, 8, 10, 11],
  3: [1, 3, 4, 5, 7, 8, 10, 11, 12],
  4: [2, 3],
  5: [2, 3, 7, 8, 10, 11],
  6: [1, 3, 7, 8, 10, 12],
  7: [2, 3, 4, 5, 6, 8, 11, 12],
  8: [2, 3, 4, 5, 6, 7, 12],
  9: [1, 2, 3, 4, 5, 12],
  10: [2, 3, 4, 5, 12],
  11: [2, 3, 4, 5, 12],
  12: [3, 6, 7, 8, 10, 11],
}

/**
 * The order of the arguments matters, because the table isn't symmetric: canAdd(9, 1) is true
 * while canAdd(1, 9) is false. A kind without a row, including the default 0, may add nothing.
 */
export const canAdd = (organizationKind = 0, partnerKind = 0) =>
  ADDS[organizationKind]?.includes(partnerKind) ?? false

/**
 * The position is the type that changesOf looks for: 0 is the day, 1 the week and 2 the month.
 */
const PERIODS = ['日', '周', '月']

const _color = (value: number) => (value < 0 ? '#FF2806' : value === 0 ? '#ABB0B9' : '#3465FF')

/** How the number of partners has changed over a day, a week and a month. */
export function changesOf({ data = [] }: StatisticModel) {
  return PERIODS.map((label, period) => {
    // A negative type counts as the day, while an entry without a type is skipped. If a period
    // occurs twice, the last entry wins.
    const known = data.findLast(({ type }) => type !== undefined && Math.max(0, type) === period)
    const value = known?.value ?? 0
    // Number drops the zeros that toFixed adds, so 7.1 becomes "7.10" and then "7.1%". A period
    // without an entry also reads "0%", but in the colour of a rise, whereas a delivered 0 is
    // grey.
    return { label, text: `${Number(value.toFixed(2))}%`, color: known ? _color(value) : _color(1) }
  })
}

/**
 * Only counts above 10,000 are shortened: 12,345 becomes "1.2" with the unit 万, while exactly
 * 10,000 stays a plain number without a unit.
 */
export function fansTotal({ fansCount = 0 }: FansDataModel) {
  return fansCount > 10_000 ? { count: (fansCount / 10_000).toFixed(1), unit: '万' } : { count: fansCount }
}
