import { type Fields, int, list, Model, text } from '@/platform/model'

/** A user's claim to a player entry of a competition. */
export class UserRequestClaimModel extends Model {
  competitionID?: number
  sportType?: number
  /** 0 a claim, 1 an appeal. */
  reqType?: number
  playerID?: number
  playerName?: string
  reason?: string
  /** The addresses of the pictures that prove it. */
  reqProof?: string[]

  static fields: Fields<UserRequestClaimModel> = {
    competitionID: int.key('CompetitionID'),
    sportType: int.key('SportType'),
    reqType: int.key('ReqType'),
    playerID: int,
    playerName: text,
    reason: text.key('Reason'),
    reqProof: list(text).key('ReqProof'),
  }
}
