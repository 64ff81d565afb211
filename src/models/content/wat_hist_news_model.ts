/*
 * Converts between feed items and the flat rows of the viewing history. A feed item keeps its
 * author and match in nested models, while a row spreads them over its own columns. Both
 * directions share `_contentOf` for the fields that have the same name on either side; only the
 * way back to a feed item rebuilds the nested models.
 */
import { type Fields, flag, int, looseText, Model, text } from '@/platform/model'
import { UserDataModel } from '../account/user_data_model'
import { DisDataModel } from './dis_data_model'
import { DisRelatedData } from './dis_parts'

/** The fields that a row and a feed item have in common. */
function _contentOf(source: DisDataModel | WatHistNewsModel) {
  // A field must be named both here and in the returned object to be carried over, and it must
  // exist on both models. `displayType` and `createTime` are not among them, so neither direction
  // copies them.
  const { contentID, title, iconUrl, pubTime, h5Url, srcName, areaID, areaName } = source
  const { commentCount, hitsCount, likeCount, isLike, isFlow, relatedType, act } = source
  return {
    ...{ contentID, title, iconUrl, pubTime, h5Url, srcName, areaID, areaName },
    ...{ commentCount, hitsCount, likeCount, isLike, isFlow, relatedType, act },
  }
}

/** A viewed content item; a row of `watch_history_news`. */
export class WatHistNewsModel extends Model {
  contentID?: string
  displayType?: number
  title?: string
  iconUrl?: string
  commentCount?: number
  pubTime?: string
  isLike?: number
  isFlow?: number
  likeCount?: number
  act?: number
  srcName?: string
  h5Url?: string
  areaID?: number
  areaName?: string
  relatedType?: number
  nickName?: string
  userID?: string
  userPhoto?: string
  userLevel?: number
  loginID?: string
  /** When it was viewed, in seconds since the epoch. */
  createTime?: number
  hitsCount?: number
  homeScore?: string
  homeTeamName?: string
  homeTeamPhoto?: string
  awayScore?: string
  awayTeamName?: string
  awayTeamPhoto?: string
  competitionName?: string
  teamName?: string
  /** Whether the user follows the author. */
  isFavorite = false

  /**
   * `isFavorite` is a boolean in memory but is written as a number, so true is stored as 1.
   * `nickName` and `userID` fall back to an empty string when read.
   */
  static fields: Fields<WatHistNewsModel> = {
    contentID: text.key('contentId'),
    displayType: int,
    title: text,
    iconUrl: text,
    commentCount: int,
    pubTime: text,
    isLike: int,
    isFlow: int,
    likeCount: int,
    act: int,
    srcName: text,
    h5Url: text,
    areaID: int.key('areaId'),
    areaName: text,
    relatedType: int,
    nickName: looseText.or(''),
    userID: looseText.or('').key('userId'),
    userPhoto: text,
    userLevel: int,
    loginID: text.key('loginId'),
    createTime: int,
    hitsCount: int,
    homeScore: text,
    homeTeamName: text,
    homeTeamPhoto: text,
    awayScore: text,
    awayTeamName: text,
    awayTeamPhoto: text,
    competitionName: text,
    teamName: text,
    isFavorite: flag.writtenAs(Number),
  }

  /**
   * The overloads let a caller that surely has rows skip the undefined check; undefined rows give
   * undefined, not an empty list.
   */
  static fromJsonList(rows: unknown[]): WatHistNewsModel[]
  static fromJsonList(rows: unknown[] | undefined): WatHistNewsModel[] | undefined
  static fromJsonList(rows: unknown[] | undefined) {
    return rows?.map((row) => WatHistNewsModel.fromJson(row))
  }

  /** The item's own fields; its author and related match are left to the caller. */
  static displayDataToThis(item: DisDataModel): WatHistNewsModel {
    return WatHistNewsModel.of(_contentOf(item))
  }

  /**
   * The author's columns are renamed for the user model, such as `userPhoto` to `photo`. The
   * related data is parsed from the whole row as JSON, so it finds the score and team columns by
   * their JSON keys.
   */
  toDisplayData(): DisDataModel {
    return DisDataModel.of({
      ..._contentOf(this),
      user: UserDataModel.of({
        id: this.userID,
        nickName: this.nickName,
        photo: this.userPhoto,
        level: this.userLevel,
        isFavorite: this.isFavorite,
      }),
      relatedData: DisRelatedData.fromJson(this.toJson()),
    })
  }
}
