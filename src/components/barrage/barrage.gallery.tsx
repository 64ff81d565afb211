/*
 * A gallery page for trying the barrage over a green field together with the full-screen chat
 * input. Typed and quick messages go out through `ChatTools`, and the buttons join the room, push
 * chat into it and change the number of lanes. Leaving the page quits the room.
 */
import { useEffect, useState } from 'react'
import { ImageGifCached } from '@/cache/image_gif_cached'
import { VideoPlayNewUserInView } from '@/components/chat/video_play_new_user_in_view'
import { CusInputBtnFullscreenView } from '@/components/input/cus_input_btn_fullscreen_view'
import { CusInputController } from '@/components/input/cus_input_controller'
import { quickMessagesOf } from '@/components/input/quick_messages'
import { Action } from '@/gallery/sample'
import { control } from '@/gallery/showcase'
import { useLaunchData } from '@/gallery/use_launch_data'
import { ChatMsgType } from '@/models/chat/chat_msg_content_model'
import { useProvider } from '@/platform/notifier'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import { ChatTools } from '@/utils/chat/chat_tools'
import { BarrageModel } from './barrage_model'

const ROOM_ID = 'gallery'
const HEIGHT = 240

export default function BarrageGallery() {
  useLaunchData()
  const chat = ChatTools.getInstance()
  // The initialiser function runs once, so the controller and the text typed into it outlive
  // redraws.
  const [input] = useState(() => new CusInputController())
  const [lanes, setLanes] = useState(6)
  useEffect(() => {
    ImageGifCached.init()
    return () => chat.quitRoom()
  }, [chat])
  const send = async () => {
    // The text is cleared only if `sendMsg` reports success, so a message that wasn't sent can be
    // tried again. The colours are passed as a copy of the controller's list.
    if (await chat.sendMsg(input.text, [...input.barrageFontColors])) input.setText('')
  }
  // The layer's height grows with the lanes, so a lane is 40 pixels high whatever their number: 3
  // lanes take 120 of the 240.
  return (
    <>
      <div style={{ height: HEIGHT, background: '#2f6b3c' }}>
        <div style={{ position: 'relative', height: (HEIGHT * lanes) / 6 }}>
          <BarrageModel lineCount={lanes} opacityLevel={2} />
        </div>
      </div>
      <CusInputBtnFullscreenView
        controller={input}
        onSend={() => void send()}
        onEditingComplete={() => void send()}
        quickMessages={quickMessagesOf(0)}
        onQuickMessage={(text) => void chat.sendMsg(text)}
      />
      <Action title="join" run={() => chat.joinRoom(ROOM_ID)} />
      <Action title="push" run={() => control('pushChat', { chatRoomId: ROOM_ID })} />
      {[2, 3, 6].map((count) => (
        <Action key={count} title={`${count} lanes`} run={() => setLanes(count)} />
      ))}
      <LatestEntry />
    </>
  )
}

function LatestEntry() {
  // `find` stops at the first entry message in list order; until there is one, the box stays
  // empty.
  const entry = useProvider(ChatModelNoti).chatMsgList.find(({ type }) => type === ChatMsgType.enter)
  return (
    <div style={{ height: 60, padding: 8, background: '#2f6b3c' }}>
      {entry && <VideoPlayNewUserInView message={entry} />}
    </div>
  )
}
