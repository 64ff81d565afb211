import { cutInt, type Fields, int, looseInt, looseText, Model } from '@/platform/model'
import { isBlank } from '@/utils/text/string_tool'

/** The form of a match that a user creates or edits, under the keys that the server expects. */
export class CreateMatchModel extends Model {
  SportType?: number
  /** Players per side. */
  Rule?: number
  HomeTeamID?: number
  HomeTeamName?: string
  AwayTeamID?: number
  AwayTeamName?: string
  Date?: string
  Title?: string
  Stadium?: string
  CityId?: number
  CityName?: string
  homeColor?: number
  awayColor?: number
  /** Set when a match is edited. */
  matchID?: number
  winOutCount?: number

  static fields: Fields<CreateMatchModel> = {
    SportType: cutInt,
    Rule: cutInt,
    HomeTeamID: cutInt,
    HomeTeamName: looseText,
    AwayTeamID: cutInt,
    AwayTeamName: looseText,
    Date: looseText,
    Title: looseText,
    Stadium: looseText,
    CityId: cutInt,
    CityName: looseText,
    homeColor: looseInt,
    awayColor: looseInt,
    matchID: looseInt,
    winOutCount: int,
  }

  /** Blank texts are missing too. */
  isFilled(keys: readonly (keyof CreateMatchModel)[]): boolean {
    return keys.every((key) => !isBlank(String(this[key] ?? '')))
  }
}
