/*
 * Describes live rooms, both those that stand alone and those that belong to a match's camera. A
 * room id is tried as a room without a match first and then as a match id with a camera letter;
 * only when both fail is the call refused. The two builders give records of much the same shape,
 * to which the like count from the chat is added. The menus depend on something else, namely
 * whether an activity is found for the call.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { liveUrl } from '../../media/samples.ts'
import { pictureUrl } from '../../storage/files.ts'
import {
  type Activity,
  ActivityStatus,
  activitiesOf,
  activityInRoom,
  roomWithoutMatch,
  statusOf,
} from '../../world/activities.ts'
import { timeText } from '../../world/dates.ts'
import { FavoriteType } from '../../world/follows.ts'
import type { Match } from '../../world/matches.ts'
import { heatOf, roomsOf } from '../../world/rooms.ts'
import type { User } from '../../world/users.ts'
import { userJson } from '../account/user_json.ts'
import { follows } from '../follows/follows.ts'
import { likeCount } from './chat.ts'
import { cameras } from './sources.ts'

const Menu = { chat: 1, streamer: 2, shareRank: 3, programme: 8, shop: 13 }

const RUNNING_ORDER = ['主持人开场，介绍到场嘉宾', '上半程精彩回顾', '教练与队长访谈', '现场抽奖', '合影留念']

/**
 * The letter must be that of the first entry in CAMERAS, which every match outside badminton has.
 * Match 512 has the main room "512a".
 */
export const mainRoomId = (match: Match) => `${match.id}a`

export const matchRoomName = ({ competition, teams: [home, away] }: Match) =>
  `${competition.name}：${home.name} VS ${away.name}`

function streamerJson(call: Call, streamer: User) {
  const { id, nickName, photo, vipId, fansSum } = userJson(call, streamer)
  return {
    userID: id,
    authorName: nickName,
    authorPhoto: photo,
    vipId,
    authorFansCount: fansSum,
    isFavoriteAuthor: follows(call, FavoriteType.user, id),
    officialAccountsQrCode: streamer.canLive ? pictureUrl(call.origin, 'qrCode', nickName) : undefined,
  }
}

function plainRoomJson(call: Call, roomId: string) {
  const room = roomWithoutMatch(call.world, roomId)
  // Undefined is no error here: it makes LiveRoomDetails go on to the match rooms.
  if (!room) return undefined
  const activity = activityInRoom(call.world, roomId)
  return {
    ...streamerJson(call, room.streamer),
    roomName: room.name,
    coverPhoto: pictureUrl(call.origin, 'cover', room.scene),
    sportType: room.sportType,
    matchID: 0,
    heatDegree: heatOf(call.world, room),
    isOnline: room.isOnline,
    muted: room.muted,
    pullUrl: room.isOnline ? liveUrl(call.origin, roomId) : undefined,
    templete: 'hd',
    programId: activity?.id,
    startTime: activity && timeText(activity.startsAt),
    lastPlayTime:
      activity && statusOf(activity) > ActivityStatus.coming ? timeText(activity.startsAt) : undefined,
  }
}

/** The room of one of a match's streams. That of a challenge names the series, and goes on from round to round. */
function matchRoomJson(call: Call, roomId: string) {
  const { matches, users } = call.world
  // parseInt stops at the first character that is no digit, so "512b" finds match 512. The
  // comparison with the full sourceId below then rejects ids with a wrong ending, such as "512zz".
  const named = matches.byId(Number.parseInt(roomId, 10))
  const camera = named && cameras(call, named).find(({ sourceId, isWeb }) => isWeb && sourceId === roomId)
  if (!named || !camera) return undefined
  // In a challenge the last match of the series stands in for the one in the room id. Outside a
  // challenge, or if the series is empty, the named match stays.
  const match = (named.challengeId && matches.series(named.challengeId).at(-1)) || named
  // The camera's state is that of the named match only. Once a later round has taken over, the
  // room counts as online until that round is finished; the stream address is still the named
  // match's.
  const isOnline = match === named ? camera.isOnLine : !match.game.finished
  return {
    ...streamerJson(call, users.require(camera.authorUserID)),
    roomName: matchRoomName(match),
    coverPhoto: pictureUrl(call.origin, 'cover', match.competition.name),
    sportType: match.sportType,
    matchID: match.challengeId ?? match.id,
    heatDegree: match.hotCount,
    isOnline,
    pullUrl: isOnline ? camera.sourceUrl : undefined,
    templete: camera.templete,
    startTime: timeText(match.kickOff),
    lastPlayTime: camera.openTime,
  }
}

function programmeHtml({ title, address, startsAt }: Activity): string {
  const rows = RUNNING_ORDER.map((item, n) => {
    // Items are 15 minutes apart: with a start at 19:30, item 2 is at 20:00. The slice cuts hours
    // and minutes out of the full time text, so it depends on the layout that timeText gives.
    const time = timeText(startsAt + n * 15 * 60_000).slice(11, 16)
    return `<p style="padding:12px 0;border-top:1px solid #f2f2f2"><b style="color:#3067ff">${time}</b>　${item}</p>`
  })
  return `<div style="padding:16px;font-family:sans-serif"><h3>${title}</h3><p style="padding:6px 0 14px;color:#888">${address}</p>${rows.join('')}</div>`
}

export const handlers: Handlers = {
  LiveRoomDetails(call) {
    const roomID = call.requireText('RoomID')
    const room = plainRoomJson(call, roomID) ?? matchRoomJson(call, roomID)
    if (!room) throw new Refusal('直播间不存在')
    return { ...room, roomID, likeCount: likeCount(call.world, roomID) }
  },

  LiveRoomMenus(call) {
    const { world } = call
    const asked = activitiesOf(world).all.find(({ id }) => id === call.text('ProgramID'))
    // RoomID is required only if ProgramID has found no activity, since the right side is not
    // evaluated otherwise.
    const activity = asked ?? activityInRoom(world, call.requireText('RoomID'))
    const chat = { menuType: Menu.chat }
    const streamer = { menuType: Menu.streamer }
    // The shop appears only in rooms without an activity; the programme and the share ranking only
    // in those with one.
    if (!activity) return [chat, streamer, { menuType: Menu.shop }]
    const programme = { menuType: Menu.programme, menuName: '节目介绍', content: programmeHtml(activity) }
    return [chat, programme, streamer, { menuType: Menu.shareRank }]
  },
}

export const showcase: Handlers = {
  /** Room ids. */
  rooms({ world }) {
    const { football, basketball, challenge, paid } = world.showcase
    const { live, muted, draw, ended, soon } = activitiesOf(world)
    const entries = [
      ...Object.entries({ football, basketball, challenge, paid }).map(([name, one]) => [
        name,
        mainRoomId(one),
      ]),
      ...Object.entries({ live, muted, coming: draw, ended, soon }).map(([name, { room }]) => [
        name,
        room.id,
      ]),
    ]
    // The last entry is simply the first of the world's rooms, whatever its state.
    return { ...Object.fromEntries(entries), streamer: roomsOf(world)[0].id }
  },
}
