/*
 * Lays out the chat of the streaming room: the latest entry on top, then the message list, then a
 * bar for writing, match data, gifts, switching the mode and likes. The page state supplies the
 * rooms and permissions, and every tap goes back to it. Messages and entries are both looked up by
 * the room's `roomID`.
 */
import { useCallback } from 'react'
import { ChatList, LatestEntry } from '@/components/chat/chat_list'
import { DarkChatRow, DarkChatRules } from '@/components/chat/dark_chat_rows'
import { LiveRoomLikeAnimateView } from '@/components/chat/live_room_like_animate_view'
import { VideoPlayNewUserInView } from '@/components/chat/video_play_new_user_in_view'
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { IconButton } from './icon_button'
import type { LiveStreamingDetailsState } from './live_streaming_details_state'
import styles from './streaming.module.css'

/** The talk under the player, and the bar at its foot. */
export function CustomChatListView({ page }: { page: LiveStreamingDetailsState }) {
  // Taken apart into single values because the `renderRow` dependencies compare them one by one. A
  // new `chatPlace` object with equal values then leaves the callback as it is.
  const { matchID, sportType, roomID } = page.chatPlace
  // Undefined until the match is known, and then neither the data button nor the mode switch is
  // drawn.
  const match = page.match.detail
  // Belongs in the dependencies of `renderRow`: when gifts become available, the callback is
  // renewed and the rows receive their `onSupport` handler.
  const hasGifts = page.takesGifts
  // A muted room keeps its text button, disabled and with another label, but loses the emoji
  // button, so neither way into the input stays open.
  const isMuted = page.room?.muted
  // The same function keeps the rows out of the page's redraws.
  const renderRow = useCallback(
    (message: ChatMsgContentModel) => (
      <DarkChatRow
        message={message}
        place={{ matchID, sportType, roomID }}
        onSupport={hasGifts ? () => page.showGifts({ toPlayerID: message.userID }) : undefined}
      />
    ),
    [matchID, sportType, roomID, hasGifts, page],
  )
  return (
    <div className={styles.chat}>
      <div className={styles.entry}>
        <LatestEntry
          chatRoomID={page.room?.roomID}
          render={(entry) => <VideoPlayNewUserInView message={entry} />}
        />
      </div>
      <ChatList
        chatRoomID={page.room?.roomID}
        className={styles.messages}
        overVideo
        loadsHistory
        head={<DarkChatRules />}
        renderRow={renderRow}
      />
      <footer className={styles.bar}>
        <div className={styles.say}>
          <button type="button" disabled={isMuted} onClick={() => page.openInput('keyboard')}>
            {isMuted ? '暂无法评论' : '聊一聊'}
          </button>
          {!isMuted && <IconButton label="表情" image="ic_emoji" onTap={() => page.openInput('emoji')} />}
        </div>
        {match && <IconButton label="数据" image="icon_full_data_white" onTap={() => page.showMatchData()} />}
        {hasGifts && <IconButton label="礼物" image="chat_gift_icon" onTap={() => page.showGifts()} />}
        {match && (
          <IconButton
            label="切换模式"
            image="live_room_exchage_live_mod_horizon"
            onTap={() => page.exchangeMode()}
          />
        )}
        <LiveRoomLikeAnimateView size={72} imageName="icon_like_black_bg" onLikeCount={page.addLikes} />
      </footer>
    </div>
  )
}
