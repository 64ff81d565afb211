/*
 * Follows the video of a match from advert to stream: choice of source and definition, paid
 * preview, landscape, background, highlights and the chat room's share menu. openMatch gets to the
 * match by a notification. Whether something plays is judged by the video elements themselves:
 * running lists the widths of those in motion, and plays and rests poll that list. Several tests
 * rely on Back undoing one layer at a time, first landscape, then the video, then the page.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { hide } from './support/background'
import { closed } from './support/dialogs'
import { fail, refuse } from './support/endpoints'
import { button } from './support/finders'
import { pushMatch } from './support/match_page'
import { pressControl } from './support/player'
import { toast } from './support/toasts'

const app = useApp()

const header = (page: Page) => page.getByRole('region', { name: '比赛', exact: true })
const player = (page: Page) => page.getByRole('region', { name: '播放器' })
/** Those that have been closed are still drawn for a moment. */
const topDialog = (page: Page) => page.locator('[data-animated]:not([inert]) > [role=dialog]')
const selectedTab = (page: Page) => page.getByRole('tab', { selected: true }).last().innerText()

/** The widths of the pictures that are playing, which tell the definition. */
const running = (page: Page) =>
  page
    .locator('video')
    .evaluateAll((all: HTMLVideoElement[]) =>
      all.filter((video) => !video.paused && video.readyState > 2).map((video) => video.videoWidth),
    )
/**
 * Exactly one video may play: a second one would make the list [640, 640] and fail. A readyState
 * above 2 means that there is data to go on with, so a stalled video does not count. Width 640 is
 * the default definition, 256 is 标清.
 */
const plays = (page: Page, width = 640) => expect.poll(() => running(page)).toEqual([width])
/**
 * An empty list means that nothing is in motion; a paused video and a removed one both satisfy it.
 */
const rests = (page: Page) => expect.poll(() => running(page)).toEqual([])

async function openMatch(page: Page, name: string) {
  const showcase = await app.control<Record<string, { matchID: number; sportType: number }>>('showcase')
  await pushMatch(page, showcase[name])
  await header(page).waitFor()
}

test('advert, stream, definition, and Back out of landscape, the video and the page', async () => {
  // The adverts are set before the app opens, so the page meets them on its first load.
  await app.control('playerAdverts', { only: ['fullScreen', 'header', 'banner'], lasting: ['fullScreen'] })
  const page = await app.open()
  await openMatch(page, 'allSources')
  await button(page, '跳过').waitFor()
  // Turned off for later loads only. The page keeps what it already has, as the header advert
  // shows further down.
  await app.control('playerAdverts', { only: [] })
  await shot(page, 'video-advert')
  // While the advert is up there must be no player behind it.
  expect(await player(page).count()).toBe(0)
  expect(await app.control('advertReports'), 'the banner counts as shown once it can be seen').toEqual([])
  await button(page, '跳过').click()
  await plays(page)
  await page.getByRole('tab', { name: '赛况' }).click()
  await page.getByText('本场主播').waitFor()
  await shot(page, 'video-live')

  await pressControl(page, '全屏')
  await pressControl(page, '原画')
  await pressControl(page, '标清')
  // The narrower picture proves that the definition really changed, not just its label.
  await plays(page, 256)
  await shot(page, 'video-landscape')

  // The first Back only leaves landscape: the stream runs on, still 256 wide. The second closes
  // the video and the third the match page.
  await page.goBack()
  await button(page, '切换观看样式').waitFor()
  await plays(page, 256)
  await page.goBack()
  await player(page).waitFor({ state: 'detached' })
  await header(page).locator('img[src*=headerAdvert]').waitFor()
  await shot(page, 'video-stopped')
  await page.goBack()
  await header(page).waitFor({ state: 'detached' })
  // With the page gone no stream may still be held open, or the count would stay above 0.
  await expect.poll(() => app.control('streamViewers')).toBe(0)
})

