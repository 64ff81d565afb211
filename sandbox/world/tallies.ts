/*
 * Gathers what a team or its players did from the logs of finished matches. `teamTally` collects
 * the log entries of the team's side, and `playerTallies` divides those among the players in the
 * squads. The small functions above them turn a tally's deeds into figures.
 */
import { type GameEvent, opponent, type Participant } from '../games/game.ts'
import type { Match } from './matches.ts'
import { resultsOf } from './standings.ts'
import type { Team } from './teams.ts'

type Deed = GameEvent<string>

/** What a team or a player did in some matches. */
export interface Tally {
  games: number
  deeds: Deed[]
  assists: number
  conceded?: number
}

export const count =
  (...types: string[]) =>
  ({ deeds }: Pick<Tally, 'deeds'>) =>
    deeds.filter((deed) => types.includes(deed.type)).length
export const points = ({ deeds }: Pick<Tally, 'deeds'>) =>
  deeds.reduce((sum, deed) => sum + (deed.points ?? 0), 0)

/** How many of these shots went in, in percent. */
export const hitRate =
  (...types: string[]) =>
  ({ deeds }: Tally) => {
    // A shot without points, or with 0, is a miss: 3 scored out of 8 give 37.5. With no shots the
    // answer is 0, which also avoids dividing by zero.
    const shots = deeds.filter((deed) => types.includes(deed.type))
    return shots.length && (100 * shots.filter((shot) => shot.points).length) / shots.length
  }

export function teamTally(team: Team, matches: Match[]): Tally {
  const results = resultsOf(team, matches)
  const deeds = results.flatMap(({ game, side }) => game.log.filter((deed) => deed.side === side))
  return {
    games: results.length,
    deeds,
    assists: deeds.filter((deed) => deed.points && deed.other).length,
    conceded: results.reduce((sum, { game, side }) => sum + game.score[opponent(side)], 0),
  }
}

export function playerTallies(team: Team, matches: Match[]): { player: Participant; tally: Tally }[] {
  const { deeds } = teamTally(team, matches)
  // Holds a player once per squad that names them, so counting an id gives the games. The map
  // below then leaves one entry per id.
  const listed = resultsOf(team, matches).flatMap(({ game, side }) => game.squads[side])
  return [...new Map(listed.map((player) => [player.id, player])).values()].map((player) => ({
    player,
    tally: {
      games: listed.filter(({ id }) => id === player.id).length,
      deeds: deeds.filter((deed) => deed.player?.id === player.id),
      assists: deeds.filter((deed) => deed.points && deed.other?.id === player.id).length,
    },
  }))
}
