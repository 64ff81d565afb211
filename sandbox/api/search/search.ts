// Search. A thing is found by its name, and also by its sport and what it belongs to.
import type { Call, Handlers, Json } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { activitiesOf } from '../../world/activities.ts'
import { dayAt, dayOf, dayText } from '../../world/dates.ts'
import { FavoriteType } from '../../world/follows.ts'
import type { Match } from '../../world/matches.ts'
import { areaName } from '../../world/places.ts'
import { heatOf, roomsOf } from '../../world/rooms.ts'
import { userJson } from '../account/user_json.ts'
import { compDataJson } from '../competitions/details.ts'
import { feedJson } from '../contents/contents.ts'
import { follows } from '../follows/follows.ts'
import { competitionHeat, hotRankItems, recordOf, worthOf } from '../home/rankings.ts'
import { activityJson, programmeJson, schedule } from '../live/activities.ts'
import { matchJson } from '../matches/match_json.ts'
import { dayHeadJson } from '../matches/match_lists.ts'
import { playerPhoto } from '../players/player_json.ts'
import { teamJson } from '../teams/team_json.ts'

/**
 * Rows per page for every search here that goes through page. SearchMatch pages by day instead.
 */
const PAGE = 10
/**
 * SearchMatch returns whole days, so its pages vary in number of rows.
 */
const DAYS_PER_PAGE = 2
/** How far ahead programmes are listed among the matches. */
const PROGRAMME_DAYS = 7
/**
 * Length of the short boards in SearchIndex; dayRank has already cut its list to DAY_RANK before
 * this applies.
 */
const BOARD = 5
const DAY_RANK = 20
const SUGGESTED_OF_A_KIND = 3
/**
 * Indexed by sportType from 0, so the order is part of the data: sportType 1 gives 篮球. A type
 * beyond the list gives undefined, which the matcher skips.
 */
const SPORTS = ['足球', '篮球', '羽毛球', '乒乓球', '排球']
const HOT_WORDS = ['青禾联', '城市联赛', '钱江杯', '老周说球', '五佳球', '篮球', '滨江']

const page = <T>(call: Call, rows: T[]) => pageByNumber(rows, call.int('page'), PAGE)

/** Tells whether one of the texts holds the call's keyword. */
function matcher(call: Call, key = 'Keywords') {
  // Trimmed and lower-cased once, here, and compared with lower-cased texts, so case doesn't
  // matter. A missing or blank keyword is contained in any string and thus finds everything that
  // has at least one text.
  const keyword = (call.text(key) ?? '').trim().toLowerCase()
  // An undefined text counts as no match, so callers can pass optional names without checking
  // them.
  return (...texts: (string | undefined)[]) => texts.some((text) => text?.toLowerCase().includes(keyword))
}

/**
 * Both suggested by QueryHotWord and searched by SearchMatch; the two must share this form for a
 * suggested pairing to find its match.
 */
const pairing = ({ teams }: Match) => `${teams[0].name} VS ${teams[1].name}`

/** Today's, those of the most popular competitions first. */
function dayRank(call: Call): Json[] {
  const { world } = call
  const today = dayText(Date.now())
  // A match under way counts even if it kicked off yesterday, so play past midnight stays listed.
  // Without a sportType in the call each match is compared with its own, which lets all sports
  // through. Matches of competitions with a password are left out. Heat is worked out once per
  // match before sorting, and equal heats keep their order.
  return world.matches.all
    .filter(({ kickOff, game }) => dayText(kickOff) === today || (game.elapsed > 0 && !game.finished))
    .filter(
      ({ sportType, competition }) =>
        sportType === (call.int('sportType') ?? sportType) && !competition.password,
    )
    .map((match) => ({ match, heat: competitionHeat(world, match.competition) }))
    .sort((a, b) => b.heat - a.heat)
    .slice(0, DAY_RANK)
    .map(({ match }) => matchJson(call, match))
}

/**
 * Shared by SearchMatch, which drops the later programmes, and SearchLivePrograms, which pages
 * through them all.
 */
function foundActivities(call: Call) {
  const has = matcher(call)
  return schedule(call).filter(({ title, address, room }) =>
    has(title, address, room.streamer.nickName, SPORTS[room.sportType]),
  )
}

const group = (groupKey: string, displayDatas: Json[]) => ({ groupKey, list: [{ displayDatas }] })

