import { randomUUID } from 'node:crypto'
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { pageByCursor } from '../../core/paging.ts'
import { timeText } from '../../world/dates.ts'
import { GIFTS } from '../../world/gifts.ts'
import { chatRoomId } from '../../world/matches.ts'
import type { User } from '../../world/users.ts'
import { perWorld, type World } from '../../world/world.ts'
import { userJson } from '../account/user_json.ts'

const MAX_LENGTH = 200
const TALK = ['来了来了', '今天这场有看头', '主队加油！', '这球漂亮[点赞]', '防守再紧一点啊', '现场气氛真好']

/** A text is of type 0, an entry of 1, a gift of 3. */
const KINDS: { type: number; text?: string; colors?: string[] }[] = [
  { type: 0 },
  { type: 1, text: '进入直播间' },
  { type: 3, text: '送出礼物' },
  { type: 0, text: '这球太漂亮了[点赞]', colors: ['#4EADFB', '#9DF0C7'] },
]

interface Message {
  id: string
  user: User
  text: string
  colors: string[]
  time: number
}

/** Oldest first. */
const rooms = perWorld(() => new Map<string, Message[]>())
const likes = perWorld(() => new Map<string, number>())

/** The room of a match that has kicked off has some talk in it already. */
function messagesOf(world: World, roomId: string): Message[] {
  const known = rooms(world).get(roomId)
  if (known) return known
  const match = world.matches.all.find((one) => chatRoomId(one) === roomId && one.kickOff <= Date.now())
  const seeded = TALK.flatMap((text, n) => {
    const user = world.users.named[n % world.users.named.length]
    return match
      ? { id: randomUUID(), user, text, colors: [], time: match.kickOff - (TALK.length - n) * 20_000 }
      : []
  })
  rooms(world).set(roomId, seeded)
  return seeded
}

/** With milliseconds: the send time is the paging cursor, so no two messages of a room share one. */
const sendTimeText = (time: number) => `${timeText(time)}.${String(time % 1000).padStart(3, '0')}`

function messageJson(call: Call, roomId: string, { user, text, colors, time }: Message) {
  const { id, nickName, photo, level, lvLabel, lvColor, vipId } = userJson(call, user)
  return {
    chatRoomId: roomId,
    chatMsg: text,
    msgColor: colors,
    sendTime: sendTimeText(time),
    userId: id,
    nickName,
    userFace: photo,
    userLevel: level,
    lvLabel,
    lvColor,
    vipId,
  }
}

const likeCount = (world: World, roomId: string) => likes(world).get(roomId) ?? 0

export const controls: Handlers = {
  /** Pushes `count` messages to `chatRoomId`: texts, entries and gifts in turn, by VIPs of each kind and others. */
  pushChat(call) {
    const { users, hub } = call.world
    const roomId = call.requireText('chatRoomId')
    const senders = [...users.all.filter((user) => user.vipId), users.named[2]]
    const receiver = { toType: 3, toId: users.named[2].id, toName: users.named[2].nickName }
    const from = call.int('from') ?? 0
    for (let n = from; n < from + (call.int('count') ?? senders.length * KINDS.length); n++) {
      const user = senders[n % senders.length]
      const { type, colors = [], text = TALK[n % senders.length] } = KINDS[n % KINDS.length]
      const message = { id: randomUUID(), user, text, colors, time: Date.now() }
      hub.push('ChatRoom', roomId, {
        ...messageJson(call, roomId, message),
        ...(type === 3 && { giftID: GIFTS[n % GIFTS.length].id, giftCount: 1 + (n % 9), ...receiver }),
        msgId: message.id,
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
    if (!user) return
    // Banners put the sender's name before the text, so it is in only one of the two.
    const text = user.vipId ? '进入直播间' : `欢迎${user.nickName}进入直播间`
    const notice = { id: randomUUID(), user, text, colors: [], time: Date.now() }
    world.hub.push('ChatRoom', roomId, {
      ...messageJson(call, roomId, notice),
      ...(!user.vipId && { nickName: undefined }),
      msgId: notice.id,
      type: 1,
      memberCount: world.hub.memberCount('ChatRoom', roomId),
    })
  },

  SendChatMsg(call) {
    const user = call.requireUser()
    const roomId = call.requireText('ChatRoomId')
    const text = call.text('ChatMsg')?.trim()
    if (!text) throw new Refusal('请输入内容')
    if (text.length > MAX_LENGTH) throw new Refusal(`最多输入${MAX_LENGTH}个字`)
    const messages = messagesOf(call.world, roomId)
    const time = Math.max(Date.now(), (messages.at(-1)?.time ?? 0) + 1)
    const message = { id: randomUUID(), user, text, colors: call.list('msgColor').map(String), time }
    messages.push(message)
    call.world.hub.push('ChatRoom', roomId, {
      ...messageJson(call, roomId, message),
      msgId: message.id,
      type: 0,
    })
  },

  ChatMsgList(call) {
    const roomId = call.requireText('chatRoomId')
    const newestFirst = [...messagesOf(call.world, roomId)].reverse()
    const page = pageByCursor(newestFirst, call.text('sendTime'), ({ time }) => sendTimeText(time))
    return page.map((message) => ({ ...messageJson(call, roomId, message), id: message.id }))
  },

  LikeChatRoom(call) {
    call.requireUser()
    const roomId = call.requireText('ChatRoomId')
    const count = call.requireInt('Count')
    if (count < 1) throw new Refusal('点赞数有误')
    const total = likeCount(call.world, roomId) + count
    likes(call.world).set(roomId, total)
    call.world.hub.push('ChatRoomLike', roomId, { likeCount: total })
    return total
  },
}
