import type { Match } from './matches.ts'
import type { User } from './users.ts'
import { perWorld } from './world.ts'

export const CouponKind = { live: 1, replay: 2, gate: 3, privateReplay: 4, any: 5 } as const
export const PayStatus = { open: 0, unpaid: 1, paid: 2, failed: 3, timedOut: 4, cancelled: 5 } as const

/** Admits its owner to one match: on the screen, or at the gate. */
export interface Coupon {
  id: string
  user: User
  match: Match
  kind: number
  isUsed?: boolean
  /** Of a gate ticket, which is bought. */
  payStatus?: number
  createdAt: number
}

const HOUR_MS = 3_600_000

/** User 1001 has one of every kind, and gate tickets in every state of payment. */
export const couponsOf = perWorld(({ users, matches }): Coupon[] => {
  const { live, replay, gate, privateReplay, any } = CouponKind
  const seeds = [
    ...Object.values(PayStatus).map((payStatus) => ({ kind: gate, payStatus })),
    ...[live, privateReplay, any].map((kind) => ({ kind })),
    { kind: gate, payStatus: PayStatus.paid, isUsed: true },
    { kind: replay, isUsed: true },
  ]
  const sold = matches.all.filter(({ competition }) => !competition.password)
  const toCome = sold.filter(({ game }) => !game.finished)
  const played = sold.filter(({ game }) => game.finished)
  return seeds.map((seed, n) => ({
    ...seed,
    id: `c${n + 1}`,
    user: users.named[0],
    match: ('isUsed' in seed || seed.kind === privateReplay ? played : toCome)[n * 3],
    createdAt: Date.now() - (n + 1) * 7 * HOUR_MS,
  }))
})
