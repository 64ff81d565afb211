/*
 * Chooses a card for the display types that DisItemView leaves to it, reading from the shared
 * props the one field that the type needs. The list cards draw nothing when their field is
 * undefined, while an empty array still reaches the card.
 */
import { DisView } from '@/components/display/dis_view'
import { DisplayType } from '@/components/display/display_type'
import { HotLiveNewItemView, LiView } from '@/components/live/live_room_cards'
import { HomeAnchorStarListView } from '../cards/home_anchor_star_list_view'
import { CityItemView } from './city_item_view'
import type { DisItemProps } from './dis_item_view'

/** The cards of `DisItemView` that the recommend feed never shows. */
export default function OtherItemView(props: DisItemProps) {
  const { displayType, item, items, blocks, rooms } = props
  switch (displayType) {
    case DisplayType.liveRooms:
      return items && <LiView items={items} />
    case DisplayType.anchorStars:
      return blocks && <HomeAnchorStarListView blocks={blocks} />
    case DisplayType.liveStrip:
      return rooms && <HotLiveNewItemView items={rooms} />
    case DisplayType.anchors:
    case DisplayType.hotTeams:
    case DisplayType.hotPlayers:
    case DisplayType.hotOrganisations:
      // All props go on unchanged, because CityItemView chooses by displayType again.
      return <CityItemView {...props} />
    default:
      // Any type without a case lands here, with the single item, which may be undefined.
      return <DisView groupType={displayType} data={item} />
  }
}
