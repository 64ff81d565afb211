import { randomUUID } from 'node:crypto'
import type { Call } from '../../core/call.ts'
import { roomWithoutMatch } from '../../world/activities.ts'
import { timeText } from '../../world/dates.ts'
import { GIFTS, type Giving, type Receiver, takesGifts } from '../../world/gifts.ts'
import { chatRoomId, type Match } from '../../world/matches.ts'
import { Random } from '../../world/random.ts'
import type { User } from '../../world/users.ts'
import { perWorld, type World } from '../../world/world.ts'
import { userJson } from '../account/user_json.ts'

export const MessageType = { text: 0, entry: 1, gift: 3 }

const HISTORY = 55
const KEPT = 1000

// biome-ignore format: a word list
const TALK = [
  '来了来了', '今天这场有看头', '主队加油！', '这球漂亮[点赞]', '防守再紧一点啊', '现场气氛真好', '[GIF666]', '客队别放弃，还有机会',
  '[三个赞]', '画面很清楚，主播辛苦了[啤酒]', '这个配合练了很久吧', '[GIF燃爆了]', '裁判这次看得很准', '下班路上看的，差点坐过站[流汗]',
  '上个赛季这两队也是打到最后一刻才分出胜负，今天看样子又得熬到最后，大家别走开', '10号状态真好',
]

export interface Said {
  user: User
  text: string
  colors?: string[]
  giving?: Pick<Giving, 'gift' | 'count' | 'to'>
}

type Message = Said & { id: string; time: number }

/** What a room's viewers gather round. */
export interface Occasion {
  match?: Match
  streamer: User
}

/** Oldest first. */
const rooms = perWorld(() => new Map<string, Message[]>())

/** Of a challenge series, the round that is being played. */
export const matchOfRoom = (world: World, roomId: string) =>
  world.matches.all.findLast((match) => chatRoomId(match) === roomId)

/** Nothing for a room that no one has come to yet. */
export function occasionOf(world: World, roomId: string): Occasion | undefined {
  const room = roomWithoutMatch(world, roomId)
  if (room) return room.isOnline && !room.muted ? { streamer: room.streamer } : undefined
  const match = matchOfRoom(world, roomId)
  const streamer = world.users.named.find((user) => user.canLive)
  return streamer && match && match.game.elapsed > 0 && !match.held ? { match, streamer } : undefined
}

/** Something that a viewer might say or give. Every sixth is a gift. */
export function chatter({ users }: World, { match, streamer }: Occasion, random: Random, n: number): Said {
  if (n % 6 === 5 && (!match || takesGifts(match))) {
    const team = match && random.pick(match.teams)
    const to = team && random.chance(0.7) ? { team, member: random.pick(team.members) } : { streamer }
    const giving = { gift: random.pick(GIFTS.slice(0, 3)), count: random.pick([1, 1, 5]), to }
    return { user: random.pick(users.crowd), text: '送出礼物', giving }
  }
  if (n % 13 === 10) return { user: streamer, text: '欢迎新来的朋友，喜欢的话点个关注' }
  // The first of the crowd is a VIP.
  if (n % 7 === 3) return { user: users.crowd[0], text: '这球太漂亮了', colors: ['#FF7A45', '#FF4D4F'] }
  return { user: random.pick(users.crowd), text: TALK[n % TALK.length] }
}

export function messagesOf(world: World, roomId: string): Message[] {
  const messages = rooms(world).get(roomId) ?? seedHistory(world, roomId)
  rooms(world).set(roomId, messages)
  return messages
}

function seedHistory(world: World, roomId: string): Message[] {
  const occasion = occasionOf(world, roomId)
  if (!occasion) return []
  const random = new Random(`talk ${roomId}`)
  const end = Math.min(Date.now(), occasion.match?.kickOff ?? Infinity)
  return Array.from({ length: HISTORY }, (_, n) => ({
    ...chatter(world, occasion, random, n),
    id: randomUUID(),
    time: end - (HISTORY - n) * 20_000,
  }))
}

/** With milliseconds: the send time is the paging cursor, so no two messages of a room share one. */
export const sendTimeText = (time: number) => `${timeText(time)}.${String(time % 1000).padStart(3, '0')}`

function receiverJson(to: Receiver) {
  if ('streamer' in to) return { toType: 3, toId: to.streamer.id, toName: to.streamer.nickName }
  if (!to.member) return { toType: 1, toId: String(to.team.id), toName: to.team.name }
  const { player, shirtNo } = to.member
  return { toType: 2, toId: String(player.id), toName: player.name, toPlayerNo: shirtNo }
}

export function messageJson(
  call: Call,
  roomId: string,
  { user, text, colors = [], giving }: Said,
  time: number,
) {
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
    ...(giving && { giftID: giving.gift.id, giftCount: giving.count, ...receiverJson(giving.to) }),
  }
}

/** Keeps a text or a gift in the room's history, and tells everybody who is there. */
export function say(call: Call, roomId: string, said: Said): void {
  const messages = messagesOf(call.world, roomId)
  const message = { ...said, id: randomUUID(), time: Math.max(Date.now(), (messages.at(-1)?.time ?? 0) + 1) }
  if (messages.push(message) > KEPT) messages.shift()
  call.world.hub.push('ChatRoom', roomId, {
    ...messageJson(call, roomId, said, message.time),
    msgId: message.id,
    type: said.giving ? MessageType.gift : MessageType.text,
  })
}

export function announceEntry(call: Call, roomId: string, user: User): void {
  const { hub } = call.world
  // Banners put the sender's name before the text, so it is in only one of the two.
  const text = user.vipId ? '进入直播间' : `欢迎${user.nickName}进入直播间`
  hub.push('ChatRoom', roomId, {
    ...messageJson(call, roomId, { user, text }, Date.now()),
    ...(!user.vipId && { nickName: undefined }),
    msgId: randomUUID(),
    type: MessageType.entry,
    memberCount: hub.memberCount('ChatRoom', roomId),
  })
}
