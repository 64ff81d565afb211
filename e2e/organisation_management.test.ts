/*
 * Walks through what managers and partners do with organisations: register and edit one, unfollow
 * and follow, confirm or end a cooperation, invite by a code, and offer a team or competition. The
 * tests act through the visible buttons and take toasts and changed labels as the result. Two go
 * further: one counts requests to prove that a double tap ends a single cooperation, and one
 * decodes the saved invitation picture.
 */
import jsQR from 'jsqr'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { endpointOf } from './support/endpoints'
import { back, button, field } from './support/finders'
import { pickLogo } from './support/picker'
import { savedPicture } from './support/pictures'
import { toast } from './support/toasts'

const app = useApp()
/**
 * Looks for 确定 inside the dialog only and waits until the dialog has closed, so that the next tap
 * reaches the form.
 */
const confirm = async (page: Page) => {
  await button(page.getByRole('dialog'), '确定').tap()
  await closed(page)
}

test('an organisation is registered, found again and given a face', async () => {
  const page = await app.screen('mineOrganizationView', { user: true, width: 320 })
  await page.getByText('杭州市业余体育联合会').waitFor()
  await button(page, '机构入驻').tap()
  await field(page, '机构名称*').fill('城北足球青训')
  // Only the name is filled in at this point, so the form has to refuse and keep what was entered.
  await button(page, '提交').tap()
  await toast(page, '表单未填写完整')
  await button(page, '机构类型*').tap()
  await page.getByRole('option', { name: '青训/俱乐部' }).tap()
  await confirm(page)
  await field(page, '联系人*').fill('陈俊杰先生你好')
  // The field keeps digits only and stops at eleven: 138-0000-0001-99 has thirteen, of which the
  // last two, 99, are dropped.
  await field(page, '联系电话*').fill('138-0000-0001-99')
  expect(await field(page, '联系电话*').inputValue()).toBe('13800000001')
  await shot(page, 'organisation-enter')
  await button(page, '提交').tap()
  await toast(page, '机构入驻成功')

  await button(page, '城北足球青训').tap()
  await button(page, '机构信息').tap()
  await button(page, '机构Logo：').tap()
  await pickLogo(page)
  await field(page, '机构名称：').fill('城北青训')
  await field(page, '请输入机构简介').fill('每周六上午训练')
  await button(page, '是否允许球队提交认证 允许').tap()
  await shot(page, 'organisation-edit')
  await button(page, '提交').tap()
  await toast(page, '机构信息修改成功')
  await page.getByRole('heading', { name: '城北青训' }).first().waitFor()
  await page.getByText('简介：每周六上午训练').first().waitFor()
  await back(page)
  await button(page, '城北青训').waitFor()
})

test('an organisation that is unfollowed on its own page can be followed again in the list', async () => {
  const page = await app.screen('mineOrganizationView', { user: true })
  await page.getByRole('tab', { name: '我关注的' }).tap()
  // The panels of both tabs can be in the document, so the row is taken from the one that isn't
  // hidden.
  const row = page.locator('[role=tabpanel][aria-hidden=false]').getByRole('article').first()
  await button(row, '取消关注').waitFor()
  await shot(page, 'organisations-followed')
  await row.getByRole('button').first().tap()
  await button(page, '已关注').tap()
  await toast(page, '取消关注成功')
  await page.goBack()
  // The row has to stay in the list after the unfollowing, with its button turned round, or there
  // would be no way to follow again from here.
  await button(row, '+ 关注').waitFor()
})

