/*
 * Checks that a save whose reply comes late still reaches the screen. Two tables describe the
 * cases, and one parameterised test runs over each. For SAVES, the form is filled in and sent, the
 * user goes back, and only then is the reply delivered, so the page below has to show the change.
 * For FORMS, the same form is opened again while its save is pending and has to end up with the
 * new value. In both, the leaving page must be gone before the reply is let through, or the test
 * would not show what happens without it.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { delayReply, hold } from './support/endpoints'
import { button, field, heading, tab } from './support/finders'
import { look } from './support/look'
import { pickPhotos } from './support/picker'

const app = useApp()
/** The top page's, since covered ones stay mounted. */
const tap = (page: Page, name: string | RegExp) => button(page, name).last().tap()

/**
 * One row of the first table. The test uses it in this order: open the screen as the user, fill in
 * the form, tap save while the endpoint's reply is kept back, go back, deliver, and look for what
 * shows returns.
 */
interface Save {
  /** The page that shows the thing, and whose it is. */
  on: string
  /**
   * Left out, it is 1001.
   */
  user?: string
  /** Opens the form above it and fills it in. */
  fill: (page: Page) => Promise<unknown>
  /** What sends it. */
  save: string
  /**
   * Must be the request that the save button sends, as its reply is the one kept back.
   */
  endpoint: string
  /** What that page shows then. */
  shows: (page: Page) => Locator
}

/**
 * Accepts what a picker stands at or was just set to. It returns only when the dialog has closed,
 * so the next tap goes to the form and not to the dialog.
 */
async function confirm(page: Page) {
  await button(page.getByRole('dialog'), '确定').last().tap()
  await closed(page)
}

/**
 * The keys go into the test names and the names of the screenshots. The fill of the match is also
 * used by FORMS to create a match that can be edited.
 */
