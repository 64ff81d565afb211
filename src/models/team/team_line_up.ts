import { custom, type Fields, flag, looseReal, looseText, Model } from '@/platform/model'

/** A player on the pitch. Its JSON form is what saving a line-up sends. */
export class TeamDetailLineUpPlayerModel extends Model {
  playerID?: string
  shirtNo?: string
  playerName?: string
  photo?: string
  /** The slot of the formation. */
  position?: string
  /** A fraction of the pitch's width. */
  posX?: number
  /** A fraction of its height. */
  posY?: number
  inTheField?: boolean

  static fields: Fields<TeamDetailLineUpPlayerModel> = {
    playerID: looseText,
    shirtNo: looseText.readOnly(),
    playerName: looseText.readOnly(),
    photo: looseText.readOnly(),
    position: looseText,
    posX: looseReal,
    posY: looseReal,
    inTheField: flag.readOnly(),
  }
}

/** A team's saved line-up. */
export class TeamDetailLineUpDataModel extends Model {
  /** The editors take this as the formation. */
  shirtNo?: string
  lineUp: TeamDetailLineUpPlayerModel[] = []

  static fields: Fields<TeamDetailLineUpDataModel> = {
    shirtNo: looseText,
    lineUp: custom((value) =>
      Array.isArray(value) ? value.map((player) => TeamDetailLineUpPlayerModel.fromJson(player)) : [],
    ),
  }
}