test('a manager sees the figures, confirms a request and ends a cooperation', async () => {
  const page = await app.screen('manageOrganizationHomepage', { user: true })
  await shot(page, 'organisation-home')
  const tile = button(page, '青训俱乐部')
  await tile.tap()
  const row = (name: string) => page.getByRole('article').filter({ hasText: name })
  const asking = button(row('新芽青训俱乐部'), '确认合作')
  await asking.waitFor()
  // Counting starts after the first rows have arrived, so the initial load isn't included. The
  // expected 0 means that confirming and ending change the rows in place; a reload might also
  // apply the unsent search word.
  let loads = 0
  page.on('request', (request) => {
    if (endpointOf(request.url()) === 'MyCooperationList') loads++
  })
  // It is searched for only when it is submitted.
  await page.getByPlaceholder('搜索青训/俱乐部').fill('运河')
  await asking.tap()
  await toast(page, '确认合作成功')
  const first = button(row('运河夜跑与夜球俱乐部'), '取消合作')
  let ended = 0
  page.on('request', (request) => {
    if (endpointOf(request.url()) === 'CooperationReject') ended++
  })
  // A second tap that comes just as the next row has moved under the finger.
  await first.evaluate((element) => {
    // The position is noted before the tap, while the button is still in the page.
    const { x, y } = element.getBoundingClientRect()
    const taps = new MutationObserver(() => {
      // Changes that leave the button in place are passed over. Once it has gone, the observer
      // stops itself, so that exactly one extra click is sent.
      if (element.isConnected) return
      taps.disconnect()
      // Clicks 9 pixels inside the old corner, on whatever has moved there, which may be the same
      // button of the next row.
      document.elementFromPoint(x + 9, y + 9)?.dispatchEvent(new MouseEvent('click', { bubbles: true }))
    })
    taps.observe(document.body, { childList: true, subtree: true })
  })
  await first.tap()
  await toast(page, '取消合作成功')
  await first.waitFor({ state: 'detached' })
  // A trial checks that the button could be tapped but doesn't tap it, so the neighbouring
  // cooperation remains.
  await button(row('新芽青训俱乐部'), '取消合作').tap({ trial: true })
  expect([ended, loads]).toEqual([1, 0])
  await shot(page, 'organisation-partners')
})

test('an invitation with a template has a code that can be read', async () => {
  const page = await app.screen('mineCooperationOrganizationList:competitions', { user: true })
  await button(page, '邀请赛事入驻').tap()
  const sheet = page.getByRole('dialog')
  // Nothing has been chosen yet, so this first tap must be refused and leave the sheet open.
  await button(sheet, '使用此赛事作为入驻模板').tap()
  await toast(page, '请先选择一个赛事，作为模板')
  await button(sheet, '杭州城市足球超级联赛').tap()
  await shot(page, 'organisation-invite')
  await button(sheet, '使用此赛事作为入驻模板').tap()
  await page.getByText('扫码管理赛事').waitFor()
  await shot(page, 'organisation-invitation')
  await button(page, '更多').last().tap()
  // The tap is handed over as a function, so that the helper decides when the download starts.
  const { width, height, pixels } = await savedPicture(page, 'invitation', () => button(page, '下载').tap())
  // The right half has the code of the mini program.
  const half = Math.floor(width / 2)
  // jsQR returns a single code, so it gets the left half alone. The half is a whole number because
  // the pixel data must match width and height exactly.
  const address = jsQR(await pixels([0, 0, half, height]), half, height)?.data
  // Each id needs at least one digit, so an address with an empty or undefined id fails.
  expect(address).toMatch(
    /CompetitionApplication\?seasonID=\d+&compTemplateID=\d+&registerOrgID=\d+&sportType=0/,
  )
  expect(address).not.toContain('token')
})

test('another user offers a team, which takes a code, and a competition, which has to wait', async () => {
  const teams = await app.screen('cooperationTeamList')
  const team = teams.getByRole('article').filter({ hasText: '钱塘潮' })
  await button(team, '申请合作').tap()
  await teams.getByRole('dialog').getByRole('textbox').fill('2468')
  await button(teams, '进入入驻').tap()
  await toast(teams, '发起合作成功')
  await button(team, '取消合作').waitFor()
  await shot(teams, 'organisation-offer')

  // Unlike the team, the competition asks for no code here. Its row changes to waiting for the
  // other side's answer.
  const competitions = await app.screen('cooperationCompetitionList')
  const competition = competitions.getByRole('article').filter({ hasText: '西湖足球公开赛' })
  await button(competition, '发起合作').tap()
  await competition.getByText('待对方确认').waitFor()
  await shot(competitions, 'organisation-waits')
})
