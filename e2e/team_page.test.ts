/*
 * Visits a team's page as three kinds of user: a visitor who follows it, a player who applies to
 * join, and a manager who sees the application. The first test moves through the page's tabs on
 * one phone, and loses the network on the way. The second needs two phones on the same service,
 * and the manager's is opened only after the application was sent, so that its count includes it.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { button, scrollTo, tab } from './support/finders'
import { toast } from './support/toasts'

const app = useApp()
/**
 * The last of the shown panels, as the match screen that the first test comes from has tabs too.
 */
const panel = (page: Page) => page.locator('[role=tabpanel][aria-hidden=false]').last()

test('from a match to its team: follow it, page its schedule, filter its figures, play a replay', async () => {
  const page = await app.screen('matchDetails:info', { user: '1006' })
  await page.getByRole('tab').first().waitFor()
  await page.getByRole('region', { name: '比赛' }).locator('button:has(b)').first().tap()
  await button(page, '申请入队').waitFor()
  const fans = button(page, /粉丝$/)
  // Waits for the 0 first, so that the 1 after the tap can only come from this follow. That one is
  // read without polling: the count must have changed by the time the toast shows.
  await expect.poll(() => fans.innerText()).toMatch(/^0/)
  await button(page, '+关注').tap()
  await toast(page, '关注成功')
  expect(await fans.innerText()).toMatch(/^1/)

  const list = page.locator('[data-virtuoso-scroller]').last()
  await scrollTo(list, page.getByText('没有更多数据了'))

  // The tab's script isn't there yet.
  await page.context().setOffline(true)
  await tab(page, '数据').tap()
  await panel(page).getByText('你家的网络不给力呀').waitFor()
  // Nothing is tapped after this, so the panel has to recover by itself once the network is back.
  await page.context().setOffline(false)
  await panel(page).getByText('关键球员').waitFor()
  const score = panel(page).locator('dl > div').filter({ hasText: /得分$/ }).first()
  const total = await score.innerText()
  await button(page, '场均').tap()
  // Switching to the average must change the figure, so the total is read before the tap.
  await expect.poll(() => score.innerText()).not.toBe(total)
  await shot(page, 'team-figures')

  await button(page, '视频').tap()
  await tab(page, '回放').tap()
  await button(page, /全场回放/)
    .first()
    .tap()
  await page.locator('video').first().waitFor()
})

test('joining a team that has a password, until its manager sees the application', async () => {
  const page = await app.screen('teamDetailsV2:password', { user: '1001' })
  const join = async (code: string) => {
    await button(page, '申请入队').tap()
    await button(page, '确定').tap()
    await page.getByLabel('球队密码').fill(code)
    await button(page, '确定').tap()
  }
  await join('1234')
  await toast(page, '密码错误')
  // A wrong code ends the attempt, and `join` starts again from the team's page, so the dialog has
  // to be gone first.
  await closed(page)
  await join('8888')
  const form = page.frameLocator('iframe')
  await form.getByPlaceholder('球衣号码').fill('23')
  await form.getByRole('button', { name: '提交申请' }).tap()
  await page.locator('iframe').waitFor({ state: 'detached' })
  await button(page, '申请入队').waitFor()

  const managers = await app.phone({ user: '1002' })
  await openStop(managers, 'teamDetailsV2:password')
  // Six members and one application, which isn't counted among the six. The `\s*` allows for line
  // breaks between the parts.
  await expect.poll(() => button(managers, /成员$/).innerText()).toMatch(/^6\s*1\s*成员$/)
  await button(managers, '添加球员').tap()
  await shot(managers, 'team-add')
  await button(managers, '新增队员').tap()
  const added = managers.frameLocator('iframe')
  await added.getByPlaceholder('球员的姓名').fill('新来的')
  await added.getByPlaceholder('球衣号码').fill('99')
  await added.getByRole('button', { name: '添加' }).tap()
  // A player added by the manager needs no application, and takes the count from 6 to 7 directly.
  await expect.poll(() => button(managers, /成员$/).innerText()).toMatch(/^7/)
})
