/*
 * Sells clips of court cameras for tickets and plays out their transcoding without a running job:
 * the stage is worked out from the time since payment whenever it is asked for. An order starts
 * unpaid, becomes paid in `buy`, and may be held at a fixed stage. Tickets go through the world's
 * wallet, out when an order is paid and back when its failure is first read.
 */
import { randomUUID } from 'node:crypto'
import { Refusal } from '../core/call.ts'
import type { Court } from './courts.ts'
import { dayAt, timeText } from './dates.ts'
import type { User } from './users.ts'
import type { World } from './world.ts'
import { perWorld } from './world.ts'

export const ClipState = { unpaid: 0, paid: 1, closed: 2 } as const
export const Transcoding = { queued: 0, running: 1, uploading: 2, done: 3, failed: 4 } as const

export interface Clip {
  court: Court
  fieldName: string
  deviceId: string
  channelId: string
  startTime: string
  endTime: string
  title: string
}

export interface ClipOrder extends Clip {
  id: string
  user: User
  tickets: number
  state: number
  createdAt: number
  /** Transcoding counts from here. */
  paidAt?: number
  /** Holds the transcoding where it is. */
  stage?: number
  expiresAt?: number
  isRefunded?: boolean
}

const STAGE_MS = 4000
const KEPT_MS = 7 * 86_400_000
export const PAYMENT_MS = 1800_000

/** Clips of court cameras, bought with tickets. */
export class ClipOrders {
  readonly all: ClipOrder[] = []
  /** The next clip to be transcoded fails. */
  failsNext = false

  private readonly _world: World

  constructor(world: World) {
    this._world = world
  }

  /** Ordering the clip of an unpaid order again pays that order. */
  buy(user: User, clip: Clip, tickets: number): ClipOrder {
    const isSame = (order: ClipOrder) =>
      order.user === user &&
      order.state === ClipState.unpaid &&
      (['deviceId', 'startTime', 'endTime'] as const).every((key) => order[key] === clip[key])
    const unpaid = this.all.find(isSame)
    // Checked before the wallet is touched, so a late attempt costs nothing.
    if (unpaid && Date.now() - unpaid.createdAt >= PAYMENT_MS) throw new Refusal('订单已超时，请重新下单')
    // An unpaid order keeps the price it was made at; the `tickets` argument counts only for a new
    // one. Booking comes first, so if it throws, no order is added or marked as paid.
    this._world.wallet.book(user, -(unpaid?.tickets ?? tickets))
    const order = unpaid ?? this.add(user, clip, { tickets })
    order.state = ClipState.paid
    order.paidAt = Date.now()
    if (this.failsNext) order.stage = Transcoding.failed
    this.failsNext = false
    return order
  }

  add(user: User, clip: Clip, details: Partial<ClipOrder> = {}): ClipOrder {
    // Later entries win: `details` can replace the defaults and the clip's fields, but not the id
    // or the user.
    const order = {
      tickets: 0,
      state: ClipState.unpaid,
      createdAt: Date.now(),
      ...clip,
      ...details,
      id: randomUUID(),
      user,
    }
    this.all.unshift(order)
    return order
  }

  of(user: User): ClipOrder[] {
    return this.all.filter((order) => order.user === user).sort((a, b) => b.createdAt - a.createdAt)
  }

  /** How far the transcoding is by now. A failure pays the tickets back. */
  stageOf(order: ClipOrder): number {
    // A stage that was set wins over the clock. Otherwise an order paid 9 seconds ago gives
    // floor(9000 / 4000) = 2, uploading, and from 12 seconds on it stays at done.
    const { paidAt = 0, stage = Math.min(Transcoding.done, Math.floor((Date.now() - paidAt) / STAGE_MS)) } =
      order
    if (stage === Transcoding.failed && !order.isRefunded) {
      // Marked before booking, so that asking for the stage again does not refund twice.
      order.isRefunded = true
      this._world.wallet.book(order.user, order.tickets)
    }
    return stage
  }

  expiryOf({ expiresAt, paidAt = 0 }: ClipOrder): number {
    return expiresAt ?? paidAt + KEPT_MS
  }
}

/** User 1001 has an order in every state. */
function seed(world: World): ClipOrders {
  const orders = new ClipOrders(world)
  const { court } = world.courts.seeded.park
  const [user] = world.users.named
  const hour = 3600_000
  // Of the three unpaid orders, the first is an hour old, past the 30 minutes of PAYMENT_MS; the
  // other two can still be paid for a while.
  const states: [daysAgo: number, details: Partial<ClipOrder>][] = [
    [5, { state: 1, paidAt: dayAt(-5), expiresAt: Date.now() - hour }],
    [4, { state: 1, stage: Transcoding.failed, isRefunded: true }],
    [2, { state: ClipState.closed }],
    [2, { state: 1, stage: Transcoding.uploading }],
    [1, { state: 1, stage: Transcoding.running }],
    [1, { state: 3, paidAt: Date.now() - hour }],
    [1, { state: ClipState.unpaid, createdAt: Date.now() - hour }],
    [1, { state: ClipState.unpaid, createdAt: Date.now() - 120_000 }],
    [1, { state: ClipState.unpaid, createdAt: Date.now() - 60_000 }],
  ]
  for (const [n, [ago, details]] of states.entries()) {
    // Each entry is shifted by one more minute, which keeps the unpaid clips of one day apart:
    // `buy` recognises an order by its device and times.
    const start = dayAt(-ago, 19) + n * 60_000
    const startTime = timeText(start)
    const endTime = timeText(start + 150_000)
    const clip = {
      court,
      fieldName: court.name,
      deviceId: `${court.id}-1`,
      channelId: '0',
      startTime,
      endTime,
    }
    const title = `${court.name}${startTime}-${endTime.slice(11)}`
    const createdAt = Date.now() - (states.length - n) * 12 * hour
    orders.add(user, { ...clip, title }, { tickets: 6, createdAt, ...details })
  }
  return orders
}

export const clipOrdersOf = perWorld(seed)
