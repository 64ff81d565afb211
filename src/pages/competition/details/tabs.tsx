/*
 * Turns the menu in a competition's record into the tabs of its page. TAB_VIEWS maps each known id
 * to a function that draws its view, and tabsOf pairs the server's entries, in their order, with
 * those functions. CompDetailsState keeps the resulting list, and the page calls each draw with
 * the current detail, the state and whether the tab is shown. Since the functions get these at
 * drawing time, a tab doesn't hold on to an old record.
 */
import type { ReactNode } from 'react'
import { CusLoadErrorView } from '@/components/lists/empty_views'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import { CompeRankView } from '@/pages/competition_data/compe_rank_view'
import { ScheduleViewV2 } from '@/pages/competition_data/schedule_view'
import { CompVideoView } from '@/pages/replay/comp_video_view'
import { VShopGoodListView } from '@/pages/shop/v_shop_good_list_view'
import { TeamAlbumView } from '@/pages/team/team_album_view'
import { tryParseInteger } from '@/platform/loose'
import { screen } from '@/platform/screen'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import HomeView from '../home/home_body'
import type { CompDetailsState } from './comp_details_state'
import { CompTab } from './comp_tab'

const SHOP_OF_COMPETITION = 2

/**
 * These views come through dynamic imports, so their modules aren't loaded along with this one.
 */
const CompTeamView = screen(() => import('../teams/comp_team_body'))
const CompetitionInfoWidget = screen(() => import('../info/comp_info_body'))
const CompContView = screen(() => import('../feed/comp_cont_body'))
const ApplyInfoView = screen(() => import('../apply/apply_info_body'))
const CompPopularityView = screen(() => import('../popularity/comp_popularity_body'))

type Draw = (detail: CompDetailsModel, page: CompDetailsState, isShown: boolean) => ReactNode

/**
 * Joins the record with what the page holds beside it: the title it was opened with, the periods
 * and parts of the info. Each of these may be undefined. It is built anew on each draw and so
 * follows a refresh.
 */
const _router = (detail: CompDetailsModel, { info, loader, props }: CompDetailsState) =>
  CompPageRouter.ofDetail(detail, {
    title: props.args.title,
    periods: loader.value?.periods,
    competitionRules: info?.competitionRules,
    hasRankingPoints: info?.hasRankingPoints,
    vipID: info?.vipID,
  })

/**
 * The team route knows the competition's state as competitionState, so that field is renamed while
 * the others keep their names.
 */
function _teamsRouter(detail: CompDetailsModel) {
  const { sportType, competitionID, state, competitionName, seasonID, competitionData, userRole } = detail
  const competition = { competitionID, competitionName, seasonID, competitionData }
  return TeamDetailsPageRouter.of({ sportType, competitionState: state, userRole, ...competition })
}

/** A tab without a line is left out. */
const TAB_VIEWS: Partial<Record<number, Draw>> = {
  [CompTab.home]: (detail, page) => (
    <HomeView
      detail={detail}
      showsHeader={page.banner !== undefined}
      controller={page.loader.controller}
      onRefresh={page.refresh}
      animateTo={page.animateTo}
    />
  ),
  // Only missing periods lead to the error view; an empty list is truthy and still draws the
  // schedule. The button reloads the whole page's data, since the periods have no request of their
  // own here.
  [CompTab.schedule]: (detail, page) =>
    page.loader.value?.periods ? (
      <ScheduleViewV2 router={_router(detail, page)} />
    ) : (
      <CusLoadErrorView showButton onTap={() => void page.run(() => page.loader.refresh())} />
    ),
  [CompTab.ranking]: (detail, page) => <CompeRankView router={_router(detail, page)} />,
  [CompTab.teams]: (detail) => <CompTeamView router={_teamsRouter(detail)} />,
  [CompTab.info]: (detail, page) => <CompetitionInfoWidget router={_router(detail, page)} />,
  [CompTab.content]: (detail) => <CompContView detail={detail} />,
  [CompTab.videos]: (detail, page) => <CompVideoView router={_router(detail, page)} />,
  [CompTab.applyInfo]: (detail) => <ApplyInfoView detail={detail} />,
  [CompTab.album]: ({ sportType, competitionID, seasonID }) => (
    <TeamAlbumView
      args={TeamDetailsPageRouter.of({ sportType, competitionID, seasonID, competitionAlbums: true })}
      isEmbedded
    />
  ),
  // The only entry that uses isShown; the others draw the same whether or not their tab is in
  // front.
  [CompTab.popularity]: (detail, _, isShown) => <CompPopularityView data={detail} isShown={isShown} />,
  [CompTab.shop]: ({ sportType, competitionID }) => (
    <VShopGoodListView
      relatedType={SHOP_OF_COMPETITION}
      relatedTypeID={competitionID?.toString()}
      sportType={sportType}
    />
  ),
}

export interface MenuTab {
  /** As the server wrote it. */
  tabID: string
  /** Tells two tabs of one id apart. */
  key: string
  name: string
  draw: Draw
}

/** Nothing when the record has no menu. Of several, the last counts. */
export function tabsOf({ competitionData }: CompDetailsModel): MenuTab[] | undefined {
  // A record without groups yields an empty list here, and so undefined below, upon which _apply
  // keeps the tabs it had.
  const menus = competitionData?.groupData?.filter(({ groupKey }) => groupKey === 'menus') ?? []
  const menu = menus.flatMap(({ list = [] }) => list).at(-1)
  if (!menu) return undefined
  // A menu without entries gives an empty list, not undefined, and so does clear the tabs.
  return (menu.displayDatas ?? []).flatMap(({ contentID: tabID = '', title: name = '' }, at, items) => {
    // An id that is no integer becomes -1, which has no view. Such an entry is dropped, as is one
    // with an unlisted number such as '10'.
    const draw = TAB_VIEWS[tryParseInteger(tabID) ?? -1]
    // Counts the earlier entries of the same id: two entries '5' get the keys "5 0" and "5 1". The
    // key doesn't depend on the place among other tabs, which lets _apply find the shown tab again
    // after a refresh.
    const twins = items.slice(0, at).filter(({ contentID }) => contentID === tabID).length
    return draw ? { tabID, key: `${tabID} ${twins}`, name, draw } : []
  })
}
