import type { Call, Handlers } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import {
  type Appearance,
  appearancesOf,
  competitionsOf,
  newcomer,
  outcomeOf,
  played,
  tallyOf,
  teamsOf,
} from '../../world/careers.ts'
import { FavoriteType } from '../../world/follows.ts'
import { areaName } from '../../world/places.ts'
import { detailsOf, type Player } from '../../world/players.ts'
import { Sport } from '../../world/sports.ts'
import { count, points } from '../../world/tallies.ts'
import { compDataJson, joinedCompetitionJson } from '../competitions/details.ts'
import { follows } from '../follows/follows.ts'
import { worthOf } from '../home/rankings.ts'
import { matchJson } from '../matches/match_json.ts'
import { dayGroups } from '../matches/match_lists.ts'
import { teamLogo } from '../teams/team_json.ts'
import { namedPlayer, playerPhoto } from './player_json.ts'

const PAGE = 10
/** How much of each list the profile itself shows. */
const SHOWN = 3

const outcomes = (appearances: Appearance[], outcome: number) =>
  appearances.filter((appearance) => outcomeOf(appearance) === outcome).length

function historyTeamsJson(call: Call, player: Player, appearances: Appearance[]) {
  return teamsOf(call.world, player, appearances).map((team) => {
    const own = played(appearances).filter((appearance) => appearance.team === team)
    return {
      teamId: team.id,
      teamID: team.id,
      teamName: team.name,
      teamLogo: teamLogo(call, team),
      sportType: team.sportType,
      matchNum: own.length,
      startingNum: own.filter(({ isStarter }) => isStarter).length,
      isLeaved: !team.members.some((member) => member.player === player),
    }
  })
}

/** The latest that are over and, if there is one, the next. */
function recentMatches(appearances: Appearance[]) {
  const first = appearances.findIndex(({ match }) => !match.game.finished)
  const end = first < 0 ? appearances.length : first + 1
  return appearances.slice(Math.max(0, end - SHOWN), end).reverse()
}

export function playerJson(call: Call, player: Player) {
  const { id, name, sportType, userId } = player
  const { world } = call
  const all = appearancesOf(world, player)
  const over = played(all)
  const tally = tallyOf(player, over)
  const { areaId, ...details } = detailsOf(player)
  const user = userId === undefined ? undefined : world.users.require(userId)
  const win = outcomes(over, 1)
  return {
    ...details,
    playerID: id,
    playerName: name,
    sportType,
    userID: userId,
    photo: playerPhoto(call, player),
    areaId,
    areaName: areaId && areaName(areaId),
    shirtNo:
      details.shirtNo ??
      world.teams.all.flatMap(({ members }) => members).find((member) => member.player === player)?.shirtNo,
    worth: over.length && worthOf(player, win),
    isFavorite: follows(call, FavoriteType.player, id),
    fansSum: world.follows.to(FavoriteType.player, id).length,
    followSum: user ? world.follows.by(user, FavoriteType.user).length : 0,

    total: over.length,
    win,
    flat: outcomes(over, 0),
    lose: outcomes(over, -1),
    assisted: tally.assists,
    ...(sportType === Sport.basketball
      ? {
          score: points(tally),
          totalBoards: count('attackBoard', 'defensiveBoard')(tally),
          blocks: count('block')(tally),
        }
      : {
          goalNum: count('goal', 'penalty')(tally),
          yellowCard: count('yellow')(tally),
          redCard: count('red', 'secondYellow')(tally),
        }),

    historyTeams: historyTeamsJson(call, player, all).slice(0, SHOWN),
    schedules: recentMatches(all).map(({ match }) => ({
      ...matchJson(call, match),
      seasionID: match.competition.seasonId,
    })),
    competitions: competitionsOf(all)
      .slice(0, SHOWN)
      .map((competition) => joinedCompetitionJson(call, competition)),
  }
}

export const handlers: Handlers = {
  PlayerDetails: (call) => playerJson(call, namedPlayer(call)),

  PlayerNewMatchList: (call) =>
    dayGroups(
      call,
      appearancesOf(call.world, namedPlayer(call)).map(({ match }) => match),
    ),

  PlayerCompetitionList(call) {
    const competitions = competitionsOf(appearancesOf(call.world, namedPlayer(call)))
    const list = pageByNumber(competitions, call.int('page'), PAGE)
    return { list: list.map((competition) => compDataJson(call, competition)) }
  },

  PlayerHistoryTeams(call) {
    const player = namedPlayer(call)
    const teams = historyTeamsJson(call, player, appearancesOf(call.world, player))
    return pageByNumber(teams, call.int('page'), PAGE)
  },
}

const named = (player: Player | undefined) =>
  player && { playerID: player.id, playerName: player.name, sportType: player.sportType }

export const showcase: Handlers = {
  player: ({ world }) => named(world.players.ofUser('1001', Sport.football)),
  basketballPlayer: ({ world }) => named(world.players.ofUser('1004', Sport.basketball)),
  badmintonPlayer: ({ world }) => named(world.players.ofUser('1005', Sport.badminton)),
  /** Has joined nothing yet. */
  newPlayer: ({ world }) => named(newcomer(world)),
}
