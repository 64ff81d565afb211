/*
 * Walks through the gallery's tour stops twice in one page and prints heap size, node count,
 * timers and push groups after each round, so that growth between the rounds shows up. It asserts
 * no budget itself.
 */
import { test } from 'vitest'
import { TOUR_STOPS } from '@/gallery/tour_stops'
import { useApp } from '../e2e/support/app'
import { watchRest } from '../e2e/support/rest'
import { metersOf, pushGroupsOf, timersOf } from './meters'

const app = useApp()

test('the whole tour leaves nothing behind', async () => {
  await app.control('pause')
  const page = await app.phone()
  const groups = pushGroupsOf(page)
  const timers = await timersOf(page)
  const rest = watchRest(page)
  await page.goto('/gallery.html#tour')
  const meters = await metersOf(page)
  const open = async (id: string) => {
    await page.evaluate((hash) => {
      // `replaceState` adds no history entry and fires no `hashchange`, so the event is sent by
      // hand.
      history.replaceState(history.state, '', hash)
      dispatchEvent(new Event('hashchange'))
    }, `#tour/${id}`)
    await page.locator('[data-tour=open]').waitFor({ state: 'attached' })
    await rest(2000)
  }

  const readings: string[] = []
  for (const round of ['first', 'second']) {
    for (const { id, root } of TOUR_STOPS) if (!root) await open(id)
    // Both rounds end at the same stop, which keeps their readings comparable.
    await open('about')
    const { JSHeapUsedSize, Nodes } = await meters({ collect: true })
    const left = `${Nodes} nodes, ${await timers()} timers, ${groups.size} push groups`
    readings.push(`${round} round: ${(JSHeapUsedSize / 2 ** 20).toFixed(1)} MB, ${left}`)
  }
  console.log(`the whole tour, twice (budget: no growth): ${readings.join('; ')}`)
})
