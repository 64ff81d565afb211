/*
 * Pins how a chat message gets its id and type, finds its sender's stream and earns the membership
 * mark.
 */
import { expect, test } from 'vitest'
import { LiSourceModel } from '../live/li_source_model'
import { ChatMsgContentModel } from './chat_msg_content_model'

// In the first row `id` stands in for the missing `msgId`, and the gift id turns type 0 into 3.
test.each([
  [{ id: 7, type: 0, giftID: 'g' }, '7', 3],
  [{ id: 7, giftID: '' }, '7', undefined],
  [{ msgId: 'm', id: 7, type: 1.0 }, 'm', 1],
])('the message %j has the id %s and the type %s', (json, msgID, type) => {
  expect(ChatMsgContentModel.fromJson(json)).toMatchObject({ msgID, type })
})

// Two missing ids would compare as equal without the guard.
test('a message without a sender is not taken for the streamer of a source without an author', () => {
  const sources = [LiSourceModel.of(), LiSourceModel.of({ authorUserID: 'u' })]
  expect(ChatMsgContentModel.of({ userID: 'u' }).getLiveSource(sources)).toBe(sources[1])
  expect(ChatMsgContentModel.of().getLiveSource(sources)).toBeUndefined()
})

test('membership 10005 earns no mark in the chat', () => {
  expect(['10003', '10005'].map((vipID) => ChatMsgContentModel.of({ vipID }).isVip)).toEqual([true, false])
})
