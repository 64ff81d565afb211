/*
 * Ranks teams from match results, as a league table or as the places that knockout rounds decide.
 * For a table, each team's finished games are reduced to its own side of the score, summed into a
 * standing, and the standings are sorted. For knockouts, a round's matches are grouped into ties,
 * and a decided tie gives its two teams neighbouring places. `placings` chooses between the two
 * paths. Everything is computed afresh from the arguments and nothing is kept between calls.
 */
import { opponent, type Side } from '../games/game.ts'
import { type Competition, CompetitionState, type Round, StageMode } from './competitions.ts'
import type { Match } from './matches.ts'
import { Sport } from './sports.ts'
import type { Team } from './teams.ts'

/** The place that the winner of a knockout round earns. */
const GRADES: Record<string, number> = { 决赛: 1, 三四名决赛: 3, 五六名决赛: 5 }

/**
 * Undefined for a round with any other name, which `placings` takes to mean that it settles no
 * places.
 */
export const gradeOf = (round: Round): number | undefined => GRADES[round.name]

/** The team's finished matches among these, each with the side it played on. */
export function resultsOf(team: Team, matches: Match[]) {
  return matches
    .filter(({ game, teams }) => game.finished && teams.includes(team))
    .map(({ game, teams }) => {
      const side = teams.indexOf(team) as Side
      return { game, side, scored: game.score[side], conceded: game.score[opponent(side)] }
    })
}

function standingOf({ sportType, shootOutPoints }: Competition, team: Team, matches: Match[]) {
  const results = resultsOf(team, matches)
  const drawn = results.filter(({ scored, conceded }) => scored === conceded)
  const wins = results.filter(({ scored, conceded }) => scored > conceded).length
  const losses = results.length - wins - drawn.length
  const shootOutWins = drawn.filter(({ game, side }) => game.winner === side).length
  const shootOutLosses = drawn.filter(({ game, side }) => game.winner === opponent(side)).length
  // With `shootOutPoints`, the first number goes to the shoot-out's winner and the second to its
  // loser: [2, 1] with two won and one lost gives 5. A draw without a winner then earns nothing.
  // Without them each draw is worth 1. Only football adds this to its points.
  const forDraws = shootOutPoints
    ? shootOutWins * shootOutPoints[0] + shootOutLosses * shootOutPoints[1]
    : drawn.length
  return {
    team,
    games: results.length,
    wins,
    draws: drawn.length,
    losses,
    shootOutWins,
    shootOutLosses,
    scored: results.reduce((sum, { scored }) => sum + scored, 0),
    conceded: results.reduce((sum, { conceded }) => sum + conceded, 0),
    points: sportType === Sport.football ? 3 * wins + forDraws : 2 * wins + losses,
  }
}

export type Standing = ReturnType<typeof standingOf>

/** The teams in table order, by the finished ones of these matches. */
export function standings(competition: Competition, teams: Team[], matches: Match[]): Standing[] {
  const lead = (one: Standing) => (competition.ranksByScore ? one.scored : one.points)
  const gap = (one: Standing) => one.scored - one.conceded
  // `map` makes a new array, so sorting leaves the caller's `teams` untouched. Teams level on all
  // three keys stay in the order they were passed in.
  return teams
    .map((team) => standingOf(competition, team, matches))
    .sort((a, b) => lead(b) - lead(a) || gap(b) - gap(a) || b.scored - a.scored)
}

/** The matches of a knockout round between the same two teams. */
export interface Tie {
  legs: Match[]
  /** As in the first leg. */
  teams: [Team, Team]
  totals: number[]
  /** Nobody before the last leg is over. */
  winner?: Team
}

export function tiesOf(round: Round, matches: Match[]): Tie[] {
  const ofRound = matches.filter((match) => match.round === round)
  return ofRound.flatMap((first) => {
    const { teams } = first
    const legs = ofRound.filter((match) => teams.every((team) => match.teams.includes(team)))
    // Every leg finds the same set of legs, so only the earliest yields the tie; otherwise a
    // two-legged tie would appear twice.
    if (legs[0] !== first) return []
    // Sides may swap between legs, so each score is looked up by team. If A beats B 2:1 and then
    // loses 0:1 away, the totals are 2 and 2, and the winner of the last leg goes through.
    const totals = teams.map((team) =>
      legs.reduce((sum, leg) => sum + leg.game.score[leg.teams.indexOf(team)], 0),
    )
    const last = legs[legs.length - 1]
    const leader = totals[0] === totals[1] ? winnerOf(last) : teams[totals[0] > totals[1] ? 0 : 1]
    return { legs, teams, totals, winner: legs.every((leg) => leg.game.finished) ? leader : undefined }
  })
}

export const winnerOf = ({ teams, game }: Match) =>
  game.winner === undefined ? undefined : teams[game.winner]

/** The places that the competition's knockout rounds have settled, or the table of a league that is over. */
export function placings(competition: Competition, matches: Match[]): { place: number; team: Team }[] {
  const { stages, state, teams } = competition
  if (state === CompetitionState.finished && !stages.some(({ mode }) => mode === StageMode.knockout))
    return standings(competition, teams, matches).map(({ team }, at) => ({ place: at + 1, team }))
  return stages
    .flatMap((stage) => (stage.mode === StageMode.knockout ? stage.rounds : []))
    .flatMap((round) =>
      tiesOf(round, matches).flatMap(({ teams, winner }) => {
        // The winner takes the grade itself and the loser the place after it, so 三四名决赛 gives 3 and
        // 4. An undecided tie gives nothing.
        const grade = gradeOf(round)
        return grade && winner ? teams.map((team) => ({ place: grade + Number(team !== winner), team })) : []
      }),
    )
    .sort((a, b) => a.place - b.place)
}
