import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { toast } from './support/toasts'
import { drag, quickTaps, restingBox } from './support/touch'

const app = useApp()
const LONG = { timeout: 20_000 }
const shown = (page: Page) => page.locator('article[aria-current=true]')
const button = (page: Page, name: string) => shown(page).getByRole('button', { name, exact: true })
const playing = (page: Page) =>
  page
    .locator('video')
    .evaluateAll((all: HTMLVideoElement[]) =>
      all
        .filter((one) => !one.paused && one.readyState > 2)
        .map((one) => one.closest('article')?.ariaCurrent),
    )
const plays = (page: Page) => expect.poll(() => playing(page), LONG).toEqual(['true'])

test('from the host: like, collect, follow, comment, scrub and swipe; the next opening has it all', async () => {
  const page = await app.phone({ user: true })
  const start = async () => {
    const { shortVideos } = (await (await page.request.post('/sandbox/showcase', { data: {} })).json()).data
    await page.goto(`/?route=${encodeURIComponent(`/shortVideoPlayer?${JSON.stringify(shortVideos.first)}`)}`)
    await plays(page)
    await page.getByText('三脚传递').waitFor({ state: 'attached' })
  }
  await start()
  await drag(page, [150, 600], [150, 100])
  await shown(page).getByText('三脚传递').waitFor()
  await plays(page)
  await Promise.all([page.waitForResponse(/UserLikeCont/), quickTaps(page, [150, 250], 2)])
  await shot(page, 'shorts-like')
  await button(page, '收藏').tap()
  await toast(page, '收藏成功')
  await button(page, '关注').tap()
  await button(page, '已关注').waitFor()

  await button(page, '播放或暂停').tap({ position: { x: 100, y: 200 } })
  await button(page, '播放').waitFor()
  await shot(page, 'shorts-paused')
  const { centre } = await restingBox(shown(page).locator('[class*=thumb]'))
  await drag(page, centre, [200, centre[1]])
  await plays(page)

  await button(page, '评论').tap()
  await page.getByRole('textbox').tap()
  await page.keyboard.insertText('好球')
  await page.getByRole('button', { name: '发送' }).tap()
  await page.getByText('评论1条').waitFor()

  await app.control('rewindShortVideos')
  await start()
  await shot(page, 'shorts-portrait')
  await drag(page, [150, 600], [150, 100])
  await shown(page).getByRole('button', { name: '点赞', pressed: true }).getByText('13').waitFor()
  await button(page, '已关注').waitFor()
  await button(page, '1').waitFor()
  await button(page, '收藏').tap()
  await toast(page, '取消收藏成功')
})

test('the own clip is deleted from the menu', async () => {
  const page = await app.screen('shortVideo:own')
  await plays(page)
  await page.getByRole('button', { name: '更多' }).tap()
  await page.getByRole('button', { name: '删除' }).tap()
  await page.getByRole('button', { name: '确定' }).tap()
  await expect.poll(() => playing(page), LONG).toEqual([])
  const { shortVideos } = (await (await page.request.post('/sandbox/showcase', { data: {} })).json()).data
  expect(shortVideos.own).toBeUndefined()
})
