import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import type { Team } from '../../world/competitions.ts'
import { perWorld } from '../../world/world.ts'
import { FavoriteType, follows } from '../follows/follows.ts'

const PAGE_SIZE = 20
const AREAS = ['浙江 杭州 拱墅区', '浙江 杭州 西湖区', '浙江 杭州 滨江区', undefined]
const TeamType = { managed: 0, joined: 1, followed: 2 }

interface Club {
  team: Team
  sportType: number
  /** User ids. */
  manager?: string
  members: Set<string>
}

/** Every team by its id. The first user manages three and plays in two more. */
const clubs = perWorld(({ competitions, users }) => {
  const { league, cup, hoops, badminton } = competitions
  const managed = [league.teams[0], cup.teams[0], hoops.teams[0]]
  const joined = [league.teams[1], badminton.teams[0]]
  const { id } = users.all[0]
  const all = new Map<number, Club>()
  for (const { teams, sportType } of Object.values(competitions)) {
    for (const team of teams) {
      const manager = managed.includes(team) ? id : undefined
      all.set(team.id, { team, sportType, manager, members: new Set(joined.includes(team) ? [id] : []) })
    }
  }
  return all
})

function teamJson(call: Call, { team, sportType, manager, members }: Club) {
  const userId = call.requireUser().id
  return {
    teamId: team.id,
    teamName: team.name,
    teamLogo: pictureUrl(call.origin, 'team', team.name),
    sportType,
    areaName: AREAS[team.id % AREAS.length],
    playerCount: team.players.length,
    isFlow: Number(follows(call, FavoriteType.team, team.id)),
    isTeamManager: manager === userId,
    isTeamPlayer: members.has(userId),
  }
}

function namedClub(call: Call, idKey: string, sportKey: string): Club {
  const club = clubs(call.world).get(call.requireInt(idKey))
  if (club?.sportType !== call.requireInt(sportKey)) throw new Refusal('球队不存在')
  return club
}

function managedClub(call: Call, idKey: string, sportKey: string): Club {
  const { id } = call.requireUser()
  const club = namedClub(call, idKey, sportKey)
  if (club.manager !== id) throw new Refusal('你不是该球队的管理员')
  return club
}

export const handlers: Handlers = {
  MyTeams(call) {
    call.requireUser()
    const type = call.requireInt('teamType')
    const from = (Math.max(1, call.int('page') ?? 1) - 1) * PAGE_SIZE
    return [...clubs(call.world).values()]
      .filter(({ sportType }) => sportType === (call.int('sportType') ?? sportType))
      .map((club) => teamJson(call, club))
      .filter((team) => {
        if (type === TeamType.followed) return team.isFlow
        return type === TeamType.managed ? team.isTeamManager : team.isTeamPlayer
      })
      .slice(from, from + PAGE_SIZE)
  },

  playerWithdraw(call) {
    const { id } = call.requireUser()
    if (!namedClub(call, 'teamID', 'sportType').members.delete(id)) throw new Refusal('你不是该球队的球员')
  },

  TeamManagerQuit(call) {
    managedClub(call, 'teamID', 'sportType').manager = undefined
  },

  TeamOverwriteCreator(call) {
    const club = managedClub(call, 'TeamID', 'SportType')
    const heir = call.world.users.byId(call.requireText('InheritorID'))
    if (!heir) throw new Refusal('用户不存在')
    if (heir.id === club.manager) throw new Refusal('不能移交给自己')
    club.manager = heir.id
  },

  VerifyUserNames(call) {
    call.requireUser()
    const names = call.list('UserNames')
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
