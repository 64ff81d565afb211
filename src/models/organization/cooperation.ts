import { type Fields, int, type Json, Model, text } from '@/platform/model'

/** A competition and the state of its cooperation with an organisation. */
export class CooperCompModel extends Model {
  competitionID?: number
  name?: string
  sportType?: number
  logo?: string
  createDate?: string
  cooperationStatus?: number
  hot?: number

  static fields: Fields<CooperCompModel> = {
    competitionID: int,
    name: text,
    sportType: int,
    logo: text,
    createDate: text,
    cooperationStatus: int,
    hot: int,
  }
}

/** One of the user's teams and the state of its cooperation with an organisation. */
export class CooperTeamModel extends Model {
  teamID?: number
  name?: string
  sportType?: number
  logo?: string
  cooperationStatus?: number
  playerCount?: number

  static fields: Fields<CooperTeamModel> = {
    teamID: int,
    name: text,
    sportType: int,
    logo: text,
    cooperationStatus: int,
    playerCount: int,
  }
}

/** A request for cooperation or, between an organisation and a player, for certification. */
export class OrganiCooperApplyModel extends Model {
  organizationID?: number
  targetOrganizationID?: number
  targetOrganizationType?: number
  ownOrganizationType?: number
  /** Empty until the other party asks for its verification code. */
  accessPassWord?: string
  sportType?: number

  static fields: Fields<OrganiCooperApplyModel> = {
    organizationID: int,
    targetOrganizationID: int.key('targetOrganizationId'),
    targetOrganizationType: int,
    ownOrganizationType: int,
    accessPassWord: text,
    sportType: int,
  }

  toJson(): Json {
    return { ...super.toJson(), isValidate: null }
  }
}
