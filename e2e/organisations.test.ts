/*
 * Follows a visitor through the public pages of organisations: the list and following, the tabs
 * with partners and competitions, and a series with its replays. Screens slide over each other and
 * may share names, so the tests wait for titles, closed dialogs or hidden buttons before they go
 * on. Filters and purchases are judged by the rows left or by a video that plays.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { refuse } from './support/endpoints'
import { back, button, scrollTo, tab } from './support/finders'
import { plays } from './support/player'
import { toast } from './support/toasts'
import { drag, restingBox } from './support/touch'

const app = useApp()
const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).last()

test('an association is found in the list, followed and found again', async () => {
  const page = await app.screen('organizationList', { user: true })
  const list = page.locator('[data-virtuoso-scroller]').last()
  await scrollTo(list, page.getByText('没有更多数据了'))
  await shot(page, 'associations-end')
  // A virtual list keeps only the rows near the visible part in the document, so it has to go back
  // to the top before the tap.
  await list.evaluate((scroller) => scroller.scrollTo(0, 0))
  await button(page, '杭州市业余体育联合会').tap()

  await button(page, '+ 关注').tap()
  await toast(page, '关注成功')
  await page.getByText(/粉丝：12346/).waitFor()
  const associations = page.getByRole('region', { name: '合作官方协会' })
  const { centre, width } = await restingBox(associations)
  // The finger goes left by two thirds of the width, once the box is at rest: with a width of 300
  // around x = 150, from 250 to 50. That brings up the second of three.
  await drag(page, [centre[0] + width / 3, centre[1] + 20], [centre[0] - width / 3, centre[1] + 20])
  await associations.getByText('2/3').waitFor()
  await button(page, '展开').tap()
  await button(page, '收起').waitFor()
  await shot(page, 'association')
  await button(page, '更多').last().tap()
  await button(page, '复制链接').tap()
  await closed(page)

  await tab(page, '资讯').tap()
  await button(page, '发布').tap()
  await button(page, '说说').tap()
  await title(page, '发说说').waitFor()
  await button(page, '杭州市业余体育联合会').last().waitFor()

  // A second page opens the user's own list, so the follow must have been stored beyond the first
  // page.
  const mine = await app.screen('mineOrganizationView', { user: true })
  await tab(mine, '我关注的').tap()
  await button(mine, '杭州市业余体育联合会').last().waitFor()
})

test("an organisation's tabs: its partners, and its competitions by sport, word and city", async () => {
  const page = await app.screen('organizationDetails:agency', { width: 320 })
  await tab(page, '合作').tap()
  await button(page, '杭州市业余体育联合会').tap()
  await title(page, '杭州市业余体育联合会').waitFor()
  await back(page)

  // The partner's page that was just closed may have a 赛事 tab of its own, so the tap waits until
  // one is left.
  await expect.poll(() => tab(page, '赛事').count()).toBe(1)
  await tab(page, '赛事').tap()
  const rows = page.getByRole('tabpanel').last().getByRole('article')
  await expect.poll(() => rows.count()).toBe(2)
  await button(page, '全部').tap()
  await page.getByRole('option', { name: '篮球' }).tap()
  await button(page.getByRole('dialog'), '确定').tap()
  await closed(page)
  await expect.poll(() => rows.count()).toBe(1)
  await shot(page, 'organisation-competitions')
  const word = page.getByRole('searchbox')
  await word.fill('没有这个赛事')
  await word.press('Enter')
  await page.getByText('暂无数据').waitFor()
  // Clearing the word brings back one row, not two: the choice of 篮球 stays in force. The city
  // filter below is undone in the same way.
  await button(page, '清空').tap()
  await expect.poll(() => rows.count()).toBe(1)
  await button(page, '全国').tap()
  await button(page.getByRole('dialog'), 'W').tap()
  await shot(page, 'organisation-cities')
  await button(page.getByRole('dialog'), '温州市').tap()
  await closed(page)
  await page.getByText('暂无数据').waitFor()
  await button(page, '温州市').tap()
  // The sheet has to be named here, as 全部 is also the label of a filter on this page.
  await button(page.getByRole('dialog'), '全部').tap()
  await expect.poll(() => rows.count()).toBe(1)

  await button(page, '注册').tap()
  await button(page, /13800000004/).tap()
  await closed(page)
  await button(page, '注册').tap()
  await button(page.getByRole('dialog'), '赛事').tap()
  await title(page, '我管理的赛事').waitFor()
})

test('a series: all its matches, then a free replay, another one, and one that has to be bought', async () => {
  const page = await app.screen('organizationIndex', { user: '1002' })
  await button(page, '更多比赛').tap()
  await title(page, '比赛列表').waitFor()
  await page.locator('[data-match-row]').first().waitFor()
  await shot(page, 'series-matches')
  await back(page)

  // The filter keeps buttons that show 更多 as text, rather than having it only as a label.
  await button(page, '更多').filter({ hasText: '更多' }).last().tap()
  await title(page, '回放列表').waitFor()
  // Until the page has slid in, the videos of the one below would be found.
  await button(page, '更多比赛').waitFor({ state: 'hidden' })
  // The computed key turns one filter into its opposite: with `has` the cell must contain the 付费
  // badge, with `hasNot` it must not. Hidden cells are left out in both cases.
  const cell = (paid: boolean) =>
    page
      .getByRole('button', { name: /全场回放/ })
      .filter({ visible: true, [paid ? 'has' : 'hasNot']: page.getByRole('img', { name: '付费' }) })
  await cell(false).first().tap()
  await plays(page, /replay-\d+v/)
  // The refusal is in place before the tap on the other free replay, and lifted before 确定, so that
  // the retry is the request that succeeds.
  const mend = await refuse(page, 'VideoUrl', '视频转码中')
  await cell(false).last().tap()
  await page.getByText('视频转码中！是否重试？').waitFor()
  await mend()
  await button(page, '确定').tap()
  await plays(page, /replay-\d+v/)
  // A paid replay doesn't start by itself: the tap leads to an offer, and the video plays only
  // after the purchase has been confirmed.
  await cell(true).last().tap()
  await button(page, /观看集锦\/回放/).tap()
  await button(page, '立即购买').tap()
  await button(page, '确定').tap()
  await plays(page, /replay-\d+v/)
  await shot(page, 'series-replay')
})
