/*
 * Writes posts, albums and articles through the app's own forms and looks for them where readers
 * would, often on a second phone with another user. `openRelease` leads to the publishing tab,
 * `relateTo` links a post to a circle, and `publish` sends it and hands back its card. Several
 * forms or pages can lie on top of each other here, so `.last()` picks the one opened most
 * recently. Other tests delay the sending and move around the app meanwhile, to see that a
 * finished post disturbs neither the open page nor the reading position.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { delayReply, hold } from './support/endpoints'
import { backArrow, button, scrollTo } from './support/finders'
import { openNotification } from './support/host_calls'
import { pickPhotos } from './support/picker'
import { toast } from './support/toasts'

const app = useApp()

const field = (page: Page, name: string) => page.getByRole('textbox', { name })

async function openRelease(options: Parameters<typeof app.open>[0]) {
  const page = await app.open(options)
  await page.getByRole('navigation').getByText('发布').click()
  await button(page, '说说').waitFor()
  return page
}

/** How far red, green and blue lie apart in the middle of the picture. */
const colourOf = (picture: Locator) =>
  picture.evaluate(async (image: HTMLImageElement) => {
    // A canvas of one pixel is enough: the picture is shifted by half its size, so 200 × 100 is
    // drawn at -100, -50 and its middle falls on that pixel.
    const pen = new OffscreenCanvas(1, 1).getContext('2d')
    // Drawing from fetched bytes instead of the element keeps the canvas readable wherever the
    // picture came from.
    const bitmap = await createImageBitmap(await (await fetch(image.src)).blob())
    pen?.drawImage(bitmap, -bitmap.width / 2, -bitmap.height / 2)
    const [red, green, blue] = pen?.getImageData(0, 0, 1, 1).data ?? []
    // Grey gives nearly nothing, as 120, 118, 121 give 3, while 200, 150, 90 give 110.
    return Math.max(red, green, blue) - Math.min(red, green, blue)
  })

async function relateTo(page: Page, name: string) {
  await button(page, '选择关联类型').click()
  await button(page, name).click()
  // The prompt gives way to the chosen circle, so its absence shows that the choice has been taken
  // over.
  await button(page, '选择关联类型').waitFor({ state: 'detached' })
}

/** Waits for the discovery tab, and answers the card of the new post there. */
async function publish(page: Page, text: string) {
  await button(page, '发布').last().click()
  await toast(page, '发布成功')
  const card = page.getByRole('article').filter({ hasText: text })
  await card.waitFor()
  return card
}

test('the tab asks for a login, and in teenager mode publishes nothing', async () => {
  const page = await openRelease({})
  for (const [label, title] of [
    ['开播', 'Korvel赛事助手'],
    ['计分板', '计分板'],
  ]) {
    await button(page, label).click()
    await page.getByRole('heading', { name: title, level: 1 }).waitFor()
    await backArrow(page).click()
  }
  for (const label of ['赛事入驻', '球队入驻', '发视频', '文章']) {
    await button(page, label).click()
    await page.getByText('其他方式登录').waitFor()
    await page.goBack()
    // The login has to be gone before the next round, or it would still cover the button to be
    // clicked.
    await page.getByText('其他方式登录').waitFor({ state: 'detached' })
  }
  const child = await openRelease({ user: true, preferences: { TeenagerModeIsOpen: 'true' } })
  // None of these may open a page, since the next button must still be within reach of a click.
  for (const label of ['发视频', '说说', '图集', '话题', '文章']) await button(child, label).click()
  await toast(child, '青少年模式下无法进行充值、打赏、评论、聊天、发布和编辑信息等操作')
})