const SAVES: Record<string, Save> = {
  "a team's name": {
    on: 'teamDetailsV2',
    fill: async (page) => {
      await tap(page, '修改资料')
      await field(page, '球队名称').fill('新青禾')
    },
    save: '保存',
    endpoint: 'TeamUpdate',
    shows: (page) => page.getByText('新青禾', { exact: true }),
  },
  'a match': {
    on: 'teamDetailsV2',
    fill: async (page) => {
      await tap(page, '创建比赛')
      await field(page, '比赛名称*').fill('今晚加赛')
      await field(page, '比赛场地*').fill('村口水泥地')
      await tap(page, '开始时间*')
      await confirm(page)
      await tap(page, '对手*')
      await page.getByPlaceholder('搜索球队...').fill('村口联队')
      await page.keyboard.press('Enter')
      await tap(page, '添加为对手')
    },
    save: '保存',
    endpoint: 'MatchCreate',
    // The row is recognised by the opponent's name, not by the name given to the match.
    shows: (page) => page.locator('[data-match]').filter({ hasText: '村口联队' }),
  },
  "a member's duty": {
    on: 'playerListView',
    fill: async (page) => {
      const row = page.getByRole('article').filter({ hasText: '欧阳守一' }).first()
      await button(row, '更多').tap()
      await button(row, '职务设置').tap()
      await tap(page, '队医')
    },
    save: '确定',
    endpoint: 'TeamDutySave',
    shows: (page) => page.getByRole('article').filter({ hasText: '欧阳守一' }).getByText('队医'),
  },
  'a new member': {
    on: 'teamDetailsV2',
    fill: async (page) => {
      await tap(page, /成员$/)
      await tap(page, '确认')
    },
    save: '确定',
    endpoint: 'TeamJoinConfirm',
    // The number stands before the label in the button's name, and the pattern is anchored so that
    // 17 must be the whole count.
    shows: (page) => button(page, /^17\s*成员$/),
  },
  "a team's entry": {
    on: 'competitionDetails:applying',
    fill: async (page) => {
      await tap(page, '球队报名')
      await page.getByRole('checkbox', { name: /青禾/ }).check()
    },
    save: '报名参赛',
    endpoint: 'TeamPating',
    shows: (page) => page.getByText('参赛球队 : 4'),
  },
  'a new album': {
    on: 'teamAlbum',
    fill: async (page) => {
      await tap(page, '新建相册')
      await tap(page, '上传封面')
      await pickPhotos(page)
      await page.getByPlaceholder('填写相册名称').fill('夏训')
    },
    save: '完成',
    endpoint: 'TeamAlbumCreate',
    shows: (page) => button(page, /^夏训/),
  },
  "an album's name": {
    on: 'teamAlbumDetail',
    fill: async (page) => {
      await tap(page, '编辑')
      await page.getByRole('textbox').fill('夏训')
    },
    save: '保存',
    endpoint: 'AlbumEdit',
    shows: (page) => heading(page, '夏训'),
  },
  'a photo': {
    on: 'teamAlbum',
    fill: async (page) => {
      await tap(page, /^还没来/)
      await tap(page, '上传照片')
      await tap(page, '添加图片')
      await pickPhotos(page)
      await tap(page, '完成')
    },
    save: '上传',
    endpoint: 'AlbumItemCreateList',
    shows: (page) => button(page, '第1张照片'),
  },
  "a court's name": {
    on: 'mineCourt',
    fill: async (page) => {
      await tap(page, '运河体育公园')
      await tap(page, '管理')
      await field(page, '球场名称').fill('新厂房球场')
    },
    save: '提交',
    endpoint: 'SportStadiumUpdate',
    shows: (page) => heading(page, '新厂房球场'),
  },
  'an organisation': {
    on: 'mineOrganizationView',
    fill: async (page) => {
      await tap(page, '机构入驻')
      await field(page, '机构名称*').fill('城北足球青训')
      await tap(page, '机构类型*')
      await page.getByRole('option', { name: '青训/俱乐部' }).tap()
      await confirm(page)
      await field(page, '联系人*').fill('陈俊杰')
      await field(page, '联系电话*').fill('13800000001')
    },
    save: '提交',
    endpoint: 'OrganizationApply',
    shows: (page) => page.getByText('城北足球青训'),
  },
  "an organisation's name": {
    on: 'manageOrganizationHomepage',
    fill: async (page) => {
      await tap(page, '机构信息')
      await field(page, '机构名称：').fill('杭州业余联')
    },
    save: '提交',
    endpoint: 'OrganizationSave',
    shows: (page) => heading(page, '杭州业余联'),
  },
  'a post': {
    on: 'circle:topic',
    fill: async (page) => {
      await tap(page, '发布')
      // The editor puts in the topic's tag by itself. Typing waits for it, so that the text comes
      // on top of the tag and not before it is there. The check reads innerText because the editor
      // is not read as an input's value.
      await expect.poll(() => field(page, '请输入内容').innerText()).toContain('#复盘打卡#')
      await page.keyboard.type('先跑五公里')
    },
    save: '发布',
    endpoint: 'CirclePost',
    shows: (page) => page.getByRole('article').filter({ hasText: '先跑五公里' }),
  },
  "a player's name": {
    on: 'mineArchives',
    fill: async (page) => {
      await tap(page, '编辑档案')
      await field(page, '球员姓名').fill('阿杰')
    },
    save: '保存',
    endpoint: 'PlayerUpdate',
    shows: (page) => heading(page, '阿杰'),
  },
  "a coach's career": {
    on: 'mine',
    user: '1005',
    // This case starts a career through 开启生涯, so it needs a user who is still offered that button,
    // hence 1005.
    fill: async (page) => {
      await tap(page, '我的档案')
      await tab(page, '教练').tap()
      await tap(page, '开启生涯')
      await tap(page, '所属城市*')
      // Takes the city the picker stands at, as does the training time further down.
      await confirm(page)
      await field(page, '身高*').fill('170')
      await field(page, '体重*').fill('60')
      await field(page, '所属单位*').fill('滨江体校')
      await tap(page, '选择照片')
      await pickPhotos(page)
      await tap(page, '最高证书等级*')
      await page.getByRole('option', { name: '中国足协D级' }).tap()
      await confirm(page)
      await tap(page, '是否有证*')
      // Exact, so that an option which merely contains 无 is not taken.
      await page.getByRole('option', { name: '无', exact: true }).tap()
      await confirm(page)
      await field(page, '培训讲师*').fill('周建国')
      await field(page, '培训地点*').fill('杭州')
      await tap(page, '培训时间*')
      await confirm(page)
    },
    save: '注册教练',
    endpoint: 'StartCoachingCareer',
    shows: (page) => page.getByText('周建国'),
  },
  "a user's name": {
    on: 'mine',
    fill: async (page) => {
      await tap(page, '头像')
      await field(page, '昵称').fill('改了名')
    },
    save: '保存',
    endpoint: 'UserInfoUpdate',
    shows: (page) => page.getByText('改了名', { exact: true }),
  },
}

test.each(Object.entries(SAVES))(
  '%s that is saved after Back shows on the page below',
  async (name, { on, user = '1001', fill, save, endpoint, shows }) => {
    const page = await app.screen(on, { user })
    await fill(page)
    await look(page)
    // The tap is handed over as a function so that the delay is in place before the request goes
    // out. What comes back lets the reply through.
    const deliver = await delayReply(page, endpoint, () => tap(page, save))
    await page.goBack()
    // Elements marked data-leaving belong to a page on its way out. With the form gone, the late
    // reply has to find its way to the page below without it.
    await page.locator('[data-leaving]').first().waitFor({ state: 'detached' })
    deliver()
    // Covered pages stay mounted and may hold the same text, so only a visible match counts.
    await shows(page).filter({ visible: true }).first().waitFor()
    await shot(page, `slow-${name}`)
  },
)

/**
 * One row of the second table. Opening is kept apart from reaching, because open runs twice,
 * before the change and again during the save, while reach runs once.
 */
