import { cutInt, type Fields, int, looseInt, looseText, Model } from '@/platform/model'
import { isBlank } from '@/utils/text/string_tool'

/** The form of a match that a user creates or edits, under the keys that the server expects. */
export class CreateMatchModel extends Model {
  sportType?: number
  /** Players per side. */
  rule?: number
  homeTeamID?: number
  homeTeamName?: string
  awayTeamID?: number
  awayTeamName?: string
  date?: string
  title?: string
  stadium?: string
  cityID?: number
  cityName?: string
  homeColor?: number
  awayColor?: number
  /** Set when a match is edited. */
  matchID?: number
  winOutCount?: number

  static fields: Fields<CreateMatchModel> = {
    sportType: cutInt.key('SportType'),
    rule: cutInt.key('Rule'),
    homeTeamID: cutInt.key('HomeTeamID'),
    homeTeamName: looseText.key('HomeTeamName'),
    awayTeamID: cutInt.key('AwayTeamID'),
    awayTeamName: looseText.key('AwayTeamName'),
    date: looseText.key('Date'),
    title: looseText.key('Title'),
    stadium: looseText.key('Stadium'),
    cityID: cutInt.key('CityId'),
    cityName: looseText.key('CityName'),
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
