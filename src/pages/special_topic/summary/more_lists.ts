import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { G } from '@/utils/g'

/** These lists have no screen yet, nor a route that could say so. */
const _notOpenYet = () => G.toast('该功能暂未开放')

export const openMatches = (_organization: OrganiDetailModel) => _notOpenYet()
export const openVideos = (_organization: OrganiDetailModel, _videoType: number) => _notOpenYet()
