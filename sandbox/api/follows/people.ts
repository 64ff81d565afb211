// The lists of fans, and of those whom somebody follows.
import type { Call, Handlers } from '../../core/call.ts'
import { pageByCursor, pageByNumber } from '../../core/paging.ts'
import { FavoriteType, type Follow } from '../../world/follows.ts'
import { roomsOf } from '../../world/rooms.ts'
import type { User } from '../../world/users.ts'
import { userJson } from '../account/user_json.ts'

function rowJson(call: Call, user: User) {
  // A user without a room still gets a full row, with canLive and isOnline false and no roomID.
  const room = roomsOf(call.world).find(({ streamer }) => streamer === user)
  return {
    ...userJson(call, user),
    canLive: room !== undefined,
    roomID: room?.id,
    isOnline: room?.isOnline ?? false,
  }
}

function page(call: Call, follows: Follow[], cursor: number | undefined, personOf: (follow: Follow) => User) {
  const rows = pageByCursor(follows, cursor, ({ serial }) => serial)
  // Despite its name, minTime carries the serial of the last row, which the client sends back as
  // the cursor for the next page. Rows with serials 9, 8 and 7 give "7"; an empty page gives an
  // empty text.
  return { list: rows.map((row) => rowJson(call, personOf(row))), minTime: String(rows.at(-1)?.serial ?? '') }
}

/**
 * A fan's follow holds the user itself, so no lookup is needed here.
 */
const fansOf = (call: Call, user: User, cursor: number | undefined) =>
  page(call, call.world.follows.to(FavoriteType.user, user.id), cursor, (follow) => follow.user)

/**
 * The follow keeps only the id of the person followed, so each row has to look the user up.
 */
const followedBy = (call: Call, user: User, cursor: number | undefined) =>
  page(call, call.world.follows.by(user, FavoriteType.user), cursor, ({ targetId }) =>
    call.world.users.require(targetId),
  )

const userOf = (call: Call) => call.world.users.require(call.requireText('userID'))
const playerOf = (call: Call) => call.world.players.require(call.int('PlayerID'), call.int('SportType'))

export const handlers: Handlers = {
  // The cursor's spelling varies by endpoint: this one and PlayerFlows read minTime, the other
  // three MinTime.
  MyFans: (call) => fansOf(call, call.requireUser(), call.int('minTime')),
  MyFollow: (call) => followedBy(call, call.requireUser(), call.int('MinTime')),
  UserFans: (call) => fansOf(call, userOf(call), call.int('MinTime')),
  UserFlows: (call) => followedBy(call, userOf(call), call.int('MinTime')),

  PlayerFans(call) {
    // These fans are paged by number, so the answer has no minTime to continue from.
    const fans = call.world.follows.to(FavoriteType.player, playerOf(call).id)
    return { list: pageByNumber(fans, call.int('Page')).map(({ user }) => rowJson(call, user)) }
  },

  /** Those whom the player's own user follows. */
  PlayerFlows(call) {
    const { userId } = playerOf(call)
    // A player isn't a user and may have none behind it; the list is then empty, without a cursor.
    return userId ? followedBy(call, call.world.users.require(userId), call.int('minTime')) : { list: [] }
  },
}
