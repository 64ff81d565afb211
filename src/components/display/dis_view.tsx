import { ContentItemType, CusGraphColumnItem } from '@/components/content/cus_graph_column_item'
import { CusGraphRowItem } from '@/components/content/cus_graph_row_item'
import { CusHlightVideoItem } from '@/components/content/cus_hlight_video_item'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { screen } from '@/platform/screen'
import { DisplayType } from './display_type'
import type { GroupCardProps } from './group_cards'

const GroupCards = screen(() => import('./group_cards'))

const GROUP_TYPES: (number | undefined)[] = [
  DisplayType.banner,
  DisplayType.hotCompetition,
  DisplayType.liveRooms,
  DisplayType.anchors,
  DisplayType.competitionMatches,
  DisplayType.menu,
]

interface Props extends Pick<GroupCardProps, 'groupTitle' | 'logo' | 'banner'> {
  /** A block's items will do for every type: the card of one content shows the first. */
  data: DisDataModel | DisDataModel[] | undefined
  /** The block's display type. */
  groupType: number | undefined
  /** The variant of a content's card: 0 has the close button. */
  displayType?: number
  /** The card's margins, padding and corners. */
  className?: string
  shareMenuDeleteTap?: (data: DisDataModel) => void
}

/** The card of a block in a content list; nothing for a type that has none. */
export function DisView({
  data,
  groupType,
  displayType = 0,
  className,
  shareMenuDeleteTap,
  ...group
}: Props) {
  const items = data ? [data].flat() : []
  if (GROUP_TYPES.includes(groupType)) return <GroupCards {...{ groupType, items, className }} {...group} />
  if (!items[0]) return null
  const card = { data: items[0], displayType, className }
  switch (groupType) {
    case DisplayType.talk:
    case DisplayType.album:
    case DisplayType.pictures:
      return <CusGraphColumnItem itemType={ContentItemType.pictures} {...{ ...card, shareMenuDeleteTap }} />
    case DisplayType.shortVideo:
      return <CusGraphColumnItem itemType={ContentItemType.shortVideo} {...{ ...card, shareMenuDeleteTap }} />
    case DisplayType.article:
      return <CusGraphRowItem {...card} />
    case DisplayType.video:
      return <CusHlightVideoItem {...card} />
    default:
      return null
  }
}
