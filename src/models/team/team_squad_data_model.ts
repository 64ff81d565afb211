/*
 * Reads the squads of a match, section by section with the players and officials of both sides,
 * and separately the split of one team into those taking part and those not. Each class lists its
 * readers in fields, and nested objects are built by the classes named there.
 */
import { PatingPlayer, PlayerInfoModel } from '@/models/player/player_info_data_model'
import {
  type Checks,
  custom,
  cutInt,
  type Fields,
  int,
  list,
  looseText,
  Model,
  record,
  records,
} from '@/platform/model'

/** The officials of both teams. */
export class TeamMembers extends Model {
  homeLeaderName?: string
  homeLeaderContact?: string
  awayLeaderName?: string
  awayLeaderContact?: string
  homeCoach?: string
  awayCoach?: string

  static fields: Fields<TeamMembers> = {
    homeLeaderName: looseText,
    homeLeaderContact: looseText,
    awayLeaderName: looseText,
    awayLeaderContact: looseText,
    homeCoach: looseText,
    awayCoach: looseText,
  }
}

/** One section of a match's squads. */
export class TeamSquadDataModel extends Model {
  sectionName?: string
  /** 10 the roster, 14 injuries and suspensions. */
  sectionType?: number
  homePlayers?: PlayerInfoModel[]
  awayPlayers?: PlayerInfoModel[]
  teamMembers?: TeamMembers

  static fields: Fields<TeamSquadDataModel> = {
    sectionName: looseText,
    sectionType: cutInt,
    homePlayers: records(() => PlayerInfoModel).omitEmpty(),
    awayPlayers: records(() => PlayerInfoModel).omitEmpty(),
    teamMembers: record(() => TeamMembers).omitEmpty(),
  }
}

/** Who of a team takes part in a match, and who doesn't. */
export class TeamPatData extends Model {
  /**
   * The empty lists serve objects built without JSON; when reading, both keys are required and a
   * missing one throws a TypeError.
   */
  pating: PatingPlayer[] = []
  noPating: PatingPlayer[] = []

  static fields: Fields<TeamPatData> = {
    pating: list(custom(PatingPlayer.fromJosn)).required(),
    noPating: list(custom(PatingPlayer.fromJosn)).required(),
  }

  /**
   * patingCount is checked on reading but has no field, so its value is not kept.
   */
  static checks: Checks = { patingCount: int }
}
