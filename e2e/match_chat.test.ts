/*
 * Plays through chat, gifts and team support in a match room, often with two phones, so that what
 * one user sends is checked on the other's screen. `enter` opens the room with some replies held
 * back, which fixes the order of socket, history, join and gift list, and returns a page that has
 * joined. Its `plays` option decides between a room with streams, where the support card is
 * offered, and one whose header stays. Several tests also hold, refuse or delay one endpoint to
 * force a moment that would otherwise be rare.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { delayReply, hold, refuse } from './support/endpoints'
import { button, region } from './support/finders'
import { giveGift } from './support/gifts'
import { pushMatch, withoutStreams } from './support/match_page'
import { pressControl } from './support/player'
import { toast } from './support/toasts'
import { drag, restingBox } from './support/touch'

const app = useApp()

const log = (page: Page) => page.getByRole('log', { name: '聊天' })
const sheet = (page: Page) => region(page, '送礼物')
/**
 * The scrolling box is the log's parent. Its offset is 0 at the newest line and negative towards
 * older ones, and the browser clamps values beyond the end.
 */
const scrollLog = (page: Page, top: number) =>
  log(page).evaluate((rows, to) => rows.parentElement?.scrollTo(0, to), top)

/** A live match. Without `plays` it has no streams, so that its header stays and no card is offered. */
async function enter(user: string, { stop = 'liveRoomMatchDetailMain', plays = false } = {}): Promise<Page> {
  const page = await app.phone({ user })
  if (!plays) await withoutStreams(page)
  // The room is joined after its history has come, and only ten seconds later if the socket isn't up by then.
  const release = await hold(page, 'ChatMsgList')
  // Set before the page is opened, as the first frame may come soon after the socket does.
  page.once('websocket', (socket) => socket.once('framereceived', release))
  // As at a first start: the history's gifts are not known yet when it is drawn.
  const releaseGifts = await hold(page, 'GiftProducts')
  // The wait for the join starts together with the opening. If it began afterwards, a quick answer
  // could already be past and the wait would run into its timeout.
  await Promise.all([page.waitForResponse(/JoinChatRoom/), openStop(page, stop)])
  releaseGifts()
  return page
}

/**
 * Waiting until the sheet is gone keeps the next tap from landing on it.
 */
async function give(page: Page): Promise<void> {
  await giveGift(page)
  await sheet(page).waitFor({ state: 'detached' })
}

test('two viewers talk: entry, a kept text, colour, phrase and sticker, the pill, older pages, a lifted shield', async () => {
  const jie = await enter('1001')
  // The picture of a gift from the history, which has to appear although the gift list came after
  // the history.
  await log(jie).getByAltText('啤酒').first().waitFor()
  // It comes only once the other phone has started and joined.
  const banner = jie.getByText('驾临').waitFor()
  const lu = await enter('1002')
  await banner
  await shot(jie, 'chat-entry')

  // The refused text has to stay in the field: it is not typed again, and the next Enter sends it.
  const mend = await refuse(lu, 'SendChatMsg', '发言太快了')
  await button(lu, '弹幕颜色').tap()
  await button(lu, '颜色2').tap()
  await lu.getByRole('textbox').fill('这一节稳了')
  await lu.keyboard.press('Enter')
  await toast(lu, '发言太快了')
  await mend()
  // More text is typed while the answer is on its way. When the answer comes, just the part that
  // was sent may leave the field, so that the next Enter sends "别大意" as a line of its own.
  const deliver = await delayReply(lu, 'SendChatMsg', () => lu.getByRole('textbox').press('Enter'))
  await lu.getByRole('textbox').pressSequentially('别大意')
  deliver()
  const line = log(jie).locator('p', { hasText: '这一节稳了' })
  // The colour was picked before the refusal and has to be on the line that was sent afterwards.
  expect(await line.evaluate(({ style }) => style.color)).not.toBe('rgb(25, 27, 37)')
  await lu.getByRole('textbox').press('Enter')
  await log(jie).getByText('别大意', { exact: true }).waitFor()
  await expect.poll(() => lu.getByRole('textbox').textContent()).toBe('')

  const rows = () => log(jie).evaluate((list) => list.childElementCount)
  const before = await rows()
  // Far beyond the oldest line, so the box stops at its top and an older page is fetched. With 30
  // rows before, at least 50 are expected then.
  await scrollLog(jie, -100_000)
  await expect.poll(rows).toBeGreaterThanOrEqual(before + 20)
  await button(lu, '三个爱心').tap()
  await button(lu, '表情').tap()
  await lu.getByRole('tab', { name: '动画' }).tap()
  const cheers = log(lu).getByAltText(/^(球进了|天赋)$/)
  // The sends are held until three stickers have been tapped, so they are pending together. Their
  // order has to survive, and the repeated one must not be dropped as a duplicate.
  const answer = await hold(lu, 'SendChatMsg')
  for (const name of ['球进了', '球进了', '天赋']) await button(lu, name).tap()
  answer()
  const said = () => cheers.evaluateAll((all: HTMLImageElement[]) => all.slice(-3).map(({ alt }) => alt))
  await expect.poll(said).toEqual(['球进了', '球进了', '天赋'])
  await shot(lu, 'chat-panel')
  await button(jie, '底部有新消息').waitFor()
  await shot(jie, 'chat-pill')
  // While the reader is scrolled up, new lines are kept back behind the pill. The sticker is
  // therefore not in the log yet and comes with the tap.
  expect(await log(jie).getByAltText('[三个爱心]').count()).toBe(0)
  await button(jie, '底部有新消息').tap()
  for (const alt of ['[三个爱心]', '天赋']) await log(jie).getByAltText(alt).waitFor()

  // Moves the log away from its end, so that the offset of 0 checked below has to come from
  // lifting the shield.
  await scrollLog(jie, -200)
  // The same menu entry changes its label with its state: the first round shields the chat, the
  // second lifts the shield again.
  for (const entry of ['屏蔽聊天室', '已屏蔽聊天室']) {
    await button(jie, '更多').first().tap()
    await button(jie, entry).tap()
  }
  await toast(jie, '聊天室解除屏蔽成功')
  await expect.poll(() => log(jie).evaluate((list) => list.parentElement?.scrollTop)).toBe(0)

  await drag(jie, [340, 500], [30, 500])
  await jie.getByRole('tab', { name: '人气榜', selected: true }).waitFor()
})

