/*
 * Sells tickets for money. TicketRecharge places a wallet order and returns the data for the
 * payment app; the tickets are booked by the callback given to placeOrder, once the order is paid.
 * The client then polls TicketRechargeResult, which reads the paid flag from the same order
 * object.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import type { User } from '../../world/users.ts'
import type { Order } from '../../world/wallet.ts'
import { perWorld } from '../../world/world.ts'
import { payDataOf } from './pay_data.ts'

const OrderStatus = { unpaid: 1, paid: 2 }
const PayType = { wechat: 1, alipay: 2 }

/** The longest count is set in smaller figures. */
const OFFERS = [
  { id: 'r60', ticket: 60, price: 6 },
  { id: 'r300', ticket: 300, price: 30 },
  { id: 'r980', ticket: 980, price: 98 },
  { id: 'r3080', ticket: 3080, price: 298, name: '超值球票' },
  { id: 'r6480', ticket: 6480, price: 618 },
  { id: 'r1000000', ticket: 1_000_000, price: 88_000, name: '俱乐部团购套餐' },
]

/**
 * Ties each wallet order to its buyer, separately for each world, so that ownOrders can keep other
 * users' orders out of results and lists.
 */
const orders = perWorld((): { user: User; order: Order }[] => [])

function ownOrders(call: Call): Order[] {
  const user = call.requireUser()
  return orders(call.world).flatMap((one) => (one.user === user ? one.order : []))
}

export const handlers: Handlers = {
  TicketRechargeList: (call) => ({ userTicket: call.world.wallet.balance(call.requireUser()), list: OFFERS }),

  TicketRecharge(call) {
    const user = call.requirePayer()
    const offer = OFFERS.find(({ id }) => id === call.requireText('goodsId'))
    if (!offer) throw new Refusal('充值商品不存在')
    const payType = call.requireInt('payType')
    if (!Object.values(PayType).includes(payType)) throw new Refusal('支付方式有误')
    const { wallet } = call.world
    // Prices above are in yuan and the wallet counts cents, so r300 at 30 is placed as 3000.
    const order = wallet.placeOrder(`${offer.ticket}张球票`, offer.price * 100, () =>
      wallet.book(user, offer.ticket),
    )
    // Added at the front, which keeps the lists newest first.
    orders(call.world).unshift({ user, order })
    return { payType, ...payDataOf(order, { isAlipay: payType === PayType.alipay }) }
  },

  TicketRechargeResult(call) {
    const own = ownOrders(call).find(({ orderNo }) => orderNo === call.requireText('orderNo'))
    if (!own) throw new Refusal('订单不存在')
    return { orderStatus: own.paid ? OrderStatus.paid : OrderStatus.unpaid }
  },

  /** For the web app's page: rows of a label and a text. */
  WebRecharges: (call) =>
    ownOrders(call)
      .filter(({ paid }) => paid)
      .map(({ title, cents }) => [title, `¥${(cents / 100).toFixed(2)}`]),
}
