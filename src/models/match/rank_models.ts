/*
 * Holds ranking rows for players, teams and contributing users, and converts the last two into the
 * player form, so that one kind of row can show all three.
 */
import { levelLabel, userLevel } from '@/models/account/user_data_model'
import { bool, type Fields, looseText, Model, real, text } from '@/platform/model'

/** A row of the support ranking. Teams and users are shown as such rows too. */
export class PlayerRankModel extends Model {
  likeNum?: number
  sportType?: number
  /**
   * Also holds a team's or user's id after conversion. An id missing from the input is read as the
   * string 'null', which is truthy, so a plain emptiness check does not catch it.
   */
  playerID?: string
  playerName?: string
  photo?: string
  shirtNo?: string
  isSelected?: boolean = false
  level?: number
  lvLabel?: string
  lvColor?: string
  vipID?: string

  static fields: Fields<PlayerRankModel> = {
    likeNum: real,
    sportType: real,
    playerID: looseText.or('null'),
    playerName: text,
    photo: text,
    shirtNo: text,
    isSelected: bool,
    level: userLevel,
    lvLabel: levelLabel,
    lvColor: looseText,
    vipID: looseText.key('vipId'),
  }
}

export class TeamRankModel extends Model {
  likeNum?: number
  teamID?: string
  logo?: string
  teamName?: string

  static fields: Fields<TeamRankModel> = {
    likeNum: real,
    teamID: looseText.or('null').key('teamId'),
    logo: text,
    teamName: text,
  }

  /**
   * A team with `teamID` '7' and 12 likes becomes a row with `playerID` '7' and `likeNum` 12. The
   * sport and level are not passed on.
   */
  toPlayerSupportRankModel(): PlayerRankModel {
    return PlayerRankModel.of({
      likeNum: this.likeNum,
      playerID: this.teamID,
      playerName: this.teamName,
      photo: this.logo,
    })
  }
}

export class UserContriRankModel extends Model {
  /** What the user contributed. */
  val?: number
  userID?: string
  photo?: string
  nickName?: string
  level?: number
  lvLabel?: string
  lvColor?: string
  vipID?: string

  static fields: Fields<UserContriRankModel> = {
    val: real,
    userID: text.key('userId'),
    photo: text,
    nickName: text,
    level: userLevel,
    lvLabel: levelLabel,
    lvColor: looseText,
    vipID: looseText.key('vipId'),
  }

  /**
   * Three properties are renamed and the rest pass through under the same names, so a field added
   * to this class also lands in the player row. The cast gives the rest object a concrete type
   * instead of one tied to `this`.
   */
  toPlayerSupportRankModel(): PlayerRankModel {
    const { val, userID, nickName, ...alike } = this as UserContriRankModel
    return PlayerRankModel.of({ ...alike, likeNum: val, playerID: userID, playerName: nickName })
  }
}