test('the source sheet: refresh, a broken room, an outside link and another room', async () => {
  const page = await app.open()
  await openMatch(page, 'allSources')
  await plays(page)
  // Closing the video brings back the header with the button that opens the source sheet.
  await pressControl(page, '返回')
  await button(page, '视频直播').click()
  await button(page, '城市体育频道').waitFor()
  await shot(page, 'video-sources')

  await fail(page, 'MatchLiveSources')
  await refuse(page, 'MatchLiveUrls', '服务繁忙', 500)
  await button(page, '刷新').click()
  await toast(page, '刷新失败，请稍后重试')
  // The sheet still offers its rooms after the failed refresh, and this one is now refused its
  // addresses.
  await button(page, '球门机位（信号中断）').click()
  // Each failure asks once more, so three dialogs are confirmed. After the third retry a toast
  // takes the place of a fourth dialog. topDialog skips those that are still fading out.
  for (let retry = 0; retry < 3; retry++) {
    const dialog = topDialog(page).filter({ hasText: '是否重试？' })
    await dialog.waitFor()
    await dialog.getByRole('button', { name: '确定' }).click()
  }
  await toast(page, '重试3次失败，请观看其它直播')

  await button(page, '视频直播').click()
  await button(page, '球迷论坛图文直播').click()
  await page.getByRole('link', { name: '在新标签页中打开' }).waitFor()
  // Back from the outside link leads to the source sheet, where the next room is picked.
  await page.goBack()
  await button(page, '城市体育频道').click()
  await plays(page)
  expect(await button(page, '切换观看样式').count(), 'an outside stream has no room').toBe(0)
  await page.getByRole('tab', { name: '赛况' }).click()
  await button(page, '观看追风的阿杰').click({ position: { x: 200, y: 10 } })
  await button(page, '切换观看样式').waitFor()
  // and() demands that both hold for one element: the second article itself must be the current
  // one. It need not be in view, hence attached.
  await page
    .getByRole('article')
    .nth(1)
    .and(page.locator('[aria-current=true]'))
    .waitFor({ state: 'attached' })
})

test('a paid stream: sign in, use up the preview; the purchase plays it on the same tab', async () => {
  const page = await app.open()
  await openMatch(page, 'paid')
  await page.getByRole('tab', { name: '赛况' }).click()
  await button(page, '免费试看').waitFor()
  await shot(page, 'video-paywall')
  await page.goBack()
  await shot(page, 'video-paid-header')
  await button(page, '付费观看').click()
  await page.getByText('13800000001').click()
  // A browser that starts nothing by itself: the preview waits for the play button.
  const allowPlay = await page.evaluateHandle(() => {
    // The real play is taken before it is replaced; the returned function puts this very one back.
    const { play } = HTMLMediaElement.prototype
    // NotAllowedError is what a browser answers when it forbids playing without a tap.
    HTMLMediaElement.prototype.play = () => Promise.reject(new DOMException('', 'NotAllowedError'))
    return () => void Object.assign(HTMLMediaElement.prototype, { play })
  })
  await button(page, '免费试看').click()
  await button(page, '播放').waitFor()
  // The countdown must not run while the video still waits for the play button.
  expect(await page.getByText(/免费试看/).count()).toBe(0)
  await allowPlay.evaluate((allow) => allow())
  await button(page, '播放').click()
  await page.getByText(/^免费试看\d+s$/).waitFor()
  await page.getByText('给你支持的球队点赞吧').waitFor()
  await shot(page, 'video-preview')
  await page.keyboard.press('Escape')
  await button(page, '已试看').waitFor()

  await page.getByRole('button', { name: /观看直播$/ }).click()
  await page.getByRole('button', { name: /单场观赛券/ }).click()
  await button(page, '立即购买').click()
  await button(page, '确定').click()
  await plays(page)
  expect(await page.getByText(/免费试看/).count()).toBe(0)
  // The purchase leads through other pages, yet the tab chosen at the beginning has to be selected
  // still.
  expect(await selectedTab(page)).toBe('赛况')
})

