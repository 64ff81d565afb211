/*
 * Exercises the app's dialogs: comments, confirmation, live room, mentions, the start notice and
 * the daily prompt. Tests open them from a gallery page or the running app, act by click or touch,
 * and then look at the dialog, a toast, stored values or the reports that arrived. Several tests
 * make an endpoint fail first and mend it later within the same dialog, so they also show that it
 * can be used again after an error. `closed` is awaited before the next step wherever a leaving
 * dialog could still catch a tap.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { fail, refuse } from './support/endpoints'
import { typedText } from './support/fields'
import { backArrow } from './support/finders'
import { toast } from './support/toasts'
import { quickTaps, restingBox } from './support/touch'

const app = useApp()

/**
 * The exact name keeps `comments` apart from `no comments`, and `first` settles for the earliest
 * match where a name occurs more than once.
 */
const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first().click()
const lastReport = async () => (await app.control<object[]>('reports')).at(-1)

test('comments are read to the end, liked and reported', async () => {
  const page = await app.gallery('app_dialogs', { user: true })
  await tap(page, 'comments')
  const first = page.getByRole('article').first()
  await first.waitFor()
  await shot(page, 'comments')

  await first.getByRole('button', { name: '点赞 5' }).click()
  await first.getByRole('button', { name: '点赞 6', pressed: true }).waitFor()
  await first.getByText('这脚远射').click({ button: 'right' })
  await shot(page, 'comments-menu')
  await page.getByRole('menuitem', { name: '举报' }).click()
  await shot(page, 'comments-report')
  await tap(page, '其他原因')
  await toast(page, '举报成功')
  expect(await lastReport()).toMatchObject({
    reportType: 1,
    reasonType: 4,
    contentId: '200001',
    operatorId: '1001',
  })

  // Each poll turns the wheel again, because a single turn may stop short of the end when the list
  // grows while it is scrolled. The pointer has to be over the list for the wheel to reach it.
  const atEnd = async () => {
    await page.mouse.move(180, 500)
    await page.mouse.wheel(0, 3000)
    return page.locator('[data-status=noMore]').count()
  }
  await expect.poll(atEnd).toBe(1)
  await page.getByText('评论24条').waitFor()
  await shot(page, 'comments-end')

  await page.getByRole('textbox').fill('我也在现场')
  await tap(page, '发送')
  await page.getByRole('article').getByText('我也在现场').waitFor()
  await tap(page, '关闭')
  await closed(page)
  // Opening the comments afresh shows that the like outlasts the dialog.
  await tap(page, 'comments')
  await page.getByRole('button', { name: '点赞 6', pressed: true }).waitFor()
})

test('a first comment survives a failed load and a failed post', async () => {
  const page = await app.gallery('app_dialogs', { user: '1006' })
  const field = page.getByRole('textbox')
  const mend = await fail(page, /ContentComment/)
  await tap(page, 'no comments')
  await page.getByText('页面加载错误').waitFor()
  await shot(page, 'comments-error')

  await field.fill('好球')
  // Puts the caret between the two characters, so the emoji must go in there and not at the end. 酷
  // and 色 are inserted, 删除 takes 色 away again, and 发呆 follows, which gives 好[酷][发呆]球.
  await field.press('ArrowLeft')
  await tap(page, '表情')
  for (const name of ['酷', '色', '删除', '发呆']) await tap(page, name)
  await tap(page, '发送')
  await toast(page, '未能确认是否成功，请先查看评论')
  // The failed post must leave the text in the field, as the same text is sent again once the
  // endpoint is mended.
  expect(await typedText(field)).toBe('好[酷][发呆]球')
  await shot(page, 'comments-emoji')

  await mend()
  await tap(page, '点击刷新')
  await page.getByText('立即发布第一条评论吧').waitFor()
  await shot(page, 'comments-empty')
  await tap(page, '发送')
  // Sending again after an unconfirmed post asks for a confirmation first, since the earlier
  // attempt might have gone through.
  await tap(page, '确定')
  await page.getByRole('article').getByAltText('[酷]').waitFor()
  await page.getByText('评论1条').waitFor()
  expect(await typedText(field)).toBe('')

  await field.tap()
  // The first tap outside just takes the focus from the field, and the dialog must not start to
  // leave. The second tap at the same point closes it.
  await page.touchscreen.tap(180, 60)
  await page.locator('[role=textbox]:focus').waitFor({ state: 'detached' })
  expect(await page.locator('[data-leaving]').count()).toBe(0)
  await field.waitFor()
  await page.touchscreen.tap(180, 60)
  await closed(page)
})

