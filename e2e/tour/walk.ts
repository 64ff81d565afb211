import type { Page } from 'playwright-core'
import { describe, expect, test } from 'vitest'
import { TOUR_STOPS } from '@/gallery/tour_stops'
import { openStop, shot, useApp } from '../support/app'
import { EVERY_CALL, fail, rewrite } from '../support/endpoints'
import { mistyped, nulled } from './spoil'
import { watchVisit } from './visit'

/** As many as there are `leg_*.test.ts`: a worker runs one file at a time. */
const LEGS = 8

const spoiled = (spoil: (data: unknown) => unknown) => (page: Page) =>
  rewrite(page, EVERY_CALL, (reply) => Object.assign(reply, { data: spoil(reply.data) }))

const SERVERS: Record<string, ((page: Page) => Promise<unknown>) | undefined> = {
  served: undefined,
  failing: (page) => fail(page, EVERY_CALL),
  empty: spoiled(() => null),
  nulls: spoiled(nulled),
  mistyped: spoiled(mistyped),
}

/** Visits a share of the stops, each once with each server. `-t 'tour matchDetails '` picks one stop. */
export function walkTour(leg: number): void {
  const app = useApp()

  for (const { id, root } of TOUR_STOPS.filter((_, at) => at % LEGS === leg - 1)) {
    describe(`tour ${id}`, () => {
      for (const [server, misbehave] of Object.entries(SERVERS)) {
        test(server, async () => {
          const page = await app.phone({ width: 320, height: 640 })
          const visit = watchVisit(page)
          await misbehave?.(page)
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
