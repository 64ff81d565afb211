import { type Checks, type Fields, int, Model, records, text } from '@/platform/model'

/** A player entry that a competition recorded under the user's name. */
export class ClaimListItemDataModel extends Model {
  sportType?: number
  playerID?: number
  playerName?: string
  photo?: string
  competitionID?: number
  competitionName?: string
  teamName?: string
  areaName?: string
  /** Why the claim was rejected. */
  reason?: string
  /** 0 not claimed, 1 under review, 3 rejected. */
  validateSataus?: number
  /** 0 a claim, 1 an appeal. */
  reqType?: number

  static fields: Fields<ClaimListItemDataModel> = {
    sportType: int,
    playerID: int.key('playerId'),
    playerName: text,
    photo: text,
    competitionID: int,
    competitionName: text,
    teamName: text,
    areaName: text,
    reason: text,
    validateSataus: int,
    reqType: int,
  }

  static checks: Checks = { shirtNo: text, competitionType: int }
}

export class ClaimListDataModel extends Model {
  /** Free to claim. */
  list?: ClaimListItemDataModel[]
  /** Claimed by someone else. */
  listOther?: ClaimListItemDataModel[]
  /** Already the user's. */
  listBind?: ClaimListItemDataModel[]

  static fields: Fields<ClaimListDataModel> = {
    list: records(() => ClaimListItemDataModel),
    listOther: records(() => ClaimListItemDataModel),
    listBind: records(() => ClaimListItemDataModel),
  }
}
