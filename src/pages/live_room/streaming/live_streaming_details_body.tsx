/*
 * Draws the streaming room from one page state: a loading view until the room is there, then the
 * head, the stage, the chat and the input as layers. Touches on the stage toggle the overlay,
 * which landscape hides and a missing video forces open. Actions go back to the page state or its
 * video, whose changes redraw the layers.
 */
import type { PointerEvent } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { quickMessagesOf } from '@/components/input/quick_messages'
import { PhaseView } from '@/components/lists/loader_view'
import { LiveStreamingAnchorView } from '@/components/live/live_streaming_anchor_view'
import { Icon } from '@/components/pictures/icons'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { useKeyboardInset } from '@/platform/keyboard'
import { pointIn } from '@/platform/landscape'
import { useListen, useProvider } from '@/platform/notifier'
import { useBackToClose } from '@/platform/route_context'
import { screen } from '@/platform/screen'
import { useViewState } from '@/platform/view_state'
import { TryWatchCountdownNoti } from '@/provider/signal_notis'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { PlaytimeTool } from '@/utils/text/playtime_tool'
import { heatText } from '../room/heat_text'
import type { RoomProps } from '../room/room_page_state'
import { RoomStage } from '../room/room_stage'
import { CustomChatListView } from './custom_chat_list_view'
import { IconButton } from './icon_button'
import { LiveStreamingDetailsState } from './live_streaming_details_state'
import styles from './streaming.module.css'

/**
 * `screen` gets a module with a default export, so the named export is wrapped as one. The input
 * is loaded on demand.
 */
const CusInputBtnFullscreenView = screen(async () => ({
  default: (await import('@/components/input/cus_input_btn_fullscreen_view')).CusInputBtnFullscreenView,
}))

type Props = { page: LiveStreamingDetailsState }
type RoomViewProps = Props & { room: LiRoomDetailDataModel }

export default function LiveStreamingDetailsBody(props: RoomProps) {
  const page = useViewState(LiveStreamingDetailsState, props)
  // From here on the room is passed as its own prop, so `Room` and its children need no check for
  // undefined.
  if (page.room) return <Room page={page} room={page.room} />
  return (
    <>
      <AppNavBar title={props.args.title} />
      <PhaseView of={page} />
    </>
  )
}

function Room({ page, room }: RoomViewProps) {
  useStatusBar('light')
  const { video } = page
  // Without a video the overlay stays up whatever the toggle says, so that the close button and
  // the chat remain within reach. In landscape it is hidden even if toggled on.
  const isOverlayShown = (page.isOverlayShown || !video.isShown) && !video.ui.isLandscape
  const onTouch = (event: PointerEvent<HTMLElement>) => {
    // The handler sits on the stage only. The head and the chat are its siblings, so taps on them
    // don't toggle the overlay.
    if (video.isShown && !video.ui.isLandscape && !_isOnPlayerButton(event)) page.toggleOverlay()
  }
  return (
    <div className={styles.room} style={{ backgroundImage: `url(${Res.png('live_streaming_details_bg')})` }}>
      <div className={styles.top}>
        {isOverlayShown && <Head page={page} room={room} />}
        {isOverlayShown && <HotBody page={page} room={room} />}
      </div>
      <div className={styles.stage} onPointerDown={onTouch}>
        <RoomStage page={page} isStreaming />
      </div>
      {isOverlayShown && <CustomChatListView page={page} />}
      {page.inputMode && <InputView page={page} />}
    </div>
  )
}

/** Or in one of the two corners where the player has them. */
function _isOnPlayerButton(event: PointerEvent<HTMLElement>): boolean {
  const { target, currentTarget: box } = event
  const { x, y } = pointIn(event, box)
  // Distances from the right and bottom edges, since the corners in question lie on the right
  // whatever the size of the box.
  const [right, bottom] = [box.offsetWidth - x, box.offsetHeight - y]
  // Say `w` returns its argument and the box is 375 by 211. A touch at (300, 150) is 75 from the
  // right and 61 from the bottom, so it falls in the lower corner. One at (200, 100) is 175 from
  // the right and 100 from the top, so it falls in the upper one. One at (100, 100) counts only if
  // it hits a button element.
  return (
    Math.max(right, bottom) < StyleUtil.w(87) ||
    (right < StyleUtil.w(187) && y < StyleUtil.w(120)) ||
    (target instanceof Element && target.closest('button') !== null)
  )
}

function Head({ page, room }: RoomViewProps) {
  return (
    <header className={styles.head}>
      <LiveStreamingAnchorView room={room} onTapAvatar={() => page.onTapAvatar()} />
      <IconButton label="举报" image="icon_report_live_white" onTap={() => page.showReportDialog()} />
      <IconButton label="分享" image="icon_live_share" onTap={() => page.shareMenu()} />
      <FloatButton page={page} />
      <IconButton label="关闭" image="live_steaming_details_close" onTap={() => page.close()} />
    </header>
  )
}

function FloatButton({ page: { video } }: Props) {
  // Listening to the player here redraws this button alone when `canFloat` changes, and not the
  // whole room.
  const { uiState } = useListen(video.player)
  return (
    <IconButton
      label="小窗播放"
      image="ic_floatplay"
      disabled={!uiState.canFloat}
      onTap={() => video.floatPlay()}
    />
  )
}

function HotBody({ page, room }: RoomViewProps) {
  // The result is not used. The call subscribes this view, so that the remaining seconds, read
  // from the plain `ui` object below, are drawn afresh with each notification.
  useProvider(TryWatchCountdownNoti)
  const { flow, ui } = page.video
  return (
    <div className={styles.pills}>
      <span>
        <img src={Res.png('hot_anchor')} alt="热度" />
        {heatText(room.heatDegree)}
      </span>
      {flow.isSellingLive && (
        <button type="button" onClick={() => page.tabBuy()}>
          <b>付费</b>
          试看{PlaytimeTool.formatTime(ui.tryToWatchVideoModel?.secondsLeft ?? 0)}
          <i />
          购买
          <Icon name="forward" />
        </button>
      )}
    </div>
  )
}

function InputView({ page }: Props) {
  // Constantly true is enough, because this view is mounted only while `inputMode` is set. Back
  // then closes the input before it can leave the room.
  useBackToClose(true, () => page.closeInput())
  // Called without an argument, unlike a quick message, which passes its own phrase. The wrapper
  // keeps whatever the input hands to its callbacks from being taken for a phrase.
  const send = () => page.onSendMsg()
  return (
    <div className={styles.input} style={{ bottom: useKeyboardInset() }}>
      <button type="button" aria-label="收起输入框" onClick={() => page.closeInput()} />
      <CusInputBtnFullscreenView
        controller={page.input.controller}
        initMode={page.inputMode === 'emoji' ? 2 : 1}
        emojiEachRowCount={7}
        quickMessages={quickMessagesOf(page.match.detail?.sportType)}
        onQuickMessage={(phrase) => page.onSendMsg(phrase)}
        onSend={send}
        onEditingComplete={send}
      />
    </div>
  )
}
