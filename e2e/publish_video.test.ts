import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { button } from './support/finders'
import { toast } from './support/toasts'
import { drag } from './support/touch'

const app = useApp()
const SLOW = { timeout: 80_000 }

/** The length in seconds of what has been uploaded. */
const lengthOf = (page: Page, url: string) =>
  page.evaluate(async (src) => {
    const video = Object.assign(document.createElement('video'), { src, preload: 'metadata' })
    await new Promise((loaded) => video.addEventListener('loadedmetadata', loaded))
    return Math.round(video.duration)
  }, url)

async function publishedVideo(page: Page) {
  const request = await page.waitForRequest(/PublishArticle/, SLOW)
  const { Content, ...article } = request.postDataJSON()
  return { article, block: JSON.parse(Content)[0] }
}

async function chooseCircle(page: Page) {
  await button(page, '选择关联').tap()
  await button(page, '杭州野球圈').tap()
  await page.getByRole('heading', { name: '全部圈子' }).waitFor({ state: 'detached' })
}

test('a filmed video is paused, quickened, trimmed and published', async () => {
  const page = await app.phone({ user: true, preferences: { stand_in_allowed_camera: 'true' } })
  // A small picture is soon encoded.
  await page.addInitScript(() => {
    const { mediaDevices } = navigator
    const open = mediaDevices.getUserMedia.bind(mediaDevices)
    mediaDevices.getUserMedia = (wanted) => open({ ...wanted, video: { width: 320, height: 240 } })
  })
  await openStop(page, 'shootShortVideo')
  await button(page, '快慢速').tap()
  await page.getByRole('tab', { name: '快', exact: true }).tap()
  await button(page, '开始录制').tap()
  await page.getByText(/^3\.\d 秒$/).waitFor()
  await shot(page, 'shoot-recording')
  await button(page, '暂停录制').tap()
  expect(await button(page, '下一步').count()).toBe(0)
  await button(page, '快慢速').tap()
  await toast(page, '已开始录制，无法更改速度')
  await button(page, '开始录制').tap()
  await page.getByText(/^8\.\d 秒$/).waitFor()
  await button(page, '暂停录制').tap()
  await button(page, '下一步').tap()

  await page.getByText(/^已选择[89]秒$/).waitFor(SLOW)
  await shot(page, 'split')
  await drag(page, [20, 715], [80, 715])
  await page.getByText(/^已选择[67]秒$/).waitFor()
  await button(page, '下一步').tap()
  await page.getByLabel('描述').fill('雨后的第一脚射门')
  await page.getByRole('switch', { name: '保存到相册' }).tap()
  await chooseCircle(page)
  await button(page, '封面').tap()
  await button(page, '保存').waitFor()
  await shot(page, 'cover')
  await page.locator('img[src^=blob]').last().waitFor(SLOW)
  await button(page, '保存').tap()

  const published = publishedVideo(page)
  await button(page, '发布').tap()
  await button(page, /正在发布\D*[1-9]/).waitFor(SLOW)
  await shot(page, 'publishing')
  const { article, block } = await published
  expect(article).toMatchObject({ Title: '雨后的第一脚射门', ArticleType: 2 })
  await toast(page, '发布成功')
  // Six or seven seconds at one and a half times the speed.
  expect([4, 5]).toContain(await lengthOf(page, block.content))
})

test('a late stretch of a long video is published with a cover of its own', async () => {
  const page = await app.screen('selectShortVideo', { user: true })
  await button(page, '下一步').tap()
  await toast(page, '请选择视频')
  await button(page, 'short.mp4').tap()
  await button(page, '下一步').tap()
  await toast(page, '视频时长不能小于5秒')
  await button(page, 'long.mp4').tap()
  await button(page, '下一步').tap()
  await page.getByText('已选择75秒').waitFor(SLOW)
  await button(page, '下一步').tap()
  await toast(page, '截取时间不能大于1分钟')
  await drag(page, [20, 715], [335, 715])
  await page.getByText(/^已选择[5-7]秒$/).waitFor()
  await button(page, '下一步').tap()

  await button(page, '发布').tap()
  await toast(page, '标题不能为空')
  await page.getByLabel('描述').fill('最后一球')
  await button(page, '发布').tap()
  await toast(page, '请选择关联类型')
  await chooseCircle(page)
  await app.control('refusePublication', { msg: '标题含有敏感词' })
  const refused = publishedVideo(page)
  await button(page, '发布').tap()
  await refused
  await toast(page, 'Exception: 标题含有敏感词')
  expect(await page.getByLabel('描述').inputValue()).toBe('最后一球')

  const published = publishedVideo(page)
  await button(page, '发布').tap()
  const { block } = await published
  expect(block.thumbnail).toContain('/storage/')
  expect([5, 6, 7]).toContain(await lengthOf(page, block.content))
  await toast(page, '发布成功')
})

test('the end of a replay becomes a highlight of the match, with music', async () => {
  const page = await app.screen('matchDetails:info', { user: true })
  await page.getByRole('tab', { name: '回放' }).tap()
  await button(page, '剪辑').tap()
  await button(page, '截取').tap()
  await toast(page, '请选择视频')
  await shot(page, 'clip-choose')
  await button(page, /全场回放/)
    .last()
    .tap()
  const video = page.getByRole('region', { name: '播放器' }).last().locator('video').first()
  await expect.poll(() => video.evaluate((it: HTMLVideoElement) => it.currentTime)).toBeGreaterThan(0)
  await button(page, '截取').tap()
  await toast(page, '当前视频时间不能少于15秒')
  await video.evaluate((it: HTMLVideoElement) => {
    it.currentTime = 100
  })
  await expect.poll(() => video.evaluate((it: HTMLVideoElement) => it.currentTime)).toBeGreaterThan(100.5)
  await button(page, '截取').tap()

  await page.getByLabel('标题').fill('中场吊射')
  await button(page, '球迷圈').tap()
  await button(page, '发布').tap()
  await toast(page, '事件不能为空')
  await button(page, '扣篮').tap()
  await button(page, '助攻').tap()
  expect(await button(page, '扣篮').getAttribute('aria-pressed')).toBe('false')
  await button(page, /^\d+\D/)
    .first()
    .tap()
  await button(page, '选择快速反击').tap()
  await page.getByLabel('视频原声').fill('0.2')
  await shot(page, 'clip-form')
  const highlight = page.waitForRequest(/PublishMatchVideo/, SLOW)
  await button(page, '发布').tap()
  const sent = (await highlight).postDataJSON()
  expect(sent).toMatchObject({ title: '中场吊射', tag: '助攻', time: 15 })
  expect(sent.playerIds).toHaveLength(1)
  await toast(page, '发布到球迷圈成功')
  await toast(page, '发布到比赛成功')
  await shot(page, 'clip-published')
  await page.getByRole('tab', { name: /^助攻/ }).tap()
  await button(page, /中场吊射/)
    .last()
    .tap()
  await expect.poll(() => page.locator('video').first().getAttribute('src')).toContain('/media/uploaded/')
})