test('a post with emoji, a topic and stamped photos is found in its circle by somebody else', async () => {
  const page = await openRelease({ user: true })
  await button(page, '说说').click()
  // Text is typed at the caret rather than filled in, so the emoji and the topic chosen afterwards
  // join what is there instead of replacing it.
  await field(page, '请输入内容').click()
  await page.keyboard.type('周末约球 ')
  await button(page, '表情').click()
  await button(page, '点赞').click()
  // Going back closes the emoji panel and must leave the form open, as the next steps go on in it.
  await page.goBack()
  await button(page, '点赞').waitFor({ state: 'detached' })
  await button(page, '话题').click()
  await button(page, '#约球#').click()
  await relateTo(page, '杭州野球圈')
  await button(page, '添加图片').click()
  await pickPhotos(page, 2)
  // Two photos are picked and the second is removed again, which leaves one to be uploaded.
  await button(page, '删除图片2').click()
  await shot(page, 'publish-post')
  const card = await publish(page, '周末约球')
  await shot(page, 'published-post')
  expect(await card.getByAltText('[点赞]').count()).toBe(1)

  const reader = await app.phone({ user: '1002' })
  // The request is awaited before the circle opens, since the photo may load together with the
  // list.
  const photo = reader.waitForRequest(/\/publish\//)
  await openStop(reader, 'circle')
  await reader.getByRole('article').filter({ hasText: '周末约球' }).waitFor()
  // Accepts both the full address of a request and a bare path, which is resolved against the
  // app's origin.
  const bytes = async (url: string) =>
    Buffer.from(await (await fetch(new URL(url, app.origin()))).arrayBuffer())
  const stamped = await bytes((await photo).url())
  // An upload of the untouched file would have the same bytes as the original.
  expect(stamped.equals(await bytes('/storage/photos/IMG_1001.jpg'))).toBe(false)
  await shot(reader, 'published-in-circle')
})

test('a notification opens over a post on its way, which is published behind it', async () => {
  const page = await openRelease({ user: true })
  await button(page, '说说').click()
  await field(page, '请输入内容').fill('比赛改到周日')
  await relateTo(page, '杭州野球圈')
  // Either call may be the one that carries the post, so both are held until the circle lies on
  // top.
  const send = await hold(page, /^(PublishArticle|CirclePost)$/)
  await button(page, '发布').last().click()
  await openNotification(page, { act: 5, communityId: '1' })
  const circle = page.locator('[data-route="/circle"]')
  await circle.waitFor()
  send()
  await toast(page, '发布成功')
  // Checked again after the toast: the finished post must not close or replace the page that
  // opened meanwhile.
  await circle.waitFor()
  await page.goBack()
  await page.getByRole('article').filter({ hasText: '比赛改到周日' }).waitFor()
})

test('a post written over another one leaves it open, with its own photos', async () => {
  const page = await openRelease({ user: true })
  await button(page, '说说').click()
  await field(page, '请输入内容').fill('第一篇')
  await relateTo(page, '杭州野球圈')
  await button(page, '添加图片').click()
  // Three photos here and a single pick in the second form make a mix-up between the two visible.
  await pickPhotos(page, 3)
  const { circle } = await app.control<{ circle: { circleId: string } }>('showcase')
  await openNotification(page, { act: 5, communityId: circle.circleId })
  // Started from the circle's page, the second post needs no `relateTo`.
  await button(page.locator('[data-route="/circle"]'), '发布').click()
  await field(page, '请输入内容').last().fill('第二篇')
  await button(page, '添加图片').last().click()
  await pickPhotos(page)
  await button(page, '发布').last().click()
  await toast(page, '发布成功')
  // The first form is back with its third photo after the second was published, and is then
  // published itself with all of them.
  await button(page, '删除图片3').waitFor()
  const card = await publish(page, '第一篇')
  await button(card, '查看图片 3').waitFor()
})

test('a post that arrives while somebody reads the feeds takes nobody from their place', async () => {
  const page = await app.open({ user: '1002' })
  const show = (name: string) => page.getByRole('navigation').getByText(name).click()
  // Looked up anew at every use, so it means whichever feed is visible at that moment, also after
  // a change of tab.
  const feed = page.locator('[data-virtuoso-scroller]').filter({ visible: true }).last()
  const post = (text: string) => page.getByRole('article').filter({ hasText: text, visible: true })
  await page.getByRole('tab', { name: '同城' }).click()
  await scrollTo(feed, post('雨后的球场'))
  await show('发布')
  await button(page, '说说').click()
  await field(page, '请输入内容').fill('等会儿见')
  await relateTo(page, '杭州野球圈')
  // The post is on its way but its answer is kept back, which leaves time to return to the feed
  // and scroll before it counts as published.
  const deliver = await delayReply(page, 'CirclePost', () => button(page, '发布').last().click())
  await page.goBack()
  await show('发现')
  const read = await scrollTo(feed, post('雨后的球场'))
  // Rounded, so that fractions of a pixel do not count as movement.
  const place = async () => Math.round((await read.boundingBox())?.y ?? 0)
  const before = await place()
  // Prepared before the delivery, because the reload of the list follows from it. The position is
  // compared after that reload, when a jump would show.
  const reloaded = page.waitForResponse(/\/ContentList$/)
  await deliver()
  await toast(page, '发布成功')
  await reloaded
  for (const name of ['发现', '首页']) {
    await show(name)
    // Has to come before the search for the new post, which scrolls the feed itself.
    if (name === '发现') expect(await place()).toBe(before)
    await post('雨后的球场').first().waitFor()
    await scrollTo(feed, post('等会儿见'), -400)
  }
})

test('each photo of an album carries its own filter', async () => {
  const page = await openRelease({ user: true })
  await button(page, '图集').click()
  await button(page, '添加图片').click()
  await pickPhotos(page, 2)
  // Every photo has its own panel of filters, and the one not hidden belongs to the photo on show.
  const filter = (name: string) =>
    page.locator('[role=tabpanel][aria-hidden=false]').getByRole('radio', { name })
  await filter('黑白').click()
  await page.getByRole('img', { name: '加载中' }).waitFor({ state: 'detached' })
  // The pointer must be over the picture for the sideways wheel to turn to the second photo.
  await page.mouse.move(180, 300)
  await page.mouse.wheel(375, 0)
  await page.getByRole('heading', { name: '2/2' }).waitFor()
  // The second photo still has the original chosen, although the first was just made black and
  // white.
  expect(await filter('原图').getAttribute('aria-checked')).toBe('true')
  await shot(page, 'filters')
  await button(page, '完成').click()
  await field(page, '请输入标题').fill('两种心情')
  await field(page, '请输入内容').fill('同一个下午')
  await relateTo(page, '杭州野球圈')
  await shot(page, 'publish-album')
  const card = await publish(page, '两种心情')
  // Skips a picture that is still loading, so the colour is not taken from what stands in for it.
  const photo = (at: number) => button(card, `查看图片 ${at}`).locator('[data-stand-in]:not([data-loading])')
  // The black and white photo may stray a little from pure grey, as by compression; the untouched
  // one has to be clearly coloured.
  expect(await colourOf(photo(1))).toBeLessThan(12)
  expect(await colourOf(photo(2))).toBeGreaterThan(40)
})

test("an article from a team's page shows there, with its blocks in their order", async () => {
  const page = await app.screen('teamDetailsV2', { user: true })
  const openPosts = (on: Page) => on.getByRole('tab', { name: '动态' }).click()
  await openPosts(page)
  await button(page, '发布').click()
  await button(page, '文章').click()
  await field(page, '请输入标题').fill('赛后总结')
  const panel = page.getByRole('region', { name: '正文' })
  const write = async (text: string) => {
    // Typing goes to whatever has the focus, so the editor must have it before the first key.
    await page.locator('[aria-multiline=true]:focus').waitFor()
    await page.keyboard.type(text)
    await button(page, '完成').click()
    await button(page, '完成').waitFor({ state: 'detached' })
  }
  await button(page, '添加段落').click()
  // The "<" must reach the reader as a character and not be taken for markup.
  await write('第二段 a<b')
  await button(panel, '插入').click()
  await page.locator('[aria-multiline=true]:focus').waitFor()
  await page.keyboard.type('第一段')
  // Closed by taps beside it, of which the first only puts the keyboard away.
  const tapBeside = async () => {
    await page.mouse.click(180, 30)
    return button(page, '完成').count()
  }
  // Every try of the poll taps once more, until the button that closes the editor is gone.
  await expect.poll(tapBeside).toBe(0)
  // The paragraph written last stands second and moves up to the front. The picture is then added
  // third and moves up by one, between the two paragraphs.
  await button(panel, '上移').nth(1).click()
  await button(page.getByRole('contentinfo').last(), '图片').click()
  await pickPhotos(page, 1)
  await button(panel, '上移').nth(2).click()
  await shot(page, 'publish-article')
  await button(page, '发布').last().click()
  await toast(page, '发布成功')
  const reader = await app.screen('teamDetailsV2', { user: '1002' })
  await openPosts(reader)
  await reader.getByRole('link', { name: '赛后总结' }).click()
  const body = reader.getByRole('article').first()
  await body.getByText('第一段').waitFor()
  await shot(reader, 'published-article')
  // Compares the order of the paragraphs, with the `s` flag letting the gap between them span line
  // breaks. The picture has no part in this text.
  expect(await body.innerText()).toMatch(/第一段.*第二段 a<b/s)
})

test("a topic's page starts a post, which then shows there", async () => {
  const page = await app.screen('circle:topic', { user: true })
  await button(page, '发布').click()
  const text = field(page, '请输入内容')
  // The topic has to be in the field before typing starts, so that the text joins it. No click
  // comes first, so the field must have taken the focus by itself.
  await expect.poll(() => text.innerText()).toContain('#复盘打卡#')
  await page.keyboard.type('先跑五公里')
  await button(page, '发布').last().click()
  await toast(page, '发布成功')
  // Opened without a user, so the post has to be there for guests as well.
  const reader = await app.screen('circle:topic')
  await reader.getByRole('article').filter({ hasText: '先跑五公里' }).waitFor()
})
