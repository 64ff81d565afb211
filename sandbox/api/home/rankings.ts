// The most popular competitions, teams and players, by what they have played and who follows them.
import type { Call, Handlers, Json } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { pictureUrl } from '../../storage/files.ts'
import type { Competition } from '../../world/competitions.ts'
import { FavoriteType } from '../../world/follows.ts'
import { placeOf } from '../../world/places.ts'
import type { Player } from '../../world/players.ts'
import { Random } from '../../world/random.ts'
import { resultsOf } from '../../world/standings.ts'
import type { Team } from '../../world/teams.ts'
import type { World } from '../../world/world.ts'
import { follows } from '../follows/follows.ts'
import { playerPhoto } from '../players/player_json.ts'
import { teamJson } from '../teams/team_json.ts'

const PAGE = 10
const MOST = 40
/**
 * The undefined entry makes an item without colours, a case that clients have to cope with.
 */
const TINTS = [['#FF9A62', '#F0483B'], undefined, ['#9A7BFF', '#5430C9'], ['#3FD0B4', '#0B8F7A']]
const STAR_GROUNDS = [undefined, 'home_star_bg2', 'home_star_bg3']

/**
 * Wraps round after four places, so `place` may be any whole number from 0 up. Team lists count
 * from 0 and streamers from 1, hence the same position has different colours in the two.
 */
export const tintOf = (place: number) => TINTS[place % TINTS.length]

const page = <T>(call: Call, rows: T[]) => pageByNumber(rows, call.int('page'), PAGE)
const isOfSport = (call: Call, { sportType }: { sportType: number }) =>
  sportType === (call.int('sportType') ?? sportType)

/**
 * A match counts as soon as its clock has run, so one in progress is included. Ten such matches
 * with five a side, eight teams and twelve followers give 10 × 5 × 97 + 8 × 31 + 12 = 5110.
 * Matches outweigh the rest: one more with five a side adds 485.
 */
export function competitionHeat({ matches, follows }: World, competition: Competition): number {
  const played = matches.ofCompetition(competition).filter(({ game }) => game.elapsed > 0).length
  const fans = follows.to(FavoriteType.competition, competition.id).length
  return played * competition.playersPerSide * 97 + competition.teams.length * 31 + fans
}

/**
 * Ranks are given after sorting and before any paging, so they run on from page to page: the
 * second page starts at 11.
 */
export function hotRankItems(call: Call): Json[] {
  return call.world.competitions.all
    .filter((competition) => isOfSport(call, competition) && !competition.password)
    .map((competition) => ({
      contentId: String(competition.id),
      title: competition.name,
      iconUrl: pictureUrl(call.origin, 'competition', competition.name),
      sportType: competition.sportType,
      hotCount: competitionHeat(call.world, competition),
    }))
    .sort((a, b) => b.hotCount - a.hotCount)
    .map((item, at) => ({ ...item, rank: at + 1 }))
}

/**
 * The generator is made anew from the player's ID, so the result does not hang on what was drawn
 * before. Two wins and a draw of 10 give 10000 + 1000 = 11000. Draws between 3 and 40 differ by at
 * most 3700 in worth, so one more win outweighs them.
 */
export const worthOf = ({ id }: Player, wins: number) => wins * 5000 + new Random(id).int(3, 40) * 100

export function recordOf({ matches }: World, team: Team) {
  // The sign reduces each result to 1, 0 or -1: 3 to 1 becomes 1, and so does 5 to 0. The list of
  // signs below must keep the order win, flat, lose.
  const margins = resultsOf(team, matches.all).map(({ scored, conceded }) => Math.sign(scored - conceded))
  const [win, flat, lose] = [1, 0, -1].map((sign) => margins.filter((margin) => margin === sign).length)
  return { win, flat, lose }
}

/** Of the call's city and sport, the most wins first. */
function hotTeams(call: Call) {
  const cityId = call.int('cityId')
  // A team without a district passes only when the call names no city.
  const isOfCity = ({ districtId }: Team) => !cityId || (districtId && placeOf(districtId).cityId === cityId)
  // The record is worked out once for each team and carried along, since it goes through all
  // matches and both the sort and the callers need it. Teams with equal wins keep the world's
  // order.
  return call.world.teams.all
    .filter((team) => isOfSport(call, team) && isOfCity(team))
    .map((team) => ({ team, record: recordOf(call.world, team) }))
    .sort((a, b) => b.record.win - a.record.win)
}

const hotTeamsJson = (call: Call) =>
  hotTeams(call).map(({ team, record }) => ({ ...teamJson(call, team), ...record }))

/** The captains, and those whose career belongs to a user. */
function hotPlayersJson(call: Call): Json[] {
  // Worth depends on the wins of the team as well as on the player, so the rows of all teams are
  // sorted again once they are together. Somebody who plays in two teams gets a row for each. The
  // cut to `MOST` comes last and leaves at most four pages.
  return hotTeams(call)
    .flatMap(({ team, record }) =>
      team.members
        .filter(({ role, player }) => role === 'captain' || player.userId)
        .map(({ player }) => ({
          playerID: player.id,
          playerName: player.name,
          photo: playerPhoto(call, player),
          sportType: player.sportType,
          teamName: team.name,
          worth: worthOf(player, record.win),
          isFavorite: follows(call, FavoriteType.player, player.id),
        })),
    )
    .sort((a, b) => b.worth - a.worth)
    .slice(0, MOST)
}

export const hotTeamItems = (call: Call): Json[] =>
  hotTeamsJson(call).map((team, at) => ({ team, iconColors: tintOf(at) }))

/**
 * With three grounds, the first, the fourth and the seventh player get no `bgPhoto`.
 */
export const hotPlayerItems = (call: Call): Json[] =>
  hotPlayersJson(call).map((player, at) => ({ player, bgPhoto: STAR_GROUNDS[at % STAR_GROUNDS.length] }))

export const handlers: Handlers = {
  CompetitionHotRank: (call) => page(call, hotRankItems(call)),
  HotTeams: (call) => page(call, hotTeamsJson(call)),
  HotPlayers: (call) => page(call, hotPlayersJson(call)),
}
