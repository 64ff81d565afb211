/*
 * Drives the account pages end to end: signing in by SMS, password or another provider,
 * registering, resetting a password, editing and deleting a profile, and the real-name check. The
 * steps go through the visible page, and the results are then read from the page, from
 * `localStorage` or from the record that `stored` fetches. `smsCode` is the shared detour for a
 * code: it presses the given button, solves the captcha and returns the digits. Some tests make a
 * request fail or lose its reply before the step that sends it.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { fail, holdFiles, loseReplies } from './support/endpoints'
import { pickPhotos } from './support/picker'
import { toast } from './support/toasts'

const app = useApp()

/**
 * Takes the last match in document order, since a page underneath can hold a button of the same
 * name and Playwright refuses to click an ambiguous locator.
 */
const tap = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().click()
const fill = (page: Page, hint: string, text: string) => page.getByPlaceholder(hint).last().fill(text)
const stored = (id: string) => app.control<Record<string, unknown>>('signIn', { id })

const openMine = (page: Page) => page.getByRole('navigation').getByText('我的').click()

/** Passes the captcha and reads the code off the incoming message. */
async function smsCode(page: Page, button: string): Promise<string> {
  await tap(page, button)
  const captcha = page.frameLocator('iframe[title=安全验证]')
  await captcha.getByRole('img').waitFor()
  await captcha.getByRole('textbox').fill(await app.control<string>('captchaAnswer'))
  await captcha.getByRole('button', { name: '确定' }).click()
  const sms = page.getByText('【Korvel】')
  const [code] = (await sms.innerText()).match(/\d{6}/) ?? ['']
  await page.getByRole('timer').waitFor()
  await shot(page, `sms-${button}`)
  await sms.click()
  return code
}

test('a new number signs in with its SMS code and sets up a profile', async () => {
  const page = await app.open()
  await openMine(page)
  await tap(page, '点击登录')
  await tap(page, '其他方式登录')
  // The number is typed with country code and spaces, yet has to be stored as the bare
  // 13912345678, as the check at the end shows.
  await fill(page, '请输入手机号码', '+86 139 1234 5678')
  await fill(page, '请输入验证码', await smsCode(page, '发送验证码'))
  // The first attempt comes before the consent box is ticked and must end in the reminder. The
  // second uses the same code, so the refused attempt must not have used it up.
  await tap(page, '登录')
  await toast(page, '请阅读并同意Korvel用户协议')
  await page.getByLabel('我已阅读并同意').check()
  await tap(page, '登录')
  await tap(page, '自定义头像')
  await pickPhotos(page)
  await page.getByRole('button', { name: '自定义头像', pressed: true }).waitFor()
  await shot(page, 'first-avatar')
  await tap(page, '下一步')
  await fill(page, '2-15个字符', '新来的')
  await tap(page, '完成')
  await page.getByText('登录后体验更多精彩').waitFor({ state: 'detached' })
  await page.getByRole('button', { name: '新来的' }).waitFor()
  await shot(page, 'mine-new-user')
  expect(await stored('1062')).toMatchObject({
    phoneNo: '13912345678',
    nickName: '新来的',
    photo: expect.stringMatching(/UserAvatar\/1062\.\w+\?v=/),
  })
})

test('the registration form signs a new number in, at once after a mistyped one', async () => {
  const page = await app.screen('register')
  await fill(page, '请输入手机号码', '13911112223')
  await smsCode(page, '免费获取')
  // The countdown belongs to the number, not to the form: another number removes it, and going
  // back to the first brings it up again because its wait is still running. That is why the
  // corrected number can ask for a code at once.
  await fill(page, '请输入手机号码', '13911112222')
  await page.getByRole('timer').waitFor({ state: 'detached' })
  await fill(page, '请输入手机号码', '13911112223')
  await page.getByRole('timer').waitFor()
  await fill(page, '请输入手机号码', '13911112222')
  await fill(page, '请输入验证码', await smsCode(page, '免费获取'))
  await tap(page, '注册')
  await toast(page, '注册成功')
  expect(await page.evaluate(() => JSON.parse(localStorage.user).phoneNo)).toBe('13911112222')
})

