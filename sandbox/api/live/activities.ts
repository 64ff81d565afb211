/*
 * Turns live activities into the JSON of programme lists, and presents showcase matches in the
 * same shape so that one list can hold both. Both list calls take their order from `schedule`,
 * which ranks by a status worked out at that moment, so the order changes as time passes. The
 * control moves the start of one activity in the world itself, and later calls see the new time.
 */
import type { Call, Handlers } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { pictureUrl } from '../../storage/files.ts'
import {
  type Activity,
  ActivityStatus,
  activitiesOf,
  inSeconds,
  soonActivity,
  statusOf,
} from '../../world/activities.ts'
import { timeText } from '../../world/dates.ts'
import { FavoriteType } from '../../world/follows.ts'
import type { Match } from '../../world/matches.ts'
import type { User } from '../../world/users.ts'
import { userJson } from '../account/user_json.ts'
import { follows } from '../follows/follows.ts'
import { mainRoomId, matchRoomName } from './rooms.ts'

/**
 * The index here is the sort rank, so the order of this array is the order of the list. A status
 * that is not in it would get -1 and come before those on air.
 */
const LISTED_FIRST = [ActivityStatus.live, ActivityStatus.coming, ActivityStatus.ended] as number[]

function authorJson(call: Call, streamer: User) {
  const { nickName, photo, level, lvLabel, lvColor } = userJson(call, streamer)
  return { authorName: nickName, authorPhoto: photo, level, lvLabel, lvColor }
}

export function activityJson(call: Call, activity: Activity) {
  const { id, title, address, room, startsAt } = activity
  return {
    id,
    title,
    address,
    status: statusOf(activity),
    titleImg: pictureUrl(call.origin, 'roomCover', title),
    roomID: room.id,
    startTime: timeText(startsAt),
    isFav: follows(call, FavoriteType.liveActivity, id),
    ...authorJson(call, room.streamer),
  }
}

/** An activity as match lists carry it. */
export function programmeJson(call: Call, activity: Activity) {
  return { date: timeText(activity.startsAt), liveProgram: activityJson(call, activity) }
}

/**
 * Has the same fields as `activityJson` except `isFav`. The status is fixed: the match is shown as
 * live whatever its kick-off says, and one and the same user stands as the streamer of each.
 */
function broadcastJson(call: Call, match: Match) {
  return {
    id: String(match.id),
    title: matchRoomName(match),
    address: match.field.name,
    status: ActivityStatus.live,
    titleImg: pictureUrl(call.origin, 'roomCover', match.competition.name),
    roomID: mainRoomId(match),
    startTime: timeText(match.kickOff),
    ...authorJson(call, call.world.users.named[2]),
  }
}

/** Those on air, then the coming ones, the next first, then those that are over. */
export function schedule({ world }: Call): Activity[] {
  // The result is not used, but the call has to come before the list is read, so that whatever it
  // does to the activities shows in the order.
  soonActivity(world)
  const rank = (activity: Activity) => LISTED_FIRST.indexOf(statusOf(activity))
  // `toSorted` returns a copy and leaves the world's own list alone. Within each status the
  // earliest start comes first, so those that are over run from the oldest to the latest.
  return activitiesOf(world).all.toSorted((a, b) => rank(a) - rank(b) || a.startsAt - b.startsAt)
}

export const handlers: Handlers = {
  LiveProgramList(call) {
    const { football, basketball, challenge, paid } = call.world.showcase
    // The four matches go ahead of the activities before paging, so they take up the first places
    // of the list and don't come again on later pages.
    const broadcasts = [football, basketball, challenge, paid].map((match) => broadcastJson(call, match))
    const activities = schedule(call).map((activity) => activityJson(call, activity))
    return pageByNumber([...broadcasts, ...activities], call.int('page'))
  },

  LiveAuthorProgramList(call) {
    const streamer = call.world.users.require(call.requireText('userID'))
    // Filters before paging, so that the pages count this streamer's activities alone. The
    // comparison is by object: the room must refer to the same user that `require` returns.
    const own = schedule(call).filter(({ room }) => room.streamer === streamer)
    return pageByNumber(own, call.int('page')).map((activity) => activityJson(call, activity))
  },
}

export const controls: Handlers = {
  /** Moves the start of 赛前一分钟 to `seconds` from now; its streamer may be `late`. Answers the activity. */
  activityStartsIn(call) {
    const { soon } = activitiesOf(call.world)
    soon.startsAt = inSeconds(call.requireInt('seconds'))
    // Kept in milliseconds: a `late` of 5 gives 5000. Without it the delay goes back to 0, so one
    // set by an earlier call does not linger.
    soon.delay = 1000 * (call.int('late') ?? 0)
    return activityJson(call, soon)
  },
}

export const showcase: Handlers = {
  /** One in each state. */
  programmes(call) {
    const { gala, live, ended } = activitiesOf(call.world)
    return [gala, live, ended].map((activity) => programmeJson(call, activity))
  },
}
