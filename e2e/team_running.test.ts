import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { fail, hold, loseReplies, refuse } from './support/endpoints'
import { dismissKeyboard } from './support/fields'
import { back, button, field } from './support/finders'
import { pickLogo } from './support/picker'
import { toast, toasts } from './support/toasts'
import { drag, restingBox } from './support/touch'

const app = useApp()
const confirm = async (page: Page) => {
  await button(page.getByRole('dialog'), '确定').tap()
  await closed(page)
}

test('a team is created with a logo, and what was typed outlasts a failed upload', async () => {
  const page = await app.screen('createTeam', { user: true })
  const submit = button(page, '创建球队')
  await submit.tap()
  await toast(page, '球队名称不能为空')
  await field(page, '请输入球队名称（15字以内）').fill('一二三四五六七八九十一二三四五六')
  await field(page, '入队验证码').fill('a12-345')
  expect(await field(page, '入队验证码').inputValue()).toBe('1234')
  await page.getByText('足球').tap()
  await confirm(page)
  expect(await field(page, '入队验证码').inputValue()).toBe('')
  await page.getByText('球队所在位置').tap()
  await confirm(page)
  await submit.tap()
  await toast(page, '必须上传一张图片作为球队logo')
  await button(page, '一二三四五六七八九十一二三四五').tap()
  await pickLogo(page)
  await shot(page, 'team-create')

  await app.control('nextTransfer', { fault: 'refuse' })
  await submit.tap()
  await toast(page, '球队LOGO上传失败')
  await submit.tap()
  await toast(page, '球队创建成功')
  await submit.waitFor({ state: 'detached' })
})

test("a team's data is changed and read back", async () => {
  const page = await app.screen('modifyTeamInfo', { user: true })
  await field(page, '球队名称').fill('')
  await button(page, '保存').tap()
  await toast(page, '球队名称不能为空')
  await field(page, '球队名称').fill('青禾联二队')
  await field(page, '领队电话').fill('+86 138 0000 0001')
  await field(page, '快来编辑你的球队简介~').fill('周三晚上八点训练')
  await button(page, '客场球服').tap()
  await page.getByRole('option', { name: '红白混合' }).tap()
  await confirm(page)
  // Still being spelt when the button further down is tapped.
  await field(page, '球队简称').fill('')
  const ime = await page.context().newCDPSession(page)
  await ime.send('Input.imeSetComposition', { text: '青禾', selectionStart: 2, selectionEnd: 2 })
  const save = await hold(page, 'TeamUpdate')
  await button(page, '保存').tap()
  await button(page, '提交中...').waitFor()
  // What is on its way is what shows.
  const { centre } = await restingBox(field(page, '球队简称'))
  await page.touchscreen.tap(...centre)
  await page.keyboard.type('三队')
  expect(await field(page, '球队简称').inputValue()).toBe('青禾')
  save()
  await toast(page, '球队信息修改成功')

  const again = await app.screen('modifyTeamInfo', { user: true })
  expect(await field(again, '球队名称').inputValue()).toBe('青禾联二队')
  expect(await field(again, '领队电话').inputValue()).toBe('13800000001')
  expect(await field(again, '球队简称').inputValue()).toBe('青禾')
  expect(await field(again, '快来编辑你的球队简介~').inputValue()).toBe('周三晚上八点训练')
  await again.getByRole('img', { name: '红白混合' }).waitFor()
  await shot(again, 'team-modified')
})