test('a forgotten password is reset, and signs in', async () => {
  const page = await app.open()
  await openMine(page)
  await tap(page, '点击登录')
  await tap(page, '其他方式登录')
  await page.getByRole('tab', { name: '账号登录' }).click()
  await shot(page, 'login-password')
  await tap(page, '忘记密码')
  // Needs `exact`, because a hint is otherwise matched as a part, and 请输入手机号 is also the start of
  // 请输入手机号码.
  await page.getByPlaceholder('请输入手机号', { exact: true }).fill('138 0000 0004')
  const track = await page.getByRole('slider').boundingBox()
  // The handle is gripped 20 px inside the track and pulled to x = 374 in the window, in three
  // moves so that the page sees a drag and not a single jump.
  await page.getByRole('slider').hover({ position: { x: 20, y: 20 } })
  await page.mouse.down()
  await page.mouse.move(374, track?.y ?? 0, { steps: 3 })
  await page.mouse.up()
  await shot(page, 'forgotten')
  await tap(page, '下一步')
  // This page shows the first three and last two digits, so 13800000004 becomes 138****04. The
  // profile further down shows the last four instead.
  await page.getByText('138****04').waitFor()
  await fill(page, '输入验证码', await smsCode(page, '获取验证码'))
  await tap(page, '下一步')
  await fill(page, '请输入新密码', 'new secret')
  await fill(page, '请确认新密码', 'new secret')
  // With the request failing, the page can't know whether the password was changed. It therefore
  // first advises trying the new one, and a second press has to be confirmed before it is sent.
  const mend = await fail(page, 'UserResetPwd')
  await tap(page, '完成')
  await toast(page, '请先查看新密码能否登录')
  await mend()
  await tap(page, '完成')
  await page.getByText('上次可能已成功，仍要提交吗？').waitFor()
  await tap(page, '确定')
  await toast(page, '重置成功')
  await fill(page, '请输入账号', '13800000004')
  await fill(page, '请输入密码', 'new secret')
  await page.getByLabel('我已阅读并同意').check()
  await tap(page, '登录')
  await page.getByText('登录后体验更多精彩').waitFor({ state: 'detached' })
  // Searches the whole storage as one string, so the password is found under whatever key it might
  // have been kept.
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('new secret')
})

test.each([
  ['android', '微信登录', /只用微信的小周/, false],
  ['ios', 'QQ登录', /追球少年/, true],
  ['ios', '通过 Apple 登录', /苹果球迷/, true],
])('on %s, %s', async (host, button, account, isNew) => {
  const page = await app.open()
  await page.goto(`/?host=${host}&route=/login`)
  await page.getByLabel('我已阅读并同意').check()
  await shot(page, `login-${host}`)
  await tap(page, button)
  await tap(page, account)
  // The address can change before the user is stored, so the token is awaited first.
  await page.waitForFunction(() => localStorage.getItem('user')?.includes('accessToken'))
  if (isNew) {
    await page.getByRole('heading', { name: '真棒！选择你喜欢的头像吧' }).waitFor()
    await tap(page, '返回')
  }
  // The login closes by leaving its address. A phone that is put away on that way may hang.
  await page.waitForURL((url) => !url.searchParams.has('route'))
})

test('the profile keeps its edits and a binding made meanwhile; then the account is deleted, though the answers are lost', async () => {
  const page = await app.open({ user: true })
  await openMine(page)
  await tap(page, '头像')
  await page.getByLabel('昵称').fill('改了名')
  // The limit of five counts what a reader sees as one character. The flag is two code points and
  // the family five, yet each counts as one: three characters, flag and family make five, and the
  // final 五 is dropped.
  await page.getByLabel('紧急联系人', { exact: true }).fill('一二三🇨🇳👨‍👩‍👧五')
  expect(await page.getByLabel('紧急联系人', { exact: true }).inputValue()).toBe('一二三🇨🇳👨‍👩‍👧')
  // Twelve digits with dashes; the dashes go and the number is cut to eleven, which leaves the
  // 13900001111 expected below.
  await page.getByLabel('紧急联系人电话').fill('139-0000-1111-2')
  for (const row of [/^身高/, /^地区/, /^出生日期/]) {
    await tap(page, row)
    await tap(page, '确定')
    // Each picker must have left the document before the next row is tapped, or 确定 could hit the
    // one still closing.
    await page.getByRole('listbox').first().waitFor({ state: 'detached' })
  }
  await tap(page, /^头像/)
  await tap(page, '头像3')
  await shot(page, 'avatar-chooser')
  await tap(page, '保存')
  await tap(page, /^绑定微信/)
  await tap(page, /球场小旋风/)
  await tap(page, /^绑定微信 ?已绑定/)
  await tap(page, '更换绑定')
  await tap(page, /周末门将/)
  await page.getByRole('heading', { name: '周末门将' }).waitFor()
  await shot(page, 'wechat')
  await tap(page, '返回')
  await tap(page, /^绑定手机号/)
  await fill(page, '请输入新手机号码', '13700001111')
  await fill(page, '请输入验证码', await smsCode(page, '免费获取'))
  // The reply to the new binding is lost on its way, and the page still has to arrive at the
  // success message.
  await loseReplies(page, 'UserPhoneChangeBinding')
  await tap(page, '完成')
  await toast(page, '改绑成功')
  await page.getByText('137****1111').waitFor()
  await page.getByText('改绑手机号').waitFor({ state: 'detached' })
  await shot(page, 'profile')
  // The form was opened before the phone and WeChat bindings changed. Saving it must write the
  // edited fields without putting the former bindings back, so the record is checked for both.
  await tap(page, '保存')
  await toast(page, '保存成功')
  const saved = {
    nickName: '改了名',
    height: '165',
    city: expect.stringContaining('杭州'),
    emergencyContactPhone: '13900001111',
  }
  expect(await stored('1001')).toMatchObject({ ...saved, phoneNo: '13700001111', wechatNickname: '周末门将' })

  const again = await app.screen('userDetails')
  await loseReplies(again, 'UserWrittenOff')
  // The page of the assets comes only after the account has gone.
  const release = await holdFiles(again, /tovaweb/)
  await tap(again, '注销账号')
  await again.getByText('我的数字资产一览').waitFor()
  await shot(again, 'deletion')
  await tap(again, '申请注销')
  await tap(again, '确定')
  await again.getByText('账号已注销').waitFor()
  release()
  expect(await again.locator('iframe').count()).toBe(0)
  await tap(again, '确定')
  // Hidden headings are included so that the wait ends when the page has left the document, not
  // when it is merely covered.
  await again.getByRole('heading', { name: '个人信息', includeHidden: true }).waitFor({ state: 'detached' })
})

