/*
 * Covers a user's own teams: listing them, leaving one, and giving up or handing over its
 * management. It also holds the guards managedTeam and managedFriendly, which find what the call
 * names and refuse anyone who doesn't manage it. Other team handlers call managedTeam before they
 * change anything.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { pictureUrl } from '../../storage/files.ts'
import { entryOf } from '../../world/entries.ts'
import type { Match } from '../../world/matches.ts'
import { memberOf, type Team } from '../../world/teams.ts'
import { teamJson } from './team_json.ts'

const TeamType = { managed: 0, joined: 1, followed: 2 }

/**
 * Returns the live team, so callers change the world by assigning to it.
 */
export function managedTeam(call: Call, idKey: string, sportKey: string): Team {
  const { id } = call.requireUser()
  const team = call.world.teams.require(call.requireInt(idKey), call.requireInt(sportKey))
  if (team.managerId !== id) throw new Refusal('你不是该球队的管理员')
  return team
}

/** The matches of a competition are its own managers' business. */
export function managedFriendly(call: Call, sportKey: string, deed: string): Match {
  const { id } = call.requireUser()
  const match = call.world.matches.require(call.requireInt('matchID'), call.requireInt(sportKey))
  // Managing either of the two teams is enough.
  if (!match.teams.some(({ managerId }) => managerId === id)) throw new Refusal('你不是该球队的管理员')
  if (!match.friendly) throw new Refusal(`不能${deed}赛事的比赛`)
  return match
}

/** How far the team's entry into the competition that the call names has come. */
function entryJson(call: Call, team: Team) {
  const competition = call.world.competitions.byId(call.int('competitionId'))
  const entry = competition && entryOf(call.world, competition, team)
  // Undefined without a known competition or an entry; MyTeams spreads the result, so those fields
  // are then simply absent.
  return entry && { hasPating: true, isTeamAccept: entry.isTeamAccept, isJoinMatch: entry.isJoinMatch }
}

export const handlers: Handlers = {
  MyTeams(call) {
    call.requireUser()
    const type = call.requireInt('teamType')
    // Rendered before the last filter because that filter reads flags which teamJson works out for
    // the caller. Any teamType other than 0 and 2 is treated as joined.
    const teams = call.world.teams.all
      .filter(({ sportType }) => sportType === (call.int('sportType') ?? sportType))
      .map((team) => ({ ...teamJson(call, team), ...entryJson(call, team) }))
      .filter((team) => {
        if (type === TeamType.followed) return team.isFlow
        return type === TeamType.managed ? team.isTeamManager : team.isTeamPlayer
      })
    return pageByNumber(teams, call.int('page'))
  },

  playerWithdraw(call) {
    const { id } = call.requireUser()
    const team = call.world.teams.require(call.requireInt('teamID'), call.requireInt('sportType'))
    // The leaver is looked up by the caller's own id, so nobody can take out another player here.
    const leaver = memberOf(team, id)
    if (!leaver) throw new Refusal('你不是该球队的球员')
    team.members = team.members.filter((member) => member !== leaver)
  },

  TeamManagerQuit(call) {
    // With no manager left, managedTeam refuses everyone for this team, including in
    // TeamOverwriteCreator. Handing over must therefore come before quitting.
    managedTeam(call, 'teamID', 'sportType').managerId = undefined
  },

  TeamOverwriteCreator(call) {
    const team = managedTeam(call, 'TeamID', 'SportType')
    const heir = call.world.users.byId(call.requireText('InheritorID'))
    if (!heir) throw new Refusal('用户不存在')
    // managedTeam has shown that the manager is the caller, so this compares the heir with the
    // caller.
    if (heir.id === team.managerId) throw new Refusal('不能移交给自己')
    team.managerId = heir.id
  },

  VerifyUserNames(call) {
    call.requireUser()
    const names = call.list('UserNames')
    // Phone numbers serve as user names and must match exactly. Unknown ones are left out, and the
    // order is that of the users, not of the request.
    return call.world.users.all
      .filter(({ phoneNo }) => names.includes(phoneNo))
      .map(({ id, nickName, phoneNo }) => ({
        userID: id,
        nickName,
        userName: phoneNo,
        photo: pictureUrl(call.origin, 'avatar', nickName),
      }))
  },
}

export const showcase: Handlers = {
  team: (call) => teamJson(call, call.world.teams.seeded.league[0]),
}
