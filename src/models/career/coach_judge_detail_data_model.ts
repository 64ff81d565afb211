/*
 * Models the profile page of a coach or referee, whose two institutions share one shape. A profile
 * is completed in two steps: the reply is read first, then `setExtraInfo` adds the values that the
 * request was made with.
 */
import { bool, type Fields, int, local, Model, record, records, text } from '@/platform/model'
import { RefereeStatistics } from './referee_statistics'

export class OrganizationModel extends Model {
  logo?: string
  name?: string
  areaName?: string
  regDate?: string
  regAssociation?: string

  static fields: Fields<OrganizationModel> = {
    logo: text,
    name: text,
    areaName: text,
    regDate: text,
    regAssociation: text,
  }
}

/** The profile of a coach or a referee. */
export class CoachJudgeDetailDataModel extends Model {
  realName?: string
  photo?: string
  signature?: string
  fansSum?: number
  followSum?: number
  isFlow?: boolean
  /**
   * A level number whose meaning depends on role and sport, so it needs `isReferee` and
   * `sportType` beside it.
   */
  maxCertificateLevel?: number
  maxCertificateDate?: string
  /** Where the person teaches. */
  organization?: OrganizationModel
  /** Where the person is registered. */
  association?: OrganizationModel
  experience?: RefereeStatistics[]
  /**
   * This and the next two are `local` fields, filled by `setExtraInfo` after reading.
   */
  personID?: number
  sportType?: number
  isReferee?: boolean

  static fields: Fields<CoachJudgeDetailDataModel> = {
    realName: text,
    photo: text,
    signature: text,
    fansSum: int,
    followSum: int,
    isFlow: bool,
    maxCertificateLevel: int,
    maxCertificateDate: text,
    organization: record(() => OrganizationModel),
    association: record(() => OrganizationModel),
    experience: records(() => RefereeStatistics),
    personID: local,
    sportType: local,
    isReferee: local,
  }

  /** The reply doesn't repeat what it was asked with. */
  setExtraInfo(asked: Pick<CoachJudgeDetailDataModel, 'personID' | 'isReferee' | 'sportType'>): void {
    // Copies every own key of the argument, even one set to undefined or beyond the three named in
    // the type.
    Object.assign(this, asked)
  }
}
