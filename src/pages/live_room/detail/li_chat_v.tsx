/*
 * Shows a room's chat with the input bar below it. It holds nothing itself: the room, the match,
 * the chat and the input are parts of the page's state, and what the user sends goes straight to
 * the handlers there. The panel and the bar get the same room id, match and sources, so both speak
 * of the same room.
 */
import { ChatPanel } from '@/components/chat/chat_panel'
import { CusInputBtn } from '@/components/input/cus_input_btn'
import { quickMessagesOf } from '@/components/input/quick_messages'
import { useKeyboardInset } from '@/platform/keyboard'
import type { RoomPageState } from '../room/room_page_state'
import styles from './li_chat_v.module.css'

export default function LiChatV({ page }: { page: RoomPageState }) {
  const { room, input, chat, sources } = page
  // May be missing, as a room can be without a match; the quick messages are then asked for
  // without a sport.
  const match = page.match.detail
  // The padding keeps the bar above the keyboard. Taps are caught in the capture phase, so the
  // input closes even if something in the panel handles the tap itself. The bar stands outside
  // that element, or else a tap on it would close the input too.
  return (
    <div className={styles.chat} style={{ paddingBottom: useKeyboardInset() }}>
      <div className={styles.chat} onClickCapture={() => chat.hideInput()}>
        <ChatPanel
          chatRoomID={room?.roomID}
          place={page.chatPlace}
          sources={sources}
          match={match}
          isShield={chat.isShield}
          onMove={() => chat.hideInput()}
        />
      </div>
      <CusInputBtn
        controller={input.controller}
        isChatRoom
        isLiveRoom
        chatRoomID={room?.roomID}
        matchInfo={match}
        liveSources={sources}
        textInputAction="send"
        muted={room?.muted}
        needGif
        needBarrage
        needGift={page.takesGifts}
        showQuickMessage
        quickMessages={quickMessagesOf(match?.sportType)}
        onSend={input.send}
        onEditingComplete={input.send}
        onQuickMessage={input.sendPhrase}
        onSendGif={input.sendGif}
        likeBtnOnTap={page.addLikes}
      />
    </div>
  )
}
