import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { button, scrollTo } from './support/finders'
import { toast } from './support/toasts'

const app = useApp()

test('the own clip that is deleted where it plays is gone from the list below', async () => {
  const { shortVideos } = (
    await (await fetch(`${app.origin()}/sandbox/showcase`, { method: 'POST', body: '{}' })).json()
  ).data
  const page = await app.open({ user: shortVideos.first.user.id })
  await page.getByRole('tab', { name: '小视频' }).tap()
  const title = shortVideos.first.title
  const cards = page.getByRole('article').filter({ has: button(page, title) })
  await cards.first().waitFor()
  const before = await cards.count()
  await button(cards.first(), title).tap()
  await button(page, '更多').tap()
  await button(page, '删除').tap()
  await button(page, '确定').tap()
  await expect.poll(() => cards.count()).toBe(before - 1)
  await shot(page, 'clips')
})

test('a match that is made on the page of a team is in the career at once', async () => {
  const page = await app.open({ user: '1001' })
  await page.getByRole('tab', { name: '生涯' }).tap()
  await button(page, '青禾联').last().tap()
  await button(page, '创建比赛').last().tap()
  await page.getByLabel('比赛名称*').fill('今晚加赛')
  await page.getByLabel('比赛场地*').fill('村口水泥地')
  await button(page, '开始时间*').tap()
  await button(page, '确定').tap()
  await closed(page)
  await button(page, '对手*').tap()
  await page.getByPlaceholder('搜索球队...').fill('村口联队')
  await page.keyboard.press('Enter')
  await button(page, '添加为对手').tap()
  await button(page, '保存').tap()
  await toast(page, '比赛创建成功')
  await button(page, '返回').last().tap()
  await shot(page, 'career')
  await page.getByText('村口联队').waitFor()
})

test("one's own new name is on the posts that were loaded before", async () => {
  const page = await app.open({ user: '1001' })
  const tabs = page.getByRole('navigation')
  await tabs.getByText('发现').tap()
  const feed = page.locator('[data-virtuoso-scroller]').filter({ visible: true }).last()
  const post = page.getByRole('link', { name: '雨后的球场' })
  await scrollTo(feed, post)
  await post.getByText('追风的阿杰').waitFor()
  await tabs.getByText('我的').tap()
  await button(page, '头像').tap()
  await page.getByLabel('昵称').fill('改了名')
  await button(page, '保存').tap()
  await toast(page, '保存成功')
  await tabs.getByText('发现').tap()
  await post.getByText('改了名').waitFor()
})
