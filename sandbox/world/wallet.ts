import { randomUUID } from 'node:crypto'
import { Refusal } from '../core/call.ts'
import type { User } from './users.ts'
import type { World } from './world.ts'

/** Paid with money, in a payment app. */
export interface Order {
  orderNo: string
  title: string
  cents: number
  paid: boolean
  /** Hands over what was bought. */
  onPaid?: () => void
}

/** Each user's one balance of tickets, and all orders. */
export class Wallet {
  private readonly _tickets = new Map<User, number>()
  private readonly _orders = new Map<string, Order>()

  balance(user: User): number {
    return this._tickets.get(user) ?? 0
  }

  /** A credit, or below zero a charge, which is refused when the user can't afford it. */
  book(user: User, tickets: number): void {
    const balance = this.balance(user) + tickets
    if (balance < 0) throw new Refusal('余额不足')
    this._tickets.set(user, balance)
  }

  placeOrder(title: string, cents: number, onPaid?: () => void): Order {
    const order = { orderNo: randomUUID(), title, cents, paid: false, onPaid }
    this._orders.set(order.orderNo, order)
    return order
  }

  unpaidOrder(orderNo: string): Order {
    const order = this._orders.get(orderNo)
    if (!order) throw new Refusal('订单不存在')
    if (order.paid) throw new Refusal('订单已支付')
    return order
  }

  pay(orderNo: string): void {
    const order = this.unpaidOrder(orderNo)
    order.paid = true
    order.onPaid?.()
  }
}

/** Of the named users in turn; the last one has nothing. */
const TICKETS = [600, 20_000, 1500, 5, 80]

export function seedWallet({ users }: World): Wallet {
  const wallet = new Wallet()
  for (const [n, tickets] of TICKETS.entries()) wallet.book(users.named[n], tickets)
  return wallet
}
