import type { Handlers } from '../../core/call.ts'
import { timeText } from '../../world/dates.ts'
import { matchJson } from '../matches/match_json.ts'
import { managedFriendly } from './my_teams.ts'
import { matchesOf, namedTeam } from './team_page.ts'

const PAGE = 8
/** Of a first page, so that the match of the hour is in view. */
const PAST = 2
/** The last matches of a season still fill the screen. */
const FEWEST = 4

export const handlers: Handlers = {
  /** The matches next to "matchDate", oldest first; without one, those around now. */
  TeamSchedule(call) {
    const matches = matchesOf(call, namedTeam(call))
    const date = call.text('matchDate')
    if (!date) {
      const past = matches.filter(({ kickOff }) => kickOff < Date.now()).length
      const first = Math.max(0, Math.min(past - PAST, matches.length - FEWEST))
      return matches.slice(first, first + PAGE).map((match) => matchJson(call, match))
    }
    const page = call.flag('isFuture')
      ? matches.filter(({ kickOff }) => timeText(kickOff) > date).slice(0, PAGE)
      : matches.filter(({ kickOff }) => timeText(kickOff) < date).slice(-PAGE)
    return page.map((match) => matchJson(call, match))
  },

  TeamMatchDelete(call) {
    call.world.matches.remove(managedFriendly(call, 'sportType', '删除'))
  },
}
