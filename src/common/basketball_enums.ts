/*
 * Pairs the server's basketball numbers with the Chinese texts shown for them. Each enumeration
 * goes through `enumNames`, whose `name` answers undefined for a number it doesn't know, so
 * callers choose the fallback. A new member needs its text in the same change, because the record
 * type demands one for each.
 */
import { enumNames } from './enum_names'

/** The kind of a running time-out. */
export enum BkbPausedType {
  noPaused = 0,
  official = 1,
  home = 2,
  away = 3,
}

/**
 * No time-out has an empty text, not a missing one, so `??` after `name(0)` keeps the empty
 * string.
 */
export const ExtensionBkbPausedType = enumNames<BkbPausedType>({
  [BkbPausedType.noPaused]: '',
  [BkbPausedType.official]: '官方暂停',
  [BkbPausedType.home]: '主队暂停',
  [BkbPausedType.away]: '客队暂停',
})

/** The game mode of a competition or match. */
export enum BkbMatchType {
  normal = 0,
  three = 1,
  little = 2,
}

export const ExtensionBkbMatchType = enumNames<BkbMatchType>({
  [BkbMatchType.normal]: '标准篮球',
  [BkbMatchType.three]: '三人篮球',
  [BkbMatchType.little]: '小篮球',
})

export class BasketMatchType {
  static getName(value?: number): string {
    // An unknown mode such as 9 calls the method once more with `normal`. That one must keep its
    // text, or the call would never end.
    return ExtensionBkbMatchType.name(value) ?? BasketMatchType.getName(BkbMatchType.normal)
  }
}

export enum BkbStatType {
  score = 1,
  shots = 2,
  shotsNum = 3,
  shotsNumRatio = 4,
  threeShots = 5,
  threeShotsNum = 6,
  threeShotsNumRatio = 7,
  freeThrows = 8,
  freeThrowsNum = 9,
  freeThrowsNumRatio = 10,
  assists = 11,
  totalBoards = 12,
  attackBoard = 13,
  defensiveBoard = 14,
  steals = 15,
  error = 16,
  blocks = 17,
  foul = 18,
  timeOut = 19,
}

export const ExtensionBkbStatType = enumNames<BkbStatType>({
  [BkbStatType.score]: '得分',
  [BkbStatType.shots]: '投篮',
  [BkbStatType.shotsNum]: '投篮命中',
  [BkbStatType.shotsNumRatio]: '投篮命中率',
  [BkbStatType.threeShots]: '三分',
  [BkbStatType.threeShotsNum]: '三分命中',
  [BkbStatType.threeShotsNumRatio]: '三分命中率',
  [BkbStatType.freeThrows]: '罚球',
  [BkbStatType.freeThrowsNum]: '罚球命中',
  [BkbStatType.freeThrowsNumRatio]: '罚球命中率',
  [BkbStatType.assists]: '助攻',
  [BkbStatType.totalBoards]: '篮板',
  [BkbStatType.attackBoard]: '进攻篮板',
  [BkbStatType.defensiveBoard]: '防守篮板',
  [BkbStatType.steals]: '抢断',
  [BkbStatType.error]: '失误',
  [BkbStatType.blocks]: '盖帽',
  [BkbStatType.foul]: '犯规',
  [BkbStatType.timeOut]: '暂停次数',
})
