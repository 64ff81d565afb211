/*
 * Supplies the parts of a feed item: its media, its circle and the record of what it is about.
 * Besides reading JSON, `DisRelatedData` turns that record into display text. `matchLine` joins
 * the team names and the scores, which `_total` cuts to their first number, and `getShowName`
 * chooses between that line and a plain name by the related type.
 */
import { bool, type Fields, looseInt, looseText, Model } from '@/platform/model'
import { StringTool } from '@/utils/text/string_tool'

/** A picture or video of a feed item. */
export class DisMediaData extends Model {
  contentID?: string
  title?: string
  type?: number
  littleImg?: string
  bigImg?: string
  videoUrl?: string
  /** Seconds. */
  videoTime?: string
  videoSize?: string
  videoOriginType?: string
  isOurSource?: number
  paid?: boolean

  static fields: Fields<DisMediaData> = {
    contentID: looseText.key('contentId'),
    title: looseText,
    type: looseInt,
    littleImg: looseText,
    bigImg: looseText,
    videoUrl: looseText,
    videoTime: looseText,
    videoSize: looseText,
    videoOriginType: looseText,
    isOurSource: looseInt,
    paid: bool,
  }
}

export class DisCircleModel extends Model {
  circleID?: string
  circleName?: string
  circlePic?: string

  static fields: Fields<DisCircleModel> = {
    circleID: looseText.key('circleId'),
    circleName: looseText,
    circlePic: looseText,
  }
}

/** A score may list the periods after the total. */
function _total(score: string | undefined): string {
  // "3,1,2" gives "3". A missing or empty score gives "0", so a match without scores reads 0:0.
  return score ? score.split(',')[0] : '0'
}

/** The match, competition, team or organisation that a feed item is about. */
export class DisRelatedData extends Model {
  matchID?: number
  competitionID?: number
  homeTeamName?: string
  homeTeamPhoto?: string
  homeScore?: string
  awayTeamName?: string
  awayTeamPhoto?: string
  awayScore?: string
  competitionName?: string
  teamName?: string
  organizationName?: string
  /** An `OrganiType`. */
  organizationType?: number
  relatedName?: string

  /**
   * `matchID` and `competitionID` have no `key`, so they are read under exactly these names,
   * unlike `contentID` and `circleID` above, which come as `contentId` and `circleId`.
   */
  static fields: Fields<DisRelatedData> = {
    matchID: looseInt,
    competitionID: looseInt,
    homeTeamName: looseText,
    homeTeamPhoto: looseText,
    homeScore: looseText,
    awayTeamName: looseText,
    awayTeamPhoto: looseText,
    awayScore: looseText,
    competitionName: looseText,
    teamName: looseText,
    organizationName: looseText,
    organizationType: looseInt,
    relatedName: looseText,
  }

  /** Both teams around the score; empty unless both are known. */
  get matchLine(): string {
    if (!this.homeTeamName || !this.awayTeamName) return ''
    // `map` also passes the index and the array, and calls `isolate` without `StringTool` as
    // `this`, so that method must depend on neither.
    const [home, away] = [this.homeTeamName, this.awayTeamName].map(StringTool.isolate)
    return `${home}${_total(this.homeScore)}:${_total(this.awayScore)}${away}`
  }

  getShowName(relatedType: number | undefined): string {
    if (relatedType === 0 || relatedType === 1) return this.matchLine
    // Type 10 takes the organisation's name and other types, undefined included, take
    // `relatedName`. Neither stands in for the other: a missing name gives an empty string.
    return (relatedType === 10 ? this.organizationName : this.relatedName) ?? ''
  }
}
