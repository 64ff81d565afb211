// The matches that a user can tie a post to.
import type { Call, Handlers } from '../../core/call.ts'
import { pageByCursor } from '../../core/paging.ts'
import { roleIn } from '../../world/competitions.ts'
import { timeText } from '../../world/dates.ts'
import { FavoriteType } from '../../world/follows.ts'
import type { Match } from '../../world/matches.ts'
import { follows } from '../follows/follows.ts'
import { matchJson } from './match_json.ts'

const PAGE = 10

const latestFirst = ({ world }: Call, wanted: (match: Match) => boolean) =>
  world.matches.all.filter(wanted).sort((a, b) => b.kickOff - a.kickOff)

function listJson(call: Call, matches: Match[]) {
  const last = matches.at(-1)
  return { minTime: last && timeText(last.kickOff), list: matches.map((match) => matchJson(call, match)) }
}

export const handlers: Handlers = {
  /** Those of the user's competitions, and the home matches of the user's teams. */
  MyOrganizeMatch(call) {
    const { id } = call.requireUser()
    const own = latestFirst(
      call,
      ({ competition, teams }) => roleIn(competition, id) !== undefined || teams[0].managerId === id,
    )
    return listJson(
      call,
      pageByCursor(own, call.text('MinTime'), ({ kickOff }) => timeText(kickOff), PAGE),
    )
  },

  /** With those of the teams that the user follows. */
  MyFollowMatch(call) {
    call.requireUser()
    const isFollowed = ({ id, teams }: Match) =>
      follows(call, FavoriteType.match, id) || teams.some((team) => follows(call, FavoriteType.team, team.id))
    return listJson(call, latestFirst(call, isFollowed))
  },
}