test('on iOS, a user without a phone binds one, changes the password and passes the real-name check', async () => {
  const page = await app.phone({ user: '1061' })
  await page.goto('/?host=ios')
  await openMine(page)
  await tap(page, '头像')
  await tap(page, '修改密码')
  await fill(page, '请输入手机号码', '13700002222')
  await fill(page, '请输入验证码', await smsCode(page, '免费获取'))
  await tap(page, '完成')
  await page.getByText('手机绑定').waitFor({ state: 'detached' })
  await tap(page, '修改密码')
  await fill(page, '输入验证码', await smsCode(page, '获取验证码'))
  await tap(page, '下一步')
  await fill(page, '请输入新密码', 'other secret')
  // Enter has to move the focus to the second field, as the next text goes to whatever has the
  // focus. The second Enter submits.
  await page.keyboard.press('Enter')
  await page.keyboard.type('other secret')
  await page.keyboard.press('Enter')
  await toast(page, '重置成功')
  // `tap` takes the last match, so the closing page must be gone before 返回 is pressed.
  await page.getByText('重置密码', { exact: true }).waitFor({ state: 'detached' })
  await page.getByRole('heading', { name: '个人信息' }).waitFor()
  await tap(page, '返回')

  await tap(page, '身份认证')
  await page.getByText('我司的相关措施').waitFor()
  await shot(page, 'real-name-explanation')
  await tap(page, '确定')
  await fill(page, '请输入真实姓名', '周小小')
  await fill(page, '请输入身份证号码', '330100199202020021')
  // The hint is matched as a part and fits the name and ID fields too; the code field is the last
  // of them.
  await fill(page, '请输入', await smsCode(page, '获取验证码'))
  await shot(page, 'real-name')
  await tap(page, '校验')
  await tap(page, '核验通过')
  await toast(page, '实名认证成功')
  // The next tap depends on this status: with 1 stored, 身份认证 answers with a message instead of
  // opening the form again.
  await page.waitForFunction(() => JSON.parse(localStorage.user).authStatus === 1)
  await tap(page, '身份认证')
  await toast(page, '您已通过实名认证')
})

test('the real-name check passes by card after a failed face check, and with its last answer lost', async () => {
  const page = await app.open({ user: '1006' })
  await openMine(page)
  await tap(page, '身份认证')
  await tap(page, '确定')
  await fill(page, '请输入真实姓名', '李雷')
  await fill(page, '请输入身份证号码', '33010019900101003X')
  // Kept in a variable because the second way uses the same code after the face check has failed.
  const code = await smsCode(page, '获取验证码')
  await fill(page, '请输入', code)
  await tap(page, '校验')
  await tap(page, '核验失败')
  await toast(page, '实名认证失败，请稍后重试~')
  await page.getByRole('tab', { name: '方式二' }).click()
  await fill(page, '请输入', code)
  await tap(page, '拍摄身份证正反面')
  // Set up just before the last step, so that the earlier failed check still gets its answer.
  await loseReplies(page, 'UserValidation')
  await tap(page, /识别成功/)
  await tap(page, '核验通过')
  await toast(page, '实名认证成功')
  expect((await stored('1006')).authStatus).toBe(1)
})
