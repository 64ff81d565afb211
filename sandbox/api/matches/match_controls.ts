/*
 * Turns named calls into changes to the running world, and answers its showcase matches by name.
 * Handlers built with onMatch look the match up, act on it, and only then build the record, so the
 * reply shows the state after the change. Optional numbers pass through within, which refuses
 * those out of range before the world's method is called.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import type { Basketball } from '../../games/basketball.ts'
import { playerRows } from '../../games/box_score.ts'
import { dayAt, dayText } from '../../world/dates.ts'
import { EMPTY_DAY } from '../../world/fixtures.ts'
import type { Match } from '../../world/matches.ts'
import type { World } from '../../world/world.ts'
import { matchJson } from './match_json.ts'

const DAY_MS = 86_400_000

/** Does something to the match that the call names, and answers its record afterwards. */
const onMatch = (act: (match: Match, call: Call) => unknown) => async (call: Call) => {
  const match = call.world.matches.byId(call.requireInt('matchID'))
  if (!match) throw new Refusal('No such match')
  // An act may return a promise; without the await the record could be built before the change is
  // done.
  await act(match, call)
  return matchJson(call, match)
}

/**
 * An absent value passes through as undefined, so the bounds bind only a number that was sent.
 * Both ends are allowed: for points, 1 and 3 pass while 0 and 4 are refused.
 */
function within(call: Call, key: string, least: number, most: number): number | undefined {
  const value = call.int(key)
  if (value !== undefined && (value < least || value > most))
    throw new Refusal(`${key} must be ${least} to ${most}`)
  return value
}

export const controls: Handlers = {
  pause: ({ world }) => world.live.pause(),
  resume: ({ world }) => world.live.resume(),

  startMatch: (call) =>
    matchJson(call, call.world.startMatch(call.requireInt('sportType'), { goesLong: call.flag('goesLong') })),

  score: onMatch((match, call) =>
    call.world.live.score(match, call.text('side') === 'away' ? 1 : 0, within(call, 'points', 1, 3)),
  ),
  advance: onMatch((match, call) => call.world.live.advance(match, call.requireInt('seconds'))),
  play: onMatch((match, call) => call.world.live.play(match, within(call, 'speed', 1, 100_000))),

  /** To the same time, so many `days` later. */
  moveMatch: onMatch((match, call) =>
    call.world.matches.rearrange(match, {
      ...match,
      kickOff: match.kickOff + call.requireInt('days') * DAY_MS,
    }),
  ),

  addMatches(call) {
    const options = { sportType: call.int('sportType'), day: call.int('day') }
    // Without a count, one match is asked for. Only ids are answered, which keeps the reply short
    // even for 10,000 matches.
    return call.world.schedule
      .addMatches(within(call, 'count', 1, 10_000) ?? 1, options)
      .map((match) => match.id)
  },
}

/**
 * The entry is read when the call comes in, not when the handlers are built, so the answer comes
 * from the world of that call.
 */
const shown = (name: keyof World['showcase']) => (call: Call) => matchJson(call, call.world.showcase[name])

export const showcase: Handlers = {
  football: shown('football'),
  basketball: shown('basketball'),
  badminton: shown('badminton'),
  challenge: shown('challenge'),
  protected: shown('protected'),
  penalties: shown('penalties'),
  overtime: shown('overtime'),
  postponed: shown('postponed'),
  longNames: shown('longNames'),
  noCompetition: shown('noCompetition'),
  noCompetitionBasketball: shown('noCompetitionBasketball'),
  noSquad: shown('noSquad'),
  noPast: shown('noSquad'),
  absences: shown('overtime'),
  scoringMode1: shown('scoringMode1'),
  scoringMode2: shown('scoringMode2'),
  halves: shown('halves'),
  noPlayingTimes: shown('noPlayingTimes'),
  teamTotals: shown('teamTotals'),
  twoOvertimes: shown('twoOvertimes'),
  /** The first line of the home side's box score in `overtime`. */
  boxScoreLine: ({ world, origin }) => playerRows(world.showcase.overtime.game as Basketball, 0, origin)[0],
  emptyDay: () => dayText(dayAt(EMPTY_DAY)),
}
