/*
 * Checks which lanes `BarrageModelState` gives to messages arriving through the shared
 * `ChatModelNoti`, and which frame colours `CusBarrageStyleTool` picks.
 */
import type { CSSProperties, ReactElement } from 'react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { Provider } from '@/platform/notifier'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import { BarrageModelState } from './barrage_model'
import { CusBarrageStyleTool } from './cus_barrage_style_tool'

it('gives each message of a burst its lane, and starts at the top once the layer has emptied', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const chat = Provider.of(ChatModelNoti)
  const layer = new BarrageModelState({ lineCount: 2, opacityLevel: 0 }).mount()
  const topsAfter = (count: number) => {
    for (let n = 0; n < count; n++) {
      chat.currentMsgToBarrage = ChatMsgContentModel.of({ chatMsg: '好球', msgColor: ['no colour'] })
      chat.notifyListeners()
      // The first call takes the message and clears it, so this second one must add nothing.
      chat.notifyListeners()
    }
    return [...layer.flocks.values()].flatMap((items) => Array.from(items, (item) => item.props.style.top))
  }
  // Rounds of two lanes: 0 and 1, then 0.5 and 1, then 0 again. The last lane is never shifted, as
  // half a lane more would put it over the edge.
  expect(topsAfter(5)).toEqual(['0%', '50%', '25%', '50%', '0%'])
  vi.advanceTimersByTime(10_000)
  // The empty layer puts the first message in lane 0, but the counter has still moved on to 6, a
  // shifted round, so the second lands at 25%.
  expect(topsAfter(2)).toEqual(['0%', '25%'])
})

it('frames what the members of the chat write, which membership 10005 is not', () => {
  const frameOf = (vipID: string) => {
    const message = ChatMsgContentModel.of({ vipID })
    const { props } = CusBarrageStyleTool.normal('好球', [], message) as ReactElement<{
      style: CSSProperties
    }>
    return props.style.borderColor
  }
  expect(['10003', '10005'].map(frameOf)).toEqual(['#E0594C', undefined])
})
