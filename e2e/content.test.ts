/*
 * Drives a feed of posts through likes, shielding, reports, deletion and the login prompt. Each
 * action is checked first on the card and then, where it has to last, after a reload that waits
 * for the first article again. Reports are checked on the receiving side, through the list that
 * the control call returns. Cards are found anew by their title text, so a locator stays usable
 * after the page has been reloaded.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { toast } from './support/toasts'

const app = useApp()

const card = (page: Page, title: string) => page.getByRole('article').filter({ hasText: title })
const button = (within: Page | Locator, name: string) => within.getByRole('button', { name, exact: true })
/**
 * Polls in the page until no element with the dialog role is left, so a dialog that is still on
 * its way out counts as open.
 */
const closed = (page: Page) => page.waitForFunction(() => !document.querySelector('[role=dialog]'))
/**
 * An empty list gives undefined, which fails the `toMatchObject` checks below.
 */
const lastReport = async () => (await app.control<object[]>('reports')).at(-1)

async function reload(page: Page) {
  await page.reload()
  await page.getByRole('article').first().waitFor()
}

test("a like lasts, and the buttons of a card don't open it", async () => {
  const page = await app.gallery('content_feed', { user: true })
  const post = card(page, '补时绝杀')
  await button(post, '点赞 5').tap()
  await post.getByRole('button', { name: '点赞 6', pressed: true }).waitFor()
  await post.getByText('补时绝杀').tap()
  // Two taps have landed on the card by now, one on the like button and one on its text. A count
  // of 1 shows that just the text opened it.
  await page.getByText('cards opened: 1').waitFor()

  await reload(page)
  await button(post, '点赞 6').tap()
  await post.getByRole('button', { name: '点赞 5', pressed: false }).waitFor()
  expect(await post.getByRole('button', { name: '查看图片' }).count()).toBe(6)
  await button(post, '查看图片 6').tap()
  // Six picture buttons stand for nine pictures, so the sixth must open the viewer at 6 of 9 and
  // not at 6 of 6.
  await page.getByText(/6\s*\/\s*9/).waitFor()
  expect(await page.getByText('cards opened').textContent()).toBe('cards opened: 0')
})

test('a shielded item stays away, and a report arrives', async () => {
  const page = await app.gallery('content_feed', { user: true, width: 320, height: 568 })
  await button(card(page, '半程盘点'), '屏蔽或举报').tap()
  await shot(page, 'inform-menu')
  await page.getByRole('button', { name: /^举报/ }).tap()
  await shot(page, 'inform-reasons')
  await button(page, '营销诈骗').tap()
  await closed(page)
  expect(await lastReport()).toMatchObject({ reportType: 2, reasonType: 6, contentId: '200002' })

  // The menu is opened a second time because the report has closed it, and the reported card is
  // still in the list until it is shielded.
  await button(card(page, '半程盘点'), '屏蔽或举报').tap()
  await button(page, '不感兴趣').tap()
  await card(page, '半程盘点').waitFor({ state: 'detached' })
  await reload(page)
  expect(await card(page, '半程盘点').count()).toBe(0)
})

test("the share sheet reports others' posts and deletes one's own", async () => {
  const page = await app.gallery('content_feed', { user: '1005' })
  await button(card(page, '补时绝杀'), '更多').tap()
  await button(page, '举报').tap()
  // Submitting without a reason must bring the toast and keep the sheet open, since the next step
  // picks the reason in the same sheet.
  await button(page, '提交').tap()
  await toast(page, '请选择一项举报类型')
  await button(page, '其他原因').tap()
  await page.getByPlaceholder('在此填写举报理由').fill('盗用我的照片')
  await shot(page, 'report-sheet')
  await button(page, '提交').tap()
  await closed(page)
  expect(await lastReport()).toMatchObject({ reasonType: 4, reasonCont: '盗用我的照片', contentId: '200001' })

  await button(card(page, '新球拍'), '更多').tap()
  await button(page, '删除').tap()
  await card(page, '新球拍').waitFor({ state: 'detached' })
  await reload(page)
  expect(await card(page, '新球拍').count()).toBe(0)
})

test('signed out, a like asks for the login', async () => {
  const page = await app.gallery('content_feed')
  const post = card(page, '补时绝杀')
  await post.getByRole('button', { name: '点赞' }).tap()
  await page.getByRole('button', { name: '13800000001' }).tap()
  await closed(page)
  expect(await post.getByRole('button', { name: '点赞' }).getAttribute('aria-pressed')).toBe('false')
})
