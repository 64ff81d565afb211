/*
 * Tests `ChatTools` on fake timers against a mocked server that can join, read history and send.
 * `joins()` lists the join requests, `quits` the rooms named in socket frames, and `shown()` the
 * messages in the provider, so a test compares what went out with what is displayed. Each test
 * begins with a new instance and a live socket in session `s1`; `socket()` changes the session or
 * takes it down. `pass(0)` lets settled promises run on without moving the clock.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { SocketReconnectedEBModel } from '@/common/events'
import { UserDataModel } from '@/models/account/user_data_model'
import { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { UnsureError } from '@/platform/readable_error'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import { Reply } from '@/request/reply'
import { NativeSocketTool } from '@/service/native_socket_tool'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import { ChatTools } from './chat_tools'

/**
 * `vi.mock` moves above the imports, and `vi.hoisted` takes these functions along, so they exist
 * before a module can make a `RequestTool`.
 */
const server = vi.hoisted(() => ({
  joinChatRoom: vi.fn(),
  historyChatMsgList: vi.fn(),
  sendChatMsg: vi.fn(),
}))
vi.mock('@/request/request_tool', () => ({
  RequestTool: class {
    chat = server
  },
}))

const ACCEPTED = new Reply({ status: 1 })
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)
const joins = () => server.joinChatRoom.mock.calls.map(([join]) => `${join.chatRoomID} ${join.sessionID}`)
const shown = () => Provider.of(ChatModelNoti).chatMsgList.map((message) => message.msgID)
/**
 * The time is the ID as well, so `shown()` reads as a list of times.
 */
const page = (...times: string[]) =>
  times.map((time) => ChatMsgContentModel.of({ msgID: time, sendTime: time, nickName: `at ${time}` }))
/**
 * Called without a session, it takes the socket down.
 */
const socket = (sessionID?: string) =>
  Object.assign(NativeSocketTool, { isRegistered: !!sessionID, sessionID })

/**
 * Makes the next call hang until the test calls the returned function. A promise runs its executor
 * at once, so `answer` is already the real resolver when it is returned.
 */
function later<T>(call: typeof server.joinChatRoom): (value: T) => void {
  let answer = (_: T) => {}
  call.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve
    }),
  )
  return answer
}

let chat: ChatTools
let quits: string[]

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  server.joinChatRoom.mockReset().mockResolvedValue(ACCEPTED)
  server.sendChatMsg.mockReset().mockResolvedValue(ACCEPTED)
  server.historyChatMsgList.mockReset().mockResolvedValue([])
  quits = []
  vi.spyOn(NativeSocketTool, 'sendSocketMsg').mockImplementation((frame) => {
    quits.push(...JSON.parse(frame).IDs)
  })
  socket('s1')
  chat = new ChatTools()
  vi.spyOn(ChatTools, 'getInstance').mockReturnValue(chat)
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

describe('joining', () => {
  it('joins a room once, and again after a wait when forced', async () => {
    await chat.joinRoom('a')
    await chat.joinRoom('a')
    // `joinRoom` doesn't wait for the join itself. Without this step the room would not count as
    // joined yet, and the forced join would have nothing to quit.
    await pass(0)
    void chat.joinRoom('a', { forcedJoin: true })
    // The forced join quits at once but asks again only after 2000 ms, so at 1999 there is a quit
    // and no second join.
    await pass(1999)
    expect([joins(), quits]).toEqual([['a s1'], ['a']])
    await pass(1)
    expect(joins()).toEqual(['a s1', 'a s1'])
  })

  it('tries every 10 s without a socket, after a refusal and after a lost request', async () => {
    socket()
    server.joinChatRoom.mockResolvedValueOnce(new Reply({ status: 0 })).mockRejectedValueOnce(new Error())
    await chat.joinRoom('a')
    // Tries fall at 0 and 10 s without a socket, at 20 s refused, at 30 s lost and at 40 s
    // accepted. The first two end before a request is made, so 39.999 s sees two requests.
    await pass(15_000)
    socket('s1')
    await pass(24_999)
    expect([joins().length, chat.isJoined]).toEqual([2, false])
    await pass(60_000)
    expect([joins().length, chat.isJoined]).toEqual([3, true])
  })

  it('joins again with the new session, even when no check saw the socket down', async () => {
    await chat.joinRoom('a')
    await pass(0)
    // The socket still counts as registered, and only the session differs. The check at 3 s
    // notices, and the new join follows 10 s later.
    socket('s2')
    await pass(3000)
    expect(chat.isJoined).toBe(false)
    await pass(10_000)
    expect(joins()).toEqual(['a s1', 'a s2'])
    socket('s3')
    // The event skips both waits: the join goes out at once.
    G.eventBus.fire(new SocketReconnectedEBModel())
    await pass(0)
    expect([joins().at(-1), chat.isJoined]).toEqual(['a s3', true])
    // Takes the listener off the shared event bus, where it would outlive the test.
    chat.quitRoom()
  })
})

