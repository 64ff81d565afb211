/*
 * Plays a live stream and a replay in the gallery's player and follows the picture as it moves to
 * a TV page, to a floating window and back. The player's own controls are pressed through
 * dispatched clicks, while the outcome is read from the video elements: whether one plays, and at
 * what time. Each test is one continuous session in which a step starts from the state the last
 * one left, so the steps cannot be reordered.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { button } from './support/finders'
import { toast } from './support/toasts'
import { drag } from './support/touch'

const app = useApp()
const player = (page: Page) => page.getByRole('region', { name: '播放器' }).last()
const timeOf = (within: Page | Locator) =>
  within.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime)

/**
 * Polls until some video inside `within` is unpaused and has data beyond its current frame. With
 * `isPlaying` false it also passes when no video element is left, so it shows that nothing plays,
 * not that a paused player exists.
 */
async function plays(within: Page | Locator, isPlaying = true) {
  const playing = (videos: HTMLVideoElement[]) => videos.some((one) => !one.paused && one.readyState > 2)
  await expect.poll(() => within.locator('video').evaluateAll(playing)).toBe(isPlaying)
}

/** Also while the bar has hidden itself. */
const press = (page: Page, name: string) =>
  player(page).getByLabel(name, { exact: true }).dispatchEvent('click')

test('cast a stream to a TV, change to one that refuses and back, end, and watch on', async () => {
  const tv = await app.phone()
  await tv.goto('/web/tv.html')
  const page = await app.gallery('player')
  await button(page, 'Live').tap()
  await plays(player(page))
  await press(page, '投屏')
  await page.frameLocator('iframe').getByText('连接同一个 Wi-Fi').waitFor()
  await button(page, '客厅的电视').waitFor()
  await shot(page, 'casting-sheet')
  await button(page, '客厅的电视').tap()
  await page.getByText('正在“客厅的电视”上播放').waitFor()
  await plays(tv)
  await plays(player(page), false)
  await shot(page, 'casting-panel')

  await button(page, '换设备').tap()
  await button(page, '卧室的旧盒子').tap()
  await toast(page, '投屏失败，请确保该设备支持投屏')
  await page.getByText('正在连接投屏设备...').waitFor()
  // Choosing another device must stop the first TV even though the new one refuses the stream.
  await plays(tv, false)

  await button(page, '换设备').tap()
  await button(page, '客厅的电视').tap()
  await plays(tv)
  await button(page, '结束').tap()
  await plays(tv, false)
  expect(await button(page, '换设备').count()).toBe(0)
  await button(page, '播放').tap()
  await plays(player(page))
})

test('float a replay, drag it, and return to where it has got', async () => {
  const page = await app.gallery('player')
  await button(page, 'Replay').tap()
  await plays(player(page))
  await player(page)
    .locator('video')
    .evaluate((video: HTMLVideoElement) => {
      video.currentTime = 40
    })
  // Matches 00:40 to 00:49, so playback may run on meanwhile. Attached is enough, as the bar may
  // be hidden.
  await player(page).getByText('00:4').waitFor({ state: 'attached' })
  await shot(page, 'casting-bar')
  await press(page, '小窗播放')
  await button(page, '允许').tap()
  const box = page.getByRole('region', { name: '小窗' })
  await plays(box)
  expect(await timeOf(box)).toBeGreaterThanOrEqual(40)
  // A single video in the page means the player gave up its own when the window took over.
  expect(await page.locator('video').count()).toBe(1)

  const before = (await box.boundingBox()) ?? { x: 0, y: 0 }
  await drag(page, [before.x + 100, before.y + 60], [0, before.y - 40])
  // The finger goes from y + 60 to y - 40, so the window must rise by 100, give or take 5 pixels.
  // Sideways it would end 100 pixels off the left edge, and has to stop at 0.
  await expect.poll(() => box.boundingBox()).toMatchObject({ x: 0, y: expect.closeTo(before.y - 100, -1) })
  await shot(page, 'casting-float')

  // Seeking inside the window tells its time apart from the 40 seconds at which it was opened.
  await box.locator('video').evaluate((video: HTMLVideoElement) => {
    video.currentTime = 100
  })
  await button(box, '全屏').click()
  await box.waitFor({ state: 'detached' })
  await plays(player(page))
  expect(await timeOf(player(page))).toBeGreaterThanOrEqual(100)
})

test('a live stream floats from landscape, and the window gives way to a video in the app', async () => {
  const page = await app.gallery('player')
  await button(page, 'Live').tap()
  await plays(player(page))
  await press(page, '全屏')
  await button(player(page), '举报').waitFor()
  await press(page, '小窗播放')
  await button(page, '允许').tap()
  const box = page.getByRole('region', { name: '小窗' })
  await plays(box)
  await button(page, 'Replay').tap()
  await box.waitFor({ state: 'detached' })
})
