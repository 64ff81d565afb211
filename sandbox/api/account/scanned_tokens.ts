/*
 * Turns a scanned token into a manager's rights over one match or one competition. Both handlers
 * go through bearerOf, which needs a signed-in user and the one token valid for that purpose.
 * Match managers are remembered here per world and read back through managesMatch, while
 * competition managers go into the competition's own managerIds.
 */
import { type Call, Done, type Handlers, Refusal } from '../../core/call.ts'
import type { Match } from '../../world/matches.ts'
import type { User } from '../../world/users.ts'
import { perWorld } from '../../world/world.ts'

/** Those on the page of sample codes. */
export const TOKENS = { match: 'sample-match', competition: 'sample-competition', expired: 'sample-expired' }

const matchManagers = perWorld(() => new Set<User>())

/**
 * False for any match but the showcase's penalties, whoever asks.
 */
export const managesMatch = ({ world, user }: Call, match: Match) =>
  user !== undefined && match === world.showcase.penalties && matchManagers(world).has(user)

function bearerOf(call: Call, valid: string): User {
  const user = call.requireUser()
  const token = call.requireText('token')
  if (token !== valid) throw new Refusal(token === TOKENS.expired ? '二维码已过期' : '二维码无效')
  return user
}

export const handlers: Handlers = {
  MatchManageByToken(call) {
    matchManagers(call.world).add(bearerOf(call, TOKENS.match))
    return new Done('你已成为这场比赛的管理员')
  },

  CompAddRolesByToken(call) {
    const { id } = bearerOf(call, TOKENS.competition)
    // The token stands for whichever competition comes first in the list.
    const [{ managerIds, name }] = call.world.competitions.all
    if (managerIds.includes(id)) throw new Refusal('你已经是该赛事的管理员')
    managerIds.push(id)
    return new Done(`你已成为${name}的管理员`)
  },
}
