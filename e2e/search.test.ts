import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { fail, hold, rewrite } from './support/endpoints'
import { toast } from './support/toasts'

const app = useApp()

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })
const results = (page: Page) => page.getByRole('tabpanel')

test('from 发现 through the rank lists and a suggestion to its tab; the history lasts until it is cleared', async () => {
  const page = await app.screen('find')
  await button(page, '搜索').tap()
  for (const name of ['赛事榜', '比赛榜']) {
    await page.getByRole('region', { name, exact: true }).getByRole('button', { name: '完整榜单' }).tap()
    await page.getByRole('heading', { name: `${name}单` }).waitFor()
    await page.locator('[data-item-index]').last().waitFor()
    await shot(page, name)
    await button(page, '返回').last().tap()
    await page.getByRole('heading', { name: `${name}单` }).waitFor({ state: 'detached' })
  }

  const field = page.getByRole('searchbox')
  await field.fill('青禾')
  await field.dispatchEvent('keydown', { key: 'Enter', isComposing: true })
  const suggestions = page.getByRole('list', { name: '搜索建议' })
  await suggestions.waitFor()
  await shot(page, 'suggestions')
  await suggestions.getByText('青禾联', { exact: true }).tap()
  await page.getByRole('tab', { name: '球队', selected: true }).waitFor()
  await results(page).getByRole('button', { name: '青禾联' }).waitFor()
  await page.locator('input[maxlength]:focus').waitFor()

  await page.goto('about:blank')
  await openStop(page, 'searchIndex')
  const history = page.getByRole('region', { name: '搜索历史' })
  await page.getByRole('region', { name: '热门榜单' }).waitFor()
  expect(await history.getByRole('button').allInnerTexts()).toEqual(['', '青禾联'])
  await shot(page, 'start')
  await button(page, '删除搜索历史').tap()
  await button(page, '确定').tap()
  await history.waitFor({ state: 'detached' })
})

test('all seven tabs; a late reply is dropped and a failed search can be tried again', async () => {
  const page = await app.screen('search', { user: true })
  for (const name of ['比赛', '赛事', '主播', '球队', '球员', '活动', '资讯']) {
    await tab(page, name).tap()
    await results(page).locator('[data-item-index]').first().waitFor()
    await shot(page, `results-${name}`)
  }
  await tab(page, '主播').tap()
  await results(page).getByRole('button', { name: '+ 关注' }).first().tap()
  await toast(page, '关注成功')

  const search = async (text: string) => {
    await page.getByRole('searchbox').fill(text)
    await page.keyboard.press('Enter')
  }
  await tab(page, '球队').tap()
  const release = await hold(page, 'SearchTeam')
  await search('滨江')
  await search('钱塘潮')
  release()
  await expect.poll(() => results(page).getByRole('heading').allInnerTexts()).toEqual(['钱塘潮'])

  const mend = await fail(page, 'SearchTeam')
  await search('没有这支球队')
  await results(page).getByText('页面加载错误').waitFor()
  await mend()
  await results(page).getByRole('button', { name: '点击刷新' }).tap()
  await results(page).getByText('暂无搜索结果').waitFor()
  await shot(page, 'no-results')
})

test('rank rows without a match, a rank or a numeric id leave the start page whole', async () => {
  const page = await app.phone()
  const list = [{ displayDatas: [{ contentId: 'x', title: '无名杯' }] }]
  await rewrite(page, 'SearchIndex', (reply) => {
    reply.data = { groupData: ['matchrank', 'comptionrank'].map((groupKey) => ({ groupKey, list })) }
  })
  await openStop(page, 'searchIndex')
  await button(page, '无名杯').tap()
  await toast(page, '赛事不存在')
})
