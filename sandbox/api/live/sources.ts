/*
 * Builds the stream records of a match, one for each camera, and answers the calls that list them.
 * Every list but that of the extra links comes from the same function, which joins the camera's
 * fixed data with its streamer, ratings and on-air state; callers then filter or cut the result.
 * Room pages use these records too, so a change to a source id or to the web flag also changes
 * which rooms exist.
 */
import type { Call, Handlers } from '../../core/call.ts'
import { liveUrl, videoCoverUrl } from '../../media/samples.ts'
import { foreignUrl } from '../../web/origins.ts'
import { timeText } from '../../world/dates.ts'
import type { Match } from '../../world/matches.ts'
import { Random } from '../../world/random.ts'
import { Sport } from '../../world/sports.ts'
import { userJson } from '../account/user_json.ts'
import { matchJson } from '../matches/match_json.ts'
import { isOnAir } from './on_air.ts'
import { ratingJson } from './ratings.ts'

/** "LiveSource" refuses its stream. */
export const BROKEN_CAMERA = 'd'

/** A stream's name is its match's id and the camera's letter. */
const CAMERAS = [
  { letter: 'a', sourceName: '主机位', tag: '超清', templete: 'hd', isWeb: 1 },
  { letter: 'b', sourceName: '场边机位', tag: '高清', templete: 'sd', isWeb: 1 },
  { letter: 'c', sourceName: '球迷网页直播间', isWeb: 0 },
  { letter: BROKEN_CAMERA, sourceName: '球门机位（信号中断）', templete: 'sd', isWeb: 1 },
]

/** Its matches have all four cameras, and outside links. */
const isFeatured = ({ world }: Call, match: Match) =>
  match.competition === world.competitions.seeded.friendlies

export function cameras(call: Call, match: Match) {
  // Nobody streams badminton.
  if (match.sportType === Sport.badminton) return []
  // Those who can go live come first. toSorted leaves the world's own list alone and is stable, so
  // a camera keeps its streamer as long as the users do not change.
  const authors = call.world.users.named.toSorted((a, b) => Number(!a.canLive) - Number(!b.canLive))
  // An end of undefined keeps all four cameras of a featured match; others get the first two. The
  // index n also picks the author, so there must be at least as many named users as cameras.
  return CAMERAS.slice(0, isFeatured(call, match) ? undefined : 2).map(({ letter, ...camera }, n) => {
    const sourceId = `${match.id}${letter}`
    const { id, nickName, photo, lvLabel, lvColor, vipId } = userJson(call, authors[n])
    // Seeded by the streamer and not by the match, so the counts of a streamer agree from one
    // match to the next.
    const random = new Random(`streamed ${id}`)
    return {
      ...camera,
      ...ratingJson(call, sourceId),
      sourceId,
      sourceUrl: camera.isWeb ? liveUrl(call.origin, sourceId) : foreignUrl(call.origin),
      coverPhoto: videoCoverUrl(call.origin, 'live'),
      isOnLine: isOnAir(call, match, sourceId),
      allowTimeShift: true,
      timeShifting: true,
      openTime: timeText(match.kickOff),
      authorUserID: id,
      authorName: nickName,
      authorPhoto: photo,
      lvLabel,
      lvColor,
      vipId,
      countList: ['足球', '篮球'].map((name, sportType) => ({ name, sportType, count: random.int(3, 90) })),
    }
  })
}

export const streamsOfMatch = (call: Call, match: Match) =>
  cameras(call, match).filter(({ isOnLine }) => isOnLine)

/**
 * The calls spell the match id's parameter differently, hence the key.
 */
const namedMatch = (call: Call, key = 'MatchID') =>
  call.world.matches.require(call.int(key), call.int('sportType'))

export const handlers: Handlers = {
  MatchLiveSources: (call) => streamsOfMatch(call, namedMatch(call)),

  /** Who has streamed the match, and so made its videos. */
  MatchAuthorLiveRecord(call) {
    const match = namedMatch(call)
    // Unlike the list of live sources, this one stays filled after the final whistle. It is empty
    // before the start.
    return match.game.elapsed > 0 ? cameras(call, match).slice(0, 2) : []
  },

  /** A stream for the app's player, another site, and a page of the web app. */
  MatchLiveUrls(call) {
    const match = namedMatch(call, 'matchID')
    // The letter x belongs to no entry in CAMERAS: this extra stream can be ended by its own name
    // while the cameras go on.
    if (!isFeatured(call, match) || !isOnAir(call, match, `${match.id}x`)) return []
    return [
      { liveTitle: '城市体育频道', urlType: 0, url: liveUrl(call.origin, `${match.id}x`) },
      { liveTitle: '球迷论坛图文直播', urlType: 1, url: foreignUrl(call.origin) },
      { liveTitle: '赛事直播专页', urlType: 2, url: 'tovaweb/index.html#/pages/IntroPage/IntroPage2' },
    ].map((link, n) => ({ ...link, iD: `${match.id}x${n}` }))
  },
}

export const showcase: Handlers = {
  /** A web-only room, a broken room, outside links, and the page's own adverts. */
  allSources: (call) => matchJson(call, call.world.showcase.football),
  // Badminton matches get an empty camera list.
  noSources: (call) => matchJson(call, call.world.showcase.badminton),
}
