/*
 * Follows a basketball match page while points are scored, and checks the pictures it lets the
 * user download. The first test controls a new match and watches one basket reach each part of the
 * page. The others open a prepared match with two overtimes, build a player card or a poster, and
 * send it through `download`, which decodes the QR code in the saved picture.
 */
import jsQR from 'jsqr'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { region } from './support/finders'
import { openMatchTab } from './support/match_page'
import { pickPhotos } from './support/picker'
import { savedPicture } from './support/pictures'
import { toast } from './support/toasts'
import { restingBox } from './support/touch'

interface Match {
  matchID: number
  sportType: number
  awayTeamName: string
}

const app = useApp()

const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click()
const card = (page: Page, title: string) =>
  page.locator('section', { has: page.getByRole('heading', { name: title }) }).last()

async function open(match: Match) {
  const page = await app.open()
  await openMatchTab(page, match, '赛况')
  return page
}

/** Downloads through the share sheet. */
async function download(page: Page, name: string) {
  await tap(page, '更多')
  const { width, height, pixels } = await savedPicture(page, name, () => tap(page, '下载'))
  // The code is looked for in the bottom quarter alone: in a picture 1000 px high, `foot` is 250
  // and the reading starts at row 750. The size given to `jsQR` must match the pixels read. When
  // it finds nothing, `link` is undefined and the callers' comparison fails.
  const foot = Math.round(height / 4)
  const link = jsQR(await pixels([0, height - foot, width, foot]), width, foot)?.data
  return { width, link }
}

test('a basket moves the table, the trend, the leaders, the box score and the totals', async () => {
  const match = await app.control<Match>('startMatch', { sportType: 1 })
  const { matchID } = match
  await app.control('advance', { matchID, seconds: 1 })
  const page = await open(match)
  const awayRow = () => region(page, '比分').locator('tbody tr').last().locator('td').allTextContents()
  // The first period and the total show 0, while the three periods not yet played show a dash. The
  // three points below then change both the first and the last cell.
  await expect.poll(awayRow).toEqual(['0', '-', '-', '-', '0'])
  await page.getByRole('tab', { name: '比分走势' }).click()
  await region(page, '比分').getByText('最多领先0分').last().waitFor()

  await app.control('score', { matchID, side: 'away', points: 3 })
  await region(page, '比分').getByText('最多领先3分').waitFor()
  await expect.poll(awayRow).toEqual(['3', '-', '-', '-', '3'])
  await card(page, '本场最佳').locator('p', { hasText: '0得分3' }).waitFor()
  await card(page, '全场统计').locator('p', { hasText: '0得分3' }).waitFor()
  // The locator is looked up anew at each use, so the same one reads the home team's total first
  // and the away team's after the switch.
  const points = region(page, '球员统计').locator('tfoot td').nth(1)
  expect(await points.textContent()).toBe('0')
  await region(page, '球员统计').getByRole('button', { name: match.awayTeamName }).click()
  await expect.poll(() => points.textContent()).toBe('3')
})

async function openTwoOvertimes() {
  const { twoOvertimes } = await app.control<Record<string, Match>>('showcase')
  // The `$` pins the end of the address, and the `&` after the number stops a longer match number
  // from passing.
  const link = new RegExp(`\\?MatchId=${twoOvertimes.matchID}&sportType=1$`)
  return { page: await open(twoOvertimes), link }
}

test("a leader's card downloads as a picture that scans", async () => {
  const { page, link } = await openTwoOvertimes()
  await region(page, '比分').getByRole('columnheader', { name: 'OT2' }).waitFor()
  await card(page, '本场最佳').locator('button:enabled').first().click()
  await tap(page, '确定')
  await page.getByText('扫码查看完整数据').waitFor()
  await shot(page, 'player-card')
  expect((await download(page, 'player-card-saved')).link).toMatch(link)
})

test('a poster with a turned and zoomed photo downloads at full size, and scans', async () => {
  const { page, link } = await openTwoOvertimes()
  await region(page, '球员统计').locator('tbody button').first().click()
  await page.getByText('样式二').click()
  await tap(page, '确定')
  // Three figures are already chosen at this point, so one more must be refused.
  await page.getByRole('button', { name: /^效率/ }).click()
  await toast(page, '最多只能添加三项')
  await shot(page, 'poster-maker')
  await tap(page, '请点击上传图片')
  await pickPhotos(page)
  await tap(page, '旋转')
  // Matches the picture once it shows a local file, not whatever stood there before the upload.
  const photo = page.locator('img[alt=海报照片][src^="blob:"]')
  // Taken before zooming, as both the size to compare with and the point where wheel and drag
  // begin.
  const atRest = await restingBox(photo)
  await page.mouse.move(...atRest.centre)
  await page.mouse.wheel(0, -600)
  // The zoom may take a few frames, hence polling until the photo is over one and a half times as
  // wide.
  await expect.poll(async () => (await restingBox(photo)).width).toBeGreaterThan(1.5 * atRest.width)
  const zoomed = await restingBox(photo)
  await page.mouse.down()
  // The pointer is still at the centre, so this is a drag of 30 px to the right, and the left edge
  // must follow.
  await page.mouse.move(atRest.centre[0] + 30, atRest.centre[1], { steps: 3 })
  await page.mouse.up()
  expect((await restingBox(photo)).x).toBeGreaterThan(zoomed.x)
  await shot(page, 'poster-photo')

  await tap(page, '生成海报')
  await page.getByRole('img', { name: '海报', exact: true }).waitFor()
  await shot(page, 'poster-result')
  const poster = await download(page, 'poster-saved')
  expect([poster.width, poster.link]).toEqual([
    3 * (page.viewportSize()?.width ?? 0),
    expect.stringMatching(link),
  ])
})
