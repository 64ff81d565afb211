/*
 * Creates teams and edits them from the fields of a call. Small readers each take one field, check
 * it and throw a Refusal that the user can read, and both handlers share most of them. A new team
 * is added in one step with the caller as its manager, while an edit needs a team that the caller
 * manages and writes to both the team and its facts.
 */
import { type Call, Done, type Handlers, Refusal } from '../../core/call.ts'
import { ownPicture, requireUpload } from '../../storage/uploads.ts'
import { areaName, placeOf } from '../../world/places.ts'
import { Sport } from '../../world/sports.ts'
import { factsOf, type Team } from '../../world/teams.ts'
import { managedTeam } from './my_teams.ts'

const TEXTS = [
  'shortName',
  'teamLeader',
  'teamLeaderContact',
  'stadium',
  'website',
  'address',
  'profile',
  'characteristic',
  'establishDate',
] as const
const SHIRTS = 17

/**
 * The name is trimmed before the check, so one made only of spaces is refused too.
 */
function newName(call: Call, key: string): string {
  const name = call.requireText(key).trim()
  if (!name) throw new Refusal('球队名称不能为空')
  return name
}

/** A city's or a district's code. */
function place(call: Call, key: string): number {
  const id = call.requireInt(key)
  if (!areaName(id)) throw new Refusal('请选择球队所在位置')
  return id
}

/** Clients know only a team's city, and send it back unless it moves. */
const isSameCity = (call: Call, { districtId }: Team) =>
  call.int('areaId') === (districtId && placeOf(districtId).cityId)

/**
 * Empty text counts as no code. The code stays a string, so "0421" keeps its leading zero.
 */
function entryCode(call: Call, key: string): string | undefined {
  const code = call.text(key) || undefined
  if (code && !/^\d{1,6}$/.test(code)) throw new Refusal('入队验证码只能是数字')
  return code
}

/**
 * A missing colour passes as undefined and each caller decides what that means; 0 and 18 are
 * refused.
 */
function shirt(call: Call, key: string): number | undefined {
  const code = call.int(key)
  if (code !== undefined && !(code >= 1 && code <= SHIRTS)) throw new Refusal('没有这种球服颜色')
  return code
}

export const handlers: Handlers = {
  TeamCreate(call) {
    const { id } = call.requireUser()
    const sportType = call.requireInt('sportType')
    // The sport is checked against the known values before the team is added, because the number
    // comes straight from the client.
    if (!Object.values<number>(Sport).includes(sportType)) throw new Refusal('请选择球类')
    call.world.teams.add({
      name: newName(call, 'TeamName'),
      sportType,
      districtId: place(call, 'AreaID'),
      entryCode: entryCode(call, 'EntryCode'),
      managerId: id,
      // It has nothing else to tell yet.
      facts: {
        teamLogo: requireUpload(call, call.text('TeamLogo')),
        adoptJoin: true,
        adoptInvite: true,
        adoptBattle: true,
      },
    })
    return new Done('球队创建成功')
  },

  TeamUpdate(call) {
    const team = managedTeam(call, 'teamId', 'sportType')
    // Storing the city that the client sends back would lose the more exact district, so the
    // district is kept unless the city differs. A missing home colour keeps the present kit, but a
    // missing entry code removes the code.
    const changes = {
      name: newName(call, 'teamName'),
      districtId: isSameCity(call, team) ? team.districtId : place(call, 'areaId'),
      entryCode: entryCode(call, 'entryCode'),
      kit: shirt(call, 'homeClothesColor') ?? team.kit,
    }
    const facts = factsOf(team)
    facts.teamLogo = ownPicture(call, call.text('teamLogo'))
    // The form is taken as complete: a text that is missing or empty clears the fact, and so does
    // a missing away colour below.
    for (const key of TEXTS) facts[key] = call.text(key) || undefined
    facts.awayClothesColor = shirt(call, 'awayClothesColor')
    Object.assign(team, changes)
    return new Done('球队信息修改成功')
  },
}
