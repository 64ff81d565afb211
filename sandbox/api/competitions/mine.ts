/*
 * Lists the competitions of the signed-in user: those in which they hold a role, those they joined
 * and those they follow. Each handler passes a test to mine, which filters the world's list, and
 * pageJson wraps the result. The followed list alone is cut to a page first.
 */
import type { Call, Handlers } from '../../core/call.ts'
import { pageByCursor } from '../../core/paging.ts'
import { type Competition, roleIn } from '../../world/competitions.ts'
import { FavoriteType } from '../../world/follows.ts'
import { memberOf } from '../../world/teams.ts'
import { follows } from '../follows/follows.ts'
import { compDataJson } from './details.ts'

const PAGE_SIZE = 10

/** Newest first. */
function mine(call: Call, wanted: (competition: Competition, userId: string) => boolean): Competition[] {
  const { id } = call.requireUser()
  // Without a SportType each competition is compared with its own sport, so none is dropped for
  // it. The filter makes a new array, which reverse may turn round without touching the world's.
  const sport = call.int('SportType')
  return call.world.competitions.all
    .filter((one) => (sport ?? one.sportType) === one.sportType && wanted(one, id))
    .reverse()
}

/**
 * Both bounds are ids in spite of their names, and are undefined for an empty list.
 */
const pageJson = (call: Call, competitions: Competition[]) => ({
  maxTime: competitions.at(0)?.id.toString(),
  minTime: competitions.at(-1)?.id.toString(),
  list: competitions.map((one) => compDataJson(call, one)),
})

/**
 * Managing a team counts as joining, even without being a member of it.
 */
const hasJoined = ({ teams }: Competition, userId: string) =>
  teams.some((team) => team.managerId === userId || memberOf(team, userId))

export const handlers: Handlers = {
  MyCompetition: (call) =>
    pageJson(
      call,
      mine(call, (one, userId) => roleIn(one, userId) !== undefined),
    ),
  MyJoinCompetition: (call) => pageJson(call, mine(call, hasJoined)),

  MyFollowCompetition(call) {
    // MinTime is matched against ids, in keeping with the minTime that pageJson sends.
    const followed = mine(call, ({ id }) => follows(call, FavoriteType.competition, id))
    return pageJson(
      call,
      pageByCursor(followed, call.int('MinTime'), ({ id }) => id, PAGE_SIZE),
    )
  },
}
