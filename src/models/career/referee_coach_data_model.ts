import { type Checks, type Fields, int, Model, text } from '@/platform/model'
import { TimeTool } from '@/utils/text/time_tool'

/** A row of the lists of referees and of coaches. */
export class RefereeCoachDataModel extends Model {
  refereeID?: number
  coachID?: number
  realName?: string
  photo?: string
  userID?: string
  organizationName?: string
  certificateAbbreviation?: string
  certificateLevel?: string
  certificateDate?: string

  static fields: Fields<RefereeCoachDataModel> = {
    refereeID: int,
    coachID: int,
    realName: text,
    photo: text,
    userID: text,
    organizationName: text,
    certificateAbbreviation: text,
    certificateLevel: text,
    certificateDate: text,
  }

  static checks: Checks = {
    cityID: int,
    maxCertificateLevel: int,
    maxCertificateLevelName: text,
    height: int,
    weight: int,
    career: int,
    auditStatus: int,
    highestCertificate: int,
    SportType: int,
    organizationType: int,
  }

  protected afterRead(): void {
    // A date in a form we don't know is shown as it came.
    const date = TimeTool.tryParse(this.certificateDate)
    if (date) this.certificateDate = TimeTool.formatYYYYMMDD(date)
  }
}
