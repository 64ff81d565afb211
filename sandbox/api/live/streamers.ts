// What a streamer has done.
import type { Call, Handlers } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { CLIPS, videoCoverUrl, videoUrl } from '../../media/samples.ts'
import { roomWithoutMatch } from '../../world/activities.ts'
import { dayText } from '../../world/dates.ts'
import type { Match } from '../../world/matches.ts'
import { roomsOf } from '../../world/rooms.ts'
import type { User } from '../../world/users.ts'
import { VideoType, videosOf } from '../../world/videos.ts'
import { feedJson } from '../contents/contents.ts'
import { matchJson } from '../matches/match_json.ts'

/**
 * The cap applies before paging, so the pages together cover no more than 30 matches.
 */
const MOST_MATCHES = 30

const namedUser = (call: Call) => call.world.users.require(call.requireText('userID'))

/** The latest open matches of the streamer's sport. Each streamer has a choice of their own. */
function matchesStreamedBy({ world }: Call, streamer: User): Match[] {
  // A streamer without a room of their own gets the sport of the first room.
  const { sportType } = roomsOf(world).find((room) => room.streamer === streamer) ?? roomsOf(world)[0]
  // The remainder leaves out about a third of the matches, a different third depending on the
  // streamer's id. For streamer 7, match 5 gives 12 % 3 = 0 and is dropped, while match 6 gives 1
  // and stays. Ids must be numeric, as NaN would drop everything. The filters return new arrays,
  // so sorting does not reorder the world's matches.
  return world.matches.all
    .filter((match) => match.sportType === sportType && match.game.finished)
    .filter(
      ({ id, competition }) =>
        !competition.password && !competition.ticketed && (id + Number(streamer.id)) % 3,
    )
    .sort((a, b) => b.kickOff - a.kickOff)
    .slice(0, MOST_MATCHES)
}

export const handlers: Handlers = {
  LiveRoomMatchList(call) {
    const { world } = call
    // A room that belongs to a match is not found here and falls back to the third named user.
    const streamer = roomWithoutMatch(world, call.requireText('RoomID'))?.streamer ?? world.users.named[2]
    return pageByNumber(matchesStreamedBy(call, streamer), call.int('page')).map((match) =>
      matchJson(call, match),
    )
  },

  LiveAuthorPlayBacks(call) {
    const { world, origin } = call
    // Pages are counted in matches. One without a replay adds nothing, so a page can hold fewer
    // entries than matches.
    return pageByNumber(matchesStreamedBy(call, namedUser(call)), call.int('page')).flatMap((match) =>
      videosOf(world, match, VideoType.replay)
        .slice(0, 1)
        .map(({ id, clip, shelf }) => ({
          id,
          playName: match.teams.map(({ name }) => name).join(' VS '),
          subName: dayText(match.kickOff),
          playUrl: videoUrl(origin, clip, { shelf, id }),
          imageUrl: videoCoverUrl(origin, clip),
          playTime: String(CLIPS[clip].seconds),
          isOurSource: 1,
        })),
    )
  },

  UserCont(call) {
    const user = namedUser(call)
    return feedJson(
      call,
      call.world.contents.posts.filter(({ author }) => author === user),
    )
  },
}
