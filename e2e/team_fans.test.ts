/*
 * Checks the list of a team's fans in the states it can be in: loaded, failed, empty, loading,
 * refreshed and at its end. `open` brings a phone to the list, and the endpoint helpers decide
 * beforehand how the next calls will go, so they are always set before the tap or scroll that
 * sends the call. The last test leaves the fans for the app's tabs, and shares only the `loading`
 * locator with the others.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { EVERY_CALL, fail, hold, rewrite } from './support/endpoints'
import { toast } from './support/toasts'
import { drag, restingBox } from './support/touch'

const app = useApp()
const rows = (page: Page) => page.getByRole('article')
const loading = (page: Page) => page.getByRole('img', { name: '加载中' })

/**
 * `prepare` runs before the page goes anywhere, so that it can affect even the first request for
 * the list.
 */
async function open(prepare?: (page: Page) => Promise<unknown>) {
  const page = await app.phone()
  await prepare?.(page)
  await page.goto('/gallery.html#tour/teamFans')
  await page.getByRole('heading', { name: '粉丝列表' }).waitFor()
  return page
}

/** Scrolls on until the footer says so. */
async function scrollTo(page: Page, footer: string) {
  const isThere = async () => {
    // Scrolls again on every poll, because each page that loads moves the end further down.
    // `isVisible` answers at once, so the waiting is left to the poll.
    await page.locator('[data-virtuoso-scroller]').evaluate((list) => list.scrollTo(0, list.scrollHeight))
    return page.getByRole('button', { name: footer }).isVisible()
  }
  await expect.poll(isThere).toBe(true)
}

test('a follow outlasts scrolling and a refresh, and a failed page is asked for again', async () => {
  const page = await open()
  // The row is remembered by its name, not by 「+关注」: that text changes with the tap, and a locator
  // built on it would move on to another row.
  const name = await rows(page).filter({ hasText: '+关注' }).first().getByRole('heading').innerText()
  const button = rows(page)
    .filter({ has: page.getByText(name, { exact: true }) })
    .getByRole('button')
  await button.tap()
  await toast(page, '关注成功')
  await shot(page, 'fans')

  // Set only after the first page has loaded, so it is the next page that fails.
  const mend = await fail(page, 'TeamFans')
  await scrollTo(page, '加载失败')
  await mend()
  // Listens before the tap, since a request sent earlier than the listener would be missed. `Page`
  // being 2 shows that the failed page is asked for again, not the list from its start.
  const retried = page.waitForRequest(/TeamFans/)
  await page.getByRole('button', { name: '加载失败' }).tap()
  expect((await retried).postDataJSON().Page).toBe(2)
  await scrollTo(page, '没有更多数据了')
  await shot(page, 'fans-end')

  await page.locator('[data-virtuoso-scroller]').evaluate((list) => list.scrollTo(0, 0))
  expect(await button.innerText()).toBe('已关注')
  // Only the waiting matters here, not the box: the drag needs the first row in place and at rest.
  // It then pulls down by 300 pixels from the top of the list, which refreshes it.
  await restingBox(rows(page).first())
  await drag(page, [180, 200], [180, 500])
  await page.getByText('刷新完成').waitFor({ state: 'attached' })
  expect(await button.innerText()).toBe('已关注')
})

test('from a failed first load over an empty list to the fans, with no button on the own row', async () => {
  let mend = async () => {}
  const page = await open(async (blank) => {
    mend = await fail(blank, 'TeamFans')
  })
  const retry = page.getByRole('button', { name: '点击刷新' })
  await page.getByText('页面加载错误').waitFor()
  await shot(page, 'fans-failed')
  await mend()

  let list: object[] = []
  // The callback reads `list` when a reply comes, so giving the variable other rows further down
  // changes the next reply without a second `rewrite`.
  await rewrite(page, 'TeamFans', (reply) => Object.assign(reply, { data: { list } }))
  const release = await hold(page, 'TeamFans')
  await retry.tap()
  await loading(page).waitFor()
  await shot(page, 'fans-loading')
  release()
  await page.getByText('暂无数据').waitFor()

  const { id } = await app.control('signIn')
  list = [
    { id, nickName: '我', signature: '' },
    { id: '0', nickName: '很长的名字'.repeat(9), signature: '很长的签名'.repeat(20) },
    { id: '1', nickName: '他', signature: null, isFavorite: true },
  ]
  await retry.tap()
  await rows(page).getByText('暂无个性签名').waitFor()
  // Three rows but two buttons: the first row has the id of the signed-in user and gets none.
  expect(await rows(page).getByRole('button').allInnerTexts()).toEqual(['+关注', '已关注'])
  expect(await loading(page).count()).toBe(0)
  await shot(page, 'fans-odd')
})

test("a slow list's loading overlay stays in its own tab", async () => {
  const page = await app.open()
  await page.getByRole('region', { name: '快捷入口' }).waitFor()
  // Begins once the home screen is there, and is never released, so the list in the other tab
  // can't finish loading.
  await hold(page, EVERY_CALL)
  const tab = (name: string) => page.getByRole('navigation').getByText(name)
  await tab('比赛').tap()
  await page.getByRole('tab', { name: '篮球' }).tap()
  await loading(page).waitFor()
  await shot(page, 'matches-loading')
  await tab('首页').tap()
  // The calls still hang, so the overlay goes only because its tab does. `getByRole` passes over
  // hidden elements, so one kept in a hidden tab isn't counted.
  await expect.poll(() => loading(page).count()).toBe(0)
})
