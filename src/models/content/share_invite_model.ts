import { type Fields, int, Model, text } from '@/platform/model'
import { CompDetailsModel } from '../competition/comp_details_model'

/** An invitation to share. */
export class ShareInviteModel extends Model {
  /** 0 join a team, 1 register for a competition, 2 follow it, 3 settle in. */
  type?: number
  /** The mini program's page, opened with `scene`. */
  page?: string
  scene?: string
  sportType?: number
  competitionID?: number
  compName?: string
  compLogo?: string
  compCover?: string
  compStartDate?: string
  compEndDate?: string
  teamID?: number
  teamName?: string
  teamLogo?: string
  teamPlayerSum?: number
  /** What the QR code of the official account holds. */
  gzhQRContent?: string
  compQRContent?: string

  static fields: Fields<ShareInviteModel> = {
    type: int,
    page: text,
    scene: text,
    sportType: int,
    competitionID: int,
    compName: text,
    compLogo: text,
    compCover: text,
    compStartDate: text,
    compEndDate: text,
    teamID: int,
    teamName: text,
    teamLogo: text,
    teamPlayerSum: int,
    gzhQRContent: text,
    compQRContent: text,
  }

  getCompModel(): CompDetailsModel {
    return CompDetailsModel.of({
      competitionID: this.competitionID,
      competitionLogo: this.compLogo,
      competitionName: this.compName,
      sportType: this.sportType,
      startDate: this.compStartDate,
      endDate: this.compEndDate,
    })
  }
}
