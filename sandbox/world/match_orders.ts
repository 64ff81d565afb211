import { randomUUID } from 'node:crypto'
import { Refusal } from '../core/call.ts'
import { PAYMENT_MS } from './clip_orders.ts'
import { Access, type Product, priceOf, ticketsOf } from './tickets.ts'
import type { User } from './users.ts'
import type { Order } from './wallet.ts'
import { perWorld, type World } from './world.ts'

/** `booking` is an order for tickets that haven't gone yet. */
export const MatchOrderState = { unpaid: 0, paid: 2, closed: 3, booking: 4 } as const

/** A match, or a competition's package, that is paid for in a payment app. */
export interface MatchOrder extends Product {
  id: string
  user: User
  state: number
  createdAt: number
  /** Once the payment app has been asked. */
  payment?: Order
}

export class MatchOrders {
  private readonly _all: MatchOrder[] = []

  private readonly _world: World

  constructor(world: World) {
    this._world = world
  }

  add(user: User, product: Product, { state = 0, createdAt = Date.now() } = {}): MatchOrder {
    const order = { ...product, id: randomUUID(), user, state, createdAt }
    this._all.push(order)
    return order
  }

  /** With those for tickets; newest first. */
  of(user: User): MatchOrder[] {
    const own = this._all.filter((order) => order.user === user)
    const { paid, booking } = MatchOrderState
    const isListed = ({ subject, access }: Product) =>
      own.some((order) => order.state === paid && order.subject === subject && order.access === access)
    const forTickets = ticketsOf(this._world)
      .orders.filter((order) => order.user === user && order.state !== 'failed' && !isListed(order))
      .map((order) => ({ ...order, state: order.state === 'paid' ? paid : booking }))
    return [...own, ...forTickets].sort((a, b) => b.createdAt - a.createdAt)
  }

  find(user: User, id: string): MatchOrder | undefined {
    return this._all.find((one) => one.id === id && one.user === user)
  }

  requireUnpaid(user: User, id: string): MatchOrder {
    const order = this.find(user, id)
    if (!order) throw new Refusal('订单不存在')
    if (order.state !== MatchOrderState.unpaid) throw new Refusal('订单已支付或已关闭')
    return order
  }

  /** The same payment each time, so that it can't be paid twice. */
  payment(order: MatchOrder): Order {
    if (Date.now() - order.createdAt >= PAYMENT_MS) throw new Refusal('订单已超时，请重新下单')
    order.payment ??= this._world.wallet.placeOrder('观看比赛', priceOf(order) * 10, () => {
      order.state = MatchOrderState.paid
      ticketsOf(this._world).grant(order.user, order)
    })
    return order.payment
  }
}

/** With what the tickets' store has as bought, user 1001 has an order in every state. */
function seed(world: World): MatchOrders {
  const orders = new MatchOrders(world)
  const [user] = world.users.named
  const { masters } = world.competitions.seeded
  // The last one is being played.
  const matches = world.matches.all.filter(({ competition }) => competition === masters)
  const { unpaid, closed } = MatchOrderState
  const { live, videos } = Access
  const states: [minutesAgo: number, state: number, subject: Product['subject'], access: number][] = [
    [1, unpaid, matches[2], live],
    [2, unpaid, matches[0], videos],
    [3, unpaid, masters, live],
    [90, unpaid, matches[1], live],
    [3000, closed, matches[2], videos],
  ]
  for (const [minutesAgo, state, subject, access] of states)
    orders.add(user, { subject, access }, { state, createdAt: Date.now() - minutesAgo * 60_000 })
  return orders
}

export const matchOrdersOf = perWorld(seed)
