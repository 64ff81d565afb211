/*
 * Turns the world's videos into the JSON of replay and highlight lists and of feed items. A
 * request names a match, competition, team or player; videosOfMatches gathers the videos of the
 * matches that fit, latest kick-off first, a further filter may narrow them, and pageByNumber cuts
 * the longer lists. videoJson then works out the values of each video, and videoItemJson and
 * MatchVideo only rename and regroup what it returns, so a changed value there reaches their
 * replies too.
 */
import type { Call, Handlers } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { CLIPS, videoCoverUrl, videoUrl } from '../../media/samples.ts'
import type { Match } from '../../world/matches.ts'
import { type Video, VideoType, videosOf } from '../../world/videos.ts'
import { matchJson } from '../matches/match_json.ts'

const PAGE_SIZE = 10

/** As the replays tab and the lists of teams and players spell it. */
function videoJson({ origin, world }: Call, video: Video) {
  const { id, match, clip, shelf, team, player, upload } = video
  // Users who can go live come first, since false sorts as 0 and true as 1, and ties keep their
  // order. A video without an author of its own falls back on this list: a replay takes the first
  // user, any other type the second, so the world needs at least two named users. toSorted copies,
  // which leaves the shared list in its order.
  const authors = world.users.named.toSorted((a, b) => Number(!a.canLive) - Number(!b.canLive))
  return {
    id,
    matchID: match.id,
    sportType: match.sportType,
    videoType: video.type,
    title: video.title,
    subName: video.tag,
    url: upload?.url ?? videoUrl(origin, clip, { shelf, id }),
    urlThumbnail: upload?.cover ?? videoCoverUrl(origin, clip),
    time: String(upload?.seconds ?? CLIPS[clip].seconds),
    teamID: team?.id,
    teamName: team?.name,
    reletedPlayerID: player?.id,
    reletedPlayerName: player?.name,
    shirtNo: player?.shirtNo,
    authorUserID: (video.author ?? authors[video.type === VideoType.replay ? 0 : 1]).id,
    paid: match.competition.ticketed === true,
  }
}

/** As a feed item. */
export function videoItemJson(call: Call, video: Video) {
  // The one cover serves as icon, small image and big image, and the numeric video type is sent as
  // a string in the media entry.
  const { id: contentId, title, url, urlThumbnail: cover, time, paid, videoType } = videoJson(call, video)
  const media = { contentId, title, littleImg: cover, bigImg: cover, videoUrl: url, videoTime: time, paid }
  return {
    contentId,
    title,
    iconUrl: cover,
    sportType: video.match.sportType,
    match: matchJson(call, video.match),
    mediaList: [{ ...media, videoOriginType: String(videoType) }],
  }
}

/** Those of the latest match first. */
export function videosOfMatches({ world }: Call, type: number, where: (match: Match) => boolean): Video[] {
  // filter makes a new array, so the in-place sort doesn't reorder the world's own list of
  // matches.
  const matches = world.matches.all.filter(where).sort((a, b) => b.kickOff - a.kickOff)
  return matches.flatMap((match) => videosOf(world, match, type))
}

/** The section of the match page's replays tab. */
export function replaysSection(match: Match, call: Call) {
  const list = (type: number) => videosOf(call.world, match, type).map((video) => videoJson(call, video))
  const videos = {
    match: matchJson(call, match),
    playBacks: list(VideoType.replay),
    collectVideos: list(VideoType.highlight),
  }
  return [{ sectionName: '回放', videos }]
}

/** The highlights that show the player, or the replays of the player's matches. */
export function videosOfPlayer(call: Call, id: number, videoType: number) {
  const tookPart = ({ game }: Match) => game.squads.flat().some((player) => player.id === id)
  // A replay passes as soon as its match had the player in a squad. A highlight must show him: its
  // players list is searched, or the single player when that list is undefined. With neither, the
  // list is [undefined] and the optional chaining lets the highlight drop out instead of throwing.
  return videosOfMatches(call, videoType, tookPart).filter(
    ({ type, player, players = [player] }) =>
      type === VideoType.replay || players.some((one) => one?.id === id),
  )
}

export const handlers: Handlers = {
  MatchVideo(call) {
    const match = call.world.matches.require(call.int('matchID'), call.int('sportType'))
    return videosOf(call.world, match, call.requireInt('videoType')).map((video) => {
      const { id, title, url, urlThumbnail, time, subName, paid } = videoJson(call, video)
      return {
        id,
        playName: title,
        playUrl: url,
        imageUrl: urlThumbnail,
        playTime: time,
        subName,
        paid,
        isOurSource: 1,
      }
    })
  },

  MoreContentVideo(call) {
    const competition = call.world.competitions.require(call.int('CompetitionID'), call.int('SportType'))
    const videos = videosOfMatches(
      call,
      call.requireInt('VideoType'),
      (match) => match.competition === competition,
    )
    // Here the caller sets the page size, unlike the team and player lists, which use PAGE_SIZE.
    const page = pageByNumber(videos, call.int('Page'), call.int('PageSite'))
    const displayDatas = page.map((video) => videoItemJson(call, video))
    return { competitionID: competition.id, competitionData: { groupData: [{ list: [{ displayDatas }] }] } }
  },

  TeamMatchVideo(call) {
    const team = call.world.teams.require(call.int('teamID'), call.int('sportType'))
    const videos = videosOfMatches(call, call.requireInt('videoType'), (match) => match.teams.includes(team))
    // A video tied to no team stays for both sides, while one tied to the opponent is dropped.
    // This runs before paging, so that pages aren't left short.
    const own = videos.filter((video) => !video.team || video.team === team)
    return pageByNumber(own, call.int('page'), PAGE_SIZE).map((video) => videoJson(call, video))
  },

  PlayerMatchVideo(call) {
    const own = videosOfPlayer(call, call.requireInt('PlayerID'), call.requireInt('VideoType'))
    return pageByNumber(own, call.int('Page'), PAGE_SIZE).map((video) => videoJson(call, video))
  },
}

export const showcase: Handlers = {
  /** A highlight of the match with seven replays, with whom it shows. */
  highlight(call) {
    // Takes the second highlight. The match must have two, or video is undefined and videoJson
    // throws when it destructures it.
    const [, video] = videosOf(call.world, call.world.showcase.penalties, VideoType.highlight)
    return { ...videoItemJson(call, video), teamID: video.team?.id, playerID: video.player?.id }
  },
}