export const handlers: Handlers = {
  SearchIndex: (call) => ({
    groupData: [
      group(
        'searchkey',
        HOT_WORDS.map((title) => ({ title })),
      ),
      group('comptionrank', hotRankItems(call).slice(0, BOARD)),
      group(
        'matchrank',
        dayRank(call)
          .slice(0, BOARD)
          .map((match) => ({ match })),
      ),
    ],
  }),

  MatchListDayRank: dayRank,

  QueryHotWord(call) {
    const { world } = call
    const has = matcher(call, 'keyWord')
    // In the order of the search types, from 1.
    const kinds = [
      world.competitions.all.map(({ name }) => name),
      world.matches.all.map(pairing),
      roomsOf(world).map(({ streamer }) => streamer.nickName),
      world.teams.all.map(({ name }) => name),
      world.players.all.map(({ name }) => name),
      activitiesOf(world).all.map(({ title }) => title),
      world.contents.posts.map(({ topic }) => topic),
    ]
    // Repeated words are dropped before the cut, so they don't use up a kind's three places. The
    // number comes from the position in kinds: team names stand at index 3 and get searchType 4.
    // Moving a row above would therefore change what the client searches for.
    return kinds.flatMap((words, at) =>
      [...new Set(words)]
        .filter((word) => has(word))
        .slice(0, SUGGESTED_OF_A_KIND)
        .map((word) => ({ word, searchType: at + 1 })),
    )
  },

  /** From today on, then back into the past. */
  SearchMatch(call) {
    const has = matcher(call)
    // Matches and programmes are brought to one shape, so they can be sorted together by time. The
    // JSON is wrapped in a function because only the rows of the days returned are ever rendered.
    const found = [
      ...call.world.matches.all
        .filter((match) => has(pairing(match), match.competition.name, SPORTS[match.sportType]))
        .map((match) => ({ at: match.kickOff, json: () => matchJson(call, match) })),
      ...foundActivities(call)
        .filter(({ startsAt }) => startsAt < dayAt(PROGRAMME_DAYS))
        .map((activity) => ({ at: activity.startsAt, json: () => programmeJson(call, activity) })),
    ].sort((a, b) => a.at - b.at)
    // A Set keeps insertion order, so the days come out ascending, as found is sorted.
    const all = [...new Set(found.map(({ at }) => dayText(at)))]
    const today = dayText(Date.now())
    // Days are compared as text, which needs dayText to sort chronologically. With days 3, 4, 5
    // and 6 and today the 5th, the order becomes 5, 6, 4, 3.
    const days = [...all.filter((day) => day >= today), ...all.filter((day) => day < today).reverse()]
    // getTime names the last day the client already has, and the page starts after it. In the
    // order 5, 6, 4, 3, a getTime on the 6th has index 1, so start is 2 and the 4th and 3rd
    // follow. An absent or unknown day gives -1 + 1 = 0, the first page.
    const start = days.indexOf(dayOf(call.text('getTime') ?? '') ?? '') + 1
    return days.slice(start, start + DAYS_PER_PAGE).map((day) => {
      // Never empty, since each day was taken from found; rows[0] below relies on that.
      const rows = found.filter(({ at }) => dayText(at) === day)
      return { ...dayHeadJson(rows[0].at), matchInfos: rows.map(({ json }) => json()) }
    })
  },

  SearchCompetition(call) {
    const has = matcher(call)
    const found = call.world.competitions.all.filter(({ name, sportType }) => has(name, SPORTS[sportType]))
    return { list: page(call, found).map((one) => compDataJson(call, one)) }
  },

  MoreLiveAuthorList(call) {
    const has = matcher(call, 'keyWords')
    // The filter makes a new array, so sorting in place leaves the world's own order of rooms
    // alone.
    const found = roomsOf(call.world)
      .filter(({ streamer, name, sportType }) => has(streamer.nickName, name, SPORTS[sportType]))
      .sort((a, b) => heatOf(call.world, b) - heatOf(call.world, a))
    // The room's id is renamed at once because the user's id takes that name inside.
    return page(call, found).map(({ id: roomID, streamer, isOnline }) => {
      const { id, nickName, photo, level, lvLabel, lvColor, vipId } = userJson(call, streamer)
      const isFollow = follows(call, FavoriteType.user, streamer.id)
      const looks = { photo, level, lvLabel, lvColor, vipId }
      return { ...looks, userID: id, authorName: nickName, roomID, isOnLive: isOnline, isFollow }
    })
  },

  SearchTeam(call) {
    const has = matcher(call)
    const found = call.world.teams.all.filter(
      ({ name, sportType }) =>
        sportType === (call.int('sportType') ?? sportType) && has(name, SPORTS[sportType]),
    )
    return page(call, found).map((team) => teamJson(call, team))
  },

  SearchPlayer(call) {
    const { players, teams } = call.world
    const has = matcher(call)
    // Keyed by the player object itself. A player in several teams ends up with the last of them
    // in teams.all, as later entries overwrite earlier ones.
    const teamOf = new Map(
      teams.all.flatMap((team) => team.members.map(({ player }) => [player, team] as const)),
    )
    const found = players.all.filter((one) => has(one.name, teamOf.get(one)?.name, SPORTS[one.sportType]))
    return page(call, found).map((player) => {
      // Undefined for a player without a team: the team's name and area are then left undefined,
      // and worth is reckoned with 0 wins.
      const team = teamOf.get(player)
      return {
        playerID: player.id,
        playerName: player.name,
        photo: playerPhoto(call, player),
        sportType: player.sportType,
        teamName: team?.name,
        worth: worthOf(player, team ? recordOf(call.world, team).win : 0),
        areaName: team?.districtId && areaName(team.districtId),
      }
    })
  },

  SearchLivePrograms: (call) => page(call, foundActivities(call)).map((one) => activityJson(call, one)),

  SearchCont(call) {
    const has = matcher(call)
    // The whole result goes to feedJson without passing through page.
    return feedJson(
      call,
      call.world.contents.posts.filter(({ title, topic }) => has(title, topic)),
    )
  },
}
