/*
 * Shows a live chat list and its entry banner on a page of their own, with buttons that act on the
 * same room. Joining opens the room in the shared `ChatTools`, pushed messages arrive through the
 * chat's notifier, and the list and banner redraw from there. Both stay empty while another room,
 * or none, is open.
 */
import { useEffect } from 'react'
import { ImageGifCached } from '@/cache/image_gif_cached'
import { Action } from '@/gallery/sample'
import { control } from '@/gallery/showcase'
import { type ChatMsgContentModel, ChatMsgType } from '@/models/chat/chat_msg_content_model'
import { LiSourceModel } from '@/models/live/li_source_model'
import { ChatTools } from '@/utils/chat/chat_tools'
import { ChatList, LatestEntry } from './chat_list'
import { ChatListGiftView } from './chat_list_gift_view'
import { MatChatGifView, showUserOptionDialog } from './chat_rows'
import { MatChatEnterViewDialog } from './mat_chat_enter_view_dialog'

const ROOM_ID = 'gallery'
const PLACE = { matchID: 0, sportType: 0, roomID: ROOM_ID }
const SOURCES = [LiSourceModel.of({ authorUserID: '1003', authorName: '老周的直播间' })]

/**
 * Kept outside the component so that its identity is stable: the list's rows are memoized on
 * message and render function, and a new function would redraw them all.
 */
function _row(message: ChatMsgContentModel) {
  if (message.type === ChatMsgType.gift) return <ChatListGiftView message={message} place={PLACE} />
  return (
    <MatChatGifView
      message={message}
      sources={SOURCES}
      onTapName={() => showUserOptionDialog(message, PLACE)}
    />
  )
}

export default function ChatListGallery() {
  const chat = ChatTools.getInstance()
  // `ChatTools` is shared and outlives this page, so the room has to be left on unmount.
  useEffect(() => {
    ImageGifCached.init()
    return () => chat.quitRoom()
  }, [chat])
  return (
    <>
      <div
        style={{
          display: 'flex',
          flexDirection: 'column',
          height: 460,
          padding: '0 15px',
          background: '#fff',
        }}
      >
        <ChatList chatRoomID={ROOM_ID} renderRow={_row} loadsHistory />
        <LatestEntry chatRoomID={ROOM_ID} render={(entry) => <MatChatEnterViewDialog message={entry} />} />
      </div>
      <Action title="join" run={() => chat.joinRoom(ROOM_ID)} />
      <Action title="push" run={() => control('pushChat', { chatRoomId: ROOM_ID })} />
      <Action title="sticker" run={() => chat.sendMsg('[GIF球进了]')} />
      <Action title="unknown sticker" run={() => chat.sendMsg('[GIF../images/logo]')} />
    </>
  )
}
