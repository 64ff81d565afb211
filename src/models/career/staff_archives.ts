import { bool, type Fields, int, looseText, Model, raw, real, record, records, text } from '@/platform/model'

/** A certificate of a coach or a referee. */
export class CoachCerCommandModel extends Model {
  /** True: number, date and image apply. False: a training was attended instead. */
  hasCertificate?: boolean
  certificateNumber?: string
  certificateDate?: string
  certificateImage?: string
  trainer?: string
  trainingDate?: string
  trainingLocation?: string
  /** The level, in the table of the role and the sport. */
  certificateType?: number
  certificateID?: string
  unit?: unknown

  static fields: Fields<CoachCerCommandModel> = {
    hasCertificate: bool,
    certificateNumber: text,
    certificateDate: text,
    certificateImage: text,
    trainer: text,
    trainingDate: text,
    trainingLocation: text,
    certificateType: int,
    certificateID: text,
    unit: raw,
  }
}

export class StaffInfo extends Model {
  realName?: string
  phone?: string
  iDCard?: string
  photo?: string
  height?: number
  weight?: number
  cityID?: number
  career?: string
  settleDate?: string
  /** -1 for none. */
  maxCertificateLevel?: number
  /** Approved or rejected; empty while under review. */
  isAudit?: boolean

  static fields: Fields<StaffInfo> = {
    realName: text,
    phone: text,
    iDCard: text,
    photo: text,
    height: real,
    weight: real,
    cityID: real,
    career: text,
    settleDate: text,
    maxCertificateLevel: real,
    isAudit: bool,
  }
}

export class CocahInfo extends StaffInfo {
  coachID?: string
  auditStatus?: number
  /** The employer. */
  unit?: string

  static fields: Fields<CocahInfo> = {
    ...StaffInfo.fields,
    coachID: looseText,
    auditStatus: real,
    unit: text,
  }
}

export class RefereeInfo extends StaffInfo {
  refereeID?: string
  certificateDate?: string

  static fields: Fields<RefereeInfo> = {
    ...StaffInfo.fields,
    refereeID: looseText,
    certificateDate: text,
  }
}

/** The user's archive as a coach. */
export class MyCoachDataModel extends Model {
  cocahInfo?: CocahInfo
  cocahCertificateList: CoachCerCommandModel[] = []

  static fields: Fields<MyCoachDataModel> = {
    cocahInfo: record(() => CocahInfo).omitEmpty(),
    cocahCertificateList: records(() => CoachCerCommandModel).or(() => []),
  }
}

/** The user's archive as a referee. */
export class MyPraetorDataModel extends Model {
  refereeInfo?: RefereeInfo
  refereeCertificateList?: CoachCerCommandModel[]

  static fields: Fields<MyPraetorDataModel> = {
    refereeInfo: record(() => RefereeInfo).omitEmpty(),
    refereeCertificateList: records(() => CoachCerCommandModel).omitEmpty(),
  }
}
