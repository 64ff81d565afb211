import { beforeAll, describe, expect, test } from 'vitest'
import { TOUR_STOPS } from '@/gallery/tour_stops'
import { openStop, shot, useApp } from '../support/app'
import { type Misbehaviour, reusable } from './reusable'
import { mistyped, nulled } from './spoil'
import { watchVisit } from './visit'

/** As many as there are `leg_*.test.ts`: a worker runs one file at a time. */
const LEGS = 8

const spoiled =
  (spoil: (data: unknown) => unknown): Misbehaviour =>
  (reply) => ({ status: 200, body: { ...reply, data: spoil(reply.data) } })

const SERVERS: Record<string, Misbehaviour | undefined> = {
  served: undefined,
  failing: () => ({ status: 502 }),
  empty: spoiled(() => null),
  nulls: spoiled(nulled),
  mistyped: spoiled(mistyped),
}

/** Visits a share of the stops, each once with each server. `-t 'tour matchDetails '` picks one stop. */
export function walkTour(leg: number): void {
  const app = useApp()
  let wiped: Awaited<ReturnType<typeof reusable>>
  beforeAll(async () => {
    wiped = await reusable(await app.phone({ width: 320, height: 640, kept: true }))
  })

  for (const { id, root } of TOUR_STOPS.filter((_, at) => at % LEGS === leg - 1)) {
    describe(`tour ${id}`, () => {
      for (const [server, misbehave] of Object.entries(SERVERS)) {
        test(server, async () => {
          const page = await wiped(misbehave)
          const visit = watchVisit(page)
          await openStop(page, id)

          const faults = [...(await visit.standing()), ...(misbehave ? [] : await visit.looks())]
          await shot(page, `tour-${id.replace(/\W/g, '-')}-${server}`)
          if (!root) faults.push(...(await visit.leaving()))
          expect(faults, `/gallery.html#tour/${id}`).toEqual([])
        })
      }
    })
  }
}
