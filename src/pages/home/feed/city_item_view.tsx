/*
 * Maps the display type of a row to its card and hands over the one field which that card reads:
 * `item` for a competition, `items` for the other four. A row without its field draws nothing, and
 * neither does a type outside these five.
 */
import { DisplayType } from '@/components/display/display_type'
import { HotAnchorSameCityItemView } from '../cards/hot_anchor_same_city_item_view'
import { HotComItemView } from '../cards/hot_com_item_view'
import { HotOrganiItemView } from '../cards/hot_organi_item_view'
import { HotStarItemView } from '../cards/hot_star_item_view'
import { HotTeamItemView } from '../cards/hot_team_item_view'
import type { DisItemProps } from './dis_item_view'

/** The cards of `DisItemView` that the same-city feed shows, which so loads none of the others. */
export function CityItemView({ displayType, item, items }: DisItemProps) {
  switch (displayType) {
    case DisplayType.hotCompetition:
      return item && <HotComItemView item={item} />
    case DisplayType.anchors:
      // An empty array is truthy, so the card is still drawn, with no items.
      return items && <HotAnchorSameCityItemView items={items} />
    case DisplayType.hotTeams:
      return items && <HotTeamItemView items={items} />
    case DisplayType.hotPlayers:
      return items && <HotStarItemView items={items} />
    case DisplayType.hotOrganisations:
      return items && <HotOrganiItemView items={items} />
    default:
      return null
  }
}