describe('leaving', () => {
  it('stops the retries, and the next room gets its own', async () => {
    socket()
    await chat.joinRoom('a')
    chat.quitRoom()
    expect(vi.getTimerCount()).toBe(0)
    await chat.joinRoom('b')
    socket('s1')
    await pass(10_000)
    // `a` was never joined, so no quit is sent for it.
    expect([joins(), quits]).toEqual([['b s1'], []])
  })

  it('quits a room whose join is accepted too late', async () => {
    const accept = later<Reply>(server.joinChatRoom)
    await chat.joinRoom('a')
    // Nothing is joined yet, so this sends no quit. The frame goes out when the late acceptance
    // finds that the visit is over.
    chat.quitRoom()
    accept(ACCEPTED)
    await pass(0)
    expect([chat.isJoined, quits, vi.getTimerCount()]).toEqual([false, ['a'], 0])
  })

  it('quits the joined room, not the finished one that was read since', async () => {
    await chat.joinRoom('a')
    await pass(0)
    // This changes `rID` but leaves the joined group alone, which is why the quit still names `a`.
    await chat.joinRoom('over', { isFinish: true })
    chat.quitRoom()
    expect([joins(), quits]).toEqual([['a s1'], ['a']])
  })
})

describe('history', () => {
  it('pages by the last row as sent, and shows the newest first', async () => {
    const pages = new Map([
      [undefined, ['4', '5', '3']],
      ['3', ['2']],
    ])
    server.historyChatMsgList.mockImplementation(async (_, cursor) => page(...(pages.get(cursor) ?? [])))
    await chat.joinRoom('paged', { isFinish: true })
    server.historyChatMsgList.mockResolvedValueOnce(undefined)
    await chat.queryHistoryMsg()
    expect(Provider.of(ChatModelNoti).noMoreData).toBe(false)
    await chat.queryHistoryMsg()
    await chat.queryHistoryMsg()
    // The failed page leaves the cursor at '3', so it is asked for twice. Nothing is older than
    // '2', and that empty page ends the history.
    expect(server.historyChatMsgList.mock.calls.map(([, cursor]) => cursor)).toEqual([
      undefined,
      '3',
      '3',
      '2',
    ])
    expect(shown()).toEqual(['5', '4', '3', '2'])
    expect(Provider.of(ChatModelNoti).noMoreData).toBe(true)
    expect(G.getNickList('paged')).toEqual(['at 5', 'at 4', 'at 3', 'at 2'])
  })

  it('after a join reads what the pushes left out, each once, and starts over after a long absence', async () => {
    const said = Array.from({ length: 500 }, (_, n) => String(1000 + n))
    let count = 30
    // Answers like a server with pages of 20, newest first, that end just before the cursor.
    server.historyChatMsgList.mockImplementation(async (_, before) => {
      const earlier = said.slice(0, count).filter((time) => !before || time < before)
      return page(...earlier.slice(-20).reverse())
    })
    const push = (time: string) => Provider.of(ChatModelNoti).addChatMsgContent(page(time)[0])
    const loses = async (sessionID: string) => {
      socket(sessionID)
      await pass(13_000)
    }
    await chat.joinRoom('a')
    count = 32
    await pass(0)
    // The first page held 10 to 29. The read after the join brings 12 to 31, and the overlap is
    // shown once.
    expect(shown()).toEqual(said.slice(10, 32).reverse())

    count = 80
    server.historyChatMsgList.mockResolvedValueOnce(undefined)
    await loses('s2')
    await push(said[80])
    count = 81
    // The 22 from before and the push. The first page after the rejoin was lost, so the rest waits
    // 10 s for the next try. The mark was set at `said[31]` before the join; taken from the push
    // instead, it would leave 32 to 79 out.
    expect(shown()).toHaveLength(23)
    await pass(10_000)
    expect(shown()).toEqual(said.slice(10, 81).reverse())

    chat.isShield = true
    count = 90
    await loses('s3')
    // The rejoin reads nothing under the shield but keeps its mark at `said[80]`, from which
    // `loadMissed` closes the gap afterwards.
    expect(shown()).toHaveLength(71)
    chat.isShield = false
    await chat.loadMissed()
    expect(shown()).toEqual(said.slice(10, 90).reverse())

    count = 500
    await loses('s4')
    // Ten pages of 20 reach the limit of 200 at `said[300]`, still short of the mark at
    // `said[89]`. The older messages are dropped rather than shown with a gap, and the next older
    // page begins at 300, not at the former cursor.
    expect(shown()).toEqual(said.slice(300).reverse())
    await chat.queryHistoryMsg()
    expect(shown()).toEqual(said.slice(280).reverse())
  })

  it('drops the late page of the room before', async () => {
    const answer = later<ChatMsgContentModel[]>(server.historyChatMsgList)
    const first = chat.joinRoom('a')
    await chat.joinRoom('b')
    // The visit number has moved on, so the page is dropped and `a` doesn't even ask to join.
    answer(page('1'))
    await first
    expect([shown(), joins()]).toEqual([[], ['b s1']])
  })
})

