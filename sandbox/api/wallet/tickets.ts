/*
 * Sells access to ticketed matches, either for one match or for a whole competition, and tells
 * whether a user has it. A product is a subject, match or competition, paired with an access kind,
 * live or videos; the price, voucher, purchase and check all work from that pair. Placing and
 * charging happen in the store behind ticketsOf, which the handlers share with mustBuy.
 */
import type { Call, Handlers } from '../../core/call.ts'
import { MatchOrderState, matchOrdersOf } from '../../world/match_orders.ts'
import type { Match } from '../../world/matches.ts'
import { Access, PREVIEW_SECONDS, type Product, priceOf, ticketsOf } from '../../world/tickets.ts'
import { matchJson } from '../matches/match_json.ts'

/** The match's stream, or else its videos, are sold and the caller hasn't bought them. */
export function mustBuy({ world, user }: Call, match: Match, isLive: boolean): boolean {
  // Live access and video access are bought separately, so having one doesn't open the other. A
  // match whose competition isn't ticketed never needs buying, whoever asks.
  const access = isLive ? Access.live : Access.videos
  return match.competition.ticketed === true && !ticketsOf(world).hasBought(user, match, access)
}

const matchOf = (call: Call) => call.world.matches.require(call.int('MatchID'), call.int('SportType'))

/**
 * Builds a handler for one access kind, which lets the live and video checks share this code.
 */
const verify = (access: number) => (call: Call) => ({
  isBuy: ticketsOf(call.world).hasBought(call.requireUser(), matchOf(call), access),
})

function productsJson(call: Call, subject: Product['subject'], fields: object) {
  // Gives one product for each access kind. The id joins subject and kind: subject 12 with kind 1
  // becomes 12-1. The voucher lookup takes call.user as it is, without requiring a sign-in.
  return Object.values(Access).map((access) => ({
    ...fields,
    productID: `${subject.id}-${access}`,
    productType: access,
    sportType: subject.sportType,
    price: priceOf({ subject, access }),
    hasFreeDiscount: ticketsOf(call.world).voucherFor(call.user, { subject, access }) !== undefined,
  }))
}

function order(call: Call, subject: Product['subject']) {
  const product = { subject, access: call.requireInt('productType') }
  return { orderId: ticketsOf(call.world).place(call.requirePayer(), product).id }
}

export const handlers: Handlers = {
  VerifyMatchLiveNeedPay: (call) => ({ needBuy: matchOf(call).competition.ticketed === true }),
  VerifyTheMatchLivePurchase: verify(Access.live),
  VerifyTheMatchVideoPurchase: verify(Access.videos),

  TicketProduct(call) {
    const match = call.world.matches.require(call.int('matchID'), call.int('sportType'))
    const { competition } = match
    // Without ticketing there is nothing to sell, and both lists go back empty instead of being
    // refused.
    if (!competition.ticketed) return { matchProducts: [], compProducts: [] }
    return {
      matchProducts: productsJson(call, match, { matchID: match.id, freeForWatchTime: PREVIEW_SECONDS }),
      compProducts: productsJson(call, competition, {
        competitionID: competition.id,
        discountInfo: '一次购买，畅看本赛事全部场次',
      }),
    }
  },

  MatchTicketBuy: (call) =>
    order(call, call.world.matches.require(call.int('matchID'), call.int('sportType'))),
  CompetitionTicketPackageBuy: (call) =>
    order(call, call.world.competitions.require(call.int('competitionID'), call.int('sportType'))),

  /** Orders for tickets and for money. */
  MatchLiveQueryOrder(call) {
    const [user, id] = [call.requireUser(), call.requireText('OrderID')]
    // The id may belong to either store. The user's match orders are searched first, and only when
    // none is found does the ticket store answer for it.
    const order = matchOrdersOf(call.world).find(user, id)
    return {
      paySuccess: order ? order.state === MatchOrderState.paid : ticketsOf(call.world).query(user, id),
    }
  },
}

export const controls: Handlers = {
  /** Pays the orders for tickets that nobody has asked about. */
  chargeTickets: ({ world }) => ticketsOf(world).chargeOpen(),
  /** The next order is refused, or with `unpaid` taken and never paid. */
  failNextOrder(call) {
    // Lasts beyond this request: it is stored for the order that comes next.
    ticketsOf(call.world).nextFailure = call.flag('unpaid') ? 'unpaid' : 'refused'
  },
}

export const showcase: Handlers = {
  paid: (call) => matchJson(call, call.world.showcase.paid),
  paidReplays(call) {
    // The world must hold at least one ticketed match, as first is passed on unchecked.
    const [first] = call.world.matches.all.filter((match) => match.competition.ticketed)
    return matchJson(call, first)
  },
}
