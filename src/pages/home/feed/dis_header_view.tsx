/*
 * Draws the heading of a feed section and decides by the section's type what its 更多 is called and
 * does. A tap looks the type up in one table, whose actions push a screen, start a page, fire an
 * event or show a toast. The group and the same-city flag are passed to the action at the moment
 * of the tap, so the table itself holds no state.
 */
import { AppBarMatchEBModel, HomeControlEBModel } from '@/common/events'
import { DisComHotTopHeadView, DisplaySecHeadView } from '@/components/display/display_sec_head_view'
import { DisplayType } from '@/components/display/display_type'
import type { GroupDataModel } from '@/models/content/feed_models'
import { CompMoreView } from '@/pages/competition/comp_more_view'
import { MyCompView } from '@/pages/my_competition/my_comp_view'
import { LiveMoreRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './feed.module.css'
import { typeOf } from './sections'

/** The key of the round-the-clock news. */
const _sevenTwentyFourGroupKey = 'sevenTwentyFour'
const FOLLOWED_COMPETITIONS_TAB = 2
/**
 * Keyed by the section's `groupKey`: 'btblive' opens the list with live type 3 and sport type 1. A
 * key that is not here falls back to 2 and 2 in `MORE`, which differs from 'otherlive' with its 3
 * and 2.
 */
const LIVE_LISTS = new Map([
  ['hotlive', { liveType: 1, sportType: 2 }],
  ['fblive', { liveType: 3, sportType: 0 }],
  ['btblive', { liveType: 3, sportType: 1 }],
  ['otherlive', { liveType: 3, sportType: 2 }],
])

interface Props {
  group: GroupDataModel
  isSameCity?: boolean
  hideMore?: boolean
  className?: string
}

/**
 * Undefined leaves the wording to `DisplaySecHeadView`.
 */
function _moreTitle(group: GroupDataModel): string | undefined {
  if (typeOf(group) === DisplayType.liveRooms) return group.groupKey === 'hotlive' ? '更多热门' : '更多直播'
  return typeOf(group) === DisplayType.anchorStars ? '更多主播' : undefined
}

/**
 * A type without an entry is legal: the lookup ends in `?.`, so its tap does nothing.
 */
const MORE: Partial<Record<number, (group: GroupDataModel, isSameCity: boolean) => void>> = {
  [DisplayType.hotCompetition]: (_, isSameCity) => CompMoreView.startMyself({ isSameCity }),
  [DisplayType.liveRooms]: ({ groupKey = '' }) =>
    G.pushNamed(
      '/homeHotLiveMoreView',
      LiveMoreRouter.of(LIVE_LISTS.get(groupKey) ?? { liveType: 2, sportType: 2 }),
    ),
  // Only the same-city feed narrows the list to the chosen city; elsewhere the argument is
  // undefined.
  [DisplayType.anchors]: (_, isSameCity) =>
    G.pushNamed('/displayPopularyAnchorList', isSameCity ? G.homeCityID : undefined),
  [DisplayType.anchorStars]: () => G.pushNamed('/displayPopularyAnchorList'),
  [DisplayType.competitionMatches]: () => MyCompView.startMyself(FOLLOWED_COMPETITIONS_TAB),
  [DisplayType.hotMatches]: () => G.eventBus.fire(AppBarMatchEBModel.of({ tabIndex: 1 })),
  [DisplayType.hotActivity]: () => G.pushNamed('/displayHotActivityListView'),
  [DisplayType.special]: () => G.pushNamed('/displaySelectSpecialListView'),
  [DisplayType.knowledge]: () => G.pushNamed('/displayKnowledgeBaseView'),
  [DisplayType.competitionRanking]: () => G.pushNamed('/displayComHotTopListView'),
  [DisplayType.hotTeams]: () => G.pushNamed('/sameCityHotTeamListView'),
  [DisplayType.hotPlayers]: () => G.pushNamed('/sameCityHotPlayerListView'),
  [DisplayType.hotOrganisations]: () => G.pushNamed('/hotOrganizationListView'),
  [DisplayType.liveStrip]: () => G.eventBus.fire(new HomeControlEBModel()),
  [DisplayType.newsFlash]: () => G.toast('待H5开发'),
}

/** A section's header. Banners and the menu have none. */
export function DisHeaderView({ group, isSameCity = false, hideMore, className }: Props) {
  // The type can be undefined, for which the tap below looks up 0, as a record needs a number for
  // its key.
  const type = typeOf(group)
  if (type === DisplayType.banner || type === DisplayType.menu) return null
  return (
    <DisplaySecHeadView
      title={group.groupName}
      logo={
        group.groupKey === _sevenTwentyFourGroupKey && (
          <img className={styles.flash} src={Res.png('home_kuai_xun_icon')} alt="快讯" />
        )
      }
      moreTitle={_moreTitle(group)}
      bottomView={
        type === DisplayType.competitionRanking && <DisComHotTopHeadView className={styles.ranking} />
      }
      onTapMore={() => MORE[type ?? 0]?.(group, isSameCity)}
      {...{ hideMore, className }}
    />
  )
}
