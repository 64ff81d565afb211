/*
 * Chooses the card for a row of the home feeds and gives it the one field that its type reads.
 * Cards that are imported here can draw at once, while a group of other types goes through
 * `OtherItemView`, whose module is fetched by a dynamic import. Rows of matches pass through small
 * components of their own, because they follow the score pushes and put their matches in order
 * again when a phase changes.
 */
import { useSyncExternalStore } from 'react'
import { DisplayType } from '@/components/display/display_type'
import { HotMatchLiveItemView } from '@/components/display/hot_match_live_item_view'
import { phaseOf, sortHotMatches } from '@/components/display/hot_match_texts'
import { HotMatchView } from '@/components/display/hot_match_view'
import { HomeRecLoopView } from '@/components/display/loop_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { DisGroupModel } from '@/models/content/feed_models'
import type { MatDetailsLiveModel } from '@/models/match/mat_details_live_model'
import { cx } from '@/platform/class_names'
import { Provider } from '@/platform/notifier'
import { screen } from '@/platform/screen'
import { ScorePushModelNoti } from '@/provider/score_push_model_noti'
import { ComHotTopView } from '../cards/com_hot_top_view'
import { DisplaySelSpeView } from '../cards/display_sel_spe_view'
import { HotActivityView } from '../cards/hot_activity_view'
import { HotComItemView } from '../cards/hot_com_item_view'
import { KnowlBaseView } from '../cards/knowl_base_view'
import { SevenTwentyFourItemView } from '../cards/seven_twenty_four_item_view'
import { HomeMenuView } from '../menu/home_menu_view'
import styles from './feed.module.css'

/**
 * A static import of this module anywhere in the same bundle would undo the split.
 */
const OtherItemView = screen(() => import('./other_item_view'))

/** A card takes the one kind of data that its type has, and shows nothing without it. */
export interface DisItemProps {
  displayType: number | undefined
  item?: DisDataModel
  items?: DisDataModel[]
  block?: DisGroupModel
  blocks?: DisGroupModel[]
  rooms?: MatDetailsLiveModel[]
  /**
   * Tells a card that no other follows it. Here it reaches the followed competitions, which leave
   * out a style when it is set, and the news flashes.
   */
  isLast?: boolean
}

/** The card of a row of the home feeds. */
export function DisItemView(props: DisItemProps) {
  const { displayType, item, items, block, isLast = false } = props
  switch (displayType) {
    case DisplayType.talk:
    case DisplayType.album:
    case DisplayType.article:
    case DisplayType.pictures:
    case DisplayType.video:
    case DisplayType.shortVideo:
    case DisplayType.liveRooms:
    case DisplayType.anchorStars:
    case DisplayType.liveStrip:
    case DisplayType.anchors:
    case DisplayType.hotTeams:
    case DisplayType.hotPlayers:
    case DisplayType.hotOrganisations:
      // All props go along, since the choice between these types and their fields is made again
      // inside.
      return <OtherItemView {...props} />
    case DisplayType.banner:
      return items && <HomeRecLoopView items={items} />
    case DisplayType.competitionMatches:
      return block && <CompetitionMatches block={block} isLast={isLast} />
    case DisplayType.hotCompetition:
      return item && <HotComItemView item={item} />
    case DisplayType.menu:
      return items && <HomeMenuView items={items} />
    case DisplayType.hotMatches:
      return block && <HotMatches block={block} />
    case DisplayType.hotActivity:
      return item && <HotActivityView item={item} />
    case DisplayType.special:
      return item && <DisplaySelSpeView item={item} />
    case DisplayType.knowledge:
      return items && <KnowlBaseView items={items} />
    case DisplayType.competitionRanking:
      return item && <ComHotTopView item={item} />
    case DisplayType.newsFlash:
      return item && <SevenTwentyFourItemView item={item} isLast={isLast} />
    default:
      return null
  }
}

/** In the order of the moment: a kick-off moves a match up. The cards draw their own scores. */
function useLiveOrder({ displayDatas = [] }: DisGroupModel): DisDataModel[] {
  // The snapshot is a string, which React compares by value: with phases 0 and 1 it is "0,1", and
  // a push that leaves both as they are draws nothing again. Returning a new array instead would
  // look like a change at each comparison. React calls `addListener` as a bare function and uses
  // what it returns to unsubscribe.
  useSyncExternalStore(Provider.of(ScorePushModelNoti).addListener, () => displayDatas.map(phaseOf).join())
  return sortHotMatches(displayDatas)
}

/**
 * A component of its own, because a hook may not be called in just one branch of the switch in
 * `DisItemView`.
 */
function HotMatches({ block }: { block: DisGroupModel }) {
  return <HotMatchView items={useLiveOrder(block)} />
}

/**
 * The block's key doubles as the id of the competition.
 */
function CompetitionMatches({ block, isLast }: { block: DisGroupModel; isLast: boolean }) {
  return (
    <HotMatchLiveItemView
      title={block.groupName}
      items={useLiveOrder(block)}
      logo={block.groupImgUrl}
      sportType={block.sportType}
      competitionID={block.groupKey}
      bgColor="#F4F4F4"
      className={cx(styles.competition, !isLast && styles.beforeAnother)}
    />
  )
}
