/*
 * Puts the chat controls on one page to try them by hand. The buttons and the input call the
 * shared `ChatTools`, which fills `ChatModelNoti`, and the list is drawn from that provider.
 * Nothing sent is added to the list here: it shows up when the provider gets it. Likes take a path
 * of their own, through `LiveRoomLikeManager` and the room object to their provider.
 */
import { useState } from 'react'
import { CusReportDialog, ShieldChatListUserDialog } from '@/components/chat/user_cards'
import { CusInputBtn } from '@/components/input/cus_input_btn'
import { CusInputController } from '@/components/input/cus_input_controller'
import { quickMessagesOf } from '@/components/input/quick_messages'
import { EmojiTool } from '@/components/text/emoji_tool'
import { Action, Sample } from '@/gallery/sample'
import { useLaunchData } from '@/gallery/use_launch_data'
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { useProvider } from '@/platform/notifier'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import { LiveRoomLikeCountModelNoti } from '@/provider/live_room_like_count_model_noti'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { Res } from '@/utils/look/res'
import { ChatTools } from './chat_tools'
import { LiveRoomLikeManager } from './live_room_like_manager'

const ROOM_ID = 'gallery'

/** One room, for two browsers to meet in. */
export default function ChatGallery() {
  useLaunchData()
  const chat = ChatTools.getInstance()
  const [input] = useState(() => new CusInputController())
  // Held in state so that each render uses the same object: `like` hands it to the manager and
  // then reads the count from it, and a new one per render would start over.
  const [room] = useState(() => LiRoomDetailDataModel.of({ id: ROOM_ID }))
  const [muted, setMuted] = useState(false)
  const messages = useProvider(ChatModelNoti)
  const likes = useProvider(LiveRoomLikeCountModelNoti)

  const join = () => {
    // A second tap sends this request again but changes nothing in the chat, since `joinRoom`
    // returns early for the room that is already current.
    new ScorePushReqService().joinLiveRoomLikeCount(ROOM_ID)
    return chat.joinRoom(ROOM_ID)
  }
  const leave = () => {
    chat.quitRoom()
    // `quitRoom` has emptied the message list, and this makes the page draw it empty.
    messages.notifyListeners()
  }
  const like = (count: number) => {
    LiveRoomLikeManager.instance.addLikes(count, room)
    // Read after `addLikes`, so the provider gets the count as it stands after the tap.
    likes.update(room.likeCount, room.id)
  }
  const send = async () => {
    // A shielded or refused message answers false and stays in the input for another try; so does
    // one whose request throws. The colours are copied because the message may wait up to 3 s for
    // the answer to the one before, while the input can still change.
    if (!(await chat.sendMsg(input.text, [...input.barrageFontColors]))) return
    input.setText('')
    input.resetBarrageData()
  }
  return (
    <>
      <Action title="join" run={join} />
      <Action title="leave" run={leave} />
      <Action title="older" run={() => chat.queryHistoryMsg()} />
      <Action title="like" run={() => like(1)} />
      <Action title="mute" run={() => setMuted(!muted)} />
      <p>{LiveRoomLikeManager.instance.getLikeCount(room, likes, { endStr: '本场点赞' })}</p>
      <CusInputBtn
        controller={input}
        chatRoomID={ROOM_ID}
        onSend={() => void send()}
        onEditingComplete={() => void send()}
        textInputAction="send"
        muted={muted}
        isChatRoom
        needBarrage
        needGif
        onSendGif={(text) => void chat.sendMsg(text)}
        showQuickMessage
        quickMessages={quickMessagesOf(0)}
        onQuickMessage={(text) => void chat.sendMsg(text)}
        likeBtnOnTap={like}
      />
      <Sample title="messages: the name opens the card of the chats, the text the other one">
        <ul>
          {messages.chatMsgList.map((message) => (
            <Line key={message.msgID} message={message} />
          ))}
        </ul>
      </Sample>
    </>
  )
}

/**
 * The first colour of the message goes for the whole line; without one the style is undefined and
 * the line inherits its colour. A text that `stickerOf` recognises is drawn as a picture, the rest
 * by `getMsgSpan`.
 */
function Line({ message }: { message: ChatMsgContentModel }) {
  const sticker = EmojiTool.stickerOf(message.chatMsg)
  return (
    <li style={{ color: message.msgColor[0] }}>
      <button
        type="button"
        onClick={() => void ShieldChatListUserDialog.show(message, 0, 0, { roomID: ROOM_ID })}
      >
        {ChatTools.formatNickName(message.nickName)}：
      </button>
      <button type="button" onClick={() => void CusReportDialog.show(message)}>
        {sticker ? (
          <img src={Res.getGifPathWhite(sticker)} alt={sticker} width={60} />
        ) : (
          EmojiTool.getMsgSpan(message.chatMsg)
        )}
      </button>
    </li>
  )
}