test('two quick taps open a dialog and leave it open, and two on its button press nothing under it', async () => {
  const page = await app.gallery('dialogs')
  await quickTaps(page, (await restingBox(page.getByRole('button', { name: 'confirm' }).first())).centre, 2)
  const { x, y } = await restingBox(page.getByRole('button', { name: '确定', exact: true }))
  // Left without await so that the listener is in place before the taps. It sits on the window in
  // the capture phase, where it sees a click before the elements below can stop it, and it
  // resolves with the texts of the first two targets.
  const clicked = page.evaluate(
    () =>
      new Promise((resolve) => {
        const texts: (string | null)[] = []
        const onClick = ({ target }: Event) => {
          if (texts.push((target as Element).textContent) === 2) resolve(texts)
        }
        addEventListener('click', onClick, true)
      }),
  )
  await quickTaps(page, [x + 10, y + 10], 2)
  // The second tap has to land on something without text, not on the button that opened the
  // dialog.
  expect(await clicked).toEqual(['确定', ''])
})

const MOTIONS = ['no-preference', 'reduce'] as const

test.each(MOTIONS)(
  'two quick taps press no button of the dialog that they open (motion: %s)',
  async (reducedMotion) => {
    const page = await app.gallery('dialogs')
    await page.emulateMedia({ reducedMotion })
    const confirm = page.getByRole('button', { name: '确定', exact: true })
    await tap(page, 'confirm')
    const { centre } = await restingBox(confirm)
    await confirm.click()
    await closed(page)
    const opener = page.getByRole('button', { name: 'confirm' }).first()
    // Moves the opener to where the confirm button was measured, so the second of two taps comes
    // down exactly where the dialog puts that button.
    await opener.evaluate((node, [x, y]) => {
      Object.assign(node.style, { position: 'fixed', left: `${x - 10}px`, top: `${y - 10}px` })
    }, centre)
    await quickTaps(page, centre, 2)
    // Succeeds just when the dialog is still open, which shows that the second tap hasn't
    // confirmed it.
    await confirm.click()
  },
)

test.each(MOTIONS)('two quick taps on Back close one page (motion: %s)', async (reducedMotion) => {
  const page = await app.open()
  await page.emulateMedia({ reducedMotion })
  const pages = page.locator('[data-route]')
  const back = backArrow(page)
  await tap(page, '我的')
  await tap(page, '设置')
  await page.getByText('关于我们').click()
  await expect.poll(() => pages.count()).toBe(3)
  // From inside the page: on a busy machine the page would be gone before a second tap arrived.
  await page.evaluate(
    async ([x, y]) => {
      // Looks up the element anew for each press, so the second one hits whatever lies at that
      // point a frame later.
      const press = () =>
        document.elementFromPoint(x, y)?.dispatchEvent(new MouseEvent('click', { bubbles: true }))
      press()
      await new Promise(requestAnimationFrame)
      press()
    },
    (await restingBox(back)).centre,
  )
  await expect.poll(() => pages.count()).toBe(2)
  // A later press must work again: ignoring the quick second tap may not leave the arrow dead. The
  // count goes from 3 to 2 and now to 1.
  await back.click()
  await expect.poll(() => pages.count()).toBe(1)
})

