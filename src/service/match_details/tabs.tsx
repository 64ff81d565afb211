import { type ComponentType, Fragment, type ReactNode } from 'react'
import { MatStateType } from '@/common/match_status'
import { SportType } from '@/common/sport_type'
import type { CusInputController } from '@/components/input/cus_input_controller'
import { TabBarDataModel } from '@/models/config/tab_models'
import type { LiveAuthorRatesModel } from '@/models/live/li_source_model'
import type { MatDetailVideoListModel } from '@/models/match/mat_detail_collect_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { BkbDetailsDynamicView } from '@/pages/match_tabs/bkb_details_dynamic_view'
import { FtbDetailsDynamicView } from '@/pages/match_tabs/ftb_details_dynamic_view'
import { MatDetailChatView } from '@/pages/match_tabs/mat_detail_chat_view'
import { MatDetailContView } from '@/pages/match_tabs/mat_detail_cont_view'
import { MatDetailDataView } from '@/pages/match_tabs/mat_detail_data_view'
import { MatDetailInfoView } from '@/pages/match_tabs/mat_detail_info_view'
import { MatDetailTextLiveView } from '@/pages/match_tabs/mat_detail_text_live_view'
import { PopularityListDetailsView } from '@/pages/match_tabs/popularity_list_details_view'
import { TMatDetailDynamicView } from '@/pages/match_tabs/t_mat_detail_dynamic_view'
import { TeamSquadListView } from '@/pages/match_tabs/team_squad_list_view'
import { MatDetailCollectionView } from '@/pages/replay/mat_detail_collection_view'
import { VShopGoodListView } from '@/pages/shop/v_shop_good_list_view'
import type { ValueNotifier } from '@/platform/notifier'
import type { UIState } from '@/txplayer/ui_state'
import { MatchTabType } from './tab_type'

/** What the page lends its tabs. A live room has only some of it. */
export interface TabHost {
  refresh: () => void
  /** The room has its own stream, so the strip of live sources is left out. */
  isLiveRoom?: boolean
  /** Plays a stream, replay or highlight in the page's player, which checks purchase and access. */
  playVideo?: (list: MatDetailVideoListModel) => void
  /** Opens the choice of streams, or the purchase of an unbought one. */
  showSources?: () => void
  /** The viewer's ratings of the streamers. All tabs share the list and change it in place. */
  authorRates?: LiveAuthorRatesModel[]
  uiState?: UIState
  /** Whether the viewer has shielded the chat room. */
  isShield?: ValueNotifier<boolean>
  /** Of the chat's input bar, which the page closes. */
  inputController?: CusInputController
}

/** What every tab's view takes. */
export interface TabProps extends Partial<TabHost> {
  detail: MatDetailModel
  tabID?: string
}

export type TabViews = Partial<
  Record<MatchTabType, (tab: TabHost & { detail: MatDetailModel; tabID?: string }) => ReactNode>
>

const DYNAMIC_VIEWS = new Map<number | undefined, ComponentType<TabProps>>([
  [SportType.football, FtbDetailsDynamicView],
  [SportType.basketball, BkbDetailsDynamicView],
  [SportType.badminton, TMatDetailDynamicView],
  [SportType.pingpong, TMatDetailDynamicView],
  [SportType.volleyball, TMatDetailDynamicView],
])

/** The dynamic tab of the match's sport. */
export function getDynamicWidget(tab: TabProps): ReactNode {
  const View = DYNAMIC_VIEWS.get(tab.detail.sportType)
  return View && <View {...tab} />
}

/** One line for each type of tab, naming its door. A type without a line gets no tab. */
const MATCH_TAB_VIEWS: TabViews = {
  [MatchTabType.chat]: (tab) => <MatDetailChatView {...tab} />,
  [MatchTabType.popularity]: (tab) => <PopularityListDetailsView {...tab} />,
  [MatchTabType.dynamic]: getDynamicWidget,
  [MatchTabType.squad]: (tab) => <TeamSquadListView {...tab} />,
  [MatchTabType.content]: (tab) => <MatDetailContView {...tab} />,
  [MatchTabType.textLive]: (tab) => <MatDetailTextLiveView {...tab} />,
  [MatchTabType.info]: (tab) => <MatDetailInfoView {...tab} />,
  [MatchTabType.data]: (tab) => <MatDetailDataView {...tab} />,
  [MatchTabType.replays]: ({ detail, tabID, playVideo, authorRates }) => (
    <MatDetailCollectionView matchModel={detail} onPlayList={playVideo} {...{ tabID, authorRates }} />
  ),
  [MatchTabType.shop]: ({ detail }) => (
    <VShopGoodListView relatedType={1} relatedTypeID={String(detail.matchID)} sportType={detail.sportType} />
  ),
}

/** These go on when a challenge moves to its next round; the others start afresh. */
const OUTLAST_A_ROUND = [MatchTabType.chat, MatchTabType.data, MatchTabType.shop]

function _applies(type: MatchTabType, detail: MatDetailModel): boolean {
  if (!(type in MatchTabType)) return false
  if (type === MatchTabType.replays) return detail.matchStatus !== MatStateType.noStart
  return type !== MatchTabType.popularity || detail.giftSwitch !== false
}

/** The server's tabs that apply to the match. */
function _tabsFor(detail: MatDetailModel): TabBarDataModel[] {
  return (detail.tabs ?? []).filter((tab) => _applies(tab.tabType as MatchTabType, detail))
}

/** The match's tabs in the server's order, each with its view. */
export function getTabBarModel(
  detail: MatDetailModel | undefined,
  host: TabHost,
  views = MATCH_TAB_VIEWS,
): TabBarDataModel[] {
  if (!detail) return []
  return _tabsFor(detail).flatMap((tab) => {
    const type = tab.tabType as MatchTabType
    const build = views[type]
    if (!build) return []
    const key = OUTLAST_A_ROUND.includes(type) ? type : `${type}_${detail.matchID}`
    const view = <Fragment key={key}>{build({ ...host, detail, tabID: tab.tabID })}</Fragment>
    return TabBarDataModel.of({ ...tab, view })
  })
}
