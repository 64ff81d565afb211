/*
 * Turns the play log of a basketball game into rows for players, sides, periods and leaders.
 * Player rows and side rows share `counts`, which tallies whatever plays the caller has filtered
 * for it, with assists and the current period passed in. Side totals are then renamed for pushes,
 * while period scores and time-outs come from the log split by period. Nothing is stored here: the
 * figures are worked out again on every call, so a row describes the game only at the moment it
 * was built.
 */
import { pictureUrl } from '../storage/files.ts'
import type { Basketball, Play, PlayType } from './basketball.ts'
import { count, type Participant, SIDES, type Side } from './game.ts'

/**
 * Free throws are left out, so `shots` and `shootNum` cover only these types, while `score` still
 * adds up the points of every play.
 */
const FIELD_GOALS: PlayType[] = ['one', 'two', 'three', 'four', 'dunk']

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0)

/** The counts of some plays: one player's, or a whole side's. */
function counts(plays: Play[], assists: number, period: number) {
  const of = (type: PlayType) => plays.filter((play) => play.type === type)
  // A play is a hit when it carries points, so a miss may have 0 or none at all. Three 'two' plays
  // with points 2, 2 and undefined give `twoShots` 3 and `twoShotNum` 2.
  const made = (type: PlayType) => of(type).filter((play) => play.points).length
  return {
    score: sum(plays.map((play) => play.points ?? 0)),
    shots: sum(FIELD_GOALS.map((type) => of(type).length)),
    shootNum: sum(FIELD_GOALS.map(made)),
    twoShots: of('two').length,
    twoShotNum: made('two'),
    threeShots: of('three').length,
    threeShotNum: made('three'),
    fourShots: of('four').length,
    fourShotNum: made('four'),
    threeDunk: of('dunk').length,
    threeDunkNum: made('dunk'),
    freeThrows: of('free').length,
    freeThrowNum: made('free'),
    attackBoard: of('attackBoard').length,
    defensiveBoard: of('defensiveBoard').length,
    totalBoards: of('attackBoard').length + of('defensiveBoard').length,
    assists,
    foul: of('foul').filter((play) => play.period === period).length,
    fouls: of('foul').length,
    steals: of('steal').length,
    error: of('turnover').length,
    blocks: of('block').length,
  }
}

/**
 * Substitutions name an `other` too, so it is the check on points that keeps them out.
 */
const assistsOf = (game: Basketball, side: Side) =>
  game.log.filter((play) => play.side === side && play.points && play.other)

/** Seconds on court in each period, up to the latest event. */
function playingTimes(game: Basketball, side: Side, player: Participant): number[] {
  const times: number[] = Array(game.period).fill(0)
  if (game.rules.noPlayingTimes) return times
  let onCourt = game.isStarter(side, player)
  game.log.forEach((play, index) => {
    const before = game.log[index - 1]
    // The clock runs down, so the time since the previous event is that event's clock minus this
    // one's: from 600 to 585 adds 15. The first event of a period adds nothing, as the clock
    // before it belongs to another period.
    if (onCourt && before?.period === play.period) times[play.period - 1] += before.clock - play.clock
    // Flips only after the stretch leading up to the substitution is added, so that stretch goes
    // to the player who was on court during it.
    if (play.type === 'substitution' && (play.player === player || play.other === player)) onCourt = !onCourt
  })
  return times
}

export function playingTimeRows(game: Basketball) {
  return SIDES.flatMap((side) =>
    game.squads[side].map((player) => {
      const sectionPlayingTime = playingTimes(game, side, player)
      return { playerID: player.id, playingTime: sum(sectionPlayingTime), sectionPlayingTime }
    }),
  )
}

