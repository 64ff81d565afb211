import { test } from 'vitest'
import { useApp } from '../e2e/support/app'

const app = useApp()

test('start', async () => {
  const page = await app.phone({ countdown: true })
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.goto('/', { waitUntil: 'commit' })
  const timeOf = async (selector: string) => {
    const time = await page.waitForFunction((it) => document.querySelector(it) && performance.now(), selector)
    return Math.round(Number(await time.jsonValue()))
  }
  const launch = await timeOf('img[alt=Korvel]')
  const shell = await timeOf('nav')
  const files = await page.evaluate(
    (end) =>
      performance
        .getEntriesByType('resource')
        .filter(({ name, startTime }) => /\.(js|css)$/.test(name) && startTime < end).length,
    shell,
  )
  console.log(
    `start, CPU slowed 4×: launch screen at ${launch} ms, tab shell at ${shell} ms (with the countdown)`,
  )
  console.log(`script and style files fetched before the tab shell: ${files} (budget 30)`)
})
