import {
  bool,
  type Checks,
  type Fields,
  int,
  list,
  local,
  looseInt,
  Model,
  records,
  text,
} from '@/platform/model'

/** A team member, or an invitation or application to become one. */
export class TeamAndPlayerModel extends Model {
  playerID?: number
  photo?: string
  phone?: string
  playerName?: string
  realName?: string
  teamAge?: string
  shirtNo?: string
  sportType?: number
  dutys?: number[]
  /** 0 the team invited the player, 1 the player applied. */
  joinType?: number
  /** 0 pending, 1 confirmed, 2 refused, 3 withdrawn. */
  playerState?: number
  /** A row of the list of invitations and applications. */
  isJoinRecord = false

  static fields: Fields<TeamAndPlayerModel> = {
    playerID: looseInt,
    photo: text,
    phone: text,
    playerName: text,
    realName: text,
    teamAge: text,
    shirtNo: text,
    sportType: int,
    dutys: list(looseInt),
    joinType: int,
    playerState: int,
    isJoinRecord: local,
  }

  static checks: Checks = {
    position: text,
    goalNum: int,
    score: int,
    total: int,
    assisted: int,
    totalBoards: int,
  }
}

/** A person on a roster, staff or player. */
export class TeamManager extends Model {
  isJoinMatch?: boolean
  photo?: string
  playerID?: number
  playerName?: string
  shirtNo?: string
  position?: string
  teamID?: number
  age?: number
  nativePlace?: string
  height?: string
  weight?: string
  participatingTime?: string

  static fields: Fields<TeamManager> = {
    isJoinMatch: bool,
    photo: text,
    playerID: int.key('playerId'),
    playerName: text,
    shirtNo: text,
    position: text,
    teamID: int.key('teamId'),
    age: int,
    nativePlace: text,
    height: text,
    weight: text,
    participatingTime: text,
  }
}

/** A team's roster for one competition season. */
export class TeamAndPlayerParticipatModel extends Model {
  teamManager?: TeamManager[]
  teamPlayers?: TeamManager[]

  static fields: Fields<TeamAndPlayerParticipatModel> = {
    teamManager: records(() => TeamManager).omitEmpty(),
    teamPlayers: records(() => TeamManager).omitEmpty(),
  }
}