it('says why a message was not sent', async () => {
  await chat.joinRoom('a')
  server.sendChatMsg.mockResolvedValueOnce(new Reply({ status: 0 }))
  expect([await chat.sendMsg('hi'), toastOverlay.value?.message]).toEqual([false, '发送失败'])
  // The shield answers before a request is made, so the server is called just once in this test.
  chat.isShield = true
  expect([await chat.sendMsg('hi'), toastOverlay.value?.message]).toEqual([false, '已屏蔽聊天室！'])
  expect(server.sendChatMsg).toHaveBeenCalledOnce()
})

it('says one thing after the other, but waits for no answer for long', async () => {
  await chat.joinRoom('a')
  const answer = later(server.sendChatMsg)
  // The second message never gets an answer.
  later(server.sendChatMsg)
  const said = () => server.sendChatMsg.mock.calls.map(([{ chatMsg }]) => chatMsg)
  for (const text of ['1', '2', '3']) void chat.sendMsg(text)
  await pass(1000)
  expect(said()).toEqual(['1'])
  answer(ACCEPTED)
  await pass(0)
  expect(said()).toEqual(['1', '2'])
  // Each wait is counted from its own tap, here 0 for all three, so '3' goes out at 3 s although
  // '2' left only at 1 s.
  await pass(2000)
  expect(said()).toEqual(['1', '2', '3'])
})

it('finds in the history what was typed without an answer, also after leaving, and not what was said before', async () => {
  CacheUserTool.user = UserDataModel.of({ id: '7' })
  const said = (agoMs: number) => {
    const sendTime = TimeTool.dateToString(new Date(Date.now() - agoMs))
    return ChatMsgContentModel.of({ msgID: sendTime, userID: '7', chatMsg: 'hi', sendTime })
  }
  // The leading space is deliberate input: the history holds 'hi', and both sides are trimmed
  // before they are compared.
  const type = () => chat.sendMsg(' hi', undefined, { isTyped: true })
  await chat.joinRoom('a')
  server.historyChatMsgList.mockResolvedValue([said(60_000)])
  server.sendChatMsg.mockRejectedValue(new UnsureError())
  await expect(type()).rejects.toThrow(UnsureError)
  // Only now is there a message as recent as the lost request. The one from a minute before has
  // the same words but is too old to count, so the first try had to fail and this one succeeds
  // without sending again.
  server.historyChatMsgList.mockResolvedValue([said(0), said(60_000)])
  expect([await type(), server.sendChatMsg.mock.calls.length]).toEqual([true, 1])
  server.sendChatMsg.mockImplementation(async () => {
    chat.quitRoom()
    throw new UnsureError()
  })
  // The room is taken from the message, which was built before the quit; `rID` is undefined by the
  // time the history is read.
  expect([await type(), server.historyChatMsgList.mock.lastCall]).toEqual([true, ['a']])
})

it('sends a sticker again after a lost answer, without a question', async () => {
  const ask = vi.spyOn(G, 'showConfirmDialog')
  await chat.joinRoom('a')
  server.historyChatMsgList.mockResolvedValue(undefined)
  server.sendChatMsg.mockRejectedValueOnce(new UnsureError())
  await expect(chat.sendMsg('[GIF666]')).rejects.toThrow(UnsureError)
  // Text that wasn't typed gets a random number in its deed, so the second tap isn't taken for a
  // repeat of the first, and two requests go out.
  expect([await chat.sendMsg('[GIF666]'), server.sendChatMsg.mock.calls.length]).toEqual([true, 2])
  expect(ask).not.toHaveBeenCalled()
})

it.each([
  [undefined, ''],
  ['一二三四五六七八九十', '一二三四五六七八九十'],
  ['一二三四五六七八九😀十', '一二三四五六七八九😀***'],
])('shows the nickname %s as %s', (name, expected) => {
  // Zero-width spaces are taken out, so only the visible text is compared. The emoji counts as one
  // of the ten characters although its string length is 2; the eleventh is what brings the `***`.
  expect(ChatTools.formatNickName(name).replaceAll('\u200b', '')).toBe(expected)
})
