/*
 * Lists the gifts a user has received or given, newest first. Both handlers go through page and
 * differ only in the test that picks the givings; targetJson adds fields that depend on whether
 * the gift went to a streamer, a team or a player of a team.
 */
import type { Call, Handlers, Json } from '../../core/call.ts'
import { pageByCursor } from '../../core/paging.ts'
import { timeText } from '../../world/dates.ts'
import { type Giving, givingsOf, ticketsSpent } from '../../world/gifts.ts'
import type { User } from '../../world/users.ts'
import { userJson } from '../account/user_json.ts'

const TargetType = { team: 1, player: 2, streamer: 3 }

function targetJson({ to }: Giving): Json {
  if ('streamer' in to) {
    return {
      giftTargetType: TargetType.streamer,
      authorUserID: to.streamer.id,
      authorName: to.streamer.nickName,
    }
  }
  const { team, member } = to
  const ofTeam = { teamID: team.id, teamName: team.name }
  if (!member) return { giftTargetType: TargetType.team, ...ofTeam }
  const { id: playerID, name: playerName } = member.player
  return { giftTargetType: TargetType.player, ...ofTeam, playerID, playerName, playerShirtNo: member.shirtNo }
}

/**
 * A gift to a streamer is matched by user object, one to a player by the user id linked to him. A
 * gift to a team as a whole has no member, so it belongs to nobody's received list.
 */
export const isFor = (user: User, { to }: Giving) =>
  'streamer' in to ? to.streamer === user : to.member?.player.userId === user.id

function page(call: Call, isMine: (giving: Giving, user: User) => boolean) {
  const user = call.requireUser()
  const mine = givingsOf(call.world)
    .filter((giving) => isMine(giving, user))
    .sort((a, b) => b.time - a.time)
  // The cursor is the creation time as text. The last row's time goes back as refreshTime for the
  // next request, and an empty page has none.
  const rows = pageByCursor(mine, call.text('RefreshTime'), ({ time }) => timeText(time))
  return {
    refreshTime: rows.length > 0 ? timeText(rows[rows.length - 1].time) : undefined,
    list: rows.map((giving) => {
      const { id, nickName, photo } = userJson(call, giving.user)
      return {
        orderID: `${giving.time}-${id}`,
        giftID: giving.gift.id,
        giftNumber: giving.count,
        ticket: ticketsSpent(giving),
        ...targetJson(giving),
        fromUserID: id,
        fromUserNickName: nickName,
        fromUserPhoto: photo,
        createdTime: timeText(giving.time),
      }
    }),
  }
}

export const handlers: Handlers = {
  MyReceivedGiftList: (call) => page(call, (giving, user) => isFor(user, giving)),
  MyGivingGiftList: (call) => page(call, (giving, user) => giving.user === user),
}
