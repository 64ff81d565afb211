/*
 * Lists the users who follow a team, one page at a time, and offers the ID and sport of a popular
 * team, which fit as the parameters of that same call.
 */
import type { Handlers } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { FavoriteType, popularTeam } from '../../world/follows.ts'
import { userJson } from '../account/user_json.ts'

export const handlers: Handlers = {
  TeamFans(call) {
    const team = call.world.teams.require(call.int('teamID'), call.int('sportType'))
    const fans = call.world.follows.to(FavoriteType.team, team.id)
    return { list: pageByNumber(fans, call.int('Page')).map(({ user }) => userJson(call, user)) }
  },
}

export const showcase: Handlers = {
  teamWithFans({ world }) {
    const { id, sportType } = popularTeam(world)
    return { teamID: id, sportType }
  },
}
