/*
 * Saves posters of schedules, rounds, reports, seasons and rankings, and checks the picture
 * itself. savePoster() returns the image, whose codes are scanned and whose pixels are read, so an
 * error in drawing shows even if the page looks right. Some tests break an endpoint or rewrite its
 * answer first, to see what a poster does without its data, without its code or with a very long
 * name.
 */
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { fail, rewrite } from './support/endpoints'
import { button } from './support/finders'
import { pickLogo } from './support/picker'
import { savePoster } from './support/posters'
import { toast } from './support/toasts'

const app = useApp()

test('a schedule is saved in the chosen colour, and both its codes lead to the competition', async () => {
  const page = await app.screen('competitionDetails:schedule')
  await page.getByRole('tab', { name: '小组赛' }).tap()
  await page.getByRole('tab', { name: 'B组' }).waitFor()
  await button(page, '分享').tap()
  await button(page, '赛事赛程表').tap()
  await button(page, '确定').tap()
  await page.getByRole('cell', { name: '之江理工大学' }).first().waitFor()
  await button(page, '主题色3').tap()
  const picture = await savePoster(page, 'poster-schedule')
  // The pattern is tied to the end of the address, so the host may differ. The other code carries
  // the id of the sharing user as well.
  expect(await picture.scan(page.getByRole('img', { name: '二维码' }))).toMatch(
    /\?competitionid=\d+&sportType=0&navlocked=false&Firstlevel=1$/,
  )
  expect(await picture.scan(page.getByRole('img', { name: '小程序码' }))).toMatch(
    /^competitionID=\d+&sportType=0&shareid=1001$/,
  )
  // One pixel near the top left corner stands for the background. Green must be the strongest
  // channel: 40, 160, 90 would pass, while an even grey would not.
  const [red, green, blue] = await picture.pixels([4, 4, 1, 1])
  expect(green).toBeGreaterThan(Math.max(red, blue))
})

test('a manager puts a photo behind a round, whose codes may be missing until the device is online again', async () => {
  // Set before the screen opens, so that the first attempt to load the code fails as well.
  await app.control('failMiniCodes', {})
  const page = await app.screen('competitionDetails:posts', { user: '1003' })
  await page.getByRole('tab', { name: '赛程' }).tap()
  await button(page, '分享').tap()
  await button(page, '每轮赛程表').tap()
  await page.getByText(/^由赛事管理员于.*发布$/).waitFor()
  await button(page, '上传图片').tap()
  await pickLogo(page)
  await page.getByRole('img', { name: '背景照片' }).waitFor()
  await shot(page, 'poster-photo')
  // The warning about the missing code comes between 更多 and 下载, so this test brings its own steps.
  // It hands the last tap back as a function, leaving savePoster to decide when the download
  // starts.
  const picture = await savePoster(page, 'poster-round', async () => {
    await button(page, '更多').tap()
    await page.getByText('小程序码加载失败，仍要继续吗？').waitFor()
    await button(page, '确定').tap()
    return () => button(page, '下载').tap()
  })
  expect(await picture.scan(page.getByRole('img', { name: '二维码' }))).toContain('?competitionid=')
  await app.control('failMiniCodes', { isOn: false })
  // Going offline and back online is what makes the page ask for the code again. The endpoint has
  // to work by then, hence the line above.
  for (const isOffline of [true, false]) await page.context().setOffline(isOffline)
  await page.getByRole('img', { name: '小程序码' }).waitFor()
})

test("a match's schedule leads to a report, with won shoot-outs where they earn points and scorers of any name", async () => {
  const page = await app.phone()
  // Points for a won shoot-out split the draws into won and lost ones, which is what the heading
  // 胜/平胜/平负/负 shows.
  await rewrite<object>(page, 'CompetitionInfo', ({ data }) =>
    Object.assign(data, { rankingPointWinsScore: 2 }),
  )
  // Sixteen characters without a space, to see that a long name stays within its column. If it
  // weren't rendered, the width below would be undefined and the check would fail.
  const playerName = '阿卜杜热合曼·买买提艾力·阿不都'
  await rewrite<{ scheduleList: object[] }>(page, 'CompScoreRankRound', ({ data }) =>
    Object.assign(data.scheduleList[0], { awayPlayerScore: [{ playerName, time: 9 }] }),
  )
  await openStop(page, 'matchDetails:penalties')
  await button(page, '赛程').tap()
  await page.getByRole('tab', { name: '小组赛' }).tap()
  await button(page, '分享').last().tap()
  await button(page, '每轮战报').tap()
  await page.getByRole('columnheader', { name: '胜/平胜/平负/负' }).first().waitFor()
  const scorer = await page.getByText(playerName).boundingBox()
  expect(scorer?.width).toBeLessThan(75)
})

test("a season's poster shows no figures before it has them, and can't be shared until then", async () => {
  const page = await app.screen('competitionDetails:banner')
  const mend = await fail(page, 'CompetitionFullStatistic')
  await button(page, '分享赛事').tap()
  await button(page, '总汇海报').tap()
  await page.getByText('页面加载错误').waitFor()
  // Looked at after the error has appeared, when the poster has settled without data; headings
  // with empty figures would count as a failure.
  expect(await page.getByText('比赛场次').count()).toBe(0)
  await button(page, '更多').last().tap()
  await toast(page, '内容尚未加载成功，请稍后再试')
  expect(await button(page, '下载').count()).toBe(0)
  // The same open poster must recover through 点击刷新, without being closed and opened again.
  await mend()
  await button(page, '点击刷新').tap()
  await page.getByRole('heading', { name: '球员荣耀榜' }).waitFor()
  const { height } = await savePoster(page, 'poster-season')
  // The poster is taller than a screen, so its height shows that the picture holds the whole of it
  // and not just the visible part.
  expect(height).toBeGreaterThan(4000)
})

test('the best players are shared in the chosen colour, with a code that leads to their ranking', async () => {
  const page = await app.screen('competitionDetails:tables')
  await page.getByRole('tab', { name: '球员榜', exact: true }).tap()
  await page.getByRole('list', { name: '射手榜' }).waitFor()
  await button(page, '分享').last().tap()
  await button(page, '确定').tap()
  await page.getByText('Top10').waitFor()
  await button(page, '主题色3').tap()
  const picture = await savePoster(page, 'poster-ranking')
  // The end of the address picks the tab: Firstlevel is 2 here and 1 for the schedule, and
  // Secondary=player selects the players' ranking.
  expect(await picture.scan(page.getByRole('img', { name: '二维码' }))).toMatch(
    /&navlocked=false&Firstlevel=2&Secondary=player$/,
  )
  const [red, green, blue] = await picture.pixels([4, 4, 1, 1])
  expect(green).toBeGreaterThan(Math.max(red, blue))
})
