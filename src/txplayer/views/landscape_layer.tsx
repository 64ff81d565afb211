/*
 * Supplies what lies over the picture when a room is watched in landscape: the top bar with the
 * small chat, and the text field for writing a message. Both take the same player state, and
 * everything that is sent goes through its `chat` part.
 */
import { CusInputBtnFullscreenView } from '@/components/input/cus_input_btn_fullscreen_view'
import { PICTURE_PHRASES, quickMessagesOf } from '@/components/input/quick_messages'
import { cx } from '@/platform/class_names'
import { useKeyboardInset } from '@/platform/keyboard'
import { useBackToClose } from '@/platform/route_context'
import type { VideoPlayerViewState } from '../state/video_player_view_state'
import styles from './layers.module.css'
import { PlayerBottomSmallChatView } from './player_bottom_small_chat_view'
import { LandscapeTopBar } from './top_bars'

/** What a live match or room has in landscape instead of the control bars. A video keeps its bars. */
export function LandscapeLayer({ state }: { state: VideoPlayerViewState }) {
  if (!state.ui.showsRoomLayer) return null
  // Only a live stream gets the top bar here; otherwise the layer takes the style that lifts it
  // over the bottom bar.
  return (
    <div className={cx(styles.landscapeLayer, !state.ui.isLive && styles.overBottomBar)}>
      {state.ui.isLive && <LandscapeTopBar state={state} />}
      <PlayerBottomSmallChatView state={state} />
    </div>
  )
}

export function TextInput({ state: { ui, chat } }: { state: VideoPlayerViewState }) {
  // Back closes the field for as long as it is mounted. A quick message is passed along as text,
  // while the send button and the end of editing call `onSendMsg` without one.
  useBackToClose(true, () => chat.invokeInput(false))
  return (
    <div className={styles.textInput} style={{ bottom: useKeyboardInset() }}>
      <CusInputBtnFullscreenView
        controller={chat.input.controller}
        initMode={chat.initShowEmoji ? 2 : 1}
        quickMessages={ui.matchDetail ? quickMessagesOf(ui.matchDetail.sportType) : PICTURE_PHRASES}
        onQuickMessage={(text) => chat.onSendMsg(text)}
        onSend={() => chat.onSendMsg()}
        onEditingComplete={() => chat.onSendMsg()}
      />
    </div>
  )
}
