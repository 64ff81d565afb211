/*
 * Checks the adverts around a match: before it, beside it, in its pauses and at its end. Each test
 * first tells the server which adverts to offer and only then opens a page, so the order of these
 * steps matters. What the viewer hears is judged from the video elements, by their sources and
 * state. Reports to the advert service are read back through the control channel.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { button } from './support/finders'
import { pushMatch } from './support/match_page'

const app = useApp()
const advert = (page: Page, name: string) => page.getByRole('complementary', { name })
const webPage = (page: Page) => page.frameLocator('iframe')
/** The sources of the videos that are playing with sound. */
const heard = (page: Page) =>
  page
    .locator('video')
    .evaluateAll((all: HTMLVideoElement[]) =>
      all.filter((one) => !one.paused && !one.muted && one.readyState > 2).map((one) => one.src),
    )
/**
 * The list must match exactly, so one pattern also means that nothing else sounds, and no pattern
 * at all means silence.
 */
const hears = (page: Page, ...sources: RegExp[]) =>
  expect.poll(() => heard(page)).toEqual(sources.map((source) => expect.stringMatching(source)))

async function reports(): Promise<string[]> {
  const all = await app.control<{ body: Record<string, string> }[]>('advertReports')
  // Reports differ in shape, so each is reduced to one string: its name if it has one, else its
  // paramId, else the word hit with its ID.
  return all.map(({ body }) => body.name ?? body.paramId ?? `hit ${body.ID}`)
}

async function playerWith(only: string[], lasting: string[] = []): Promise<Page> {
  await app.control('playerAdverts', { only, lasting })
  const page = await app.gallery('player', { user: true })
  await button(page, 'Fetch adverts').click()
  // The adverts must have reached the local storage before a test starts a player.
  await page.waitForFunction(() => localStorage.ADVERT_DATA_LIST_KEY)
  return page
}

test('a live match: the begin advert counts down, side adverts slide in, and the service hears of it', async () => {
  const page = await playerWith(['beginVideo', 'left', 'right'], ['left', 'right'])
  await button(page, 'Live').click()
  await advert(page, '片头广告').waitFor()
  // Nobody closes this advert; it has to go by itself when its countdown ends.
  await advert(page, '片头广告').waitFor({ state: 'detached' })
  await hears(page, /^blob:/)

  await advert(page, '右侧广告').getByRole('button', { name: '关闭广告' }).waitFor()
  await shot(page, 'advert-sides')
  await button(page, '我要办赛').click()
  // A link out of the player asks before it leaves, and the page then opens in a frame inside the
  // app.
  await page.getByText('即将跳转到我要办赛介绍，是否继续？').waitFor()
  await button(page, '确定').click()
  await webPage(page).getByText('办赛须知').waitFor()
  await page.goBack()
  await advert(page, '右侧广告').getByRole('button', { name: '关闭广告' }).click()
  await expect
    .poll(reports)
    .toEqual(
      expect.arrayContaining([
        expect.stringMatching(/^城市联赛宣传片-/),
        expect.stringMatching(/^我要办赛-/),
        ...['hit 8052', '8052-3', 'hit 8059', '8059-15'],
      ]),
    )
})

test('a replay from the host: the begin, pause and end adverts', async () => {
  const page = await playerWith(['begin', 'pause', 'end'])
  const { media } = await app.control<{ media: { replay: string } }>('showcase')
  const url = media.replay.replace('/media/replay/', '/media/video/')
  await page.goto(`/?route=${encodeURIComponent(`/detailPlayer?${JSON.stringify({ url })}`)}`)
  await advert(page, '片头广告').getByText('广告', { exact: true }).waitFor()
  await shot(page, 'advert-begin')
  await hears(page, /replay/)

  // Pausing the element directly, without the player's button, shows that the advert follows the
  // video's own pause.
  await page.locator('video').evaluate((video: HTMLVideoElement) => video.pause())
  await advert(page, '暂停广告').waitFor()
  await shot(page, 'advert-pause')
  await button(page, '中场休息一下').click()
  await webPage(page).getByText('办赛须知').waitFor()
  // The advert's page is shown upright although the player was in landscape. Going back must turn
  // the player again.
  expect(await page.locator('html[data-landscape]').count()).toBe(0)
  await shot(page, 'advert-page')
  await page.goBack()
  await page.locator('html[data-landscape]').waitFor()
  await button(page, '关闭广告').click()
  // Closing the advert does not resume the replay, so play is pressed before sound is expected.
  await button(page, '播放').last().click()
  await hears(page, /replay/)

  await page.locator('video').evaluate((video: HTMLVideoElement) => {
    // Jumping to half a second before the end lets the video run out on its own, as the end advert
    // needs.
    video.currentTime = video.duration - 0.5
  })
  await advert(page, '片尾广告').waitFor()
  await shot(page, 'advert-end')
  await button(page, '关闭广告').click()
  await advert(page, '片尾广告').waitFor({ state: 'detached' })
})

test('a broken begin advert gives way unnoticed, and a pause video can be muted', async () => {
  const page = await playerWith(['beginBroken', 'pauseVideo'])
  await button(page, 'Replay').click()
  await hears(page, /replay/)
  // The failure of the advert must not show as an error of the replay.
  expect(await page.getByRole('alert').count()).toBe(0)
  await page.locator('video').evaluate((video: HTMLVideoElement) => video.pause())
  await hears(page, /advert\.mp4/)
  await button(page, '静音').click()
  // The replay is paused and the advert muted, so nothing at all is heard.
  await hears(page)
  await shot(page, 'advert-pause-video')
})

test('whom the viewer supports is asked after the begin advert', async () => {
  // This test opens a real match page instead of the gallery's player, so it sets the adverts
  // without playerWith.
  await app.control('playerAdverts', { only: ['begin'] })
  const { football } = await app.control<Record<string, { matchID: number; sportType: number }>>('showcase')
  const page = await app.open({ user: true })
  await pushMatch(page, football)
  await advert(page, '片头广告').waitFor()
  await page.getByText('给你支持的球队点赞吧').waitFor()
  // By the time the question appears the advert must be gone, so the two never lie over each
  // other.
  expect(await advert(page, '片头广告').count()).toBe(0)
})

test('the VIP offer opens its page, and the advert is silent until that is closed', async () => {
  const page = await playerWith(['beginVideo'], ['beginVideo'])
  await button(page, 'Live').click()
  await hears(page, /advert\.mp4/)
  await shot(page, 'advert-begin-video')
  await button(page, /开通会员跳过广告/).click()
  await webPage(page).getByText('开通免广告会员').waitFor()
  // The advert has not ended, only fallen silent behind the page. The same source is heard again
  // after going back.
  await hears(page)
  await page.goBack()
  await hears(page, /advert\.mp4/)
})
