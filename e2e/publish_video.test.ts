/*
 * Films, picks or cuts a video in the app, publishes it, and checks what was sent. The three tests
 * share one page, opened once in `beforeAll` with a camera made small, and `beforeEach` takes it
 * to `/ping` before a journey starts. A journey walks through the refusals of the trim page and
 * the form, then catches the publishing request. In the first two, the video that the request
 * names is loaded back into the page, where its length is held against what the trim page had
 * promised.
 */
import type { Page } from 'playwright-core'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { button } from './support/finders'
import { toast } from './support/toasts'
import { drag } from './support/touch'

const app = useApp()
/** For what encodes a video. */
const SLOW = { timeout: 200_000 }
/** One for all journeys: it keeps the video engine, which takes long to load. */
let page: Page

beforeAll(async () => {
  page = await app.phone({ kept: true, user: true, preferences: { stand_in_allowed_camera: 'true' } })
  // A small picture is soon encoded.
  await page.addInitScript(() => {
    // An init script runs again on each navigation, before the page's own scripts, so the patch
    // survives every `goto`.
    const { mediaDevices } = navigator
    // Without the binding, the browser's own method would throw when called apart from its object.
    const open = mediaDevices.getUserMedia.bind(mediaDevices)
    const video = { width: 160, height: 120, frameRate: 10 }
    // Because `video` comes after the spread, it replaces whatever picture size the app asks for,
    // while its wish for audio stays as it was.
    mediaDevices.getUserMedia = (wanted) => open({ ...wanted, video })
  })
})
// The returned promise makes Vitest wait for the navigation before the test begins.
beforeEach(() => page.goto('/ping'))

/** Its length in seconds, and how red the middle of its last picture is. */
const lookAt = (url: string) =>
  page.evaluate(async (src) => {
    const video = Object.assign(document.createElement('video'), { src, muted: true, preload: 'auto' })
    // The listener is in time although `src` is set already, because media events are sent from a
    // later task.
    await new Promise((loaded) => video.addEventListener('loadeddata', loaded))
    // At 10 frames a second, 0.1 s before the end is about one frame, so this lands on the last
    // picture.
    video.currentTime = video.duration - 0.1
    await new Promise((sought) => video.addEventListener('seeked', sought))
    const pen = new OffscreenCanvas(40, 40).getContext('2d')
    // Puts the middle of the video at (20, 20) without scaling. A picture of 160×120 is drawn at
    // (-60, -40), and the canvas keeps its central 40×40 pixels. The video must come from the
    // page's own origin, or reading the pixels throws.
    pen?.drawImage(video, 20 - video.videoWidth / 2, 20 - video.videoHeight / 2)
    // Four bytes make a pixel, red first, so the indexes 0, 4, 8 and so on are the reds. Without a
    // canvas context the list is empty, and its maximum of -Infinity fails the check on redness.
    const reds = pen?.getImageData(0, 0, 40, 40).data.filter((_, at) => at % 4 === 0) ?? []
    return { seconds: video.duration, red: Math.max(...reds) }
  }, url)

/**
 * Call this before the tap that publishes: `waitForRequest` misses a request that has already gone
 * out. `Content` is JSON within the JSON body, so it is parsed a second time, and its first block
 * holds the addresses of the video and its thumbnail.
 */
async function publishedVideo() {
  const request = await page.waitForRequest(/PublishArticle/, SLOW)
  const { Content, ...article } = request.postDataJSON()
  return { article, block: JSON.parse(Content)[0] }
}

/** What the trim page says once the finger is lifted. */
async function chosenSeconds() {
  // The pattern wants a first digit from 1 to 9, so a text that still says 0 seconds is waited
  // out. From 已选择75秒, `slice(3)` leaves 75秒, and `parseInt` stops at the 秒.
  const text = page.getByText(/^已选择[1-9]\d*秒$/)
  await text.waitFor(SLOW)
  return Number.parseInt((await text.innerText()).slice(3), 10)
}

async function chooseCircle() {
  await button(page, '选择关联').tap()
  await button(page, '杭州野球圈').tap()
  // The next tap is meant for the form, so the list of circles has to be gone first.
  await page.getByRole('heading', { name: '全部圈子' }).waitFor({ state: 'detached' })
}

test('a filmed video is paused, quickened, trimmed, stamped, and found among the discoveries', async () => {
  await page.goto('/')
  await page.getByRole('navigation').getByText('发布').tap()
  await button(page, '发视频').tap()
  await button(page, '快慢速').tap()
  await page.getByRole('tab', { name: '快', exact: true }).tap()
  await button(page, '开始录制').tap()
  // Matches 1.0 to 4.9 seconds, so the pause falls early and the second stretch has something to
  // add.
  await page.getByText(/^[1-4]\.\d 秒$/).waitFor()
  await button(page, '暂停录制').tap()
  // The speed is fixed once filming has begun, even during a pause.
  await button(page, '快慢速').tap()
  await toast(page, '已开始录制，无法更改速度')
  await button(page, '开始录制').tap()
  await page.getByText(/^([7-9]|1\d)\.\d 秒$/).waitFor()
  await button(page, '暂停录制').tap()
  await button(page, '下一步').tap()

  const filmed = await chosenSeconds()
  await shot(page, 'split')
  await drag(page, [20, 715], [80, 715])
  // Until the old number has gone, `chosenSeconds` would find it at once and return the length
  // from before the drag.
  await page.getByText(`已选择${filmed}秒`).waitFor({ state: 'detached' })
  const kept = await chosenSeconds()
  expect(kept).toBeLessThan(filmed)
  await button(page, '下一步').tap()
  await page.getByLabel('描述').fill('雨后的第一脚射门')
  await page.getByRole('switch', { name: '保存到相册' }).tap()
  await chooseCircle()
  await button(page, '封面').tap()
  await page.getByRole('img', { name: '封面' }).waitFor(SLOW)
  await button(page, '保存').tap()

  // Both waits start before the tap and are awaited after it, so neither the request nor the
  // download can slip by.
  const [published, copy] = [publishedVideo(), page.waitForEvent('download', SLOW)]
  await button(page, '发布').last().tap()
  // Needs a digit other than 0 after the label, so progress must have been made.
  await button(page, /正在发布\D*[1-9]/).waitFor(SLOW)
  await shot(page, 'publishing')
  expect((await copy).suggestedFilename()).toBe('speedVideo.mp4')
  const { article, block } = await published
  expect(article).toMatchObject({ Title: '雨后的第一脚射门', ArticleType: 2 })
  await toast(page, '发布成功')
  await page.getByRole('article').filter({ hasText: '雨后的第一脚射门' }).waitFor()
  const { seconds, red } = await lookAt(block.content)
  // The fast speed plays 1.5 times as quickly: 9 seconds kept on the trim page are published as 6,
  // give or take less than one.
  expect(Math.abs(seconds - kept / 1.5)).toBeLessThan(1)
  // The camera's test picture is green, the mark white.
  expect(red).toBeGreaterThan(40)
})

