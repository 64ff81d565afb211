/*
 * Exercises the list and banner states without rendering, against the one shared `ChatModelNoti`
 * that they listen to themselves. Messages are fed in through `arrive`, and the states are read
 * back through their getters. Since the notifier outlives a test, it is emptied before each one
 * and the states are unmounted at the end.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { Provider } from '@/platform/notifier'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import { ChatTools } from '@/utils/chat/chat_tools'
import { ChatListState, LatestEntryState } from './chat_list_state'
import { tapSender } from './chat_rows'

const chat = Provider.of(ChatModelNoti)
const ROOM = { chatRoomID: '70' }
/**
 * Type 0 is talk and 1 an entry, while 3 gets a row but raises no pill. A `broadcastType` of 2
 * makes a message a broadcast, which doesn't count as talk.
 */
const arrive = (msgID: string, type: number, broadcastType?: number) =>
  chat.addChatMsgContent(ChatMsgContentModel.of({ msgID, type, broadcastType, chatRoomID: '70' }))

beforeEach(() => {
  chat.clearChatMsg()
  // Set directly, this opens the room without joining it.
  ChatTools.getInstance().rID = '70'
  vi.spyOn(chat.shieldReqService, 'checkShield').mockResolvedValue(false)
})
afterEach(() => void vi.useRealTimers())

test('scrolled up, all is held back, and only talk raises the pill, which then stays', async () => {
  const list = new ChatListState(ROOM).mount()
  const shown = () => [list.messages.map(({ msgID }) => msgID).join(''), list.showNewMsgTip]
  await arrive('a', 0)
  list.onScroll(false)
  // None of these three raises the pill: an entry, a message that isn't talk, and a broadcast,
  // even though that one has the type of talk.
  await arrive('b', 1)
  await arrive('c', 3)
  await arrive('d', 0, 2)
  expect(shown()).toEqual(['a', false])
  await arrive('e', 0)
  // The pill depends on whether any held message is talk, so a later one of another type doesn't
  // take it down.
  await arrive('f', 3)
  expect(shown()).toEqual(['a', true])
  // Reaching the bottom releases what was held, in order. The entry `b` has no row, hence `acdef`.
  list.onScroll(true)
  expect(shown()).toEqual(['acdef', false])
  list.unmount()
})

test('a chat shows its own room alone, whichever is open and whichever is heard', async () => {
  const chats = ['70', '80'].map((chatRoomID) => new ChatListState({ chatRoomID }).mount())
  const entries = ['70', '80'].map((chatRoomID) => new LatestEntryState({ chatRoomID }).mount())
  const shown = () => [
    ...chats.map(({ messages }) => messages.length),
    ...entries.map(({ entry }) => entry?.msgID),
  ]
  await arrive('a', 0)
  await arrive('b', 1)
  expect(shown()).toEqual([1, 0, 'b', undefined])
  const ask = vi.spyOn(ChatTools.getInstance(), 'queryHistoryMsg').mockResolvedValue()
  // Only the chat of the open room asks; the other returns before the query.
  for (const each of chats) await each.loadOlder()
  expect(ask).toHaveBeenCalledOnce()
  ChatTools.getInstance().rID = '80'
  chat.clearChatMsg()
  // This one is for room 70 while 80 is open, so it is not even stored.
  await arrive('c', 0)
  expect([shown(), chat.chatMsgList]).toEqual([[0, 0, undefined, undefined], []])
  for (const each of [...chats, ...entries]) each.unmount()
})

test('a list that is covered or gone while scrolled up holds nothing back from the next', async () => {
  const below = new ChatListState(ROOM).mount()
  below.onScroll(false)
  await arrive('a', 0)
  // Mounting a second list marks the room as being at the bottom, which releases `a` to it and
  // leaves the covered list nothing to tell of.
  const above = new ChatListState(ROOM).mount()
  expect([above.messages.length, below.showNewMsgTip]).toEqual([1, false])
  above.onScroll(false)
  // Unmounted while scrolled up, the list resets the shared flag. Otherwise `b` would be held back
  // from the list below.
  above.unmount()
  await arrive('b', 0)
  expect(below.messages).toHaveLength(2)
  below.unmount()
})

test('an entry is the latest until another message or an older page comes', async () => {
  // Two banners, because just the first listener sees that an older page came and has to end the
  // entry for both.
  const banners = [new LatestEntryState(ROOM).mount(), new LatestEntryState(ROOM).mount()]
  const shown = () => banners.map(({ entry }) => entry?.msgID ?? '-').join('')
  await arrive('a', 1)
  expect(shown()).toBe('aa')
  await arrive('b', 0)
  expect(shown()).toBe('--')
  await arrive('c', 1)
  chat.addHistoryMsgList([ChatMsgContentModel.of({ msgID: 'old' })], true)
  expect(shown()).toBe('--')
  for (const banner of banners) banner.unmount()
})

test('names open a card once a second for each kind of row, and never the own one', () => {
  // Only `performance` is faked, so the second between taps can pass at once while promises and
  // timers run as usual.
  vi.useFakeTimers({ toFake: ['performance'] })
  CacheUserTool.user = UserDataModel.of({ id: 'me' })
  const opened: unknown[] = []
  const tap = (tag: 'txt' | 'gif', userID: string) =>
    tapSender(tag, { message: ChatMsgContentModel.of({ userID }), onTapName: () => opened.push(userID) })
  // The own name is ignored and doesn't use up the second, so `a` opens; `b` follows too soon. The
  // `gif` rows have a second of their own, which lets `c` through.
  for (const userID of ['me', 'a', 'b']) tap('txt', userID)
  tap('gif', 'c')
  vi.advanceTimersByTime(1000)
  tap('txt', 'd')
  expect(opened).toEqual(['a', 'c', 'd'])
})
