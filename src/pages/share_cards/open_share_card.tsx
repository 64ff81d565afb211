import type { UserShareEventModel } from '@/models/account/user_activity_models'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import type { ShareInviteModel } from '@/models/content/share_invite_model'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'

export interface TeamCard {
  kind: 'team'
  teamLogo?: string
  teamName?: string
  sportType?: number
}

interface RoomCard {
  kind: 'room'
  room: LiRoomDetailDataModel
  /** False: an invitation in place of the time. */
  showLiveTime: boolean
}

/** What a card shows, besides the code of `shareUrl`. */
export type ShareCard = {
  shareUrl: string
  userShareEvent?: UserShareEventModel
} & (
  | TeamCard
  | RoomCard
  | { kind: 'competition'; competition: CompDetailsModel }
  | { kind: 'organisation'; organisation: OrganiDetailModel }
  | { kind: 'invitation'; shareInvite: ShareInviteModel }
  | { kind: 'link' }
)

const ShareCardView = screen(() => import('./cards/share_card_body'))

/** Shows the card on a page of its own, from which it can be saved and shared. */
export function openShareCard(card: ShareCard): void {
  void showPage(<ShareCardView {...card} />)
}
