/*
 * Plays replays, live streams and time-shifted streams in a real browser and reads the outcome
 * from the video element itself. Checks poll that state through shows, since playback follows a
 * tap only after a while. Streams are dropped, ended and resumed through the control channel.
 * Gestures in landscape are given in the app's own coordinates and converted by turned, because
 * the phone itself stays upright.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { button } from './support/finders'
import { pressControl } from './support/player'
import { drag } from './support/touch'

const app = useApp()
/**
 * There must be exactly one video on the page, or the locator throws. A readyState above 2 means
 * that data beyond the current frame is there, so a stalled video does not count as playing.
 */
const video = (page: Page) =>
  page.locator('video').evaluate((element: HTMLVideoElement) => ({
    time: element.currentTime,
    width: element.videoWidth,
    plays: !element.paused && element.readyState > 2,
    volume: element.volume,
    muted: element.muted,
    filter: getComputedStyle(element).filter,
  }))
const shows = (page: Page, facts: object) => expect.poll(() => video(page)).toMatchObject(facts)

/** The live picture's bottom bar grows with the clock's seconds. */
const secondsBehind = (page: Page) =>
  page.locator('video').evaluate((element: HTMLVideoElement) => {
    // One line of pixels near the lower edge is stretched to 600, ten for each second of a minute.
    // Only the red value of each pixel is counted. With 350 bright ones the picture shows second
    // 35; if the clock is at second 5, the remainder by 60 is still 30, so a change of minute does
    // no harm.
    const row = new OffscreenCanvas(600, 1).getContext('2d')
    row?.drawImage(element, 0, element.videoHeight - 2, element.videoWidth, 1, 0, 0, 600, 1)
    const white = row?.getImageData(0, 0, 600, 1).data.filter((red, n) => n % 4 === 0 && red > 160)
    return (Date.now() / 1000 - (white?.length ?? 0) / 10) % 60
  })

/** A point of the app in landscape, on an upright phone that has turned it. */
function turned(page: Page, x: number, y: number): [number, number] {
  // On a screen 375 wide, the landscape point 300, 100 becomes 275, 300.
  return [(page.viewportSize()?.width ?? 0) - y, x]
}

test('a replay from the host: seek by bar and by drag, brightness, volume, lock', async () => {
  const page = await app.phone()
  const { media } = await app.control<{ media: { replay: string } }>('showcase')
  const url = media.replay.replace('/media/replay/', '/media/video/')
  await page.goto(`/?route=${encodeURIComponent(`/detailPlayer?${JSON.stringify({ url, title: '回放' })}`)}`)
  await shows(page, { plays: true })
  await pressControl(page, '暂停')
  await shows(page, { plays: false })

  // A tap on the middle of the bar leads to 01:30, half of the replay. The drag of 40 px then adds
  // 20 seconds, which makes 01:50, or 110 seconds.
  await page.getByRole('slider').tap()
  await page.getByRole('timer').getByText('01:30').waitFor()
  await drag(page, turned(page, 300, 100), turned(page, 340, 100), async () => {
    await page.getByRole('status').getByText('01:50').waitFor()
    await shot(page, 'player-seek')
  })
  await expect.poll(async () => Math.round((await video(page)).time)).toBe(110)

  // The same downward drag is made twice. On the left it dims the picture and leaves the volume at
  // 1; on the right it lowers the volume.
  await drag(page, turned(page, 250, 80), turned(page, 250, 240))
  await shows(page, { volume: 1, filter: expect.stringContaining('brightness') })
  await drag(page, turned(page, 550, 80), turned(page, 550, 240))
  await expect.poll(async () => (await video(page)).volume).toBeLessThan(0.7)

  await pressControl(page, '锁定')
  const before = await video(page)
  await drag(page, turned(page, 550, 240), turned(page, 550, 80))
  // The whole state can be compared, time included, because the replay has been paused since the
  // start. The upward drag would otherwise have raised the volume.
  expect(await video(page)).toEqual(before)
  expect(await page.getByRole('slider').isVisible()).toBe(false)
})

