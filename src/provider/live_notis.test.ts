/*
 * Drives the chat, like count and match follow notifiers directly, without a view, and asserts on
 * their public state. The chat cases share `openChat`, which swaps the block check for a fixed
 * rule on the sender, so that no database is needed. Adding a chat message is asynchronous and has
 * to be awaited before the list is read, whereas history pages, like counts and refreshes apply at
 * once.
 */
import { describe, expect, it, vi } from 'vitest'
import { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { ChatTools } from '@/utils/chat/chat_tools'
import { ChatModelNoti } from './chat_model_noti'
import { LiveRoomLikeCountModelNoti } from './live_room_like_count_model_noti'
import { MatchFollowNoti } from './match_follow_noti'

const message = (id: number, more: Partial<ChatMsgContentModel> = {}) =>
  ChatMsgContentModel.of({ msgID: `${id}`, userID: 'friend', ...more })
const ids = (messages: ChatMsgContentModel[]) => messages.map((each) => Number(each.msgID))

function openChat() {
  const chat = new ChatModelNoti()
  // Only `friend`, the default sender of `message`, resolves to false and gets shown. `unknown`
  // rejects, as a lookup that fails would.
  vi.spyOn(chat.shieldReqService, 'checkShield').mockImplementation(async (_, target) => {
    if (target?.userID === 'unknown') throw new Error('no database')
    return target?.userID !== 'friend'
  })
  return chat
}

describe('the chat', () => {
  it('drops the oldest two hundred of three hundred messages, which the history brings back', async () => {
    const chat = openChat()
    chat.setNoMoreData()
    for (let id = 1; id <= 301; id++) await chat.addChatMsgContent(message(id, { sendTime: `at ${id}` }))
    // Of 301 messages, ids 1 to 200 are gone, and 301 down to 201 remain, newest first.
    expect(ids(chat.chatMsgList)).toEqual(Array.from({ length: 101 }, (_, n) => 301 - n))
    // The oldest message kept, 201, sets the time that older history starts from, and the mark set
    // by `setNoMoreData` has to fall again.
    expect([ChatTools.getInstance().lastSendTime, chat.noMoreData]).toEqual(['at 201', false])
  })

  it('holds messages back while the user reads older ones', async () => {
    const chat = openChat()
    await chat.addChatMsgContent(message(1))
    chat.updateIsMsgListOnBottom(false)
    await chat.addChatMsgContent(message(2, { type: 1, memberCount: 8 }))
    await chat.addChatMsgContent(message(3, { memberCount: 1 }))
    // Message 2 is held back, yet its member count of 8 already applies. Message 3, sent without
    // `type: 1`, doesn't change it to 1.
    expect([ids(chat.chatMsgList), chat.memberCount]).toEqual([[1], 8])
    chat.updateIsMsgListOnBottom(true)
    expect([ids(chat.chatMsgList), chat.preChatList]).toEqual([[3, 2, 1], []])
  })

  it.each([
    ['friend', 1],
    ['blocked', 0],
    ['unknown', 0],
  ])('of the sender %s shows %i', async (userID, shown) => {
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    const chat = openChat()
    await chat.addChatMsgContent(message(1, { userID }))
    expect(chat.chatMsgList).toHaveLength(shown)
  })

  it('does not carry a message into the next room', async () => {
    const chat = openChat()
    // Not awaited yet, so the room is cleared while the message is still on its way.
    const adding = chat.addChatMsgContent(message(1))
    chat.clearChatMsg()
    await adding
    expect([chat.chatMsgList, chat.currentMsgToBarrage]).toEqual([[], undefined])
  })

  it('replaces the list with a first page and appends what is new of an older one', () => {
    const chat = openChat()
    chat.addHistoryMsgList([message(9)], false)
    chat.addHistoryMsgList([message(4), message(3)], false)
    // The overlapping 3 is skipped and only 2 is appended.
    chat.addHistoryMsgList([message(3), message(2)], true)
    const version = chat.getVersion()
    chat.addHistoryMsgList([message(2)], true)
    expect([ids(chat.chatMsgList), chat.getVersion()]).toEqual([[4, 3, 2], version])
    // Reading `flipOverStatus` also resets it, hence true and then false.
    expect([chat.flipOverStatus, chat.flipOverStatus]).toEqual([true, false])
  })
})

it('keeps one like count for each room', () => {
  const likes = new LiveRoomLikeCountModelNoti()
  likes.update(1, 'a')
  likes.update(2, 'b')
  likes.update(3, 'a')
  likes.disposeLiveRoom('b')
  expect(likes.likeCountList).toMatchObject([{ dataID: 'a', data: { likeCount: 3 } }])
})

it('keeps a refresh pending until every list has served the latest request', () => {
  const follows = new MatchFollowNoti()
  for (const list of [1, 2, 2]) follows.activateConsumer(list)
  follows.notifyRefresh()
  follows.changeRefresh(1)
  follows.notifyRefresh()
  // List 1 served the first request, but the second one made it owe again. Here 2 and then 1
  // complete the two active lists, so the last call finds nothing pending.
  expect([2, 1, 1].map((list) => follows.changeRefresh(list))).toEqual([true, true, false])
})
