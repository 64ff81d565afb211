/*
 * Gives the position codes of basketball and football players their Chinese names. The two sets
 * overlap, so 1 is 小前锋 in one and 后卫 in the other, and 0 is a real position in both.
 */
import { enumNames } from './enum_names'

/** The server has a word for a player who has none. */
export const knownPosition = (name: string | undefined) => (name === '无' ? undefined : name)

export enum BkbPositionType {
  C = 0,
  SF = 1,
  PF = 2,
  SG = 3,
  PG = 4,
}

export const ExtensionBkbPositionType = enumNames<BkbPositionType>({
  [BkbPositionType.C]: '中锋',
  [BkbPositionType.SF]: '小前锋',
  [BkbPositionType.PF]: '大前锋',
  [BkbPositionType.SG]: '得分后卫',
  [BkbPositionType.PG]: '控球后卫',
})

export enum FtbPositionEnum {
  G = 0,
  D = 1,
  M = 2,
  F = 3,
}

/**
 * Names the football codes, 0 to 3.
 */
export const ExtensionBkblPositionEnum = enumNames<FtbPositionEnum>({
  [FtbPositionEnum.G]: '守门员',
  [FtbPositionEnum.D]: '后卫',
  [FtbPositionEnum.M]: '中场',
  [FtbPositionEnum.F]: '前锋',
})
