import type { GameEvent, Side } from '../games/game.ts'
import { type Competition, CompetitionState } from './competitions.ts'
import type { Match } from './matches.ts'
import { playPastSeasons } from './past_seasons.ts'
import type { Player } from './players.ts'
import { Sport } from './sports.ts'
import { placings, standings } from './standings.ts'
import type { Tally } from './tallies.ts'
import type { Team } from './teams.ts'
import { perWorld, type World } from './world.ts'

/** A player without a team, a match or anything to tell. */
export const newcomer = perWorld(({ players }) =>
  players.add({ name: '沈未晴', sportType: Sport.football, details: {} }),
)

/** A match that lists the player, and the side it lists them on. */
export interface Appearance {
  match: Match
  side: Side
  team: Team
  isStarter: boolean
}

/** Every match of the player, of earlier years too, oldest first. */
export function appearancesOf(world: World, player: Player): Appearance[] {
  playPastSeasons(world)
  return world.matches.withPast
    .flatMap((match): Appearance | [] => {
      const side = match.game.squads.findIndex((squad) => squad.some(({ id }) => id === player.id))
      if (side < 0) return []
      const place = match.game.squads[side].findIndex(({ id }) => id === player.id)
      const isStarter = place < match.competition.playersPerSide
      return { match, side: side as Side, team: match.teams[side], isStarter }
    })
    .sort((a, b) => a.match.kickOff - b.match.kickOff)
}

export const played = (appearances: Appearance[]) => appearances.filter(({ match }) => match.game.finished)

/** 1 won, 0 drawn, -1 lost. */
export function outcomeOf({ match: { game }, side }: Appearance): number {
  const [own, other] = [game.score[side], game.score[1 - side]]
  return Math.sign(own - other)
}

/** What the player did in these matches. */
export function tallyOf({ id }: Player, appearances: Appearance[]): Tally {
  const log: GameEvent<string>[] = appearances.flatMap(({ match }) => match.game.log)
  return {
    games: appearances.length,
    deeds: log.filter((deed) => deed.player?.id === id),
    assists: log.filter((deed) => deed.points && deed.other?.id === id).length,
  }
}

/** The competitions of these matches, the latest first. Friendlies belong to none. */
export function competitionsOf(appearances: Appearance[]): Competition[] {
  const official = appearances.flatMap(({ match }) => (match.friendly ? [] : match.competition))
  return [...new Set(official)].sort((a, b) => b.startsAt - a.startsAt)
}

/** The teams, the latest first. A member who has not played yet counts too. */
export function teamsOf(world: World, player: Player, appearances: Appearance[]): Team[] {
  const joined = world.teams.all.filter(({ members }) => members.some((member) => member.player === player))
  return [...new Set([...joined, ...appearances.map(({ team }) => team).reverse()])]
}

/** Where the player's teams have ended, in the competitions that are over. */
export function honoursOf(world: World, appearances: Appearance[]) {
  return competitionsOf(appearances).flatMap((competition) => {
    const { state, teams } = competition
    if (state !== CompetitionState.finished) return []
    const own = appearances.find(({ match }) => match.competition === competition)?.team
    const matches = world.matches.ofCompetition(competition)
    const settled = placings(competition, matches).find(({ team }) => team === own)?.place
    const place = settled ?? standings(competition, teams, matches).findIndex(({ team }) => team === own) + 1
    return { competition, place }
  })
}
