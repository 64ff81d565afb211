import type { LiSourceModel } from '@/models/live/li_source_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { G } from '@/utils/g'

export interface GiftSheetArgs {
  chatRoomID?: string
  matchInfo?: MatDetailModel
  liveSources?: LiSourceModel[]
  isSupportHomeTeam?: boolean
  isLiveRoom?: boolean
}

export const LiChatGiftView = {
  /** The gift sheet has no screen yet, and the user is told so. */
  show: (_args: GiftSheetArgs): void => G.toast('该功能暂未开放'),
}
