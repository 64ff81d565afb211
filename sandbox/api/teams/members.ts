/*
 * Manages who belongs to a team: lists members and join records, answers applications, withdraws
 * invitations, and edits names, shirt numbers and duties. Nearly every change starts with
 * managedTeam, which refuses callers other than the team's manager, and then finds the member or
 * join record by player id. A join record moves from waiting to one final state, and a confirmed
 * one also puts the player into the team. Answers to applications are sent to the applicant as
 * notices.
 */
import { type Call, Done, type Handlers, Refusal } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { entryList } from '../../world/entries.ts'
import { NoticeType } from '../../world/notices.ts'
import type { Player } from '../../world/players.ts'
import { Random } from '../../world/random.ts'
import { admit, type Join, JoinKind, JoinState } from '../../world/team_joins.ts'
import { dutiesOf, type Member, type Team } from '../../world/teams.ts'
import { playerPhoto } from '../players/player_json.ts'
import { managedTeam } from './my_teams.ts'

/**
 * The duties that TeamDutySave accepts, in the order it stores them.
 */
const DUTIES = [1, 2, 4, 8, 16, 32, 64, 128]
const CAPTAIN = 2

/**
 * Accepts both spellings of each key. It checks no rights, so it serves the reading handlers only.
 */
const namedTeam = (call: Call): Team =>
  call.world.teams.require(
    call.int('TeamID') ?? call.int('teamID'),
    call.int('sportType') ?? call.int('SportType'),
  )

const personJson = (call: Call, player: Player) => ({
  playerID: player.id,
  sportType: player.sportType,
  playerName: player.name,
  realName: player.name,
  photo: playerPhoto(call, player),
})

/**
 * Counts calendar years: someone who joined in 2020 has 3 years throughout 2023, and someone who
 * joined this year has 0, shown as less than one. Without a joining year, a number is drawn with a
 * seed made of the team's and player's ids.
 */
function yearsIn(team: Team, { player, joinedYear }: Member): string {
  const years = joinedYear
    ? new Date().getFullYear() - joinedYear
    : new Random(`since ${team.id} ${player.id}`).int(1, 9)
  return years > 0 ? `${years}年` : '不足1年'
}

function memberJson(call: Call, team: Team, member: Member) {
  const person = personJson(call, member.player)
  // The nickname must come after the spread to replace playerName; realName keeps the player's own
  // name.
  return {
    ...person,
    playerName: member.nickname ?? person.playerName,
    shirtNo: member.shirtNo,
    dutys: dutiesOf(member),
    teamAge: yearsIn(team, member),
  }
}

const joinJson = (call: Call, { player, kind, state, shirtNo }: Join) => ({
  ...personJson(call, player),
  shirtNo,
  joinType: kind,
  playerState: state,
})

function namedMember(call: Call, team: Team, key: string): Member {
  const id = call.requireInt(key)
  const member = team.members.find(({ player }) => player.id === id)
  if (!member) throw new Refusal('该球员不在球队中')
  return member
}

/** The record that waits for an answer, which only the team's manager may give. */
function waitingJoin(call: Call, kind: number): { team: Team; join: Join } {
  const team = managedTeam(call, 'teamID', 'sportType')
  const id = call.requireInt('playerId')
  const join = team.joins.find((one) => one.player.id === id && one.kind === kind)
  // Also refuses when there is no such record at all, as the state is then undefined. This keeps
  // an application from being answered twice.
  if (join?.state !== JoinState.waiting) throw new Refusal('该记录已处理')
  return { team, join }
}

/**
 * A player with no user account has nobody to tell, and is passed over silently.
 */
function tellApplicant({ world }: Call, { player }: Join, text: string): void {
  const user = player.userId && world.users.byId(player.userId)
  if (user) world.notices.send(user, NoticeType.audit, text)
}