test('a manager changes a number, sets duties, lets an applicant in and calls a player', async () => {
  const page = await app.screen('playerListView', { user: true })
  const row = (text: string) => page.getByRole('article').filter({ hasText: text })
  await button(row('欧阳守一').first(), '修改欧阳守一的信息').tap()
  await field(page, '队内昵称:').fill('大门')
  await field(page, '号码第1位').tap()
  await page.keyboard.type('9a9')
  // A tap alone changes nothing.
  await field(page, '号码第1位').tap()
  await shot(page, 'member-edit')
  const mend = await refuse(page, 'TeamPlayerSimpleInfoUpdate', '号码已被占用', 500)
  await button(page, '确定').tap()
  await toast(page, '保存失败: 号码已被占用')
  await mend()
  await confirm(page)
  await toast(page, '保存成功')
  const keeper = row('大门')
  await keeper.getByText('99', { exact: true }).waitFor()
  await button(keeper, '修改大门的信息').tap()
  await field(page, '队内昵称:').tap()
  await dismissKeyboard(page)
  await page.goBack()
  await closed(page)

  await button(keeper, '更多').tap()
  await button(keeper, '职务设置').tap()
  await button(page, '队医').tap()
  await button(page, '翻译').tap()
  await button(page, '确定').tap()
  await keeper.getByText('翻译队医').waitFor()
  await button(keeper, '职务设置').tap()
  await button(page, '队务').tap()
  const answer = await loseReplies(page, 'TeamDutySave')
  await button(page, '确定').tap()
  await toast(page, '未能确认是否成功，请先查看成员列表')
  await answer()
  await back(page)
  await keeper.getByText('翻译队务队医').waitFor()

  await button(keeper, '拨打电话').tap()
  await page.getByText('13800000006').waitFor()
  await button(page.getByRole('dialog'), '取消').tap()
  await closed(page)

  await button(page, '确认').tap()
  await confirm(page)
  await page.getByText('球员数目: 17').waitFor()
  await shot(page, 'members')
})

/** Where the marker stands on the pitch. */
async function placeOf(page: Page, marker: string) {
  const { x, y } = await restingBox(button(page, new RegExp(`^${marker} `)))
  return [Math.round(x), Math.round(y)]
}

test('a player dragged with the mouse stands there for everybody once it is saved', async () => {
  const page = await app.screen('teamSquadSetting', { user: true, desk: true })
  const striker = button(page, /^F1 /)
  const { centre } = await restingBox(striker)
  await page.mouse.move(...centre)
  await page.mouse.down()
  await page.locator('[data-held]').waitFor()
  await page.mouse.move(centre[0] - 90, centre[1] + 60, { steps: 3 })
  await page.mouse.up()
  const dropped = await placeOf(page, 'F1')
  expect(dropped[0]).toBeLessThan(centre[0] - 90)
  expect(await striker.getAttribute('aria-pressed')).toBe('false')

  const mend = await fail(page, 'SaveTeamLineUp')
  await button(page, '保存').click()
  await toast(page, '未能确认是否成功')
  await mend()
  await button(page, '保存').click()
  await toast(page, '保存成功')
  expect(await toasts(page)).toHaveLength(2)

  const visitor = await app.screen('teamSquadSetting:visitor')
  expect(await placeOf(visitor, 'F1')).toEqual(dropped)
  expect(await button(visitor, '保存').count()).toBe(0)
  await shot(visitor, 'line-up')
})

test('a finger that has held a player drags it, and another takes its place', async () => {
  const page = await app.screen('teamSquadSetting', { user: true })
  const [x, y] = (await restingBox(button(page, /^F1 /))).centre
  const isHeld = () => page.locator('[data-held]').waitFor()
  await drag(page, [x, y], [x + 60, y + 200], undefined, isHeld)
  const dropped = await placeOf(page, 'F1')
  expect(dropped[1]).toBeGreaterThan(y + 100)
  // The browser takes a tap right after a swift drag for the end of its fling.
  const select = async () => {
    await button(page, /^F1 /).tap()
    return button(page, /^F1 /).getAttribute('aria-pressed')
  }
  await expect.poll(select).toBe('true')
  await button(page, '17 马承鹏').tap()
  await button(page, 'F1 马承鹏').waitFor()
  expect(await placeOf(page, 'F1')).toEqual(dropped)
})

test('a roster is sorted, and its posters show the players in the same order', async () => {
  const page = await app.screen('contestantsListView')
  const players = page.getByRole('article').filter({ has: page.locator('time') })
  const passed = () => players.filter({ hasText: '已通过' }).getByRole('heading').allTextContents()
  await players.first().waitFor()
  const byTime = await passed()
  await button(page, '排序').tap()
  await expect.poll(passed).not.toEqual(byTime)
  await button(page, '排序').tap()
  await expect.poll(passed).toEqual(byTime)
  await button(page, '分享').tap()
  await page.getByRole('option', { name: '图文形式' }).tap()
  await confirm(page)
  await expect
    .poll(() => page.getByRole('article').last().textContent())
    .toMatch(new RegExp(byTime.join('.*'), 's'))
  await shot(page, 'roster-poster')
})
