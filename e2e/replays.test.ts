/*
 * Follows finished matches through watching, rating, buying, clipping, downloading and sharing
 * their replays. `plays` waits for a video whose address fits a pattern, which tells whether the
 * chosen one is running. The paying tests use accounts of their own, since each counts on a
 * certain balance, and they check both the tickets and the marks for paid videos. Failures are set
 * up before the step that meets them and mended before the retry.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { fail, rewrite } from './support/endpoints'
import { button, tab } from './support/finders'
import { look } from './support/look'
import { savedPicture } from './support/pictures'
import { plays, pressControl } from './support/player'
import { toast } from './support/toasts'
import { longPress, restingBox } from './support/touch'

const app = useApp()
/**
 * Role queries pass over hidden elements. The test with the package counts by CSS at its end, so
 * that marks on the covered page are included.
 */
const payMarks = (page: Page) => page.getByRole('img', { name: '付费' })

test("a finished match: a replay from 更多, its streamer's rating, a highlight and its download, the shop", async () => {
  const page = await app.screen('matchDetails:replays', { user: true })
  await button(page, '更多回放').waitFor()
  await shot(page, 'replays')
  await button(page, '更多回放').tap()
  await button(page, /回放.*下半场/).tap()
  await plays(page, /replay-\d+v3/)
  await shot(page, 'replays-sheet')
  await button(page, '关闭').tap()

  // A rating that is cancelled must leave no star pressed, not even the first.
  await button(page, '4星').tap()
  await button(page, '取消').tap()
  await expect.poll(() => button(page, '1星').getAttribute('aria-pressed')).toBe('false')
  // The question has to be gone before the next star is tapped, or the tap could land on it.
  await button(page, '取消').waitFor({ state: 'detached' })
  await button(page, '3星').tap()
  await button(page, '确定').tap()
  await toast(page, '提交成功，感谢您的评价！')
  await shot(page, 'replays-rated')

  const byTag = page.getByRole('region', { name: '分类集锦' })
  await byTag.getByRole('tab', { name: /精选/ }).tap()
  await byTag.getByRole('button', { name: /全场集锦/ }).tap()
  await plays(page, /wide-\d+v10/)
  await shot(page, 'replays-highlight')
  // The wait for the download is set up before the tap, as the event could otherwise come too
  // early to be seen.
  await Promise.all([page.waitForEvent('download'), byTag.getByRole('button', { name: '下载' }).tap()])

  await tab(page, '商城').tap()
  await button(page, /比赛用球.*￥ ?199\.90/).tap()
  await page.getByText('即将打开微信小程序').waitFor()
  await button(page, '取消').tap()
  await shot(page, 'shop')
})

test('buying the replays of a match plays the chosen one and takes the marks away', async () => {
  const page = await app.gallery('replay', { user: '1002' })
  await button(page, 'Paid replays').tap()
  await page.getByRole('region', { name: '球员集锦' }).getByRole('article').first().tap()
  await button(page, /观看集锦\/回放/).waitFor()
  await shot(page, 'paid-replays')
  // Makes sure that there are marks to begin with, as the count of 0 after buying would prove
  // nothing otherwise.
  expect(await payMarks(page).count()).toBeGreaterThan(1)
  await button(page, '下载').first().tap()
  await toast(page, '购买后才能下载该视频')
  await button(page, /观看集锦\/回放/).tap()
  await page.getByText('球票余额: 20000').waitFor()
  await shot(page, 'ticket-sheet')
  await button(page, '立即购买').tap()
  await button(page, '确定').tap()
  // A passing state, looked for right after the tap, before the video starts.
  await button(page, '支付中...').waitFor()
  await plays(page, /v\d+\.mp4/)
  await expect.poll(() => payMarks(page).count()).toBe(0)
  // 20,000 tickets less the 20 that the replay costs.
  expect(await app.control('tickets', { id: '1002' })).toBe(19_980)
})

test('whoever wants to clip a paid match buys its videos, and goes on to the clip page', async () => {
  const page = await app.gallery('replay', { user: '1003' })
  // Tops up the account before the sheet with the price is opened.
  await app.control('tickets', { id: '1003', change: 100 })
  await button(page, 'Paid replays').tap()
  await button(page, '剪辑').tap()
  await look(page)
  await button(page, '立即购买').tap()
  await button(page, '确定').tap()
  await button(page, '截取').waitFor()
})

test('the replay page: another video takes the place of the first, and a lost address is asked for again', async () => {
  const page = await app.screen('collectRelay')
  const first = await plays(page, /v\d+\.mp4/)
  const title = page.getByRole('button', { expanded: false })
  const cells = page.getByRole('button').filter({ hasText: /\d\d:\d\d/ })
  // Leaves out the cells that carry the title now playing, so the choice is a different video.
  const other = cells.filter({ hasNotText: await title.innerText() }).first()
  const name = (await other.locator('.clamp').innerText()).trim()
  // Two shots of one player can have the same title.
  const alike = cells.filter({ hasText: name })
  // Counted before the switch, for the comparison at the end: with two cells of that name, one
  // remains once the other has become the title.
  const count = await alike.count()
  await shot(page, 'collect-replay')

  // Set before the tap, so that the request for the address of the chosen video fails. It is
  // mended before the retry is agreed to.
  const mend = await fail(page, 'VideoUrl')
  await other.tap()
  await page.getByText('锦集播放失败！是否重试？').waitFor()
  await mend()
  await button(page, '确定').tap()
  // `plays` returns what it found playing, and this must differ from the first video.
  expect(await plays(page, /v\d+\.mp4/)).not.toBe(first)
  expect([await title.innerText(), await alike.count()]).toEqual([name, count - 1])
})

