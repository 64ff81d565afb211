import { FavType } from '@/common/fav_type'
import { OrganiType } from '@/common/organization_enums'
import type { RelationNews, Thing } from '@/common/thing'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { bool, type Fields, int, local, Model, record, records, text } from '@/platform/model'
import { CooperCompModel } from './cooperation'
import { StatsDataModel } from './organi_stats'

export class OrganizationRelatedSchoolModel extends Model {
  logo?: string
  name?: string

  static fields: Fields<OrganizationRelatedSchoolModel> = {
    logo: text,
    name: text,
  }
}

export class OrganizationStatModel extends Model {
  value?: string
  name?: string

  static fields: Fields<OrganizationStatModel> = {
    value: text,
    name: text,
  }
}

/** What partners of other kinds are followed as. */
const FOLLOWED_AS: Partial<Record<number, FavType>> = {
  [OrganiType.Competition]: FavType.competition,
  [OrganiType.Team]: FavType.team,
  [OrganiType.Player]: FavType.player,
}

/** An organisation or, in cooperation lists, a partner of any kind. */
export class OrganiDetailModel extends Model {
  organizationID?: number
  sportType?: number
  name?: string
  shortName?: string
  logo?: string
  /** The cover. */
  pic?: string
  /** 0, without a city name, means nationwide. */
  cityID?: number
  cityName?: string
  grade?: number
  isValidate?: boolean
  isAuditValidate?: boolean
  /** 0 none, 1 cooperating, 2 waiting for confirmation, 3 rejected. */
  cooperationStatus?: number
  introduction?: string
  contacts?: string
  contactNumber?: string
  /** An `OrganiType`. */
  organizationType?: number
  playerCount?: number
  teamCount?: number
  /** The user follows the organisation. */
  isFlow?: boolean
  isAuth?: boolean
  fansCount?: number
  stats?: OrganizationStatModel[]
  cooperationOrgs?: OrganiDetailModel[]
  competitions?: CooperCompModel[]
  statsData?: StatsDataModel
  relatedSchool?: OrganizationRelatedSchoolModel
  /** The waiting or rejected request came from the side that asked for the list. */
  activeCooperative?: boolean
  competitionInfo?: CompDetailsModel

  static fields: Fields<OrganiDetailModel> = {
    organizationID: int,
    sportType: int,
    name: text,
    shortName: text,
    logo: text,
    pic: text,
    cityID: int,
    cityName: text,
    grade: int,
    isValidate: bool.or(false),
    isAuditValidate: bool.or(false),
    cooperationStatus: int,
    introduction: text,
    contacts: text,
    contactNumber: text,
    organizationType: int,
    playerCount: int,
    teamCount: int,
    isFlow: bool.or(false),
    isAuth: bool.or(false),
    fansCount: int,
    stats: records(() => OrganizationStatModel),
    cooperationOrgs: records(() => OrganiDetailModel),
    competitions: records(() => CooperCompModel),
    statsData: record(() => StatsDataModel),
    relatedSchool: record(() => OrganizationRelatedSchoolModel),
    activeCooperative: bool.or(false),
    competitionInfo: record(() => CompDetailsModel),
  }

  get thing(): Thing {
    const { organizationType = 0, organizationID: id, sportType } = this
    return { type: FOLLOWED_AS[organizationType] ?? FavType.organization, id, sportType }
  }

  get relations(): RelationNews[] {
    return [{ ...this.thing, is: this.isFlow, count: this.fansCount }]
  }
}

/** How an organisation treats requests from partners of one kind. */
export class OrganConfig extends Model {
  accessPassWord?: string
  cooperationAllow?: boolean
  /** A manager has to confirm each request. */
  humanAudit?: boolean
  organizationType?: number

  static fields: Fields<OrganConfig> = {
    accessPassWord: text,
    cooperationAllow: bool.or(false),
    humanAudit: bool.or(false),
    organizationType: int,
  }
}

/** The organisation as its managers edit it; it is sent back whole. */
export class OrganiInfoEditModel extends OrganiDetailModel {
  createUserID?: string
  createUserName?: string
  createDate?: string
  configs?: OrganConfig[]

  static fields: Fields<OrganiInfoEditModel> = {
    ...OrganiDetailModel.fields,
    stats: local,
    cooperationOrgs: local,
    competitions: local,
    statsData: local,
    relatedSchool: local,
    activeCooperative: local,
    competitionInfo: local,
    createUserID: text,
    createUserName: text,
    createDate: text,
    configs: records(() => OrganConfig),
  }
}
