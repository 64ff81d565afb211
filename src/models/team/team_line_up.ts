import {
  type Checks,
  custom,
  type Fields,
  flag,
  looseInt,
  looseReal,
  looseText,
  Model,
  records,
} from '@/platform/model'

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

const _players = records(() => TeamDetailLineUpPlayerModel).or(() => [])

/** A team's saved line-up. */
export class TeamDetailLineUpDataModel extends Model {
  /** The editors take this as the formation. */
  shirtNo?: string
  lineUp: TeamDetailLineUpPlayerModel[] = []

  static fields: Fields<TeamDetailLineUpDataModel> = {
    shirtNo: looseText,
    lineUp: custom((value, json) => _players.read(Array.isArray(value) ? value : undefined, json)),
  }

  static checks: Checks = { playerID: looseInt }
}