test("a competition's paid replay: too few tickets, then a package, which takes every mark away", async () => {
  const page = await app.gallery('replay', { user: '1004' })
  await button(page, 'Of a competition').tap()
  // Being in the document is enough here, as the marks needn't be in view yet.
  await payMarks(page).first().waitFor({ state: 'attached' })
  await tab(page, '视频').tap()
  await tab(page, '回放').tap()
  await button(page, /全场回放/)
    .last()
    .tap()
  await button(page, /观看集锦\/回放/).tap()
  // The account holds 5 tickets and the replay costs 20, which leaves 15 to find.
  await page.getByText('(还差15张)').waitFor()
  await button(page, '立即购买').tap()
  await toast(page, '您的球票不足，请先充值后，再操作')
  await button(page, '关闭').tap()
  // Waits for the old sheet to go, so that the next one is read with the new balance.
  await button(page, '立即购买').waitFor({ state: 'detached' })

  // 5 and 115 make 120, exactly the price of the package, so the account ends at 0.
  await app.control('tickets', { id: '1004', change: 115 })
  await button(page, /观看集锦\/回放/).tap()
  await page.getByText('球票余额: 120').waitFor()
  await button(page, /赛事套票/).tap()
  await button(page, '立即购买').tap()
  await page.getByText('将扣除您120球票').waitFor()
  await button(page, '确定').tap()
  await plays(page, /replay-\d+v/)
  expect(await app.control('tickets', { id: '1004' })).toBe(0)
  // The covered competition page has marks too, on its home tab and in both grids.
  await expect.poll(() => page.locator('img[alt=付费]').count()).toBe(0)
})

test("a link's paid video: its preview can't be saved, and a voucher pays for it", async () => {
  const page = await app.gallery('replay', { user: '1005' })
  const balance = await app.control('tickets', { id: '1005' })
  // Gives every product of the match a free preview, and has to be in place before the page asks
  // for the products.
  await rewrite<{ matchProducts: object[] }>(page, 'TicketProduct', ({ data }) => {
    for (const product of data.matchProducts) Object.assign(product, { freeForWatchTime: 120 })
  })
  await button(page, 'From a link').tap()
  await button(page, '免费试看').tap()
  await page.getByText(/免费试看\d+s/).waitFor()
  await pressControl(page, '更多')
  // Shows that the menu is open. Without this wait, the missing entry for saving could just mean
  // that nothing has been drawn yet.
  await page.getByText('复制链接').waitFor()
  expect(await page.getByText('保存到本地').count()).toBe(0)
  await page.keyboard.press('Escape')

  await pressControl(page, '刷新')
  await button(page, /观看集锦\/回放/).tap()
  // The voucher takes off the full 20 tickets, which is why the balance must be the same at the
  // end.
  await page.getByText('已-20球票').waitFor()
  await shot(page, 'ticket-voucher')
  await button(page, '立即购买').tap()
  await page.getByText('将使用掉您的观赛券，不会扣除您的球票').waitFor()
  await button(page, '确定').tap()
  await plays(page, /replay-\d+v/)
  await pressControl(page, '更多')
  // The entry that was missing during the preview appears once the video is paid for.
  await page.getByText('保存到本地').waitFor()
  expect(await app.control('tickets', { id: '1005' })).toBe(balance)
})

test('a long press shares the ticket poster, whose match may have to be asked for again and whose code names the sharer', async () => {
  const page = await app.gallery('replay', { user: true })
  const mend = await fail(page, 'MatchInfo')
  // Listens before the poster is opened. Mending waits for this failure, or the first request
  // might succeed and no second one would be needed.
  const hasFailed = page.waitForResponse(/MatchInfo/)
  await button(page, 'Ticket poster').tap()
  await hasFailed
  await mend()
  // The press goes to fixed coordinates, so the code must have been drawn and have stopped moving
  // first.
  await restingBox(page.getByRole('img', { name: '二维码' }))
  await longPress(page, [180, 400], page.getByText('朋友圈'))
  await page.getByText('高校校友足球大师赛直播观赛券').waitFor()
  await shot(page, 'ticket-poster')
  const picture = await savedPicture(page, 'ticket-saved', () =>
    page.getByText('下载', { exact: true }).tap(),
  )
  // With the `g` flag `match` returns every occurrence, so the comparison also fails if a second
  // sharer were named in the code.
  expect((await picture.scan())?.match(/shareid=\d+/g)).toEqual(['shareid=1001'])
})
