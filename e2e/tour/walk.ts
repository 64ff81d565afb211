import { beforeAll, describe, expect, test } from 'vitest'
import { TOUR_STOPS } from '@/gallery/tour_stops'
import { openFromList, openStop, shot, useApp } from '../support/app'
import { type Misbehaviour, reusable } from './reusable'
import { mistyped, nulled } from './spoil'
import { watchVisit } from './visit'

/** As many as there are `leg_*.test.ts`: a worker runs one file at a time. */
const LEGS = 8

const spoiled =
  (spoil: (data: unknown) => unknown): Misbehaviour =>
  (reply) => ({ status: 200, body: { ...reply, data: spoil(reply.data) } })

const BAD_SERVERS: [string, Misbehaviour][] = [
  ['failing', () => ({ status: 502 })],
  ['empty', spoiled(() => null)],
  ['nulls', spoiled(nulled)],
  ['mistyped', spoiled(mistyped)],
]

/** Visits a share of the stops, each once with each server. `-t 'tour matchDetails '` picks one stop. */
export function walkTour(leg: number): void {
  const app = useApp()
  let phone: Awaited<ReturnType<typeof reusable>>
  beforeAll(async () => {
    phone = await reusable(await app.phone({ width: 320, height: 640, kept: true }))
  })

  TOUR_STOPS.forEach(({ id, root }, at) => {
    if (at % LEGS !== leg - 1) return
    // The app starts once for all bad servers, and with each of them at some of the stops.
    const first = Math.trunc(at / LEGS) % BAD_SERVERS.length
    const badServers = [...BAD_SERVERS.slice(first), ...BAD_SERVERS.slice(0, first)]
    let isOnList = false

    async function visitStop(server: string, misbehave?: Misbehaviour): Promise<void> {
      const { page } = phone
      const isRunning = isOnList
      isOnList = false
      if (!isRunning) await phone.wipe()
      phone.meet(misbehave)
      const visit = watchVisit(page)
      if (isRunning) await openFromList(page, id)
      else await openStop(page, id)

      const faults = [...(await visit.standing()), ...(misbehave ? [] : await visit.looks())]
      await shot(page, `tour-${id.replace(/\W/g, '-')}-${server}`)
      if (!root) faults.push(...(await visit.leaving()))
      expect(faults, `/gallery.html#tour/${id}`).toEqual([])
      isOnList = !root && !!misbehave
    }

    describe(`tour ${id}`, () => {
      test('served', () => visitStop('served'))
      test.each(badServers)('%s', visitStop)
    })
  })
}
