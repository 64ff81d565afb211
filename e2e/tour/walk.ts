import { beforeAll, describe, expect, test } from 'vitest'
import { TOUR_STOPS } from '@/gallery/tour_stops'
import { openFromList, openStop, shot, useApp } from '../support/app'
import { COMEBACKS, type Comeback, gaps } from './comeback'
import { type Misbehaviour, reusable, type SignIn } from './reusable'
import { mistyped, nulled } from './spoil'
import { watchVisit } from './visit'

/** As many as there are `leg_*.test.ts`: a worker runs one file at a time. */
const LEGS = 8

/** What only the push connection brings comes last: that is opened again after ten seconds. */
const COMEBACK_MS = 20_000

/** One suggests others each time. What the other shows is loaded by the tour itself, before it opens. */
const UNSTEADY = ['findRecommendFollowPage', 'watchHistory']

const spoiled =
  (spoil: (data: unknown) => unknown): Misbehaviour =>
  (reply) => ({ status: 200, body: { ...reply, data: spoil(reply.data) } })

const BAD_SERVERS: [string, Misbehaviour][] = [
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

  TOUR_STOPS.forEach(({ id, root, user }, at) => {
    if (at % LEGS !== leg - 1) return
    // The app starts once for all bad servers, and with each of them at some of the stops.
    const first = Math.trunc(at / LEGS) % BAD_SERVERS.length
    const badServers = [...BAD_SERVERS.slice(first), ...BAD_SERVERS.slice(0, first)]
    let isOnList = false
    let sound: string[] = []

    async function open(misbehave?: Misbehaviour, onSignIn?: SignIn) {
      const { page } = phone
      const isRunning = isOnList
      isOnList = false
      if (!isRunning) await phone.wipe()
      phone.meet(misbehave, onSignIn)
      const visit = watchVisit(page)
      if (isRunning) await openFromList(page, id)
      else await openStop(page, id)
      return visit
    }

    async function visitStop(server: string, misbehave?: Misbehaviour): Promise<void> {
      if (server === badServers[0][0]) isOnList = false
      const visit = await open(misbehave)
      const faults = [...(await visit.standing()), ...(misbehave ? [] : await visit.looks())]
      if (!misbehave) sound = await visit.texts()
      await shot(phone.page, `tour-${id.replace(/\W/g, '-')}-${server}`)
      if (!root) faults.push(...(await visit.leaving()))
      expect(faults, `/gallery.html#tour/${id}`).toEqual([])
      isOnList = !root && !!misbehave
    }

    async function comeBack(when: string, { server, endsSession, mend }: Comeback): Promise<void> {
      let name = ''
      const visit = await open(server, async ({ nickName }) => {
        name = nickName
        if (endsSession) await app.control('expireSessions')
      })
      const faults = await visit.standing()
      await mend(phone, name)

      const end = Date.now() + COMEBACK_MS
      let texts: string[]
      do {
        faults.push(...(await visit.standing()))
        texts = await visit.texts()
      } while (gaps(sound, texts).length && Date.now() < end)
      await shot(phone.page, `tour-${id.replace(/\W/g, '-')}-${when}`)
      if (!root) faults.push(...(await visit.leaving()))
      isOnList = !root
      if (gaps(sound, texts).length) {
        // Some of it may have moved meanwhile, such as a score.
        const again = await open()
        await again.standing()
        const now = await again.texts()
        if (!root) await again.leaving()
        sound = sound.filter((text) => now.includes(text))
        faults.push(...gaps(sound, texts))
      }
      expect(faults, `/gallery.html#tour/${id}`).toEqual([])
    }

    describe(`tour ${id}`, () => {
      test('served', () => visitStop('served'))
      for (const [when, comeback] of Object.entries(COMEBACKS)) {
        if (UNSTEADY.includes(id) || (comeback.endsSession && !user)) continue
        test(`is complete when ${when}`, () => comeBack(when, comeback))
      }
      test.each(badServers)('%s', visitStop)
    })
  })
}
