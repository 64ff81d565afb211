import { CusCardView } from '@/components/containers/containers'
import { HotAnchorItemView, HotLiveItemView } from '@/components/live/live_room_cards'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { DisplayType } from './display_type'
import { HotMatchLiveItemView } from './hot_match_live_item_view'
import { LoopView } from './loop_view'

export interface GroupCardProps {
  groupType?: number
  groupTitle?: string
  items: DisDataModel[]
  /** Of the competition whose matches are shown. */
  logo?: string
  /** For another size than the banner's own. */
  banner?: { height: number; borderRadius: number }
  className?: string
}

/** The cards of a whole block in a content list. They are rare, so `DisView` loads them when it meets one. */
export default function GroupCards({
  groupType,
  groupTitle: title,
  items,
  logo,
  banner,
  className,
}: GroupCardProps) {
  switch (groupType) {
    case DisplayType.banner:
      return <LoopView items={items} {...banner} />
    case DisplayType.hotCompetition:
      return <CusCardView title={title} className={className} />
    case DisplayType.liveRooms:
      return <HotLiveItemView {...{ title, items, className }} />
    case DisplayType.anchors:
      return <HotAnchorItemView {...{ title, className }} />
    case DisplayType.competitionMatches:
      return <HotMatchLiveItemView {...{ title, items, logo, className }} />
    case DisplayType.menu:
      return <MenusItemView className={className} />
    default:
      return null
  }
}

/** Content lists don't hand a menu's items on, so it has no cells. */
function MenusItemView({ className }: { className?: string }) {
  return <CusCardView className={className} />
}
