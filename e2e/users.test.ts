/*
 * Checks what stays on a phone when its user changes, and what has to go. Sessions end by
 * themselves, through a sign-out or in another tab, and then the same user or another signs in.
 * The same user finds a draft or an open chooser again, while the next one must see nothing of the
 * former's balance, data, searches or buttons. The last test has two tabs compete for one
 * download.
 */
import { readFile } from 'node:fs/promises'
import type { Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { back, button, region, tab } from './support/finders'
import { pickPhotos } from './support/picker'
import { switchUser, tapWithoutSession } from './support/sessions'
import { toast } from './support/toasts'

const app = useApp()
const openMine = (page: Page) => page.getByRole('navigation').getByText('我的').tap()

test('what one user owns is gone when the session ends by itself, and the next user sees their own', async () => {
  const page = await app.open({ user: '1001' })
  await openMine(page)
  await button(page, '钱包').tap()
  const balance = page.getByRole('button', { name: /^我的球票/ })
  // Seen first, so that its absence later means something.
  await expect.poll(() => balance.innerText()).toContain('600')

  await app.control('expireSessions')
  // The session has ended on the server only, and the app learns of it through this tap. Declining
  // the login that it offers leaves the wallet open with nobody signed in.
  await button(page, '观赛券').tap()
  await button(page, '取消').tap()
  await back(page)
  await expect.poll(() => balance.innerText()).toContain('点击重试')
  await shot(page, 'wallet-of-nobody')
  await button(page, '我的礼物').tap()
  await button(page, /^13800000004/).tap()
  await back(page)
  // The spaces around the 5 keep a 15 or a 50 from matching.
  await expect.poll(() => balance.innerText()).toMatch(/\s5\s/)
  await back(page)
  await page.getByText('三分雨').waitFor()
})

test('whoever declines the login sees what anybody may', async () => {
  const page = await app.phone()
  // Ends the session while the request is held back, so that this very call arrives without a
  // valid one. The route applies once, and later calls pass untouched.
  const endSession = async (route: Route) => {
    await app.control('expireSessions')
    await route.continue()
  }
  await page.route(/MatchInfo$/, endSession, { times: 1 })
  await openStop(page, 'matchDetails')
  await button(page, '取消').tap()
  await tab(page, '赛况').waitFor()
})

/**
 * For each stop, a text that user 1001 sees there and user 1006 must not. A pattern stands where
 * the number can change: `4\d` takes 40 to 49.
 */
const OWN = {
  mineArchives: '陈俊杰',
  // One of today's matches may end meanwhile.
  mineData: /全部比赛4\d场/,
  mineMessage: '你发布的内容已通过审核。',
  mineOrder: '30张球票',
  mineTeam: '青禾联',
  displayMyFocusAnchorList: '老周说球',
  manageOrganizationAuthority: '追风的阿杰',
  modifyTeamInfo: '2016-10-27',
  userDetails: '138****0001',
}

test.each(Object.entries(OWN))('%s shows nothing of its user to the next one', async (stop, own) => {
  const page = await app.screen(stop, { user: '1001' })
  const ofUser = page.getByText(own)
  // Waits until the text is there. Without this, a screen that never loaded would pass the check
  // for zero.
  await ofUser.first().waitFor()
  await switchUser(app.control, page, '1006')
  await expect.poll(() => ofUser.count()).toBe(0)
})

const DRAFT = '还没写完'

/** Opens the fields of screens that don't show them at once. */
const WRITES: Record<string, (page: Page) => Promise<unknown>> = {
  commentReplyList: (page) => button(page, '我也来说几句~').tap(),
  competitionMore: async () => {},
  contentDetails: (page) => button(page, '写评论...').tap(),
  createMatch: async () => {},
  createTeam: async () => {},
  liveRoomMatchDetailMain: async () => {},
  organizationEnter: async () => {},
  publish: async () => {},
  'publish:article': async () => {},
  search: async () => {},
  searchIndex: async () => {},
  shortVideo: (page) => button(page, /^评论/).first().tap(),
  teamAlbumNew: async () => {},
  teamList: async () => {},
}

test.each(Object.entries(WRITES))('what is written on %s waits for its user only', async (stop, open) => {
  const page = await app.screen(stop, { user: '1001' })
  await open(page)
  const fields = page.getByRole('textbox').or(page.getByRole('searchbox')).filter({ visible: true })
  // Skips fields that are only shown, such as one that opens a chooser when tapped, and writes
  // into the first that takes text.
  await fields.and(page.locator(':not([aria-readonly=true])')).first().fill(DRAFT)
  // Joins what stands in all visible fields, so the draft is found wherever it is. An element
  // without a `value`, such as an editable block, gives its text instead.
  const written = () =>
    fields.evaluateAll((all) => all.map((one) => (one as HTMLInputElement).value ?? one.textContent).join())
  // The same user comes back first. The other way round, user 1006 would already have cleared the
  // draft, and its survival could not be tested.
  await switchUser(app.control, page, '1001')
  expect(await written()).toContain(DRAFT)
  await shot(page, `draft-${stop}`)
  await switchUser(app.control, page, '1006')
  await expect.poll(written).not.toContain(DRAFT)
})

/** What a form opened to choose something for it. */
const CHOSEN: Record<string, [stop: string, title: string, open: (page: Page) => Promise<unknown>]> = {
  'an avatar': [
    'mine',
    '默认头像',
    async (page) => {
      await button(page, '头像').tap()
      // The same label is also on the page below, so the last one is tapped.
      await button(page, /^头像/).last().tap()
    },
  ],
  'a logo': [
    'teamDetailsV2',
    '图片裁剪',
    async (page) => {
      await button(page, '修改资料').tap()
      await button(page, /队徽/).tap()
      await pickPhotos(page)
    },
  ],
}

test.each(Object.entries(CHOSEN))(
  '%s that was being chosen waits for its user only',
  async (_, [stop, title, open]) => {
    const page = await app.screen(stop, { user: '1001' })
    await open(page)
    const chooser = page.getByText(title, { exact: true })
    await chooser.waitFor()
    await switchUser(app.control, page, '1001')
    // Checked at once rather than waited for: the chooser must still be open, not opened anew.
    expect(await chooser.isVisible()).toBe(true)
    await switchUser(app.control, page, '1006')
    await chooser.waitFor({ state: 'detached' })
  },
)

test('searches go with a sign-out', async () => {
  // Puts one search into the stored history before the app starts, so that no search has to be
  // made.
  const page = await app.open({ user: '1001', preferences: { search_history: '["膝盖疼怎么办"]' } })
  const openSearch = async () => {
    await page.getByRole('navigation').getByText('首页').tap()
    await button(page, /^搜索/).first().tap()
    // Waits for a part of the page that doesn't depend on the history. The check at the end reads
    // the count at once, and would pass too early on a page not yet drawn.
    await region(page, '热门榜单').waitFor()
  }
  await openSearch()
  await button(page, '膝盖疼怎么办').waitFor()
  await back(page)
  await openMine(page)
  await button(page, '设置').tap()
  await button(page, '退出登录').tap()
  await button(page, '确定').tap()
  await page.getByText('登录').first().waitFor()
  await openSearch()
  expect(await button(page, '膝盖疼怎么办').count()).toBe(0)
})

test("a team's manager leaves no buttons to the next user", async () => {
  const page = await app.screen('teamDetailsV2', { user: '1001' })
  const edit = button(page, '修改资料')
  await button(page, /成员/).tap()
  // A button for managers, seen once to be sure that this user has the rights which the next one
  // must not inherit.
  await button(page, /清空/).waitFor()
  await back(page)
  await tapWithoutSession(app.control, page, edit)
  await button(page, /^13800000002/).tap()
  // The button for joining shows that the page has been drawn for the new user. Only then does a
  // count of zero for the edit button prove anything.
  await button(page, '申请入队').waitFor()
  expect(await edit.count()).toBe(0)
  await shot(page, 'team-of-another')
})

test('a sign-out in one tab holds in the other, and so does the next sign-in', async () => {
  const page = await app.open({ user: '1001' })
  await openMine(page)
  // A page of the same context shares the storage with the first, as a second tab of one browser
  // does.
  const other = await page.context().newPage()
  await other.goto('/')
  await openMine(other)
  await other.getByText('追风的阿杰').waitFor()
  await page.bringToFront()
  await button(page, '设置').tap()
  await button(page, '退出登录').tap()
  await button(page, '确定').tap()
  // A browser lets hidden tabs rest.
  await other.bringToFront()
  await other.getByText('追风的阿杰').waitFor({ state: 'detached' })
  expect(await other.evaluate(() => localStorage.getItem('user'))).toBe('')
  await page.bringToFront()
  await page.getByText('登录').first().tap()
  await button(page, /^13800000002/).tap()
  await other.bringToFront()
  await other.getByText('小鹿看球').waitFor()
})

test('a download belongs to the tab that began it', async () => {
  const page = await app.gallery('files', { user: true })
  // Stretches the transfer, so that it is still running when the second tab tries to take it over.
  await app.control('nextTransfer', { fault: 'slow', seconds: 15 })
  const saved = page.waitForEvent('download')
  await button(page, 'download a replay').tap()
  // Some progress has to be made first, so that the other tab meets a download that has really
  // begun.
  await page.waitForFunction(() => Number(document.querySelector('progress')?.value) > 2)

  const other = await page.context().newPage()
  await openStop(other, 'downloadHistory')
  await button(other, /^(暂停|继续)下载$/).tap()
  await toast(other, '该视频正在另一个窗口中下载')
  await shot(other, 'download-elsewhere')
  const served = await (await fetch(`${app.origin()}/media/video/wide.mp4`)).arrayBuffer()
  // `path` waits for the download to finish. The saved file must equal the served one byte for
  // byte, so the tap in the other tab has neither cut it short nor mixed anything into it.
  expect((await readFile(await (await saved).path())).equals(Buffer.from(served))).toBe(true)
})