export const handlers: Handlers = {
  /** Those with duties are a group of their own. */
  TeamPlayers(call) {
    const team = namedTeam(call)
    const competition = call.world.competitions.byId(call.int('competitionID'))
    // Stays undefined when the call names no known competition, and then all members are listed.
    const entered = competition && new Set(entryList(call.world, competition, team))
    const members = team.members.filter(({ player }) => !entered || entered.has(player.id))
    // Both groups are returned even when empty, duties first. In the filter, > binds tighter than
    // ===, so it compares "has any duties" with the group's flag.
    return [true, false].map((hasDuties) => ({
      groupName: hasDuties ? '队委' : '队员',
      groupData: members
        .filter((member) => dutiesOf(member).length > 0 === hasDuties)
        .map((member) => memberJson(call, team, member)),
    }))
  },

  TeamJoins: (call) => namedTeam(call).joins.map((join) => joinJson(call, join)),

  TeamJoinConfirm(call) {
    const { team, join } = waitingJoin(call, JoinKind.application)
    // Admits the player with the shirt number from the application before the record is marked
    // confirmed.
    admit(team, join.player, join.shirtNo)
    join.state = JoinState.confirmed
    tellApplicant(call, join, `你已加入${team.name}。`)
    return new Done('已确认加入球队')
  },

  TeamJoinReject(call) {
    const { team, join } = waitingJoin(call, JoinKind.application)
    join.state = JoinState.refused
    tellApplicant(call, join, `你加入${team.name}的申请未通过。`)
    return new Done('已拒绝')
  },

  TeamJoinCancel(call) {
    // Looks for invitations only, so an application by the same player can't be withdrawn here.
    waitingJoin(call, JoinKind.invitation).join.state = JoinState.withdrawn
    return new Done('邀请已撤回')
  },

  TeamJoinRemove(call) {
    const team = managedTeam(call, 'teamID', 'sportType')
    const ids = call.list('playerIds')
    // Drops every record of the players named, whatever its kind or state. Membership is
    // untouched.
    team.joins = team.joins.filter(({ player }) => !ids.includes(player.id))
    return new Done('删除成功')
  },

  TeamRemovePlayer(call) {
    const team = managedTeam(call, 'teamID', 'sportType')
    const leaver = namedMember(call, team, 'playerId')
    team.members = team.members.filter((member) => member !== leaver)
    // The join records go along with the membership, so TeamJoins doesn't go on listing someone
    // who was removed.
    team.joins = team.joins.filter(({ player }) => player !== leaver.player)
  },

  TeamPlayerSimpleInfoUpdate(call) {
    const team = managedTeam(call, 'teamID', 'sportType')
    const member = namedMember(call, team, 'PlayerID')
    const [name, shirtNo] = [call.text('PlayerName'), call.text('ShirtNo') ?? member.shirtNo]
    // An empty number is allowed and clears it: '' and '23' pass, '1234' is refused. This runs
    // before either field is changed.
    if (!/^\d{0,3}$/.test(shirtNo)) throw new Refusal('号码最多三位数字')
    // Sending the player's own name removes the nickname, any other name sets it, and leaving the
    // name out keeps what was there.
    member.nickname = name === member.player.name ? undefined : (name ?? member.nickname)
    member.shirtNo = shirtNo
  },

  TeamDutySave(call) {
    const team = managedTeam(call, 'teamID', 'sportType')
    const member = namedMember(call, team, 'playerId')
    // Filtering the known list drops unknown values and repeats and fixes the order: 4, 2, 2, 3 is
    // stored as 2, 4.
    member.duties = DUTIES.filter((duty) => call.list('teamDutys').includes(duty))
    // The role is derived from the duties, so taking away duty 2 makes a captain a plain player
    // again.
    member.role = member.duties.includes(CAPTAIN) ? 'captain' : 'player'
  },

  /** Of those who play in one of the caller's teams or want to. */
  PlayerPhone(call) {
    const { id } = call.requireUser()
    const player = call.world.players.require(call.requireInt('PlayerID'), call.int('SportType'))
    // The caller must manage the very team in which the player appears, as a member or in a join
    // record.
    const isKnown = call.world.teams.all.some(
      ({ managerId, members, joins }) =>
        managerId === id && [...members, ...joins].some((one) => one.player === player),
    )
    if (!isKnown) throw new Refusal('没有权限查看该球员的电话')
    // Undefined when the player isn't linked to a user.
    return { phone: player.userId && call.world.users.byId(player.userId)?.phoneNo }
  },
}

const teamJson = ({ origin }: Call, { id, sportType, name }: Team) => ({
  teamID: id,
  sportType,
  teamName: name,
  teamLogo: pictureUrl(origin, 'team', name),
})

/** Teams that 1001 manages. */
export const showcase: Handlers = {
  managedTeam: (call) => teamJson(call, call.world.teams.seeded.league[0]),
  hoopsTeam: (call) => teamJson(call, call.world.teams.seeded.hoops[0]),
}