interface Form {
  on: string
  /** Leads to the page that shows the thing. */
  reach?: (page: Page) => Promise<unknown>
  /** Opens it from there. */
  open: (page: Page) => Promise<unknown>
  /** What is changed in it, and must stand there again. */
  field: (page: Page) => Locator
  /**
   * The button's name, which openAgain taps on the topmost page.
   */
  save: string
  /**
   * Also serves as a pattern for the request's address, so it has to be spelt as the address has
   * it.
   */
  endpoint: string
}

const FORMS: Record<string, Form> = {
  'a team': {
    on: 'teamDetailsV2',
    open: (page) => tap(page, '修改资料'),
    field: (page) => field(page, '球队名称'),
    save: '保存',
    endpoint: 'TeamUpdate',
  },
  'a player': {
    on: 'mineArchives',
    open: (page) => tap(page, '编辑档案'),
    field: (page) => field(page, '球员姓名'),
    save: '保存',
    endpoint: 'PlayerUpdate',
  },
  'a member': {
    on: 'playerListView',
    open: async (page) => {
      const row = page.getByRole('article').filter({ hasText: '欧阳守一' }).first()
      // The entry may be out already when the form is opened for the second time, so 更多 is tapped
      // only if it is not visible. isVisible answers at once and does not wait.
      if (!(await button(row, '修改信息').isVisible())) await button(row, '更多').tap()
      await button(row, '修改信息').tap()
    },
    field: (page) => field(page, '队内昵称:'),
    save: '确定',
    endpoint: 'TeamPlayerSimpleInfoUpdate',
  },
  'an album': {
    on: 'teamAlbumDetail',
    open: (page) => tap(page, '编辑'),
    field: (page) => page.getByRole('textbox'),
    save: '保存',
    endpoint: 'AlbumEdit',
  },
  'an organisation': {
    on: 'manageOrganizationHomepage',
    open: (page) => tap(page, '机构信息'),
    field: (page) => field(page, '机构名称：'),
    save: '提交',
    endpoint: 'OrganizationSave',
  },
  'a court': {
    on: 'mineCourt',
    // Another test gives it the second name.
    reach: (page) => tap(page, /^(运河体育公园|新厂房球场)$/),
    open: (page) => tap(page, '管理'),
    field: (page) => field(page, '球场名称'),
    save: '提交',
    endpoint: 'SportStadiumUpdate',
  },
  'a match': {
    on: 'teamDetailsV2',
    // Creates a match of its own to edit, with the fill from the other table. The 更多 button is not
    // inside the match element but beside it, so the search starts from the parent.
    reach: async (page) => {
      await SAVES['a match'].fill(page)
      await tap(page, '保存')
      const row = page.locator('[data-match]').filter({ hasText: '村口联队' })
      await button(row.locator('..'), '更多').first().tap()
    },
    open: (page) => tap(page, '编辑'),
    field: (page) => field(page, '比赛名称*'),
    save: '保存',
    endpoint: 'matchInfoUpdate',
  },
  'the profile': {
    on: 'mine',
    open: (page) => tap(page, '头像'),
    field: (page) => field(page, '昵称'),
    save: '保存',
    endpoint: 'UserInfoUpdate',
  },
}

/** Saves slowly, goes back and opens the form again. What it shows then is awaited after the save. */
async function openAgain(page: Page, { open, save, endpoint }: Pick<Form, 'open' | 'save' | 'endpoint'>) {
  // The hold comes before the tap, otherwise the reply could be through before the form is opened
  // again.
  const release = await hold(page, endpoint)
  // Starts listening before the tap, since a request sent earlier than the wait would be missed.
  const sent = page.waitForRequest(new RegExp(endpoint))
  await tap(page, save)
  // Going back before the request has left could test a save that was never sent.
  await sent
  await page.goBack()
  await page.locator('[data-leaving]').first().waitFor({ state: 'detached' })
  // The form opens while the save is still pending, so it may start from the old data. Only then
  // is the reply released, and callers poll for the new value.
  await open(page)
  release()
}

test.each(Object.entries(FORMS))(
  'the form of %s, opened again during its save, shows what was saved',
  async (_, form) => {
    const page = await app.screen(form.on, { user: '1001' })
    // Rows without reach show the thing on their first screen already.
    await form.reach?.(page)
    await form.open(page)
    await form.field(page).fill('改过了')
    await openAgain(page, form)
    // Polled, because the old value may stand there until the save's reply has arrived.
    await expect.poll(() => form.field(page).inputValue()).toBe('改过了')
  },
)

test('a duty that is still being saved is chosen when its page opens again', async () => {
  const page = await app.screen('playerListView', { user: '1001' })
  const row = page.getByRole('article').filter({ hasText: '欧阳守一' }).first()
  await button(row, '更多').tap()
  // 更多 is tapped just once, above. This runs again after Back, so it counts on the row's entries
  // still being out then.
  const open = () => button(row, '职务设置').tap()
  await open()
  await tap(page, '翻译')
  // A duty is a pressed button and not a text field, so it does not fit the table, but openAgain
  // needs only these three members.
  await openAgain(page, { open, save: '确定', endpoint: 'TeamDutySave' })
  await page.getByRole('button', { name: '翻译', pressed: true }).waitFor()
})
