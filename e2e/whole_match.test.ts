import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { hide } from './support/background'
import { delayReply, rewrite } from './support/endpoints'
import { button } from './support/finders'
import { pushMatch } from './support/match_page'
import { plays, pressControl } from './support/player'
import { toast } from './support/toasts'

interface Match {
  matchID: number
  sportType: number
  status: number
  /** The minutes of a half. */
  time: number
  homeScoreAll: number
  awayScoreAll: number
  homeScorePoint: number
  awayScorePoint: number
}

const app = useApp()
const DAY_MS = 24 * 3_600_000
const BREAK_SECONDS = 301
const SHOOT_OUT = 11

const header = (page: Page) => page.getByRole('region', { name: '比赛', exact: true })
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).last()

/** Whether the strip of 足球, which may be under another page, goes by the phone's date. */
async function knowsToday(page: Page): Promise<boolean> {
  const strip = page.getByRole('tab', { name: /^今天$|星期/, includeHidden: true })
  const days = await strip.allTextContents()
  const yesterday = await page.evaluate(() => new Date(Date.now() - 86_400_000).getDate())
  return days[days.indexOf('今天') - 1]?.includes(`/${String(yesterday).padStart(2, '0')} `)
}

test('one open page lives through a whole match, and agrees with the lists below it and with a live room', async () => {
  await app.control('pause')
  // It goes to penalties unless somebody leads at the end.
  const { matchID, sportType, time } = await app.control<Match>('startMatch', {
    sportType: 0,
    goesLong: true,
  })
  const advance = (seconds: number) => app.control<Match>('advance', { matchID, seconds })
  const goal = (side: 'home' | 'away') => app.control<Match>('score', { matchID, side })
  const cameras = [`${matchID}a`, `${matchID}b`]
  for (const stream of cameras) await app.control('endStream', { stream })

  const page = await app.phone({ user: true })
  // Otherwise the page asks which side the viewer is on.
  await rewrite(page, 'MatchUserInfo', (reply) => Object.assign(reply, { data: { hasGiftGiving: true } }))
  const rows = page.locator(`article[data-match="${matchID}"]`)
  /** Every score that is drawn, also under another page. */
  const scores = async () => {
    const inLists = await rows.evaluateAll((all) =>
      all.map((row) =>
        [...row.querySelectorAll('[data-score]')].map((side) => side.firstChild?.textContent).join('-'),
      ),
    )
    const open = await page.getByRole('region', { name: /^比赛(数据)?$/ }).allInnerTexts()
    const newest = open.map((text) => text.replaceAll(' ', '').match(/^\d+-\d+$/m)?.[0])
    return [...inLists, ...newest]
  }
  const agree = async (match: Match) => {
    const expected = `${match.homeScoreAll}-${match.awayScoreAll}`
    // Two lists, and the match page or the live room.
    await expect.poll(scores).toEqual([expected, expected, expected])
    return match
  }

  // Before: the lists, and the page over them.
  await page.clock.install()
  await page.goto('/')
  await page.getByRole('navigation').getByText('比赛').click()
  await rows.waitFor()
  await tab(page, '足球').click()
  await expect.poll(() => rows.count()).toBe(2)
  await pushMatch(page, { matchID, sportType })
  await tab(page, '聊天').click()
  await button(page, '点赞').last().click()
  await toast(page, '暂无开播的主播')
  expect(await tab(page, '回放').count()).toBe(0)
  await shot(page, 'match-before')

  // Kick-off, and a streamer who is late. Nothing comes over whoever writes.
  const field = page.getByRole('textbox').last()
  await field.fill('加油')
  await agree(await advance(1))
  await app.control('resumeStream', { stream: cameras[0] })
  await page.clock.fastForward(30_000)
  await button(page, '视频直播').waitFor()
  expect(await field.innerText()).toBe('加油')
  await tab(page, '回放').click()
  await page.clock.fastForward(30_000)
  await plays(page, /^blob:/)
  expect(await tab(page, '回放').getAttribute('aria-selected')).toBe('true')

  // A goal while the page loads again.
  const deliver = await delayReply(page, 'MatchInfo', () => hide(page, false))
  await agree(await goal('home'))
  deliver()
  await agree(await goal('away'))
  await shot(page, 'match-goals')

  const halfTime = await advance(time * 60)
  await agree(halfTime)
  await header(page).getByText('中场').waitFor()

  // Away, while the connection is lost and the stream's address expires.
  await hide(page, true)
  await app.control('dropSockets')
  await app.control('expireAddresses')
  await advance(BREAK_SECONDS)
  const missed = await goal('home')
  await hide(page, false)
  await page.clock.fastForward(10_000)
  await agree(missed)
  await plays(page, /^blob:/)

  // In the live room of the stream, and back.
  await button(page, '切换观看样式').click()
  await button(page, '直播间模式').click()
  await button(page, '数据').click()
  await agree(await goal('away'))
  await shot(page, 'match-room')
  await page.goBack()
  await button(page, '切换模式').click()
  await button(page, '比赛详情模式').click()
  await tab(page, '回放').click()

  // A draw at the end leads to penalties.
  let match = await advance(time * 60 - 1)
  while (match.homeScoreAll !== match.awayScoreAll)
    match = await goal(match.homeScoreAll > match.awayScoreAll ? 'away' : 'home')
  match = await advance(1)
  expect(match.status).toBe(SHOOT_OUT)
  await agree(match)
  await header(page)
    .getByText(/^点球决战/)
    .waitFor()
  await shot(page, 'match-shoot-out')

  // The end: what was a stream is a replay.
  match = await advance(10_000)
  for (const stream of cameras) await app.control('endStream', { stream })
  await agree(match)
  await header(page).getByText(`点球 ${match.homeScorePoint} - ${match.awayScorePoint}`).waitFor()
  await shot(page, 'match-end')
  await button(page, /全场/).first().click()
  await plays(page, /replay/)
  await shot(page, 'match-replay')
  await pressControl(page, '返回')

  // Midnight, and a day in the background.
  await page.clock.fastForward(new Date().setHours(24, 1) - Date.now())
  await expect.poll(() => knowsToday(page)).toBe(true)
  await agree(match)
  await hide(page, true)
  await app.control('dropSockets')
  await page.clock.fastForward(DAY_MS)
  await hide(page, false)
  await expect.poll(() => knowsToday(page)).toBe(true)
  await agree(match)
  expect(await tab(page, '回放').getAttribute('aria-selected')).toBe('true')
  await shot(page, 'match-days-later')
})
