/*
 * Carries the chat of a live room: joining it, sending and listing messages, and counting likes.
 * Joining subscribes the session at the hub first, then announces a signed-in user and sets the
 * crowd of other viewers going. Sent texts enter the room's stored history before they are pushed,
 * and the paged list reads that same history. Likes are a separate running total, kept per room
 * within a world.
 */
import { randomUUID } from 'node:crypto'
import { type Handlers, Refusal } from '../../core/call.ts'
import { pageByCursor } from '../../core/paging.ts'
import { GIFTS } from '../../world/gifts.ts'
import { perWorld, type World } from '../../world/world.ts'
import { announceEntry, MessageType, messageJson, messagesOf, say, sendTimeText } from './chat_rooms.ts'
import { gatherCrowd } from './crowd.ts'

const MAX_LENGTH = 200
const TALK = ['来了来了', '今天这场有看头', '主队加油！', '这球漂亮[点赞]', '防守再紧一点啊', '现场气氛真好']

const KINDS: { type: number; text?: string; colors?: string[] }[] = [
  { type: MessageType.text },
  { type: MessageType.entry, text: '进入直播间' },
  { type: MessageType.gift, text: '送出礼物' },
  { type: MessageType.text, text: '这球太漂亮了[点赞]', colors: ['#4EADFB', '#9DF0C7'] },
]

const likes = perWorld(() => new Map<string, number>())

export const likeCount = (world: World, roomId: string) => likes(world).get(roomId) ?? 0

export const controls: Handlers = {
  /** Pushes `count` messages to `chatRoomId`: texts, entries and gifts in turn, by VIPs of each kind and others. */
  pushChat(call) {
    const { users, hub } = call.world
    const roomId = call.requireText('chatRoomId')
    const senders = [...users.all.filter((user) => user.vipId), users.named[2]]
    const to = { streamer: users.named[2] }
    const from = call.int('from') ?? 0
    for (let n = from; n < from + (call.int('count') ?? senders.length * KINDS.length); n++) {
      // With n = 6 the kind is KINDS[6 % 4], a gift, and it gets GIFTS[1] with a count of 7. These
      // messages go straight to the hub and not through say, so the room's history does not hold
      // them.
      const { type, colors, text = TALK[n % senders.length] } = KINDS[n % KINDS.length]
      const giving = type === MessageType.gift ? { gift: GIFTS[n % 5], count: 1 + (n % 9), to } : undefined
      const said = { user: senders[n % senders.length], text, colors, giving }
      hub.push('ChatRoom', roomId, {
        ...messageJson(call, roomId, said, Date.now()),
        msgId: randomUUID(),
        type,
      })
    }
    return true
  },
}

export const handlers: Handlers = {
  JoinChatRoom(call) {
    const { world, user } = call
    const roomId = call.requireText('chatRoomId')
    if (!world.hub.join(call.requireText('sessionId'), 'ChatRoom', roomId)) throw new Refusal('连接已断开')
    if (user) announceEntry(call, roomId, user)
    gatherCrowd(call, roomId)
  },

  SendChatMsg(call) {
    const user = call.requireUser()
    const roomId = call.requireText('ChatRoomId')
    const text = call.text('ChatMsg')?.trim()
    if (!text) throw new Refusal('请输入内容')
    // Counted after trimming and in UTF-16 units: 200 pass and 201 are refused.
    if (text.length > MAX_LENGTH) throw new Refusal(`最多输入${MAX_LENGTH}个字`)
    say(call, roomId, { user, text, colors: call.list('msgColor').map(String) })
  },

  ChatMsgList(call) {
    const roomId = call.requireText('chatRoomId')
    // toReversed makes a copy. The stored history must stay oldest first, because say takes the
    // time of its last entry.
    const newestFirst = messagesOf(call.world, roomId).toReversed()
    const page = pageByCursor(newestFirst, call.text('sendTime'), ({ time }) => sendTimeText(time))
    return page.map((message) => ({ ...messageJson(call, roomId, message, message.time), id: message.id }))
  },

  LikeChatRoom(call) {
    call.requireUser()
    const roomId = call.requireText('ChatRoomId')
    const count = call.requireInt('Count')
    if (count < 1) throw new Refusal('点赞数有误')
    // A room at 120 likes that gets a Count of 5 goes to 125, which is stored, pushed and
    // returned.
    const total = likeCount(call.world, roomId) + count
    likes(call.world).set(roomId, total)
    call.world.hub.push('ChatRoomLike', roomId, { likeCount: total })
    return total
  },
}
