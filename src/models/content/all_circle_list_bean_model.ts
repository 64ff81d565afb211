import type { CompData } from '@/models/match/mat_comp'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import type { TeamModel } from '@/models/team/team_model'
import type { CircleMainPageCircleDataModel } from './circle_models'

/** What a post is tied to, as picked in "全部圈子". One of the five records is set. */
export interface AllCircleListBeanModel {
  /** The `tabMobileType` of its tab. */
  kind: number
  relatedType?: number
  relatedTypeID?: string
  relatedName?: string
  relatedIcon?: string
  circleData?: CircleMainPageCircleDataModel
  matchData?: MatInfoDataModel
  teamData?: TeamModel
  competitionData?: CompData
  organizationData?: OrganiDetailModel
}
