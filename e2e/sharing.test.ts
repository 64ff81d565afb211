/*
 * Works through the share sheets of matches, web pages, live rooms, organisations, videos and
 * teams, and checks what they produce or change. The poster tests open the sheet, choose the
 * poster or card, wait for its late parts and then call savePoster, which returns helpers for
 * examining the result. Those helpers take locators on the page, and the codes they scan are
 * compared with the link or parameters expected of them. The last two tests stay with the sheet
 * itself: a slow download and leaving a team.
 */
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { back, button } from './support/finders'
import { pickPhotos } from './support/picker'
import { pressControl } from './support/player'
import { savePoster } from './support/posters'
import { toast } from './support/toasts'

const app = useApp()

test("a match's poster: a photo and a colour of one's own, and codes that lead to the match", async () => {
  const page = await app.screen('matchDetails:penalties', { user: true })
  await page.getByRole('tab', { name: '赛况' }).waitFor()
  await button(page, '更多').first().tap()
  await button(page, '海报').tap()
  // The match page below may show the same score, so the last one in the document is awaited.
  await page
    .getByText(/^点球 \d - \d$/)
    .last()
    .waitFor()
  await button(page, '上传图片').tap()
  await pickPhotos(page)
  await button(page, '裁剪').tap()
  // The cropped photo arrives as a blob: address. Saving before that could catch the poster with
  // its earlier picture.
  await page.locator('article img[src^="blob:"]').first().waitFor()
  await button(page, '主题色4').tap()
  await shot(page, 'match-poster')
  const { scan } = await savePoster(page, 'match-poster-saved')
  // The QR code holds a web address with a query, while the other code holds bare parameters and
  // is matched from end to end. Both must name the match and the sharer, 1001.
  expect(await scan(page.getByRole('img', { name: '二维码' }))).toMatch(
    /\?MatchId=\d+&sportType=0.*&shareid=1001/,
  )
  expect(await scan(page.getByRole('img', { name: '小程序码' }))).toMatch(
    /^matchid=\d+&sporttype=0&shareid=1001$/,
  )
})

test("a basketball poster's picture keeps its tables inside the card", async () => {
  const page = await app.screen('matchDetails:boxScore', { user: true })
  await button(page, '更多').first().tap()
  await button(page, '海报').tap()
  const tables = page.getByRole('article').last().getByRole('table')
  // Once the third table is there, so are the two before it.
  await tables.nth(2).waitFor()
  const { besides } = await savePoster(page, 'basketball-poster-saved')
  const strip = await besides(tables.nth(2))
  // A value of 255 in every channel is white, so anything but blank card beside the third table
  // fails. A missing strip gives undefined, which fails as well.
  expect(strip?.every((value) => value === 255)).toBe(true)
})

test('a web page shares an invitation, whose two codes can be scanned', async () => {
  const page = await app.gallery('links', { user: true })
  await button(page, 'bridge test').tap()
  // The button belongs to the embedded document and is reached through its frame, whereas the
  // sheet it opens is looked for on the app's own page.
  await button(page.frameLocator('iframe[title="桥接测试"]').locator('body'), '随队参赛').tap()
  await button(page, '二维码').tap()
  await page.getByText('共12人').waitFor()
  await page.getByRole('img', { name: '小程序码' }).waitFor()
  await shot(page, 'invitation')
  const { scan } = await savePoster(page, 'invitation-saved')
  expect(await scan(page.getByRole('img', { name: '二维码' }))).toContain('from=gzh')
  expect(await scan(page.getByRole('img', { name: '小程序码' }))).toMatch(
    /^competitionID=\d+&.*shareid=1001$/,
  )
})

test.each([
  ['liveRoomDetail', /roomID=/],
  ['organizationDetails', /organizationID=/],
])('%s has a card that saves itself', async (id, link) => {
  const page = await app.screen(id, { user: true })
  await button(page, /^(更多|分享)$/)
    .first()
    .tap()
  await button(page, '二维码').tap()
  await button(page, '保存到手机').waitFor()
  await shot(page, `card-${id}`)
  // This card has a save button of its own, so savePoster is handed the way to press it: the outer
  // function has nothing to prepare and resolves to the tap.
  const { scan } = await savePoster(
    page,
    `card-${id}-saved`,
    async () => () => button(page, '保存到手机').tap(),
  )
  expect(await scan(page.getByRole('img', { name: '二维码' }))).toMatch(link)
})

test('the sheet stays open while it saves a video', async () => {
  const page = await app.gallery('replay', { user: true })
  await button(page, 'Of a team').tap()
  await pressControl(page, '更多')
  // Slows the next transfer so that the progress text stays long enough to be seen. It has to be
  // set before the save starts.
  await app.control('nextTransfer', { fault: 'slow' })
  await button(page, '保存到本地').tap()
  await button(page, /正在下载/).waitFor()
  await shot(page, 'sheet-saving')
})

test('who leaves a team through the sheet no longer has it', async () => {
  const page = await app.screen('mineTeam', { user: true })
  await page.getByRole('tab', { name: '我加入的' }).tap()
  await button(page, '钱塘潮').last().tap()
  await button(page, '更多').last().tap()
  await button(page, '退出球队').tap()
  await button(page, '确定').tap()
  await toast(page, '退出球队成功')
  await back(page)
  // The list was loaded before the team was left, and still it has to drop the team.
  await button(page, '钱塘潮').last().waitFor({ state: 'detached' })
})
