import { useState } from 'react'
import { CusInputBtn } from '@/components/input/cus_input_btn'
import { CusInputController } from '@/components/input/cus_input_controller'
import { EmojiTool } from '@/components/text/emoji_tool'
import { Action, Sample } from '@/gallery/sample'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { useProvider } from '@/platform/notifier'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import { LiveRoomLikeCountModelNoti } from '@/provider/live_room_like_count_model_noti'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { ChatTools } from './chat_tools'
import { LiveRoomLikeManager } from './live_room_like_manager'

const ROOM_ID = 'gallery'

/** One room, for two browsers to meet in. */
export default function ChatGallery() {
  const chat = ChatTools.getInstance()
  const [input] = useState(() => new CusInputController())
  const [room] = useState(() => LiRoomDetailDataModel.of({ id: ROOM_ID }))
  const messages = useProvider(ChatModelNoti)
  const likes = useProvider(LiveRoomLikeCountModelNoti)

  const join = () => {
    new ScorePushReqService().joinLiveRoomLikeCount(ROOM_ID)
    return chat.joinRoom(ROOM_ID)
  }
  const leave = () => {
    chat.quitRoom()
    messages.notifyListeners()
  }
  const like = () => {
    LiveRoomLikeManager.instance.addLikes(1, room)
    likes.update(room.likeCount, room.id)
  }
  const send = async () => {
    if (await chat.sendMsg(input.text)) input.setText('')
  }
  return (
    <>
      <Action title="join" run={join} />
      <Action title="leave" run={leave} />
      <Action title="older" run={() => chat.queryHistoryMsg()} />
      <Action title="like" run={like} />
      <p>{LiveRoomLikeManager.instance.getLikeCount(room, likes, { endStr: '本场点赞' })}</p>
      <CusInputBtn controller={input} chatRoomID={ROOM_ID} onSend={() => void send()} />
      <Sample title="messages">
        <ul>
          {messages.chatMsgList.map(({ msgId, nickName, chatMsg }) => (
            <li key={msgId}>
              {ChatTools.formatNickName(nickName)}：{EmojiTool.getMsgSpan(chatMsg)}
            </li>
          ))}
        </ul>
      </Sample>
    </>
  )
}
