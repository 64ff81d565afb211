/*
 * Follows a team's matches and entries from the manager's side: pinning a team, creating, editing
 * and deleting matches, and withdrawing from a competition. The forms are first sent incomplete or
 * with a call that fails, and then put right without being filled in anew, which shows that they
 * keep their contents. Small helpers inside the tests repeat a whole dialogue, and wait for its
 * sheet or screen to go before the next step touches what lies beneath.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { fail, refuse } from './support/endpoints'
import { button, heading } from './support/finders'
import { toast } from './support/toasts'

const app = useApp()
const rowOf = (page: Page, title: string) => page.locator('[data-item-index]').filter({ hasText: title })
/**
 * Looks only in the tab panel that is shown, since hidden ones can be in the document too and
 * would upset `first()`.
 */
const rows = (page: Page) => page.locator('[role=tabpanel][aria-hidden=false]').getByRole('article')

test('a pinned team stays on top after a restart', async () => {
  const page = await app.screen('mineTeam', { user: true })
  const hoops = rows(page).filter({ hasText: '滨江猛虎' })
  await button(hoops, '更多操作').tap()
  await button(hoops, '置顶').tap()
  await expect.poll(() => rows(page).first().innerText()).toContain('滨江猛虎')
  await shot(page, 'my-teams')
  // The reload drops all that the page held in memory, so the order has to come from what was
  // stored.
  await page.reload()
  await expect.poll(() => rows(page).first().innerText()).toContain('滨江猛虎')
})

test('a manager creates matches against a team and a typed name, edits one and deletes the other', async () => {
  const page = await app.screen('teamDetailsV2', { user: true })
  await page.getByRole('tab', { name: '赛程' }).tap()

  // Fills in the form for a match and saves it twice, first with a blank venue and then with a
  // real one. `choose` picks the opponent and has to end with the chooser closing, because the
  // wait after it lasts until that has gone.
  async function create(title: string, choose: () => Promise<unknown>) {
    await button(page, '创建比赛').tap()
    await page.getByLabel('比赛名称*').fill(title)
    await button(page, '开始时间*').tap()
    await button(page, '确定').tap()
    await closed(page)
    // Three spaces must count as empty. All else is filled in by the first save, so the venue is
    // what makes it fail.
    await page.getByLabel('比赛场地*').fill('   ')
    await button(page, '对手*').tap()
    await heading(page, '添加非平台球队').waitFor()
    await choose()
    await heading(page, '选择对手').waitFor({ state: 'detached' })
    await button(page, '保存').tap()
    await toast(page, '表单未填写完整')
    await page.getByLabel('比赛场地*').fill('村口水泥地')
    await shot(page, `match-${title}`)
    await button(page, '保存').tap()
    await toast(page, '比赛创建成功')
    await heading(page, '创建比赛').waitFor({ state: 'detached' })
  }
  const search = async (name: string) => {
    await page.getByPlaceholder('搜索球队...').fill(name)
    await page.keyboard.press('Enter')
  }
  // The first pick is the home team itself. It is refused, but the chooser closes all the same, so
  // the opponent's row has to be opened a second time before another team can be searched for.
  await create('周末约战', async () => {
    await search('青禾联')
    await button(page, '青禾联').last().tap()
    await toast(page, '主队与客队不能选择同一支队伍')
    await heading(page, '选择对手').waitFor({ state: 'detached' })
    await button(page, '对手*').tap()
    await search('城北狼群')
    await button(page, '城北狼群').tap()
  })
  await create('街坊友谊赛', async () => {
    await search('隔壁老王队')
    await page.getByText('暂无搜索结果').waitFor()
    await shot(page, 'match-opponent')
    // While another name is being typed, there is nothing to add.
    const [field, add] = [page.getByPlaceholder('搜索球队...'), button(page, '添加为对手')]
    // The name differs from the one last searched for, as Enter wasn't pressed, so the button is
    // off. Typing the searched name again turns it back on, and `tap` waits for that.
    await field.fill('隔壁小王队')
    expect(await add.isDisabled()).toBe(true)
    await field.fill('隔壁老王队')
    await add.tap()
  })
  const match = (title: string) => rowOf(page, title)
  await match('街坊友谊赛').waitFor()
  await shot(page, 'match-schedule')

  await button(match('街坊友谊赛'), '更多').tap()
  await button(page, '编辑').tap()
  await page.getByLabel('比赛名称*').fill('改名后的比赛')
  await button(page, '保存').tap()
  await toast(page, '比赛修改成功')
  // The opponent has no team on the platform, only a typed name, and that name must survive an
  // edit of the title. From here on the row is found by its new title.
  await match('改名后的比赛').getByText('隔壁老王队').waitFor()
  await button(match('改名后的比赛'), '更多').tap()
  await button(page, '删除').tap()
  await button(page, '确定').tap()
  await toast(page, '删除赛程成功')
  await expect.poll(() => match('改名后的比赛').count()).toBe(0)
  // The other match must outlast the deletion.
  await match('周末约战').waitFor()
})

test('one entry is looked at, another withdrawn', async () => {
  const page = await app.screen('teamEnterForCompetition', { user: '1003' })
  const entry = page.getByRole('article').filter({ hasText: '运河新秀' })
  await button(entry, '查看').tap()
  await page
    .frameLocator('iframe')
    .getByText(/提交|保存/)
    .first()
    .waitFor()
  await page.goBack()
  await page.locator('iframe').waitFor({ state: 'detached' })
  // The call is answered with status 422 and this message, and the toast must show the message as
  // it is. The entry stays, so it can be withdrawn again after `mend`.
  const mend = await refuse(page, 'TeamPatingCancel', '报名已截止', 422)
  const withdraw = async () => {
    await button(entry, '删除').tap()
    await button(page, '确定').tap()
  }
  await withdraw()
  await toast(page, '报名已截止')
  await mend()
  // Both attempts tap a button of the same name, so the first dialog must be gone before the
  // second is opened.
  await closed(page)
  await withdraw()
  await toast(page, '球队取消报名成功')
  await expect.poll(() => entry.count()).toBe(0)
  expect(await page.getByText('最近三天').count()).toBe(0)
})

test('a match between two of the own teams keeps what was typed until it is complete', async () => {
  const page = await app.screen('createMatch', { user: true })
  // Without an `option` it confirms what the picker already stands on. That is how the home and
  // the away team come out the same below, which is refused until another one is picked by its
  // exact name.
  const pick = async (row: string, option?: string) => {
    await button(page, row).tap()
    if (option) await page.getByRole('option', { name: option, exact: true }).tap()
    await button(page, '确定').tap()
    await closed(page)
  }
  await page.getByLabel('比赛名称').fill('队内对抗')
  await button(page, '创建').tap()
  await toast(page, '表单未填写完整')
  await pick('赛制选择', '5')
  await pick('地区')
  await pick('主队名称')
  await pick('客队名称')
  await toast(page, '主队与客队不能选择同一支队伍')
  await pick('客队名称', '之江理工大学机械工程学院校友足球俱乐部')
  await pick('比赛时间')
  await page.getByLabel('场馆名称').fill('校园球场')
  await shot(page, 'create-match')
  // The failure leaves open whether the match was created, so the toast sends the user to the
  // schedule. The next try therefore has a confirmation of its own before it goes through.
  const mend = await fail(page, 'MatchCreate')
  await button(page, '创建').tap()
  await toast(page, '未能确认是否成功，请先查看赛程')
  await mend()
  await button(page, '创建').tap()
  await button(page, '确定').tap()
  await toast(page, '比赛创建成功')
})
