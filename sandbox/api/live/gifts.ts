/*
 * Lists the gifts and takes orders for them. An order passes all its checks, from payer and count
 * to place and receiver, before the wallet is booked; then the giving is recorded and, outside a
 * competition, shown in the room's chat. What is left of a limited gift is worked out from those
 * same recorded givings, so no separate counter has to be kept in step.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { GIFTS, type Gift, givingsOf, type Receiver, takesGifts } from '../../world/gifts.ts'
import type { Team } from '../../world/teams.ts'
import { matchOfRoom, say } from './chat_rooms.ts'

const MOST_AT_ONCE = 666

const placeOf = (call: Call) => call.text('CompetitionID') ?? call.text('chatRoomId')

/** How many more of a limited gift the caller may give in this place. */
function residual(call: Call, gift: Gift): number | undefined {
  const own = givingsOf(call.world).filter(
    (one) => one.user === call.user && one.gift === gift && one.placeId === placeOf(call),
  )
  // A gift without a limit gives undefined. With a limit of 10 and own givings of 3 and 4 in this
  // place, 3 are left.
  return gift.limit && own.reduce((left, { count }) => left - count, gift.limit)
}

function receiverAmong(call: Call, teams: Team[], { hasStreamers }: { hasStreamers: boolean }): Receiver {
  const id = call.requireText('toId')
  const toType = call.requireInt('toType')
  const streamer = toType === 3 && hasStreamers && call.world.users.byId(id)
  if (streamer) return { streamer }
  for (const team of teams) {
    if (toType === 1 && String(team.id) === id) return { team }
    const member = toType === 2 && team.members.find(({ player }) => String(player.id) === id)
    if (member) return { team, member }
  }
  // Also reached by type 3 in a competition, where streamers are not accepted.
  throw new Refusal('礼物发送对象不存在')
}

export const handlers: Handlers = {
  GiftProducts: (call) =>
    GIFTS.map((gift) => {
      const { emoji, ...record } = gift
      const giftPhoto = `${call.origin}/storage/emoji/${encodeURIComponent(emoji)}.png`
      return { ...record, giftPhoto, residual: residual(call, gift) }
    }),

  GiftGiving(call) {
    const { world } = call
    const user = call.requirePayer()
    const gift = GIFTS.find(({ id }) => id === call.text('giftID'))
    if (!gift) throw new Refusal('礼物不存在')
    const count = call.requireInt('giftCount')
    if (count < 1 || count > MOST_AT_ONCE) throw new Refusal('礼物数量有误')
    // An undefined residual means no limit, hence Infinity.
    if (count > (residual(call, gift) ?? Infinity)) throw new Refusal('该礼物的剩余数量不足')

    const competitionId = call.int('CompetitionID')
    const competition =
      competitionId === undefined
        ? undefined
        : world.competitions.require(competitionId, call.int('sportType'))
    const placeId = call.requireText(competition ? 'CompetitionID' : 'chatRoomId')
    // A match named by the call wins; otherwise the room's own match is used. A room without one
    // leaves the team list empty, so that only a streamer can receive.
    const match = competition
      ? undefined
      : (world.matches.find(call.int('matchID'), call.int('sportType')) ?? matchOfRoom(world, placeId))
    if (match && !takesGifts(match)) throw new Refusal('本场比赛未开启礼物')
    const to = receiverAmong(call, (competition ?? match)?.teams ?? [], { hasStreamers: !competition })

    // Booked before the giving is recorded, so a booking that throws leaves neither a record nor a
    // chat message.
    world.wallet.book(user, -gift.ticket * count)
    const giving = { user, gift, count, to, time: Date.now(), placeId, match, competition }
    givingsOf(world).push(giving)
    if (!competition) say(call, placeId, { user, text: '送出礼物', giving })
  },
}
