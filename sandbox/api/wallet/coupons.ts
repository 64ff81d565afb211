/*
 * Lists the caller's match coupons and moves their payment status. The two handlers that change a
 * coupon get it from ownCoupon, which hands out the world's own object, so assigning payStatus is
 * all it takes for a later MyCoupons to show the new state.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { webAppUrl } from '../../web/origins.ts'
import { type Coupon, couponsOf, PayStatus } from '../../world/coupons.ts'
import { timeText } from '../../world/dates.ts'
import { matchJson } from '../matches/match_json.ts'

const SOON_MS = 86_400_000

function couponJson(call: Call, { id, match, kind, isUsed, payStatus, createdAt }: Coupon) {
  const { homeTeamName, awayTeamName, competitionName, status, date } = matchJson(call, match)
  // With an hour to go, wait is 3,600,000 and readyStart is true. Once the match has kicked off,
  // or with a full day or more left, it is false.
  const wait = match.kickOff - Date.now()
  return {
    id,
    matchID: match.id,
    sportType: match.sportType,
    productType: kind,
    status: isUsed ? 2 : 0,
    payStatus,
    homeTeamName,
    awayTeamName,
    matchName: competitionName,
    date,
    matchStatus: status,
    readyStart: wait > 0 && wait < SOON_MS,
    createdTime: timeText(createdAt),
    qrCode: webAppUrl(call.origin, `/pagesLive/MatchDetails/watchmatchTicket?secret=${id}-${match.id}`),
  }
}

function ownCoupon(call: Call): Coupon {
  const user = call.requireUser()
  // Another user's coupon gets the same refusal as an id that doesn't exist.
  const coupon = couponsOf(call.world).find((one) => one.user === user && one.id === call.text('couponID'))
  if (!coupon) throw new Refusal('观赛券不存在')
  return coupon
}

export const handlers: Handlers = {
  MyCoupons(call) {
    const own = couponsOf(call.world).filter(({ user }) => user === call.requireUser())
    const groups = {
      待使用: own.filter(({ isUsed }) => !isUsed),
      已使用: own.filter(({ isUsed }) => isUsed),
    }
    // A group without coupons is left out, so a user with none gets an empty list. Unused coupons
    // come before used ones, in the order of the keys above.
    return Object.entries(groups)
      .filter(([, coupons]) => coupons.length > 0)
      .map(([groupName, coupons]) => ({ groupName, coupons: coupons.map((one) => couponJson(call, one)) }))
  },

  CouponOrderCancel(call) {
    const coupon = ownCoupon(call)
    if (coupon.payStatus !== PayStatus.open && coupon.payStatus !== PayStatus.unpaid)
      throw new Refusal('该订单无法取消')
    coupon.payStatus = PayStatus.cancelled
  },

  /** For the ticket's web page. It counts as paid at once. */
  WebPayCoupon(call) {
    call.requirePayer()
    const coupon = ownCoupon(call)
    if (coupon.payStatus === PayStatus.paid) throw new Refusal('该订单已支付')
    coupon.payStatus = PayStatus.paid
  },
}
