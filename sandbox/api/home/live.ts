// The live tab and the lists of streamers.
import type { Call, Handlers, Json } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { pictureUrl } from '../../storage/files.ts'
import { FavoriteType } from '../../world/follows.ts'
import { placeOf } from '../../world/places.ts'
import { heatOf, type Room, roomsOf } from '../../world/rooms.ts'
import { userJson } from '../account/user_json.ts'
import { follows } from '../follows/follows.ts'
import { tintOf } from './rankings.ts'

const PAGE = 10
const PODIUM = 5
const ALL_SPORTS = 2
/** The other live types list every room. */
const ON_AIR_ONLY = 1

/** Of the call's sport and city, the most popular first. */
function popularRooms(call: Call): Room[] {
  // The calls spell this parameter in two ways, and the capitalised one wins. With neither, all
  // sports are listed, just as with an explicit 2.
  const sport = call.int('SportType') ?? call.int('sportType') ?? ALL_SPORTS
  const cityId = call.int('cityId')
  // The sort works on the array that the filters have made, not on that of `roomsOf`. A `cityId`
  // of 0 means no city, the same as a missing one.
  return roomsOf(call.world)
    .filter(({ sportType }) => sport === ALL_SPORTS || sportType === sport)
    .filter(({ districtId }) => !cityId || placeOf(districtId).cityId === cityId)
    .sort((a, b) => heatOf(call.world, b) - heatOf(call.world, a))
}

/**
 * `rank` counts from 1 and also picks the colours, so the first streamer gets the second entry of
 * the tints and the fourth wraps round to the first. `isFlow` is 0 or 1 for the calling user;
 * `MyFollowLiveAuthor` filters by it.
 */
export function anchorItems(call: Call): Json[] {
  return popularRooms(call).map((room, at) => {
    const user = userJson(call, room.streamer)
    return {
      rank: at + 1,
      title: user.nickName,
      iconUrl: user.photo,
      iconColors: tintOf(at + 1),
      hotCount: heatOf(call.world, room),
      sportType: room.sportType,
      isOnLine: room.isOnline,
      isFlow: Number(follows(call, FavoriteType.user, room.streamer.id)),
      user,
    }
  })
}

function roomCardJson(call: Call, room: Room): Json {
  const { nickName, photo, vipId } = userJson(call, room.streamer)
  return {
    id: room.id,
    roomName: room.name,
    coverPhoto: pictureUrl(call.origin, 'roomCover', room.scene),
    isOnline: room.isOnline,
    heatDegree: heatOf(call.world, room),
    authorName: nickName,
    authorPhoto: photo,
    vipId,
  }
}

function authorRankJson(call: Call, room: Room): Json {
  const { id, nickName, photo, vipId } = userJson(call, room.streamer)
  const clickCount = heatOf(call.world, room)
  return {
    authorID: id,
    authorName: nickName,
    photo,
    vipId,
    roomID: room.id,
    clickCount,
    isOnLive: room.isOnline,
  }
}

export const handlers: Handlers = {
  LiveRoomList(call) {
    const rooms = popularRooms(call)
    // `filter` makes a new array, so this sort leaves `rooms` in order of heat for the podium
    // below. Sorting is stable: rooms on air move to the front, and within both halves the hotter
    // ones still lead.
    const listed = rooms
      .filter(({ isOnline }) => isOnline || call.int('liveType') !== ON_AIR_ONLY)
      .sort((a, b) => Number(b.isOnline) - Number(a.isOnline))
    // The podium is cut from all rooms, so it holds streamers who are off air too, and it is the
    // same on each page.
    return {
      authorRanks: rooms.slice(0, PODIUM).map((room) => authorRankJson(call, room)),
      list: pageByNumber(listed, call.int('page'), PAGE).map((room) => roomCardJson(call, room)),
    }
  },

  LiveAuthorPopularity: (call) => pageByNumber(anchorItems(call), call.int('page'), PAGE),

  MyFollowLiveAuthor(call) {
    call.requireUser()
    // Ranks were given before this filter and are kept: followed streamers in places 2 and 7 still
    // show 2 and 7.
    const followed = anchorItems(call).filter(({ isFlow }) => isFlow)
    return pageByNumber(followed, call.int('page'), PAGE)
  },
}
