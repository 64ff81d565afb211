/*
 * Lays out a live room: the stage on top, the title under it, and tabs for the room's own menus
 * followed by those of its match. `LiRoomDetailBody` creates the state and hands it down, and the
 * parts read from it and call it back. Two loads show separately: the page's phase stands in until
 * the room is there, then the menus' phase until there are tabs. The choice of tab lives in the
 * state, not here.
 */
import type { ReactNode } from 'react'
import { LiRoomMenuType } from '@/common/match_menus'
import { OfflineNotice } from '@/components/bars/offline_notice'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { PhaseView } from '@/components/lists/loader_view'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import type {
  LiRoomDetailDataModel,
  LiRoomDetailProgramMenuModel,
} from '@/models/live/li_room_detail_data_model'
import { VShopGoodListView } from '@/pages/shop/v_shop_good_list_view'
import { screen } from '@/platform/screen'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { FollowStreamer } from '../room/follow_streamer'
import { heatText } from '../room/heat_text'
import type { RoomProps } from '../room/room_page_state'
import { RoomStage } from '../room/room_stage'
import styles from './detail.module.css'
import { LiRoomDetailViewState } from './li_room_detail_state'
import { LiRoomProgramV } from './li_room_program_v'
import { LiShareRankV } from './li_share_rank_v'

/**
 * The streamer's pages and the chat are imported when they are needed, not with the room.
 */
const LiAnchorV = screen(() => import('../anchor/li_anchor_v'))
const LiChatV = screen(() => import('./li_chat_v'))
/**
 * The kind of relation under which the goods are asked for, together with the room's id.
 */
const GOODS_OF_A_ROOM = 3

/**
 * The room is passed beside the page because it is optional there; the parts below are drawn once
 * it exists.
 */
type Props = { page: LiRoomDetailViewState; room: LiRoomDetailDataModel }

export default function LiRoomDetailBody(props: RoomProps) {
  const page = useViewState(LiRoomDetailViewState, props)
  useStatusBar('light')
  const { room } = page
  // The stage is drawn with or without a room and keeps its place in the tree, so the room's
  // arrival doesn't mount it anew. A tap on the stage or the title closes the chat's input, and
  // the capture phase makes that hold even where a control handles the tap.
  return (
    <>
      <div onClickCapture={() => page.chat.hideInput()}>
        <div className={styles.stage}>
          <RoomStage page={page} />
        </div>
        {room && <Title page={page} room={room} />}
      </div>
      {room ? <Tabs page={page} room={room} /> : <PhaseView of={page} />}
    </>
  )
}

/**
 * Until the room has a name of its own, the title given by the route stands in. The fallback is
 * for a missing name, not for an empty one.
 */
function Title({ page, room }: Props) {
  return (
    <header className={styles.title}>
      <div>
        <h1 className="ellipsis">{room.roomName ?? page.props.args.title}</h1>
        <p>
          <span className="ellipsis">{room.authorName}</span>
          <img src={Res.png('hot')} alt="热度" />
          {heatText(room.heatDegree)}
        </p>
      </div>
      <FollowStreamer room={room} />
    </header>
  )
}

function Tabs({ page, room }: Props) {
  const { tabs, tabIndex, menus } = page
  // Covers menus that are still loading or failed, and also a list that came back without a usable
  // kind in a room whose match adds no tabs.
  if (!menus.value || tabs.length === 0) return <PhaseView of={menus} />
  // The bar and the pages share this handler and `tabIndex`, so a tap on a name and a change of
  // page can't drift apart.
  const select = (index: number) => page.selectTab(index)
  return (
    <>
      <TabBar
        className={styles.tabBar}
        look="stroke"
        scrollable
        tabs={tabs.map(({ name }) => name)}
        index={tabIndex}
        onChange={select}
      />
      <OfflineNotice />
      <CusTabBarV index={tabIndex} onChange={select}>
        {tabs.map(({ menu, matchTab }, at) =>
          menu ? <Menu key={at} {...{ page, room, menu }} /> : matchTab?.view,
        )}
      </CusTabBarV>
    </>
  )
}

/**
 * Turns a menu of the room into its page. The match's tabs don't come through here, since they
 * bring their own view.
 */
function Menu({ page, room, menu }: Props & { menu: LiRoomDetailProgramMenuModel }): ReactNode {
  switch (menu.menuType) {
    case LiRoomMenuType.chatRoom:
      return <LiChatV page={page} />
    case LiRoomMenuType.anchor:
      // The route's `anchorTabIndex` makes a follow list open by itself. A room opened for a
      // replay starts on the replays, and a replay chosen there goes to the video on the stage,
      // whose `replayID` comes back to mark the row.
      return (
        <LiAnchorV
          room={room}
          followListKind={page.props.args.anchorTabIndex}
          shownRoomID={room.id}
          opensOnReplays={page.video.isForReplay}
          playingID={page.video.replayID}
          onPlayReplay={(playBack) => page.video.playReplay(playBack)}
        />
      )
    case LiRoomMenuType.shareRank:
      return <LiShareRankV />
    case LiRoomMenuType.hotSelling:
      return (
        <VShopGoodListView relatedType={GOODS_OF_A_ROOM} relatedTypeID={room.id} sportType={room.sportType} />
      )
    // The state lets through five kinds, so what is left for this case is the programme, whose
    // content comes with the menu itself.
    default:
      return <LiRoomProgramV content={menu.content} />
  }
}
