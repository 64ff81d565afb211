/*
 * Measures how long the app takes to turn a schedule of 200 matches into a picture, from the tap
 * until the download button appears.
 */
import { test } from 'vitest'
import { useApp } from '../e2e/support/app'
import { rewrite } from '../e2e/support/endpoints'
import { button } from '../e2e/support/finders'

const MATCHES = 200

const app = useApp()

test('a long schedule as a picture', async () => {
  const page = await app.screen('competitionDetails:schedule')
  await rewrite<{ groupScheduleList: object[] }[]>(page, 'CompSchedulesPeriod', ({ data }) => {
    const rows = data.flatMap((group) => group.groupScheduleList)
    // The sample's rows are repeated in turn until there are 200: with 30 rows, match 30 is row 0
    // again.
    data[0].groupScheduleList = Array.from({ length: MATCHES }, (_, at) => rows[at % rows.length])
    data.length = 1
  })
  await button(page, '分享').tap()
  await button(page, '赛事赛程表').tap()
  await page.getByRole('row').nth(MATCHES).waitFor()
  // Waits until no part of the picture is busy, so loading isn't timed.
  await page.locator('article [aria-busy=true]').first().waitFor({ state: 'detached' })
  const start = Date.now()
  await button(page, '更多').last().tap()
  await button(page, '下载').waitFor()
  console.log(`a schedule of ${MATCHES} matches: captured in ${Date.now() - start} ms (budget 5000 ms)`)
})