test('a held line is copied, where only a finger that lifts may copy too', async () => {
  const page = await enter('1001')
  await page.evaluate(() => {
    let isLifting = false
    const copied: string[] = []
    // Listening in the capture phase sets the flag before handlers further down the page see the
    // same `touchend`. It is never reset, which is enough for a single touch.
    addEventListener('touchend', () => (isLifting = true), true)
    // Attempts are recorded before they may be refused, so `copied` counts tries and not
    // successes.
    const writeText = async (text: string) => {
      copied.push(text)
      if (!isLifting) throw new DOMException('not by a tap', 'NotAllowedError')
    }
    Object.defineProperty(navigator, 'clipboard', { value: { writeText } })
    // Makes the older way of copying fail too, so a success can only come from `writeText`.
    document.execCommand = () => false
    Object.assign(window, { copied })
  })
  // The strip that tells of the viewer's entry moves the lines when it folds. Talk ends it.
  const text = '说一句'
  await page.getByRole('textbox').fill(text)
  await page.keyboard.press('Enter')
  const line = log(page).getByText(text)
  await line.waitFor()
  await page.getByText('进入直播间').waitFor({ state: 'detached' })
  const { centre } = await restingBox(line)
  // The callback runs while the finger is still down and waits for the first attempt, which is
  // refused. Lifting the finger then allows the second one, hence the same text twice in `copied`.
  await drag(page, centre, centre, () => expect.poll(() => page.evaluate('copied.length')).toBe(1))
  await toast(page, '复制成功')
  expect(await page.evaluate('copied')).toEqual([text, text])
})

test('a finished match shows its own chat over a live one, whose talk is complete when it is back', async () => {
  const { football, penalties } =
    await app.control<Record<string, { matchID: number; sportType: number }>>('showcase')
  const jie = await app.phone({ user: '1001' })
  await withoutStreams(jie)
  await jie.goto('/')
  await jie.getByRole('navigation').waitFor()
  await pushMatch(jie, football)
  const lu = await enter('1002')
  const say = async (text: string) => {
    await lu.getByRole('textbox').fill(text)
    await lu.keyboard.press('Enter')
    await log(lu).getByText(text).waitFor()
  }
  await say('先看一眼')
  await log(jie).getByText('先看一眼').waitFor()

  // Until its streams are known the match has joined no room.
  const release = await hold(jie, 'MatchLiveSources')
  await pushMatch(jie, penalties)
  // The chat tab is not selected at first on a finished match, unlike in the live room, so it has
  // to be opened.
  await jie.getByRole('tab', { name: '聊天', exact: true, selected: false }).tap()
  await jie.getByRole('tab', { name: '聊天', exact: true, selected: true }).waitFor()
  await log(jie).waitFor({ state: 'attached' })
  expect(await log(jie).innerText()).not.toContain('先看一眼')
  release()
  await log(jie).getByRole('paragraph').first().waitFor()
  await say('又进了')
  await say('三比零')
  // "又进了" was said in the live room while the finished match lay over it. Finding it here would
  // mean that the upper page shows the talk of the room below.
  expect(await log(jie).innerText()).not.toMatch(/先看一眼|又进了/)
  await shot(jie, 'chat-finished')

  await button(jie, '返回').tap()
  await log(jie).getByText('三比零').waitFor()
  // A count of 0 would be a line lost while the room was covered, and 2 a line that was both
  // pushed and fetched again.
  for (const text of ['先看一眼', '又进了', '三比零']) expect(await log(jie).getByText(text).count()).toBe(1)
})

