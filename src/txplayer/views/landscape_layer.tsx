import { CusInputBtnFullscreenView } from '@/components/input/cus_input_btn_fullscreen_view'
import { useKeyboardInset } from '@/components/input/use_keyboard_inset'
import type { Chat } from '../state/chat'
import type { VideoPlayerViewState } from '../state/video_player_view_state'
import styles from './layers.module.css'
import { PlayerBottomSmallChatView } from './player_bottom_small_chat_view'
import { LandscapeTopBar } from './top_bars'

/** What a live match or room has in landscape instead of the control bars. */
export function LandscapeLayer({ state }: { state: VideoPlayerViewState }) {
  if (!state.ui.isLiveControlViewShown || !state.ui.isLandscape) return null
  return (
    <div className={styles.landscapeLayer}>
      <LandscapeTopBar state={state} />
      <PlayerBottomSmallChatView state={state} />
    </div>
  )
}

export function TextInput({ chat }: { chat: Chat }) {
  return (
    <div className={styles.textInput} style={{ bottom: useKeyboardInset() }}>
      <CusInputBtnFullscreenView
        controller={chat.inputController}
        initMode={chat.initShowEmoji ? 2 : 1}
        quickMessages={chat.quickPhrases}
        onQuickMessage={(text) => chat.onSendMsg(text)}
        onSend={() => chat.onSendMsg()}
        onEditingComplete={() => chat.onSendMsg()}
      />
    </div>
  )
}
