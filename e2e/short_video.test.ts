/*
 * Plays short videos in a browser and checks which clip runs, with what sound, and what its
 * buttons, sheet and menu change. Most helpers start from the article marked aria-current, because
 * neighbouring clips are in the document too. The playing check reads the video elements
 * themselves, and swipes are followed by a wait for the page to settle at its index. Tests that
 * replace browser functions must install their scripts before the app is loaded, since init
 * scripts take effect only with the next navigation.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { rewrite } from './support/endpoints'
import { scrollTo } from './support/finders'
import { toast } from './support/toasts'
import { drag, quickTaps, restingBox } from './support/touch'

const app = useApp()
/**
 * Asks for the data as they are at the moment, so it has to be called again after a change, as the
 * deletion test does.
 */
const showcase = () => app.control<{ shortVideos: Record<string, unknown> }>('showcase')
const shown = (page: Page) => page.locator('article[aria-current=true]')
/**
 * Exact names matter here: 播放 is part of 播放或暂停, and 关注 is part of 已关注.
 */
const button = (page: Page, name: string) => shown(page).getByRole('button', { name, exact: true })
/**
 * A readyState above 2 means there is data to go on with, so a stalled video does not count. The
 * result is one aria-current value per running video: ['true'] means that the current clip alone
 * plays, a second entry that a neighbour plays too, and [] that none does.
 */
const playing = (page: Page) =>
  page
    .locator('video')
    .evaluateAll((all: HTMLVideoElement[]) =>
      all
        .filter((one) => !one.paused && one.readyState > 2)
        .map((one) => one.closest('article')?.ariaCurrent),
    )
const plays = (page: Page) => expect.poll(() => playing(page)).toEqual(['true'])

async function turnsTo(page: Page, index: number) {
  const slot = page.locator('[data-pages] > div').nth(index)
  // With zero digits the slot's top must be less than half a pixel from the top of the window. A
  // slot without a box gives undefined, which fails and is polled again.
  await expect.poll(async () => (await slot.boundingBox())?.y).toBeCloseTo(0, 0)
}

/**
 * One upward drag of 500 pixels turns one page. The index does not steer it, but says where it
 * must end.
 */
async function swipeTo(page: Page, index: number) {
  await drag(page, [150, 600], [150, 100])
  await turnsTo(page, index)
}

test('from the host: like, collect, follow, comment, scrub and swipe; the next opening has it all', async () => {
  const page = await app.phone({ user: true })
  const start = async () => {
    const { shortVideos } = await showcase()
    // The route carries its argument as JSON, so the whole is encoded to pass as a single query
    // value.
    await page.goto(`/?route=${encodeURIComponent(`/shortVideoPlayer?${JSON.stringify(shortVideos.first)}`)}`)
    await plays(page)
    // This is the second clip's title, still out of view, so being attached is enough. The swipe
    // that follows needs that clip to be there.
    await page.getByText('三脚传递').waitFor({ state: 'attached' })
  }
  await start()
  await swipeTo(page, 1)
  await shown(page).getByText('三脚传递').waitFor()
  await plays(page)
  // The wait for the response is set up before the two quick taps, so a fast reply is not missed.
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
  // The drag keeps the thumb's height and changes only x. Letting go must also set the paused clip
  // playing again.
  await drag(page, centre, [200, centre[1]])
  await plays(page)

  await button(page, '评论').tap()
  await page.getByRole('textbox').tap()
  await page.keyboard.insertText('好球')
  await page.getByRole('button', { name: '发送' }).tap()
  await page.getByText('评论1条').waitFor()

  // Starts the feed over so that the same clips come again. The like, the follow, the comment and
  // the collecting must have been kept.
  await app.control('rewindShortVideos')
  await start()
  await shot(page, 'shorts-portrait')
  await swipeTo(page, 1)
  await shown(page).getByRole('button', { name: '点赞', pressed: true }).getByText('13').waitFor()
  await button(page, '已关注').waitFor()
  await button(page, '1').waitFor()
  // The same button now undoes the collecting, and the toast for that proves the clip was still
  // collected.
  await button(page, '收藏').tap()
  await toast(page, '取消收藏成功')
})

/** A browser that plays with sound only after a tap, or nothing at all before one. */
async function openWary(playsSilent: boolean): Promise<Page> {
  const page = await app.phone({ user: true })
  // The function runs inside the page and cannot see this scope, so playsSilent is passed as an
  // argument.
  await page.addInitScript((playsSilent) => {
    let wasTapped = false
    // Listens in the capture phase, so the tap is noted before the app's own click handlers call
    // play.
    addEventListener('click', () => (wasTapped = true), true)
    const { play } = HTMLMediaElement.prototype
    HTMLMediaElement.prototype.play = function () {
      // Before a tap, a muted video may play if playsSilent is set, and one with sound is rejected
      // as browsers do it. After a tap everything goes to the real play.
      const isAllowed = wasTapped || (playsSilent && this.muted)
      return isAllowed ? play.call(this) : Promise.reject(new DOMException('a tap first', 'NotAllowedError'))
    }
  }, playsSilent)
  const { shortVideos } = await showcase()
  await page.goto(`/?route=${encodeURIComponent(`/shortVideoPlayer?${JSON.stringify(shortVideos.first)}`)}`)
  return page
}

