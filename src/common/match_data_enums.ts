/*
 * Gives texts for the sections of a match's data tab and for the reasons of a player's absence,
 * the latter with an icon. Both start from the server's number and answer undefined for one they
 * don't know, so a caller can leave out the text or picture.
 */
import { Res } from '@/utils/look/res'
import { enumNames } from './enum_names'

/** The sections of a match's data tab. The name is the title of a section that brings none. */
export enum MatDetailDataDisplayType {
  matchScoreRank = 28,
  injuredInfo = 14,
  historyMatch = 21,
  recentStanding = 22,
  futureMatch = 23,
  teamOverviews = 24,
  teamAverage = 25,
  playerAverage = 26,
}

export const ExtensionMatDetailDataDisplayType = enumNames<MatDetailDataDisplayType>({
  [MatDetailDataDisplayType.matchScoreRank]: '积分排名',
  [MatDetailDataDisplayType.injuredInfo]: '伤停情况',
  [MatDetailDataDisplayType.historyMatch]: '历史交锋',
  [MatDetailDataDisplayType.recentStanding]: '近期战绩',
  [MatDetailDataDisplayType.futureMatch]: '未来三场',
  [MatDetailDataDisplayType.teamOverviews]: '球队概况',
  [MatDetailDataDisplayType.teamAverage]: '场均数据对比',
  [MatDetailDataDisplayType.playerAverage]: '球员场均数据对比',
})

/** Why a player is absent. */
export enum MatDetailDataInjuredType {
  suspension = 1,
  injured = 2,
  fallIll = 3,
  person = 4,
}

const _absenceNames = enumNames<MatDetailDataInjuredType>({
  [MatDetailDataInjuredType.suspension]: '停赛',
  [MatDetailDataInjuredType.injured]: '受伤',
  [MatDetailDataInjuredType.fallIll]: '生病',
  [MatDetailDataInjuredType.person]: '个人原因',
})

/**
 * Typed by plain number with a possible undefined, so the compiler makes `icon` deal with codes
 * that have no picture.
 */
const _absenceIcons: Record<number, string | undefined> = {
  [MatDetailDataInjuredType.suspension]: 'icon_injured_suspend',
  [MatDetailDataInjuredType.injured]: 'icon_injured_hurt',
  [MatDetailDataInjuredType.fallIll]: 'icon_injured_ill',
  [MatDetailDataInjuredType.person]: 'icon_injured_person',
}

/**
 * Joins the `name` lookup with `icon`, so both are reached through one object.
 */
export const ExtensionMatDetailDataInjuredType = {
  ..._absenceNames,

  icon(value?: number): string | undefined {
    const name = value === undefined ? undefined : _absenceIcons[value]
    // Without a name `Res.png` isn't called: code 2 leads to `icon_injured_hurt`, code 9 to
    // undefined.
    return name && Res.png(name)
  },
}
