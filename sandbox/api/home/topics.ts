/*
 * Gathers what a topic page shows of one organisation: its matches nearest to now, the
 * competitions that take entries, and its highlights and replays. The organisation's competitions
 * are looked up first, and they decide which matches and videos belong to it. Each kind becomes a
 * group of the same shape as in the home feed, and one without items disappears when the groups
 * are flattened.
 */
import type { Call, Handlers, Json } from '../../core/call.ts'
import { type Competition, CompetitionState } from '../../world/competitions.ts'
import { timeText } from '../../world/dates.ts'
import { mostPlayers } from '../../world/entries.ts'
import type { Match } from '../../world/matches.ts'
import { placeOf } from '../../world/places.ts'
import { VideoType } from '../../world/videos.ts'
import { competitionJson } from '../competitions/competitions.ts'
import { matchJson } from '../matches/match_json.ts'
import { competitionsOf } from '../organisations/organisation_json.ts'
import { videoItemJson, videosOfMatches } from '../videos/videos.ts'

const MATCHES = 8
/** More than a topic shows. */
const VIDEOS = 6

const group = (groupKey: string, groupName: string, displayType: number, displayDatas: Json[]) =>
  displayDatas.length > 0 ? [{ groupKey, groupName, list: [{ displayType, displayDatas }] }] : []

function openCompetitionJson(call: Call, competition: Competition): Json {
  const { id, name, sportType, state, startsAt, endsAt, teams, playersPerSide, field } = competition
  return {
    contentId: String(id),
    sportType,
    title: name,
    iconUrl: competitionJson(call, competition).competitionLogo,
    beginDate: timeText(startsAt),
    endDate: timeText(endsAt),
    status: state,
    areaName: placeOf(field.court.districtId).city,
    srcName: `${playersPerSide}人制`,
    participatingTeamCount: teams.length,
    leastPlayerNum: playersPerSide,
    mostPlayerNum: mostPlayers(competition),
  }
}

export const handlers: Handlers = {
  /** The summary of an organisation's topic. */
  Organization(call) {
    const { id } = call.world.organisations.require(call.requireInt('OrganizationID'))
    const competitions = competitionsOf(call, id)
    // Compares objects, so a match must refer to the same competition object that `competitionsOf`
    // returns.
    const isOwn = ({ competition }: Match) => competitions.includes(competition)
    const distance = ({ kickOff }: Match) => Math.abs(kickOff - Date.now())
    // The filter makes a new array, so the sort does not disturb the world's list. Past and coming
    // matches are mixed, by their distance from now alone.
    const matches = call.world.matches.all
      .filter((match) => isOwn(match) && !match.competition.password)
      .sort((a, b) => distance(a) - distance(b))
      .slice(0, MATCHES)
    // One free and one paid match's, by turns.
    const videos = (type: number) => {
      // Works the same way for highlights and replays, whose type is the only difference. The
      // order of `videosOfMatches` is kept within the free and the paid ones.
      const all = videosOfMatches(call, type, isOwn)
      // `ticketed` may be missing, and comparing it with true makes such a match a free one.
      const [free, paid] = [false, true].map((isPaid) =>
        all.filter(({ match }) => (match.competition.ticketed === true) === isPaid),
      )
      // The free videos set the pace: each is followed by the paid one at the same index, if there
      // is one. Free A, B, C and paid X give A, X, B, C. Past the end `slice` yields an empty
      // array, so no undefined gets in, and paid videos beyond the number of free ones are not
      // shown.
      return free
        .flatMap((video, n) => [video, ...paid.slice(n, n + 1)])
        .slice(0, VIDEOS)
        .map((video) => videoItemJson(call, video))
    }
    return {
      groupData: [
        group(
          'match',
          '近期比赛',
          1028,
          matches.map((match) => ({ contentId: String(match.id), match: matchJson(call, match) })),
        ),
        group(
          'competition',
          '正在报名',
          1002,
          competitions
            .filter(({ state }) => state === CompetitionState.applying)
            .map((competition) => openCompetitionJson(call, competition)),
        ),
        group('collection', '精彩集锦', 1017, videos(VideoType.highlight)),
        group('record', '比赛回放', 1017, videos(VideoType.replay)),
      ].flat(),
    }
  },
}