test('a stream rests under any page and in the background, and goes on with a new address after hours', async () => {
  const page = await app.open()
  await openMatch(page, 'football')
  await plays(page)
  await page.getByRole('tab', { name: '阵容' }).click()
  // Opens the page of a player on top of the match; the stream below has to pause and start again
  // after Back.
  await page.getByText('守门员').first().click()
  await rests(page)
  await page.goBack()
  await plays(page)

  await hide(page, true)
  await rests(page)
  // The addresses expire while the page is hidden, so the old one is of no use on return and
  // playing proves that a new one was fetched.
  await app.control('expireAddresses')
  await hide(page, false)
  await plays(page)
})

test('in landscape the streamer is known to be followed; locked, a tap shows the lock alone', async () => {
  const page = await app.open({ user: '1001' })
  await openMatch(page, 'football')
  await page.getByText('给你支持的球队点赞吧').waitFor()
  await page.keyboard.press('Escape')
  // The dialog has to be gone before the controls of the player are used.
  await closed(page)
  await pressControl(page, '全屏')
  await button(page, '已关注').waitFor()

  // Only buttons inside the player count, which makes 0 mean that its controls are hidden.
  const buttons = () => player(page).getByRole('button').allInnerTexts()
  const tap = () => player(page).tap({ position: { x: 300, y: 400 } })
  // A tap switches the controls between shown and hidden. They are showing after 已关注 was found, so
  // the first tap hides them and the second brings them back for the lock.
  await tap()
  await expect.poll(async () => (await buttons()).length).toBe(0)
  await tap()
  await button(page, '锁定').click()
  await expect.poll(async () => (await buttons()).length).toBe(0)
  await tap()
  await button(page, '解锁').waitFor()
  expect(await buttons()).toHaveLength(1)
  // While locked, Back must not leave landscape; the lock is still there afterwards.
  await page.goBack()
  await button(page, '解锁').waitFor()
  await button(page, '解锁').click()
  await button(page, '关闭').waitFor()
})

test('a highlight takes the place of the stream, and the side list plays another in landscape', async () => {
  const page = await app.open()
  await openMatch(page, 'basketball')
  await plays(page)
  await page.getByRole('tab', { name: '回放' }).click()
  await page
    .getByRole('button', { name: /号.+三分/ })
    .first()
    .click()
  // The slider tells a recorded highlight from the live stream. Its controls may be hidden at this
  // moment, so being in the document is enough.
  await page.getByRole('slider').waitFor({ state: 'attached' })
  await pressControl(page, '全屏')
  await shot(page, 'video-side-handle')
  await pressControl(page, '展开精彩集锦')
  const list = page.getByRole('complementary', { name: '精彩集锦' })
  await shot(page, 'video-side-list')
  await list.locator('[aria-pressed=false]').last().click()
  // The locator asks for the attribute with whatever value, so it still finds the entry after its
  // state changes. The playing mark is then looked for inside that same entry.
  const other = list.locator('[aria-current]').first()
  await other.click()
  await other.getByRole('img', { name: '正在播放' }).waitFor()
  await list.getByRole('button', { name: '回放', exact: true }).click()
  await shot(page, 'video-side-empty')
})

test('the chat room is reported and shielded from the share menu, and stays shielded', async () => {
  const page = await app.open({ user: true })
  const share = () => header(page).getByRole('button', { name: '更多' }).click()
  await openMatch(page, 'noSources')
  await share()
  await page.getByText('举报聊天室').click()
  await page.getByText('请选择举报类型').waitFor()
  await page.keyboard.press('Escape')
  await share()
  // The menu closed by Escape may still be drawn, so the text is sought in the top dialog only.
  await topDialog(page).getByText('屏蔽聊天室').click()
  await toast(page, '聊天室屏蔽成功')

  // A reload drops what the page held in memory, so the shield has to come from somewhere lasting.
  await page.reload()
  await page.getByRole('navigation').waitFor()
  await openMatch(page, 'noSources')
  await share()
  // The entry now bears the other label, and pressing it lifts the shield again.
  await topDialog(page).getByText('已屏蔽聊天室').click()
  await toast(page, '聊天室解除屏蔽成功')
})