test('a late stretch of a long video keeps its text when the server refuses it', async () => {
  await openStop(page, 'selectShortVideo')
  await button(page, '下一步').tap()
  await toast(page, '请选择视频')
  await button(page, 'short.mp4').tap()
  await button(page, '下一步').tap()
  await toast(page, '视频时长不能小于5秒')
  await button(page, 'long.mp4').tap()
  await button(page, '下一步').tap()
  expect(await chosenSeconds()).toBe(75)
  await button(page, '下一步').tap()
  await toast(page, '截取时间不能大于1分钟')
  // Moves the start nearly to the right edge, so that of 75 seconds the last 5 to 7 remain.
  await drag(page, [20, 715], [335, 715])
  await page.getByText(/^已选择[5-7]秒$/).waitFor()
  await button(page, '下一步').tap()

  await button(page, '发布').tap()
  await toast(page, '标题不能为空')
  await page.getByLabel('描述').fill('最后一球')
  await button(page, '发布').tap()
  await toast(page, '请选择关联类型')
  await chooseCircle()
  // This refusal is used up by one attempt: the second tap on 发布 succeeds with nothing reset in
  // between.
  await app.control('refusePublication', { msg: '标题含有敏感词' })
  const refused = publishedVideo()
  await button(page, '发布').tap()
  const { block } = await refused
  await toast(page, 'Exception: 标题含有敏感词')
  expect(block.thumbnail).toContain('/storage/')
  expect((await lookAt(block.content)).seconds).toBeLessThan(8)
  expect(await page.getByLabel('描述').inputValue()).toBe('最后一球')
  await button(page, '发布').tap()
  await toast(page, '发布成功')
})

test('the end of a replay becomes a highlight of the match, with music', async () => {
  await openStop(page, 'matchDetails:info')
  await page.getByRole('tab', { name: '回放' }).tap()
  await button(page, '剪辑').tap()
  await button(page, '截取').waitFor()
  await button(page, '截取').tap()
  await toast(page, '请选择视频')
  await button(page, /全场回放/)
    .last()
    .tap()
  const video = page.getByRole('region', { name: '播放器' }).last().locator('video').first()
  const position = () => video.evaluate((it: HTMLVideoElement) => it.currentTime)
  await expect.poll(position).toBeGreaterThan(0)
  // The position has just left 0, so it is still below the 15 seconds that a cut needs.
  await button(page, '截取').tap()
  await toast(page, '当前视频时间不能少于15秒')
  await video.evaluate((it: HTMLVideoElement) => {
    it.currentTime = 100
  })
  // Going beyond 100.5 shows that the video plays on after the jump to 100, and not just that the
  // position was set.
  await expect.poll(position).toBeGreaterThan(100.5)
  await shot(page, 'clip-choose')
  await button(page, '截取').tap()

  await page.getByLabel('标题').fill('中场吊射')
  await button(page, '球迷圈').tap()
  await button(page, '发布').tap()
  await toast(page, '事件不能为空')
  await button(page, '扣篮').tap()
  await button(page, '助攻').tap()
  // One tag holds at a time: 助攻 releases 扣篮, and the request below carries 助攻 alone.
  expect(await button(page, '扣篮').getAttribute('aria-pressed')).toBe('false')
  await button(page, /^\d+\D/)
    .first()
    .tap()
  await button(page, '选择快速反击').tap()
  const isMuted = () =>
    page
      .locator('video')
      .last()
      .evaluate((it: HTMLVideoElement) => it.muted)
  // A volume of 0 has to mute the preview, and one above 0 has to bring its sound back.
  await page.getByLabel('视频原声').fill('0')
  expect(await isMuted()).toBe(true)
  await page.getByLabel('视频原声').fill('0.2')
  expect(await isMuted()).toBe(false)
  await shot(page, 'clip-form')
  const highlight = page.waitForRequest(/PublishMatchVideo/, SLOW)
  await button(page, '发布').tap()
  const sent = (await highlight).postDataJSON()
  expect(sent).toMatchObject({ title: '中场吊射', tag: '助攻', time: 15 })
  expect(sent.playerIds).toHaveLength(1)
  // One tap publishes to two places, and each reports its own success.
  await toast(page, '发布到球迷圈成功')
  await toast(page, '发布到比赛成功')
  await page.getByRole('tab', { name: /^助攻/ }).tap()
  await button(page, /中场吊射/)
    .last()
    .tap()
  await expect.poll(() => page.locator('video').first().getAttribute('src')).toContain('/media/uploaded/')
})
