import { levelLabel, userLevel } from '@/models/account/user_data_model'
import { bool, type Fields, looseText, Model, real, text } from '@/platform/model'

/** A row of the support ranking. Teams and users are shown as such rows too. */
export class PlayerRankModel extends Model {
  likeNum?: number
  sportType?: number
  playerID?: string
  playerName?: string
  photo?: string
  shirtNo?: string
  isSelected?: boolean = false
  level?: number
  lvLabel?: string
  lvColor?: string
  vipId?: string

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
    vipId: looseText,
  }
}

export class TeamRankModel extends Model {
  likeNum?: number
  teamId?: string
  logo?: string
  teamName?: string

  static fields: Fields<TeamRankModel> = {
    likeNum: real,
    teamId: looseText.or('null'),
    logo: text,
    teamName: text,
  }

  toPlayerSupportRankModel(): PlayerRankModel {
    return PlayerRankModel.of({
      likeNum: this.likeNum,
      playerID: this.teamId,
      playerName: this.teamName,
      photo: this.logo,
    })
  }
}

export class UserContriRankModel extends Model {
  /** What the user contributed. */
  val?: number
  userId?: string
  photo?: string
  nickName?: string
  level?: number
  lvLabel?: string
  lvColor?: string
  vipId?: string

  static fields: Fields<UserContriRankModel> = {
    val: real,
    userId: text,
    photo: text,
    nickName: text,
    level: userLevel,
    lvLabel: levelLabel,
    lvColor: looseText,
    vipId: looseText,
  }

  toPlayerSupportRankModel(): PlayerRankModel {
    const { val, userId, nickName, ...alike } = this as UserContriRankModel
    return PlayerRankModel.of({ ...alike, likeNum: val, playerID: userId, playerName: nickName })
  }
}
