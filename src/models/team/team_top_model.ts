import { cutInt, type Fields, looseText, Model } from '@/platform/model'

/** A pinned team, identified by user, list and team. */
export class TeamTopModel extends Model {
  /** Which of the user's team lists the pin belongs to. */
  topType?: number
  userID?: string
  teamID?: number
  addTime?: string
  updateTime?: string

  static fields: Fields<TeamTopModel> = {
    topType: cutInt,
    userID: looseText.key('userId'),
    teamID: cutInt,
    addTime: looseText,
    updateTime: looseText,
  }
}
