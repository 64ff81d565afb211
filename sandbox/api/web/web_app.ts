// What the pages of the web app ask for through the app.

import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { videoUrl } from '../../media/samples.ts'
import { pictureUrl } from '../../storage/files.ts'
import { checkIn, checkInsOf, hasCheckedIn } from '../../world/check_ins.ts'
import { type Entry, entryList, entryOf, updateEntry } from '../../world/entries.ts'
import { memberOf, type Team } from '../../world/teams.ts'
import { perWorld } from '../../world/world.ts'
import { managedFriendly } from '../teams/my_teams.ts'

/**
 * `WebBuyMembership` looks a product up by `id` and then stores that `id` as the user's `vipId`,
 * so the ids must differ from each other and stay texts.
 */
export const MEMBERSHIPS = [
  { id: '10000', name: '免广告会员', cents: 600 },
  { id: '10001', name: 'SVIP', cents: 2500 },
]

/**
 * One map for each world, from user id to what that user has bought, applied for and written.
 */
const accounts = perWorld(() => new Map<string, Account>())

interface Account {
  orders: { title: string; cents: number }[]
  applications: { name: string; logo?: string }[]
  /** The notice of each room. */
  notices: Map<string, string>
}

/**
 * Gives the signed-in user's own account and makes an empty one at the first request. Callers get
 * the stored object itself, so what they push or set stays.
 */
function account(call: Call): Account {
  const { id } = call.requireUser()
  const all = accounts(call.world)
  const own = all.get(id) ?? { orders: [], applications: [], notices: new Map() }
  // Without this a first order would land in an object that nobody holds and be gone at the next
  // call.
  all.set(id, own)
  return own
}

/**
 * A `sportType` that is absent or no whole number counts as 0, while a missing `teamId` is
 * refused.
 */
const namedTeam = (call: Call) =>
  call.world.teams.require(call.requireInt('teamId'), call.int('sportType') ?? 0)

function managedTeam(call: Call): Team {
  const team = namedTeam(call)
  // Being a member isn't enough here. A call without a user fails in `requireUser` first, and so
  // gets the signed-out code and not this message.
  if (team.managerId !== call.requireUser().id) throw new Refusal('你不是该球队的管理员')
  return team
}

/**
 * The sport comes from the team and not from the call, so team and competition can't be of
 * different sports.
 */
const competitionOf = (call: Call, team: Team) =>
  call.world.competitions.require(call.requireInt('competitionID'), team.sportType)

/**
 * The team's refusal outranks whatever the competition decided. With no refusal, an undefined
 * `isJoinMatch` means that the competition hasn't decided: the text is then '等待审核' if the team
 * accepted and '等待球队确认' if it hasn't answered.
 */
function entryText({ isTeamAccept, isJoinMatch }: Entry): string {
  if (isTeamAccept === false) return '球队已拒绝'
  if (isJoinMatch === undefined) return isTeamAccept ? '等待审核' : '等待球队确认'
  return isJoinMatch ? '已通过' : '未通过'
}

export const handlers: Handlers = {
  WebMemberships: ({ user }) => ({ products: MEMBERSHIPS, vipId: user?.vipId, nickName: user?.nickName }),

  /** Counts as paid at once. */
  WebBuyMembership(call) {
    const user = call.requirePayer()
    const product = MEMBERSHIPS.find(({ id }) => id === call.requireText('id'))
    if (!product) throw new Refusal('商品不存在')
    account(call).orders.push({ title: product.name, cents: product.cents })
    // The last purchase wins: whoever buys 10001 and then 10000 has two orders, and `vipId` is
    // '10000'.
    user.vipId = product.id
  },

  WebAccount(call) {
    const { orders, applications } = account(call)
    const [world, user] = [call.world, call.requireUser()]
    const checkIns = checkInsOf(world, user)
    return {
      orders,
      checkIns,
      applications,
      tickets: world.wallet.balance(user),
      hasCheckedIn: hasCheckedIn(world, user),
    }
  },

  WebCheckIn: (call) => void checkIn(call.world, call.requireUser()),

  // Notices lie in the caller's own account, so two users who ask for the same room each get their
  // own text, or an empty one.
  WebRoomNotice: (call) => account(call).notices.get(call.requireText('roomID')) ?? '',
  WebSaveRoomNotice: (call) =>
    void account(call).notices.set(call.requireText('roomID'), call.text('notice') ?? ''),

  WebApplyForCompetition(call) {
    const name = call.text('name')?.trim()
    if (!name) throw new Refusal('请填写赛事名称')
    account(call).applications.push({ name, logo: call.text('logo') })
  },

  WebRegistrations(call) {
    const { id } = call.requireUser()
    const competition = call.world.competitions.require(call.requireInt('compId'), call.int('sportType'))
    // Managers are asked for separately, so a team also counts when its manager isn't among its
    // members.
    return call.world.teams.all
      .filter((team) => team.managerId === id || memberOf(team, id))
      .flatMap((team) => {
        const entry = entryOf(call.world, competition, team)
        // `flatMap` takes off one level of arrays, hence the double brackets: each entered team
        // stays a pair of name and text, and a team without an entry disappears.
        return entry ? [[team.name, entryText(entry)]] : []
      })
  },

  WebRoster(call) {
    const team = managedTeam(call)
    const entered = entryList(call.world, competitionOf(call, team), team)
    return team.members.map(({ player: { id, name }, shirtNo }) => ({
      id,
      name,
      shirtNo,
      isEntered: entered.includes(id),
    }))
  },

  WebSaveRoster(call) {
    const team = managedTeam(call)
    // Starts from the members and not from the ids sent, so strangers and duplicates drop out and
    // the team's order is kept. With members 1, 2 and 3, a request for [3, 3, 9, 1] gives [1, 3].
    const ids = team.members
      .map(({ player }) => player.id)
      .filter((id) => call.list('playerIds').includes(id))
    if (ids.length === 0) throw new Refusal('请至少选择一名球员')
    updateEntry(call.world, competitionOf(call, team), team, { playerIds: ids })
  },

  WebAddPlayer(call) {
    const team = managedTeam(call)
    const [name, shirtNo] = [call.text('name')?.trim(), call.text('shirtNo')?.trim()]
    if (!name || !shirtNo) throw new Refusal('请填写姓名和号码')
    // Must come before `players.add` below, or a refused number would leave behind a player
    // without a team. Numbers are compared as trimmed text.
    if (team.members.some((member) => member.shirtNo === shirtNo)) throw new Refusal('该号码已有人使用')
    team.members.push({
      player: call.world.players.add({ name, sportType: team.sportType }),
      shirtNo,
      role: 'player',
    })
  },

  /** A match that is over is corrected, which no push tells. */
  WebScore(call) {
    const match = managedFriendly(call, 'sportType', '录入')
    // Whatever isn't 1, a missing side included, counts for side 0.
    const side = call.int('side') === 1 ? 1 : 0
    if (match.game.finished) match.game.scoreFor(side)
    else call.world.live.score(match, side)
    return match.game.score
  },

  /** For the bridge's test page. */
  WebSamples({ world, origin }) {
    // The match, its competition, the team and the player all hang together, so the page can
    // combine these ids in one request.
    const match = world.showcase.football
    const { id: competitionID, seasonId: seasonID } = match.competition
    return {
      matchID: match.id,
      competitionID,
      seasonID,
      teamId: match.teams[0].id,
      playerId: match.teams[0].members[0].player.id,
      organizationID: world.organisations.all[0].id,
      picture: pictureUrl(origin, 'team', match.teams[0].name),
      video: videoUrl(origin, 'wide'),
    }
  },
}