test('while somebody writes, nothing lies over the emoji or the field, upright and on the side', async () => {
  const page = await enter('1001', { plays: true })
  const offer = region(page, '给你支持的球队点赞吧~')
  await offer.waitFor()
  await page.keyboard.press('Escape')
  await closed(page)
  const exchange = button(page, '切换观看样式')
  await exchange.waitFor()
  /** What a tap on the field or an emoji would meet instead. */
  const covers = (within: Locator) =>
    within.locator('[role=textbox], button:has(> img[loading=lazy])').evaluateAll((targets) =>
      targets.flatMap((target) => {
        // Tests the centre of each target: a box at 100, 200 of 40 by 40 is probed at 120, 220.
        // Hitting the target or something inside it is fine, and targets that are off screen or
        // invisible are skipped. For the rest the start of the covering element's markup is
        // returned, so that a failure names the culprit.
        const { x, y, width, height } = target.getBoundingClientRect()
        const met = document.elementFromPoint(x + width / 2, y + height / 2)
        return !met || target.contains(met) || !target.checkVisibility() ? [] : met.outerHTML.slice(0, 90)
      }),
    )
  await button(page, '表情').tap()
  await button(page, '啤酒').waitFor()
  await shot(page, 'writing-upright')
  await exchange.waitFor({ state: 'hidden' })
  expect(await covers(page.locator('body'))).toEqual([])

  await pressControl(page, '全屏')
  const player = region(page, '播放器')
  await button(player, '表情').tap()
  await button(player, '啤酒').waitFor()
  const { football } = await app.control<Record<string, { matchID: number }>>('showcase')
  // The room's id is the match id with a 0 behind it, so match 12 has room "120".
  await app.control('pushChat', { chatRoomId: `${football.matchID}0`, from: 2, count: 1 })
  const banners = page.locator('[aria-label=礼物横幅]')
  // Waits for the banner list to be in the document, though not visible. Without this, the check
  // that it is hidden would also pass before the gift had arrived.
  await banners.waitFor({ state: 'attached' })
  await shot(page, 'writing-landscape')
  expect([await banners.isVisible(), await covers(player)]).toEqual([false, []])
})

test('a stream that is refused while somebody writes asks them about it afterwards', async () => {
  const page = await app.phone({ user: '1001' })
  await refuse(page, 'LiveSource', '直播流不存在')
  // `refuse` settles what the answer is and `hold` when it comes, so the refusal can be placed
  // between the two halves of the typed text.
  const release = await hold(page, 'LiveSource')
  await openStop(page, 'matchDetails')
  const field = page.getByRole('textbox')
  await field.tap()
  await page.keyboard.type('这一节')
  await Promise.all([page.waitForResponse(/\/LiveSource$/), release()])
  // An idle callback gives the page time to react to the refusal before typing goes on. A dialog
  // that took the focus now would swallow the second half.
  await page.evaluate(() => new Promise((onIdle) => void requestIdleCallback(onIdle)))
  await page.keyboard.type('稳了')
  expect(await field.innerText()).toBe('这一节稳了')
  await page.keyboard.press('Enter')
  await page.getByRole('dialog').getByText('直播流不存在！是否重试？').waitFor()
})

test('in landscape three gifts at once leave the streamer and their follow button free', async () => {
  const page = await enter('1001', { plays: true })
  await region(page, '给你支持的球队点赞吧~').waitFor()
  await page.keyboard.press('Escape')
  await closed(page)
  await pressControl(page, '全屏')
  // Its bar hides by itself.
  const follow = await button(region(page, '播放器'), '关注').boundingBox()
  const { football } = await app.control<Record<string, { matchID: number }>>('showcase')
  const gift = { chatRoomId: `${football.matchID}0`, from: 2, count: 1 }
  // Sent together, so that three banners stand at the same time. The wait for `nth(2)` below makes
  // sure that the third is there before anything is measured.
  await Promise.all([1, 2, 3].map(() => app.control('pushChat', gift)))
  const banners = page.getByRole('list', { name: '礼物横幅' }).locator('li > div')
  await banners.nth(2).waitFor()
  await shot(page, 'gifts-landscape')
  // The app is turned, so its top is on the right.
  const tops = await banners.evaluateAll((all) => all.map((one) => one.getBoundingClientRect().right))
  // With the app's top on the right, lying below the button means having a smaller x. Right edges
  // of 300, 250 and 200 pass for a button at 320. A button without a box counts as 0 and fails.
  expect(Math.max(...tops)).toBeLessThanOrEqual(follow?.x ?? 0)
})