const isMuted = (page: Page) =>
  shown(page)
    .locator('video')
    .evaluate((one: HTMLVideoElement) => one.muted)

test('where sound needs a tap, that tap turns it on and the clip plays on', async () => {
  const page = await openWary(true)
  await plays(page)
  expect(await isMuted(page)).toBe(true)

  const picture = button(page, '播放或暂停')
  await picture.tap({ position: { x: 100, y: 200 } })
  expect(await isMuted(page)).toBe(false)
  // Its turn to pause comes once no second tap can follow. A busy page is late with that, as with this.
  await page.evaluate(() => new Promise((done) => setTimeout(done, 600)))
  expect(await playing(page)).toEqual(['true'])
  await picture.tap({ position: { x: 100, y: 200 } })
  await button(page, '播放').waitFor()
})

test('where nothing plays before a tap, the first one plays the clip', async () => {
  // Even a muted start is rejected here, so the clip has to offer 播放.
  const page = await openWary(false)
  await button(page, '播放').waitFor()
  await button(page, '播放或暂停').tap({ position: { x: 100, y: 200 } })
  await plays(page)
  expect(await isMuted(page)).toBe(false)
})

test('three clips hold media at most, and all let go on Back', async () => {
  const page = await app.phone({ user: true })
  // Also those that are not in the document, where they could sound unseen.
  const videos = () =>
    page.evaluate(() => {
      const all: HTMLVideoElement[] = Reflect.get(window, 'videos')
      return { loaded: all.filter((one) => one.src).length, playing: all.filter((one) => !one.paused).length }
    })
  // Wraps createElement before the app's scripts run and keeps every video made through it,
  // whether or not it is ever put into the document.
  await page.addInitScript(() => {
    const videos: HTMLElement[] = []
    // Bound to the document, because createElement throws when it is called without one.
    const create = document.createElement.bind(document)
    Object.assign(window, { videos })
    document.createElement = (tag: string) => {
      const element = create(tag)
      if (tag === 'video') videos.push(element)
      return element
    }
  })
  await app.control('rewindShortVideos')
  await openStop(page, 'shortVideo')
  // The test goes as far as index 3, which takes at least four pages.
  await expect.poll(() => page.locator('[data-pages] > div').count()).toBeGreaterThan(3)
  await restingBox(shown(page))
  for (const index of [1, 2]) await swipeTo(page, index)
  await plays(page)
  // There are more than three pages, yet only three videos may have a source, and one of them
  // runs.
  expect(await videos()).toEqual({ loaded: 3, playing: 1 })
  // After a swipe only the neighbours can hold the page until the wheel has moved, and a busy page learns it late.
  await page.mouse.wheel(0, 2)
  await restingBox(shown(page))
  await page.mouse.wheel(0, 600)
  await turnsTo(page, 3)

  await page.goBack()
  await expect.poll(videos).toEqual({ loaded: 0, playing: 0 })
})

test('the own clip is deleted from the menu', async () => {
  const page = await app.screen('shortVideo:own')
  await plays(page)
  await page.getByRole('button', { name: '更多' }).tap()
  await page.getByRole('button', { name: '删除' }).tap()
  await page.getByRole('button', { name: '确定' }).tap()
  // Neither the deleted clip nor one that takes its place may go on playing.
  await expect.poll(() => playing(page)).toEqual([])
  const { shortVideos } = await showcase()
  expect(shortVideos.own).toBeNull()
})

test('a comment counts on the clip and on its card, also with more than the sheet has loaded', async () => {
  const page = await app.phone({ user: '1006' })
  const title = '三脚传递'
  // Sets 30 in each matching reply, later ones included. A card that was merely loaded again would
  // therefore show 30, so the 31 at the end has to come from the app's own counting.
  await rewrite<{ list: { displayDatas: { title?: string; commentCount: number }[] }[] }>(
    page,
    /^(ContentList|SmallVideo)/,
    ({ data }) => {
      for (const { displayDatas } of data.list)
        for (const item of displayDatas) if (item.title?.startsWith(title)) item.commentCount = 30
    },
  )
  await openStop(page, 'find')
  const card = page.getByRole('link', { name: title })
  // The list renders only rows near the view, so it is scrolled until the card exists.
  await scrollTo(page.locator('[data-virtuoso-scroller]'), card)
  await card.getByText(title).tap()
  await button(page, '30').tap()
  await page.getByText('评论30条').waitFor()
  await page.getByRole('textbox').tap()
  await page.keyboard.insertText('传得好')
  await page.getByRole('button', { name: '发送' }).tap()
  await page.getByText('评论31条').waitFor()
  await page.getByRole('button', { name: '关闭', exact: true }).last().tap()
  await button(page, '31').waitFor()
  await page.goBack()
  await card.getByText('31', { exact: true }).waitFor()
})
