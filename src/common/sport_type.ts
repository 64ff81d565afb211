/*
 * Numbers the sports, names them, and tells which are scored in sets.
 */
import { enumNames } from './enum_names'

export enum SportType {
  football = 0,
  basketball = 1,
  badminton = 2,
  pingpong = 3,
  volleyball = 4,
}

export const ExtensionSportType = enumNames<SportType>({
  [SportType.football]: '足球',
  [SportType.basketball]: '篮球',
  [SportType.badminton]: '羽毛球',
  [SportType.pingpong]: '乒乓球',
  [SportType.volleyball]: '排球',
})

export class SportTypeTool {
  static getByValue(value?: number): SportType | undefined {
    // A numeric enum also has its values as keys, so `in` finds 4 but not 9. Football is 0, so a
    // truthiness test would lose it.
    return value !== undefined && value in SportType ? value : undefined
  }
}

/** Badminton, table tennis and volleyball. */
export function isSetScored(sportType?: number): boolean {
  return (
    sportType === SportType.badminton ||
    sportType === SportType.pingpong ||
    sportType === SportType.volleyball
  )
}
