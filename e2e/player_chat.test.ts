/*
 * Runs chat rooms with up to two phones at once, so that what one viewer sends is checked on the
 * other's screen. `enter` signs a user in, waits for the socket and joins a room; `watch` builds
 * on it to reach the landscape player, and `say` sends one line and waits for the input to close.
 * Both the landscape log and the plain list are checked for what happens to the scroll position
 * when messages arrive or older ones load.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { hold } from './support/endpoints'
import { button } from './support/finders'
import { look } from './support/look'
import { drag, restingBox } from './support/touch'

const app = useApp()
const log = (page: Page) => page.getByRole('log')
const scroller = (page: Page) => log(page).locator('..')

/** Opens a gallery entry and joins its room by `action`, once the socket is up. */
async function enter(entry: string, action: string, user: string) {
  const page = await app.phone({ user })
  // The wait is set up before the page loads, since the socket may open and deliver its first
  // frame during `goto`.
  const socket = page.waitForEvent('websocket').then((opened) => opened.waitForEvent('framereceived'))
  await page.goto(`/gallery.html#${entry}`)
  await socket
  // The response is awaited alongside the click, so a quick reply cannot slip by before anyone
  // listens.
  await Promise.all([page.waitForResponse(/JoinChatRoom/), button(page, action).click()])
  return page
}

async function watch(user: string): Promise<Page> {
  const page = await enter('player', 'Live with chat', user)
  // The portrait controls hide by themselves, but stay in the page.
  await page.getByRole('button', { name: '全屏', exact: true, includeHidden: true }).dispatchEvent('click')
  await log(page).waitFor()
  return page
}

async function say(page: Page, text: string): Promise<void> {
  await button(page, '说点什么吧...').click()
  await page.getByRole('textbox').fill(text)
  await button(page, '发送').click()
  await page.getByRole('textbox').waitFor({ state: 'detached' })
}

test('in landscape two viewers chat and like, and one reads back', async () => {
  const jie = await watch('1001')
  const lu = await watch('1002')
  // One phone is on its side; the other stays upright, with the app turned.
  await jie.setViewportSize({ width: 812, height: 375 })
  await say(jie, 'nice')
  await log(lu).getByText('nice').waitFor()
  await log(jie).getByRole('button', { name: /nice/ }).getByText('我', { exact: true }).waitFor()
  // The sender's own mark must not appear on the other viewer's copy of the same message.
  expect(await log(lu).getByRole('button', { name: /nice/ }).getByText('我', { exact: true }).count()).toBe(0)
  await shot(jie, 'landscape-chat')

  // With the reply held back, the input still has to close after a sticker is chosen. Two rounds
  // of a double click make four clicks, yet two stickers may arrive: one per round.
  const answer = await hold(jie, 'SendChatMsg')
  for (const _ of [1, 2]) {
    await button(jie, '说点什么吧...').click()
    await look(jie)
    await button(jie, '三个爱心').dblclick()
    await jie.getByRole('textbox').waitFor({ state: 'detached' })
  }
  answer()
  await expect.poll(() => log(lu).getByAltText('[三个爱心]').count()).toBe(2)

  await button(jie, '点赞').click({ clickCount: 3 })
  for (const page of [jie, lu]) await page.getByText(/^3\s*本场点赞/).waitFor()

  // On the upright phone the app is turned, so a sideways finger movement scrolls the log. The
  // newest messages lie at 0 and older ones at negative offsets, hence a value below -20 means
  // reading back.
  await drag(lu, [120, 200], [60, 200])
  await expect.poll(() => scroller(lu).evaluate((box) => box.scrollTop)).toBeLessThan(-20)
  await say(jie, 'again')
  await button(lu, '底部有新消息').waitFor()
  // While somebody reads back, a new message is announced by the pill but kept out of the log
  // until the pill is tapped.
  expect(await log(lu).getByText('again').count()).toBe(0)
  await shot(lu, 'landscape-pill')
  await button(lu, '底部有新消息').click()
  await log(lu).getByText('again').waitFor()
  expect(await button(lu, '底部有新消息').count()).toBe(0)
})

test('in landscape a viewer opens the data and the card behind a message, and reads the talk as barrage', async () => {
  const page = await watch('1001')
  await button(page, '数据').click()
  const panel = page.getByRole('region', { name: '比赛数据' })
  await panel.getByAltText('VS').waitFor()
  await shot(page, 'landscape-data')
  await button(page, '收起').click()
  expect(await panel.count()).toBe(0)

  await say(page, 'who?')
  await log(page).getByRole('button', { name: /who/ }).click()
  await page.getByRole('dialog').waitFor()
  await shot(page, 'landscape-card')
  await page.goBack()
  await closed(page)

  await button(page, '弹幕设置').click()
  // The choice of area is missing until the switch has been turned on.
  expect(await button(page, '全部').count()).toBe(0)
  await page.getByRole('switch').click()
  await button(page, '全部').click()
  await shot(page, 'landscape-settings')
  await button(page, '收起').click()
  expect(await log(page).count()).toBe(0)
  const barrage = page.locator('[data-barrage]')
  await barrage.waitFor({ state: 'attached' })
  await say(page, 'flying')
  await barrage.getByText('flying').first().waitFor({ state: 'attached' })
})

test('a list loads older messages without moving, and shows only known stickers as pictures', async () => {
  const writer = await enter('chat_list', 'join', '1003')
  await button(writer, 'unknown sticker').click()
  await log(writer).getByText('[GIF../images/logo]').waitFor()
  // Waiting for each sticker keeps the count exact and puts 24 messages after the unknown one,
  // enough to leave it out of what the second viewer first loads.
  for (let sent = 1; sent <= 24; sent++) {
    await button(writer, 'sticker').click()
    await expect.poll(() => log(writer).getByAltText('球进了').count()).toBe(sent)
  }

  const page = await enter('chat_list', 'join', '1001')
  const entry = page.getByText(/^欢迎.+进入直播间$/)
  await entry.waitFor()
  await shot(page, 'chat-list-entry')
  // The list grows as the strip folds away.
  await entry.waitFor({ state: 'detached' })
  await restingBox(scroller(page))
  const oldest = log(page).getByText('[GIF../images/logo]')
  expect(await oldest.count()).toBe(0)
  // The browser limits the overshoot to the far end: with 2000 pixels of content in a 600 pixel
  // box, -2000 becomes -1400. The limited value is returned for the comparison below.
  const offset = await scroller(page).evaluate((box) => {
    box.scrollTop = -box.scrollHeight
    return box.scrollTop
  })
  await oldest.waitFor()
  // Offsets count from the newest message, so older ones added at the far end must leave the
  // number as it was.
  expect(await scroller(page).evaluate((box) => box.scrollTop)).toBe(offset)

  await button(page, 'push').click()
  await button(page, '底部有新消息').click()
  await log(page).getByText('送给老周说球').first().waitFor()
  await shot(page, 'chat-list')
})
