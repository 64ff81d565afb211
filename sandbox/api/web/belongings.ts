// What the user owns, as rows of a label and a text for the web app's pages.

import type { Call, Handlers } from '../../core/call.ts'
import { checkInPoints } from '../../world/check_ins.ts'
import { couponsOf } from '../../world/coupons.ts'
import { givingsOf, ticketsSpent } from '../../world/gifts.ts'
import { matchOrdersOf } from '../../world/match_orders.ts'
import { camerasOf } from '../../world/recordings.ts'
import { Access, ticketsOf } from '../../world/tickets.ts'
import { isFor } from '../wallet/gift_orders.ts'
import { MEMBERSHIPS } from './web_app.ts'

type Row = [label: string, text: string]

function vouchers(call: Call): Row[] {
  // Each voucher gets a row of its own, so two of the same kind appear as two equal rows.
  const own = ticketsOf(call.world).vouchers.filter(({ user }) => user === call.requireUser())
  return own.map(({ access }) => [access === Access.live ? '直播观看券' : '视频观看券', '可用一次'])
}

/**
 * Newest first. The filter returns a new array, so sorting it leaves the world's list of givings
 * alone.
 */
const received = (call: Call) =>
  givingsOf(call.world)
    .filter((giving) => isFor(call.requireUser(), giving))
    .sort((a, b) => b.time - a.time)

export const handlers: Handlers = {
  WebAssets(call) {
    const user = call.requireUser()
    const coupons = couponsOf(call.world).filter((one) => one.user === user && !one.isUsed)
    // Gate coupons and vouchers are added into one figure, and gifts are counted by piece: givings
    // of 3 and 4 make 7. Rows whose count is 0 are dropped below, so a user who owns nothing gets
    // an empty list.
    const counts: [label: string, count: number, unit: string][] = [
      ['球票', call.world.wallet.balance(user), '张'],
      ['观赛券', coupons.length + vouchers(call).length, '张'],
      ['收到的礼物', received(call).reduce((sum, { count }) => sum + count, 0), '件'],
    ]
    // A user whose vipId matches no membership simply has no such row.
    const membership = MEMBERSHIPS.find(({ id }) => id === user.vipId)
    return [
      ...(membership ? [['会员', membership.name]] : []),
      ...counts.filter(([, count]) => count > 0).map(([label, count, unit]) => [label, `${count} ${unit}`]),
    ]
  },

  WebVouchers: vouchers,

  // Turned round to show the latest check-in first. map has already made a new array, so reverse
  // doesn't disturb the stored one.
  WebPoints: (call) =>
    checkInPoints(call.world, call.requireUser())
      .map(({ date, score }): Row => [`${date} 签到`, `+${score} 积分`])
      .reverse(),

  WebDevices(call) {
    const { id } = call.requireUser()
    // Devices are found through the courts the user owns; a court with several cameras gives a row
    // for each.
    const cameras = call.world.courts.all.filter(({ ownerId }) => ownerId === id).flatMap(camerasOf)
    return cameras.map(
      ({ court, name, isOnline }): Row => [`${court.name} ${name}`, isOnline ? '在线' : '离线'],
    )
  },

  WebProfit: (call) =>
    received(call).map((giving) => [
      giving.user.nickName,
      `${giving.gift.giftName} ×${giving.count} · ${ticketsSpent(giving)} 张球票`,
    ]),

  /** Counts as paid at once. */
  WebPayOrder(call) {
    const orders = matchOrdersOf(call.world)
    // The order must still be unpaid. Its wallet payment is then created or reused and settled in
    // the same call, with no payment app between.
    const order = orders.requireUnpaid(call.requirePayer(), call.requireText('orderID'))
    call.world.wallet.pay(orders.payment(order).orderNo)
  },
}