test('support from the offered card moves the bar of another viewer, who sees the banner and the row', async () => {
  const other = await enter('1005')
  // The button shows a percentage, so "45%" becomes 45 and can be compared as a number.
  const share = async () => Number((await button(other, /^支持客队/).innerText()).replace('%', ''))
  const before = await share()

  const fan = await enter('1002', { plays: true })
  await region(fan, '给你支持的球队点赞吧~').waitFor()
  await shot(fan, 'support-card')
  await region(fan, '给你支持的球队点赞吧~')
    .getByRole('button', { name: /^支持客队/ })
    .tap()
  await sheet(fan).getByText('20000').waitFor()
  await button(fan, '数量 1').tap()
  await shot(fan, 'gift-counts')
  await fan.getByRole('menuitem', { name: '赠送100个' }).tap()
  // Both waits begin before the gift is sent, because a banner is shown for a while and could be
  // missed on one phone while the other is looked at.
  const banners = [fan, other].map((page) =>
    page.getByRole('list', { name: '礼物横幅' }).getByText('x100').waitFor(),
  )
  await give(fan)
  await Promise.all(banners)
  await shot(fan, 'gift-banner')
  await log(other).getByText('x100').waitFor()
  await expect.poll(share).toBeGreaterThan(before)

  await button(fan, '礼物').tap()
  // 100 gifts took 200 off the 20000 shown before, so each costs 2.
  await sheet(fan).getByText('19800').waitFor()
})

test("behind one's own gift there is nobody to follow, shield or report, as there is behind another's", async () => {
  const jie = await enter('1001')
  const lu = await enter('1002')
  await button(lu, '礼物').tap()
  await give(lu)
  const offers = async (page: Page) => {
    // The giver's name has to be there first, so that the last gift row is the new one and not one
    // from the history.
    await log(page).getByText('小鹿看球').last().waitFor()
    await log(page).getByText(/^送给/).last().tap()
    const entries = page.getByRole('dialog').locator('footer')
    await entries.waitFor()
    await shot(page, 'gift-card')
    return entries.getByRole('button').allInnerTexts()
  }
  expect(await offers(jie)).toEqual(['主页', '+ 关注', '屏蔽', '举报'])
  expect(await offers(lu)).toEqual(['主页'])
})

test('a gift lifts a player to the top and its giver among the fans, whose full list pages', async () => {
  const page = await enter('1003', { stop: 'matchDetails:popularity' })
  const places = (title: string) => region(page, title).getByRole('listitem')
  // The player is remembered by name, since the gift is meant to change the order and `nth(2)`
  // would then be somebody else.
  const third = await places('球员支持榜').nth(2).getByRole('heading').innerText()
  await shot(page, 'popularity')
  await places('球员支持榜').nth(2).getByRole('button').tap()
  await sheet(page).getByRole('button', { name: third, pressed: true }).waitFor()
  await button(page, /^冠军奖杯/).tap()
  await shot(page, 'gift-player')
  await give(page)
  await places('球员支持榜').first().getByText(third).waitFor()

  await button(page, '贡献榜>').tap()
  await places('贡献榜').first().getByText('老周说球').waitFor()
  await shot(page, 'contribution')
  await button(page, '查看更多').scrollIntoViewIfNeeded()
  await shot(page, 'contribution-end')
  await button(page, '查看更多').tap()
  await page.getByRole('listitem').filter({ hasText: '老周说球', visible: true }).waitFor()
  await shot(page, 'ranking-full')
  const footer = page.locator('button[data-status]').last()
  // Each poll brings the footer into view again, which loads the next page, until the footer says
  // that there is no more.
  const pageOn = async () => {
    await footer.scrollIntoViewIfNeeded()
    return footer.innerText()
  }
  await expect.poll(pageOn).toBe('没有更多数据了')
  // The non-digit after 25 keeps numbers such as 250 from matching. Place 25 lies far enough down
  // to show that the list went on.
  await page.getByRole('listitem').filter({ hasText: /^25\D/, visible: true }).waitFor()
})
