/*
 * Follows the career tab from signing in or starting a career to the pages its cards lead to, and
 * checks how the home city is chosen and kept. `openCareer` opens the tab with or without a user,
 * and the tests move on by headings and tabs, returning with the local `back`.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { fail } from './support/endpoints'
import { button, scrollTo } from './support/finders'

const app = useApp()
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
/**
 * Pages can lie over one another, so the last arrow is the one on top.
 */
const back = (page: Page) => button(page, '返回').last().tap()

async function openCareer(user?: string) {
  const page = await app.open({ user })
  await tab(page, '生涯').tap()
  return page
}

test('after signing in: the six cards, the own matches, a failed change of sport, and the menus', async () => {
  const page = await openCareer()
  await button(page, '去登录').tap()
  await button(page, /13800000004/).tap()
  for (const card of ['我的数据', '最近比赛', '执裁经历', '执教经历', '我的球队', '我的赛事'])
    await heading(page, card).waitFor()
  await page.getByText('黄牌').first().waitFor()

  await button(page, /我的比赛/).tap()
  await tab(page, '已结束').tap()
  const list = page.getByRole('tabpanel').last().locator('[data-virtuoso-scroller]')
  // The list is virtual and its closing line is rendered near the end, so it has to be scrolled
  // there.
  await scrollTo(list, page.getByText('没有更多数据了'))
  await shot(page, 'career-matches')
  await back(page)

  const mend = await fail(page, 'MyCareerData')
  await tab(page, '篮球').tap()
  await page.getByText('页面加载错误').waitFor()
  // A failed change of sport must not leave the former sport's cards standing beside the error.
  expect(await heading(page, '我的数据').count()).toBe(0)
  await mend()
  await button(page, '点击刷新').tap()
  await page.getByText('盖帽').first().waitFor()
  // 黄牌 belongs to football and 盖帽 to basketball, so this shows that no football figures remain.
  expect(await page.getByText('黄牌').count()).toBe(0)

  await button(page, '创建比赛').first().tap()
  await heading(page, '选择球队').waitFor()
  await shot(page, 'career-teams')
  await page.getByRole('article').getByRole('button').last().tap()
  await heading(page, '创建比赛').waitFor()
  await back(page)
  await button(page, '查找球队').tap()
  await expect.poll(() => tab(page, '球队').getAttribute('aria-selected')).toBe('true')
  await back(page)
  await button(page, '开启生涯').first().tap()
  await heading(page, '实名认证').waitFor()
})

test('a name starts a career, a figure leads to its matches, and 开启生涯 to the form', async () => {
  const page = await openCareer('1003')
  const start = async (name: string) => {
    await button(page, '开启生涯').tap()
    await page.getByPlaceholder('请输入球员名字').fill(name)
    await button(page, '确定').tap()
    await heading(page, '我的数据').waitFor()
  }
  // The spaces around the name must not stop it from being accepted.
  await start(' 周建国 ')
  await button(page, /执裁场次/).tap()
  await heading(page, '比赛列表').waitFor()
  await page.locator('[data-match-row]').first().waitFor()
  await back(page)
  expect(await button(page, '开启生涯').count()).toBe(0)
  await tab(page, '篮球').tap()
  // Each sport has a career of its own, so the name is asked for again after the change to
  // basketball.
  await start('周建国')
  await button(page, '开启生涯').last().tap()
  await heading(page, '教练注册').waitFor()
})

test('the home city is found by letter, pinyin or name and outlasts a restart; a filter leaves it alone', async () => {
  const page = await openCareer('1004')
  const city = button(page, /^城市/)
  const isShown = (name: string) => expect.poll(() => city.innerText()).toBe(name)
  await isShown('杭州')
  await city.tap()
  await button(page.getByRole('navigation', { name: '字母索引' }), 'X').tap()
  const group = page.getByRole('region', { name: 'X', exact: true })
  const top = () => group.evaluate((box) => box.getBoundingClientRect().top)
  const listTop = await group.evaluate((box) => box.parentElement?.getBoundingClientRect().top ?? 0)
  // The chosen letter's group must end up at the top edge of the list. Less than one pixel of
  // difference is allowed, since positions can be fractions.
  await expect.poll(async () => Math.abs((await top()) - listTop)).toBeLessThan(1)
  await button(group, '厦门市').tap()
  await isShown('厦门')

  await city.tap()
  const field = page.getByRole('searchbox')
  await field.fill('没有的城市')
  await field.press('Enter')
  await page.getByText('抱歉，未找到相关城市').waitFor()
  await button(page, '取消').tap()
  expect(await field.inputValue()).toBe('')
  // Part of the pinyin in capitals is enough to find 重庆市, and the tab then shows the name without
  // 市.
  await field.fill('CHONGQ')
  await field.press('Enter')
  await button(page, '重庆市').tap()
  await isShown('重庆')

  await button(page, '赛事报名').tap()
  await button(page, '全国').tap()
  await button(page, '广州市').first().tap()
  await heading(page, '选择城市').waitFor({ state: 'detached' })
  await button(page, '广州市').waitFor()
  await page.reload()
  // The filter was set to 广州市 before the reload, yet the home city is still the one chosen
  // earlier.
  await isShown('重庆')
})
