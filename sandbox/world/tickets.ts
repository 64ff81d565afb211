/*
 * Sells access to single matches or whole competitions, paid with a voucher or from the wallet.
 * `place` checks and records an order but takes no payment; that happens in `_charge`, reached
 * through repeated `query` calls or `chargeOpen`. `grant` marks access as paid without touching
 * wallet or vouchers. The list of orders is the only record of who owns what, and failed orders
 * count for nothing in it.
 */
import { randomUUID } from 'node:crypto'
import { Refusal } from '../core/call.ts'
import type { Competition } from './competitions.ts'
import type { Match } from './matches.ts'
import type { User } from './users.ts'
import type { Wallet } from './wallet.ts'
import { perWorld } from './world.ts'

/** What a ticket opens: the app's "productType". */
export const Access = { live: 1, videos: 2 } as const

export const PREVIEW_SECONDS = 10
const MATCH_PRICES: Record<number, number> = { [Access.live]: 30, [Access.videos]: 20 }
const PACKAGE_PRICES: Record<number, number> = { [Access.live]: 200, [Access.videos]: 120 }
const PAID_AT_QUERY = 3

/** One match, or as a package all matches of a competition. */
export interface Product {
  subject: Match | Competition
  access: number
}

export interface TicketOrder extends Product {
  id: string
  user: User
  queries: number
  state: 'open' | 'paid' | 'failed'
  createdAt: number
}

/**
 * Tells the two apart by the `competition` field, so a `Competition` must never gain a field of
 * that name.
 */
const isMatch = (subject: Product['subject']): subject is Match => 'competition' in subject

export const priceOf = ({ subject, access }: Product) =>
  (isMatch(subject) ? MATCH_PRICES : PACKAGE_PRICES)[access]

/** Who has bought what with tickets, and the vouchers that pay for one match. */
export class Tickets {
  readonly orders: TicketOrder[] = []
  readonly vouchers: { user: User; access: number }[] = []
  /** How the next order goes wrong. */
  nextFailure?: 'refused' | 'unpaid'
  private readonly _wallet: Wallet

  constructor(wallet: Wallet) {
    this._wallet = wallet
  }

  /**
   * A paid package covers each match of its competition, so both the match and its competition are
   * tried. Open orders don't count.
   */
  hasBought(user: User | undefined, match: Match, access: number): boolean {
    return [match, match.competition].some(
      (subject) => this._orderOf(user, { subject, access })?.state === 'paid',
    )
  }

  voucherFor(user: User | undefined, { subject, access }: Product) {
    return isMatch(subject)
      ? this.vouchers.find((one) => one.user === user && one.access === access)
      : undefined
  }

  /** Ordering the same thing again answers the same order, so nothing is charged twice. */
  place(user: User, product: Product): TicketOrder {
    const { subject, access } = product
    if (!(isMatch(subject) ? subject.competition : subject).ticketed || !priceOf(product))
      throw new Refusal('商品不存在')
    const known = this._orderOf(user, product)
    if (known) return known
    // An order for the match itself was answered above, so what is found here can only be a paid
    // package.
    if (isMatch(subject) && this.hasBought(user, subject, access)) throw new Refusal('您已购买赛事套票')
    if (!this.voucherFor(user, product) && this._wallet.balance(user) < priceOf(product))
      throw new Refusal('余额不足')
    // Used up by one order, and only after the checks above have passed. 'refused' leaves no order
    // behind, while 'unpaid' records a failed one, which `query` reports and a later `place`
    // ignores.
    const failure = this.nextFailure
    this.nextFailure = undefined
    if (failure === 'refused') throw new Refusal('下单失败，请稍后再试')
    const order: TicketOrder = {
      ...product,
      id: randomUUID(),
      user,
      queries: 0,
      state: failure ? 'failed' : 'open',
      createdAt: Date.now(),
    }
    this.orders.push(order)
    return order
  }

  /** Unlocks what was paid for with money. */
  grant(user: User, product: Product, createdAt = Date.now()): void {
    const known = this._orderOf(user, product)
    // An open order is settled here directly, so later queries find it paid and don't charge for
    // it.
    if (known) known.state = 'paid'
    else
      this.orders.push({
        ...product,
        id: randomUUID(),
        user,
        queries: 0,
        state: 'paid',
        createdAt,
      })
  }

  /** Answers whether the order is paid by now. */
  query(user: User, id: string): boolean {
    const order = this.orders.find((one) => one.id === id && one.user === user)
    if (!order) throw new Refusal('订单不存在')
    if (order.state === 'failed') throw new Refusal('支付失败，未扣除球票')
    // The count rises only while the order is open. The first two queries answer false; the third
    // charges and answers true.
    if (order.state === 'open' && ++order.queries >= PAID_AT_QUERY) this._charge(order)
    return order.state === 'paid'
  }

  /** The orders are paid without being asked for, as on a server that takes its time. */
  chargeOpen(): void {
    for (const order of this.orders) if (order.state === 'open') this._charge(order)
  }

  private _charge(order: TicketOrder): void {
    // Looked up again at payment, since the voucher seen in `place` may have gone to another order
    // by now. A voucher is spent whole and the wallet left alone; without one, a live match books
    // -30.
    const voucher = this.voucherFor(order.user, order)
    if (voucher) this.vouchers.splice(this.vouchers.indexOf(voucher), 1)
    else this._wallet.book(order.user, -priceOf(order))
    order.state = 'paid'
  }

  private _orderOf(user: User | undefined, { subject, access }: Product) {
    return this.orders.find(
      (one) =>
        one.user === user && one.subject === subject && one.access === access && one.state !== 'failed',
    )
  }
}

export const ticketsOf = perWorld(({ users, wallet, matches, competitions }) => {
  const tickets = new Tickets(wallet)
  // Skips the first match of that competition and takes the second.
  const [, subject] = matches.all.filter(({ competition }) => competition === competitions.seeded.masters)
  // Dated 900 minutes, or 15 hours, back.
  tickets.grant(users.named[0], { subject, access: Access.videos }, Date.now() - 900 * 60_000)
  for (const access of Object.values(Access)) tickets.vouchers.push({ user: users.require('1005'), access })
  return tickets
})
