/*
 * Follows circles, topics and streamers from the places that offer it, and checks that the other
 * places agree: the strip of followed things, the ranking and the topic's own page. The topic test
 * also drives the collapsing header by dragging and runs the list to its end. The last test reads
 * what the two pickers answer from a status element in the gallery.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { back, button, tab } from './support/finders'
import { toast } from './support/toasts'
import { drag } from './support/touch'

const app = useApp()

const row = (page: Page, name: string) => page.getByRole('article').filter({ has: button(page, name) })

test('following nobody: another batch, all of it at once, then a circle, a topic and a streamer', async () => {
  const page = await app.screen('find', { user: '1006' })
  await tab(page, '关注').tap()
  const targets = page.getByRole('region', { name: '推荐关注' }).locator('b')
  // Kept to tell when the next batch has arrived. The names to be followed are read after that,
  // since names from the first batch wouldn't show up in the strip.
  const first = await targets.first().innerText()
  await button(page, '换一批').tap()
  await expect.poll(() => targets.first().innerText()).not.toBe(first)
  const names = await targets.allInnerTexts()
  await button(page, '一键关注').scrollIntoViewIfNeeded()
  await shot(page, 'recommendations')
  await button(page, '一键关注').tap()
  const strip = page.getByRole('region', { name: '我的关注' })
  for (const name of names) await strip.getByText(name).waitFor()

  await button(page, '更多关注').tap()
  for (const [kind, name] of [
    ['圈子', '杭州野球圈'],
    ['话题', '#约球#'],
    ['主播', '老周说球'],
  ]) {
    await tab(page, kind).tap()
    // Found by its pressed state, because its text changes with the tap.
    const follow = row(page, name).locator('[aria-pressed]')
    // The batch followed above may have included this one already, and another tap would then undo
    // the follow.
    if ((await follow.innerText()) !== '已关注') await follow.tap()
    await button(row(page, name), '已关注').waitFor()
  }
  await shot(page, 'follow-more')
  await back(page)
  // The strip is searched for the topic's name without its # signs.
  for (const name of ['杭州野球圈', '约球', '老周说球']) await strip.getByText(name).waitFor()
})

test('a topic is followed in the ranking and let go on its page, which sorts, collapses and shares', async () => {
  const page = await app.screen('findTopicRankView', { user: true })
  await button(row(page, '#复盘打卡#'), '+关注').tap()
  await toast(page, '关注成功')
  await shot(page, 'ranking')
  await button(page, '#复盘打卡#').tap()
  // Narrows the search to the topic's page, as the ranking has buttons and links of its own.
  const frame = page.locator('[data-collapsing]')
  await button(frame, '已关注').tap()
  await button(frame, '+ 关注').waitFor()
  // The follow was undone on the topic's page, so the ranking's row must offer it again without a
  // reload.
  await page.goBack()
  await button(row(page, '#复盘打卡#'), '+关注').waitFor()
  await button(page, '#复盘打卡#').tap()
  const top = frame.getByRole('link').first()
  // The text of the first post under the default order; another first post shows that the sorting
  // has changed.
  const newest = await top.innerText()
  await shot(page, 'topic')
  await tab(page, '最热').tap()
  await expect.poll(() => top.innerText()).not.toBe(newest)

  const refresh = button(page, '刷新')
  // A 500 pixel swipe up collapses the header, which hides 刷新 and brings the title into the bar.
  // Further down, 100 pixels the other way are enough to bring 刷新 back.
  await drag(page, [180, 700], [180, 200])
  await refresh.waitFor({ state: 'hidden' })
  const title = page.getByRole('heading', { level: 1, name: '#复盘打卡#' })
  await title.waitFor()
  await shot(page, 'topic-scrolled')
  await drag(page, [180, 400], [180, 500])
  await refresh.waitFor()

  // The list grows as more posts load, so each poll scrolls to the end as it is by then, until the
  // closing line is visible.
  const isAtEnd = async () => {
    await frame.locator('[data-virtuoso-scroller]').evaluate((list) => list.scrollTo(0, list.scrollHeight))
    return page.getByText('没有更多数据了').isVisible()
  }
  await expect.poll(isAtEnd).toBe(true)
  const [post, publish] = [
    await frame.getByRole('link').last().boundingBox(),
    await button(page, '发布').boundingBox(),
  ]
  // Compares the post's lower edge with the button's upper edge: a post at 500 that is 80 high
  // ends at 580 and clears a button at 600. A box is null if its element isn't visible, which
  // fails the check as well.
  expect(post && publish && post.y + post.height <= publish.y, 'no button lies over the last post').toBe(true)
  await shot(page, 'topic-end')
  await refresh.tap()
  await title.waitFor({ state: 'detached' })
  await page.locator('header').getByRole('button', { name: '更多' }).last().tap()
  await page.getByText('复制链接').waitFor()
})

test('the pickers answer a searched topic and a row of 全部圈子', async () => {
  const page = await app.gallery('circles', { user: true })
  await button(page, 'pick a topic').tap()
  await button(page, '#约球#').waitFor()
  await shot(page, 'topic-picker')
  await page.getByRole('searchbox').fill('门将')
  await button(page, '#门将日常#').tap()
  // The status holds the answer as JSON, hence the inner quotes.
  expect(await page.getByRole('status', { name: 'pick a topic' }).innerText()).toBe('"#门将日常#"')

  await button(page, 'pick what a post is about').tap()
  // Maps each tab to a text that appears once its list has loaded. 管理的球队 has to stay last, because
  // the team is picked from the tab that the loop leaves open.
  const kinds = {
    圈子: '粉丝',
    我的比赛: 'VS',
    参加的赛事: '时间',
    我的机构: '所在地区',
    管理的球队: '青禾联',
  }
  for (const [kind, text] of Object.entries(kinds)) {
    await tab(page, kind).tap()
    await page.getByRole('tabpanel').getByText(text).first().waitFor()
    await shot(page, `picker-${kind}`)
  }
  await button(page, '青禾联').tap()
  const picked = await page.getByRole('status', { name: 'pick what a post is about' }).innerText()
  expect(JSON.parse(picked)).toMatchObject({ relatedType: 3, relatedName: '青禾联' })
})