test('a live room is reported, shielded and left, and let in again', async () => {
  const page = await app.gallery('app_dialogs', { user: true })
  await tap(page, 'live room')
  await tap(page, 'more')
  await page.getByText('广告推销、淫秽色情、无端谩骂等').waitFor()
  await shot(page, 'room-more')
  await page.getByRole('button', { name: /^举报/ }).click()
  await shot(page, 'room-report')
  // While the endpoint refuses, the reason list has to stay open after the failure toast, because
  // the same reason is tapped again after `accept`.
  const accept = await refuse(page, /Report/, '')
  await tap(page, '营销诈骗')
  await toast(page, '举报失败')
  await accept()
  await tap(page, '营销诈骗')
  await closed(page)
  expect(await lastReport()).toMatchObject({ reportType: 5, reasonType: 6, liveRoomId: '77' })

  await tap(page, 'more')
  await tap(page, '不感兴趣')
  await toast(page, '直播间屏蔽成功')
  // Shielding also leaves the room, so its button must go. The room is then entered again to find
  // the entry that lifts the shield.
  await page.getByText('more', { exact: true }).waitFor({ state: 'detached' })
  await tap(page, 'live room')
  await tap(page, 'more')
  await tap(page, '看过相似内容')
  await toast(page, '直播间解除屏蔽成功')
  // `force` skips Playwright's check that the text itself would receive the click, so whatever
  // covers it at that point gets the click.
  await page.getByText('更多功能').click({ force: true })
  await closed(page)
})

test('signed out, comments can be read, and the bar leads to the sign-in', async () => {
  const page = await app.gallery('app_dialogs')
  await tap(page, 'comments')
  await page.getByText('共2条回复').waitFor()
  await tap(page, '登录')
  await page.getByRole('dialog').filter({ hasText: '一键登录' }).waitFor()
})

test('the mention list leaves out the user and the system, and grows to five sevenths of the screen', async () => {
  const page = await app.gallery('app_dialogs', { user: true })
  // A dialog without a box counts as height 0, which matches none of the expected heights.
  const height = async () => Math.round((await page.getByRole('dialog').boundingBox())?.height ?? 0)
  await tap(page, 'mention of 1')
  await page.getByText('暂无数据').waitFor()
  await shot(page, 'mention-empty')
  await tap(page, '取消')
  await closed(page)

  await tap(page, 'mention of 4')
  // Of the four people two are listed, since the user and the system are left out.
  expect([await height(), await page.getByRole('listitem').count()]).toEqual([375, 2])
  await page.getByRole('button', { name: /^名字长到/ }).click()
  await page.getByText(`"${'名字长到一行放不下的'.repeat(4)}"`).waitFor()
  await closed(page)

  await tap(page, 'mention of 200')
  // Five sevenths of a screen 812 high is 580, so this number has to change along with the default
  // screen height.
  expect(await height()).toBe(580)
  await shot(page, 'mention-long')
})

test('a start brings the important notice until it is hidden, and the daily prompt once', async () => {
  const webUrl = 'https://example.com/maintenance'
  // The doubled backslash sends a backslash and an n as two characters, and the notice must show
  // them as a line break.
  const title = '周六凌晨系统维护。\\n门票不受影响。'
  const { advertId } = await app.control('publishNotice', { title, webUrl })
  const morning = new Date('2099-06-01T09:00:00').getTime()
  // With its begin time in 2099 the daily prompt isn't due yet, so the first start brings the
  // notice alone.
  const page = await app.phone({ preferences: { pop_notify_begin_time: String(morning) } })
  const notice = page.getByRole('button', { name: /系统维护/ })
  await page.goto('/')
  expect(await notice.innerText()).toBe('周六凌晨系统维护。\n门票不受影响。')
  await shot(page, 'notice')
  await notice.click()
  await page.getByText('即将离开Korvel').waitFor()
  await tap(page, '取消')
  await page.getByText('即将离开Korvel').waitFor({ state: 'detached' })
  // A tap beside the notice must not dismiss it, as the button that hides it for good is pressed
  // next.
  await page.touchscreen.tap(20, 100)
  await tap(page, '不再显示')
  await closed(page)
  expect(await page.evaluate((id) => localStorage[`important_notice_show${id}`], advertId)).toBe('false')

  // Set before the reload, so that the page starts at the time when the prompt falls due.
  // Dismissing it must store a later time than this one.
  await page.clock.setSystemTime(morning)
  await page.reload()
  await page.getByText('允许「Korvel」给你发送通知').waitFor()
  await shot(page, 'notifications')
  await tap(page, '忽略')
  await closed(page)
  expect(Number(await page.evaluate(() => localStorage.pop_notify_last_time))).toBeGreaterThan(morning)
})