test('a live stream: landscape, another definition, a dropped connection, and nothing left after', async () => {
  const page = await app.gallery('player')
  await button(page, 'Live').click()
  // The width tells the definitions apart: 640 here, and 256 after the switch to the lower one.
  await shows(page, { plays: true, width: 640 })
  await shot(page, 'player-live')
  await pressControl(page, '全屏')
  await button(page, '原画').click()
  await shot(page, 'player-definitions')
  await button(page, '标清').click()
  await shows(page, { plays: true, width: 256 })
  await shot(page, 'player-landscape')

  // Set up before the stream is dropped, so that only a new connection can fulfil it.
  const reconnected = page.waitForResponse(/\.flv/)
  await app.control('dropStream')
  await reconnected
  await shows(page, { plays: true })

  await button(page, '切换横竖屏').click()
  await pressControl(page, '返回')
  // The server's own count shows that leaving the player closed the connection, which the page
  // alone could not prove.
  await expect.poll(() => app.control('streamViewers')).toBe(0)
})

test('a stream that has ended gives the error tip, and plays on a retry once it is back', async () => {
  const page = await app.gallery('player')
  await button(page, 'Live').click()
  await shows(page, { plays: true })
  await app.control('endStream')
  // The stream is resumed even if the error tip fails to show, so that it does not stay ended for
  // whatever plays it next.
  try {
    await page.getByRole('alert').getByText('直播播放失败').waitFor()
  } finally {
    await app.control('resumeStream')
  }
  await button(page, '重试').click()
  await shows(page, { plays: true })
})

test('time shift: choose a source and go back 30 s', async () => {
  const page = await app.gallery('player')
  await button(page, '即时回放').click()
  await page.getByText('请选择直播源').waitFor()
  await shot(page, 'player-sources')
  await page.getByRole('button', { name: /高清/ }).click()
  await shows(page, { plays: true })
  // The word boundary keeps a longer number such as 300 from matching. The drag below goes 300 px
  // to the left, which asks for 30 seconds.
  const playlist = page.waitForResponse(/\.m3u8\?.*tsDelay=30\b/)
  await drag(page, turned(page, 500, 100), turned(page, 200, 100))
  expect((await playlist).status()).toBe(200)
  await shows(page, { plays: true })
  // Play begins at a segment's edge, and a busy machine adds its time to start.
  const behind = await secondsBehind(page)
  // The bounds leave 4 seconds below the 30 that were asked for and 15 above.
  expect(behind).toBeGreaterThan(26)
  expect(behind).toBeLessThan(45)
  await shot(page, 'player-shifted')
  await pressControl(page, '返回')
  await expect.poll(() => page.locator('video').count()).toBe(0)
  // The mark for landscape must go with the player, or the next page would still count as turned.
  expect(await page.locator('html[data-landscape]').count()).toBe(0)
})

test('an HLS replay whose sound is refused starts muted, and sounds from the first tap', async () => {
  const page = await app.gallery('player')
  // Mimics a browser that forbids sound before the first touch: play succeeds only while the video
  // is muted. It must be in place before the replay starts, and it needs a plain function because
  // it reads the element from this.
  await page.evaluate(() => {
    const { play } = HTMLMediaElement.prototype
    HTMLMediaElement.prototype.play = function () {
      return this.muted ? play.call(this) : Promise.reject(new DOMException('', 'NotAllowedError'))
    }
  })
  await button(page, 'HLS replay').click()
  await shows(page, { plays: true, muted: true })
  await page.getByRole('region', { name: '播放器' }).tap({ position: { x: 90, y: 120 } })
  await shows(page, { plays: true, muted: false })
  // The controls may have faded out by now, so hidden elements are searched too.
  await expect.poll(() => page.getByRole('timer', { includeHidden: true }).textContent()).toContain('03:00')
})

test('a preview stops when its time is up, and a missing replay says so', async () => {
  const page = await app.gallery('player', { user: true })
  await button(page, 'Paid stream').click()
  await button(page, '免费试看').click()
  // The pattern takes a single digit, so the countdown is caught in its last seconds.
  await page.getByText(/免费试看\ds/).waitFor()
  await button(page, '已试看').waitFor()
  await shot(page, 'player-spent')
  await shows(page, { plays: false })

  await button(page, 'Missing file').click()
  await page.getByRole('alert').getByText('文件不存在').waitFor()
  await shot(page, 'player-error')
})
