import { matchJson } from './api/match_json.ts'
import { noticeControls } from './api/notices.ts'
import { reportControls } from './api/reports.ts'
import { smsControls } from './api/sms.ts'
import { captchaControls } from './captcha.ts'
import { Call, Code, type Handlers, type Json, Refusal } from './core/call.ts'
import { standInControls } from './stand_in.ts'
import { dayAt, dayText } from './world/dates.ts'
import type { Match } from './world/matches.ts'
import { EMPTY_DAY } from './world/schedule.ts'
import { signedInJson } from './world/users.ts'
import type { World } from './world/world.ts'

/** Does something to the match that the call names, and answers its record afterwards. */
const onMatch = (act: (match: Match, call: Call) => unknown) => async (call: Call) => {
  const match = call.world.matches.byId(call.requireInt('matchID'))
  if (!match) throw new Refusal('No such match')
  await act(match, call)
  return matchJson(call, match)
}

function within(call: Call, key: string, least: number, most: number): number | undefined {
  const value = call.int(key)
  if (value !== undefined && (value < least || value > most))
    throw new Refusal(`${key} must be ${least} to ${most}`)
  return value
}

const controls: Handlers = {
  ...standInControls,
  ...noticeControls,
  ...reportControls,
  ...captchaControls,
  ...smsControls,
  signIn: (call) => signedInJson(call.world.users.signIn(call.text('id')), call.origin),
  expireSessions: ({ world }) => world.users.expireSessions(),
  dropSockets: ({ world }) => world.hub.dropAll(),
  groupSize: (call) => call.world.hub.memberCount(call.requireText('kind'), call.requireText('id')),
  pause: ({ world }) => world.live.pause(),
  resume: ({ world }) => world.live.resume(),

  showcase(call) {
    const matches = Object.entries(call.world.showcase).map(([name, match]) => [name, matchJson(call, match)])
    return { ...Object.fromEntries(matches), emptyDay: dayText(dayAt(EMPTY_DAY)) }
  },

  startMatch: (call) =>
    matchJson(call, call.world.startMatch(call.requireInt('sportType'), { goesLong: call.flag('goesLong') })),

  score: onMatch((match, call) =>
    call.world.live.score(match, call.text('side') === 'away' ? 1 : 0, within(call, 'points', 1, 3)),
  ),
  advance: onMatch((match, call) => call.world.live.advance(match, call.requireInt('seconds'))),
  play: onMatch((match, call) => call.world.live.play(match, within(call, 'speed', 1, 100_000))),

  addMatches(call) {
    const options = { sportType: call.int('sportType'), day: call.int('day') }
    return call.world.addMatches(within(call, 'count', 1, 10_000) ?? 1, options).map((match) => match.id)
  },
}

/** What a tester may do to the world: `POST /sandbox/<command>`, unsigned. */
export function runControl(world: World, command: string, body: Json, origin: string): unknown {
  if (!Object.hasOwn(controls, command)) throw new Refusal(`No such control: ${command}`, Code.notFound)
  return controls[command](new Call(body, { world, origin, deviceId: '' }))
}
