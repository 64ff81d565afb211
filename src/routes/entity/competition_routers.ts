import type { ReactNode } from 'react'
import type { CompDetailsModel, CompetitionData } from '@/models/competition/comp_details_model'
import type { ContentData } from '@/models/content/content_data'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { Struct } from '@/platform/model'

/** Also the context of the competition page's tabs. */
export class CompPageRouter extends Struct {
  tabIndex?: number
  sportType?: number
  competitionID?: number
  competitionName?: string
  competitionLogo?: string
  competitionData?: CompetitionData
  seasonID?: number
  /** Shown until the competition is loaded. */
  title?: string
  competitionType?: number
  userRole?: number
  periods?: CompDetailsModel['periods']
  periodGroups?: CompDetailsModel['periodGroups']
  ruleDescription?: string
  winDescription?: string
  vipID?: string
  hasRankingPoints?: boolean
  /** Players per side. */
  competitionRules?: number

  /** What the schedule and the rankings need of a competition's record. */
  static ofDetail(detail: CompDetailsModel, more: Partial<CompPageRouter> = {}): CompPageRouter {
    return CompPageRouter.of({
      sportType: detail.sportType,
      competitionID: detail.competitionID,
      competitionName: detail.competitionName,
      competitionLogo: detail.competitionLogo,
      competitionData: detail.competitionData,
      seasonID: detail.seasonID,
      competitionType: detail.competitionType,
      userRole: detail.userRole,
      periods: detail.periods,
      periodGroups: detail.periodGroups,
      ruleDescription: detail.ruleDescription,
      winDescription: detail.winDescription,
      ...more,
    })
  }
}

export class CompetitionTeamRankViewRouter extends Struct {
  sportType?: number
  competitionID?: number
  prizeID?: string
  /** Shown until the prize is loaded. */
  title?: string
}

export class CompRankSharePageRouter extends Struct {
  shareTitle?: string
  groupName?: string
  competitionID?: number
  competitionLogo?: string
  competitionName?: string
  shareUrl?: string
  competitionData?: CompetitionData
  /** The ranking to capture. */
  content?: ReactNode
  /** The viewer's role in the competition. */
  userRole?: number
  date?: number
  sportType?: number
  codeKind = 1
}

export class CompSponsorsArticlePageRouter extends Struct {
  title?: string
  items?: ContentData[]
}

export class CompMoreRouter extends Struct {
  /** Only the hot competitions, or only the others; absent for all. */
  isHot?: boolean
  /** Starts with the home city and the home tab's sport. */
  isSameCity = false
  /** The organisation that is looking for partners. */
  organizationRouter?: OrganiPageRouter
}

export class OrganiPageRouter extends Struct {
  organizationID?: number
  name?: string
  logo?: string
  extra?: string
  sportType?: number
  /** `OrganiType` values: of the partners to show, and of the organisation itself. */
  partnerKind?: number
  organizationKind?: number
  isManager = false
  /** Its current partners, written back by the page. */
  selection?: OrganiDetailModel[]
}

export class CooperationAgencyControllerRouter extends Struct {
  /** The `OrganiType` that is shown first. */
  organizationType?: number
  /** Only the organisation's `partnerKind` is listed, for it to cooperate with. */
  isSingleKind = false
  organization?: OrganiPageRouter
}