/** Pushes have no origin and so carry no photos: clients keep the ones they have. */
export function playerRows(game: Basketball, side: Side, origin?: string) {
  // Filtered once for the side, then narrowed to each player as the one who assisted.
  const assists = assistsOf(game, side)
  return game.squads[side].map((player) => ({
    playerID: player.id,
    playerName: player.name,
    playerNo: player.shirtNo,
    photo: origin ? pictureUrl(origin, 'avatar', player.name) : '',
    teamID: game.teams[side].id,
    home: side === 0,
    isStart: game.isStarter(side, player) ? 1 : 0,
    playingTime: sum(playingTimes(game, side, player)),
    ...counts(
      game.log.filter((play) => play.player === player),
      assists.filter((play) => play.other === player).length,
      game.period,
    ),
  }))
}

export function teamRow(game: Basketball, side: Side) {
  const plays = game.log.filter((play) => play.side === side)
  return { teamID: game.teams[side].id, ...counts(plays, assistsOf(game, side).length, game.period) }
}

/** A side's totals under the keys of a push, where a plain key counts the hits and "All" the attempts. */
export function pushedTeamRow(game: Basketball, side: Side) {
  // Takes out the keys that the push renames. `shots`, `threeShots` and `freeThrows` stay in `row`
  // and change meaning, so their new values must come after the spread: 18 hits from 40 attempts
  // turn `shots` from 40 into 18, and `shotsAll` becomes 40.
  const { teamID, shootNum, twoShots, twoShotNum, threeShotNum, freeThrowNum, ...row } = teamRow(game, side)
  return {
    ...row,
    teamId: teamID,
    teamName: game.teams[side].name,
    home: side === 0,
    shots: shootNum,
    shotsAll: row.shots,
    towShot: twoShotNum,
    towShotAll: twoShots,
    threeShots: threeShotNum,
    threeShotsAll: row.threeShots,
    freeThrows: freeThrowNum,
    freeThrowsAll: row.freeThrows,
    timeOut: count(game.log, side, 'timeOut'),
    paused: timeOuts(game, side),
  }
}

/** How many a side has taken in each period. */
export function timeOuts(game: Basketball, side: Side): number[] {
  return byPeriod(game, side).map((plays) => count(plays, side, 'timeOut'))
}

export function periodScores(game: Basketball, side: Side) {
  const points = byPeriod(game, side).map((plays) => sum(plays.map((play) => play.points ?? 0)))
  // With four regular periods, points of 20, 18, 25, 22, 8 and 10 give the cells 20, 18, 25, 22
  // and 18, and the overtimes 8 and 10. A period not yet reached shows 0.
  const regular = points.slice(0, game.regularPeriods)
  const overtimes = points.slice(game.regularPeriods)
  return {
    /** Always four periods, then all overtimes together. */
    cells: [...[0, 1, 2, 3].map((index) => regular[index] ?? 0), sum(overtimes)].map(String),
    overtimes: overtimes.map(String),
    total: String(game.score[side]),
  }
}

/**
 * Periods count from 1 and the array from 0, hence `index + 1`. A period without plays keeps an
 * empty list, so later periods don't shift.
 */
function byPeriod(game: Basketball, side: Side): Play[][] {
  return Array.from({ length: game.period }, (_, index) =>
    game.log.filter((play) => play.side === side && play.period === index + 1),
  )
}

/**
 * The order here becomes `sort`, from 1. `as const` keeps the field names literal, so that they
 * can index a row.
 */
const BEST = [
  ['得分', 'score'],
  ['助攻', 'assists'],
  ['篮板', 'totalBoards'],
] as const

export function bestPlayers(game: Basketball, origin?: string) {
  const sides = SIDES.map((side) => playerRows(game, side, origin))
  return BEST.map(([key, field], index) => {
    // Only a strictly higher figure takes the lead, so in a tie the player listed first stays.
    // Without an initial value `reduce` throws on an empty list, so both squads need at least one
    // player.
    const leaders = sides.map((rows) => rows.reduce((best, row) => (row[field] > best[field] ? row : best)))
    const [homeList, awayList] = leaders.map((row) => [String(row.playerID), row.photo, row.playerName])
    return { key, sort: index + 1, home: leaders[0][field], away: leaders[1][field], homeList, awayList }
  })
}
