/*
 * Tests how text is entered, sent and shown, from comment sheets to the chat that flies over a
 * page. Text goes in by keyboard, by a made-up paste or through the DevTools protocol, which can
 * imitate an input method, and is read back with `typedText`, from a message or from the row it
 * ends up in. Several tests delay or refuse the server's reply to see what becomes of the text in
 * the field. The last one decodes a saved picture.
 */
import jsQR from 'jsqr'
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { delayReply, refuse } from './support/endpoints'
import { dismissKeyboard, typedText } from './support/fields'
import { backArrow } from './support/finders'
import { savedPicture } from './support/pictures'
import { toast } from './support/toasts'

const app = useApp()

/**
 * Accepts a locator as well, so that a tap can be confined to one sheet when the page beneath has
 * a button of the same name.
 */
const tap = (page: Page | Locator, name: string) => page.getByRole('button', { name, exact: true }).click()
/**
 * Dispatches a paste on the focused element, so a field must have the focus. A scripted event
 * inserts nothing by itself; what appears is what the page's own handler has put in. The HTML
 * version differs from the plain one, so a field that took it would be found out.
 */
const paste = (page: Page, text: string) =>
  page.evaluate((plain) => {
    const clipboardData = new DataTransfer()
    clipboardData.setData('text/plain', plain)
    clipboardData.setData('text/html', '<b>bold</b>')
    document.activeElement?.dispatchEvent(
      new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }),
    )
  }, text)

test('a reply with an emoji and a like show in the row that opened the replies', async () => {
  const page = await app.gallery('app_dialogs', { user: true })
  await tap(page, 'comments')
  await page.getByText('共25条回复').click()
  await page.getByText('全部回复(25)').waitFor()
  // The article directly followed by a level 2 heading is the comment itself, above the heading of
  // its replies. Its likes go from 3 to 4, which the row in the first list has to show at the end.
  await page.locator('article:has(+ h2)').getByRole('button', { name: '点赞 3' }).click()
  await tap(page, '我也来说几句~')
  await page.locator('[aria-multiline=true]:focus').waitFor()
  await page.keyboard.type('同意')
  const sheet = page.getByRole('dialog').last()
  for (const name of ['表情', '酷']) await sheet.getByRole('button', { name, exact: true }).click()
  await shot(page, 'reply-sheet')

  // The first attempt is refused. The second is sent without typing anything again, so the sheet
  // must have stayed open with its text and emoji.
  const mend = await refuse(page, /ContentComment/, '说得太快了', 500)
  await sheet.getByRole('button', { name: '发布' }).click()
  await toast(page, '说得太快了')
  await mend()
  await sheet.getByRole('button', { name: '发布' }).click()
  await page.getByText('全部回复(26)').waitFor()
  await page.getByRole('article').filter({ hasText: '同意' }).getByAltText('[酷]').waitFor()
  await shot(page, 'replies')
  await backArrow(page).click()
  // Back in the list that opened the replies, one row has to show both changes: 26 replies instead
  // of 25, and the like.
  const row = page.getByRole('article').filter({ hasText: '追风的阿杰等人：共26条回复' })
  await row.getByRole('button', { name: '点赞 4', pressed: true }).waitFor()
})

/**
 * For each screen, the button that opens the sheet and the label of the one that sends. The opener
 * of the video screen is a pattern because more text may follow the word.
 */
const COMMENTED_ON: Record<string, [opener: string | RegExp, send: string]> = {
  commentReplyList: ['我也来说几句~', '发布'],
  contentDetails: ['写评论...', '发布'],
  shortVideo: [/^评论/, '发送'],
}

test.each(Object.entries(COMMENTED_ON))(
  'on %s the next comment can be written while one is sent',
  async (stop, [opener, send]) => {
    const page = await app.screen(stop, { user: '1001' })
    await page.getByRole('button', { name: opener }).first().tap()
    const sheet = page.getByRole('dialog').last()
    const field = sheet.getByRole('textbox')
    await field.fill('第一条')
    // The comment is sent, but its reply is held back until `deliver` is called.
    const deliver = await delayReply(page, 'ContentComment', () => tap(sheet, send))
    // Typed at the cursor and not filled in, because filling would replace the old text and hide a
    // field that had not been emptied on sending.
    await field.pressSequentially('第二句')
    deliver()
    await page.getByRole('article').filter({ hasText: '第一条' }).waitFor()
    // The late reply to the first comment must not clear the second, which was written in the
    // meantime.
    expect(await typedText(field)).toBe('第二句')
    await refuse(page, 'ContentComment', '说得太快了', 500)
    await tap(sheet, send)
    await toast(page, '说得太快了')
    // Polled, since a refused text may come back into the field a moment after the message.
    await expect.poll(() => typedText(field)).toBe('第二句')
  },
)

test('the field composes, breaks lines, deletes whole emoji and pastes plain text within its limit', async () => {
  const page = await app.gallery('input_bars', { user: true })
  // Playwright's keyboard cannot compose; the DevTools protocol can send the steps of an input
  // method.
  const ime = await page.context().newCDPSession(page)
  await tap(page, 'article bar')
  const field = page.locator('[aria-multiline=true]:focus')
  await field.waitFor()
  await page.keyboard.type('[酷]')
  // The word grows from h to hao as one composition, and inserting 好 then replaces it whole.
  for (const text of ['h', 'ha', 'hao']) {
    await ime.send('Input.imeSetComposition', {
      text,
      selectionStart: text.length,
      selectionEnd: text.length,
    })
  }
  await ime.send('Input.insertText', { text: '好' })
  await page.keyboard.press('Enter')
  await page.keyboard.type('a[色]')
  // The first Backspace takes away the emoji 色 as one character and the second the a, after which
  // b is typed. What is left is [酷]好, a line break and b, with one picture.
  for (const key of ['Backspace', 'Backspace', 'b']) await page.keyboard.press(key)
  expect([await typedText(field), await field.getByRole('img').count()]).toEqual(['[酷]好\nb', 1])
  await shot(page, 'article-bar')
  await paste(page, '长'.repeat(2000))
  await page.keyboard.type('x')
  // [酷]好, the break and b make 3 + 1 + 1 + 1 = 6 characters, and 993 of the 2000 pasted ones still
  // fit, which gives 999. The x typed afterwards adds nothing.
  expect(await typedText(field)).toBe(`[酷]好\nb${'长'.repeat(993)}`)
})

test('Enter sends, but not while a word is composed; colours are for VIPs', async () => {
  const page = await app.gallery('input_bars', { user: true })
  const ime = await page.context().newCDPSession(page)
  const field = page.getByRole('textbox')
  await field.tap()
  await ime.send('Input.imeSetComposition', { text: 'qiu', selectionStart: 3, selectionEnd: 3 })
  // Key code 229 is what browsers report for a key that the input method is handling. This Enter
  // belongs to the composition and must not send.
  await ime.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', key: 'Enter', windowsVirtualKeyCode: 229 })
  await ime.send('Input.insertText', { text: '球' })
  await paste(page, '进\n了')
  await page.keyboard.press('Enter')
  // The line break in the pasted text has become a space, as this field sends one line. That 球 and
  // the paste arrive in one message shows that the earlier Enter sent nothing.
  await toast(page, '球进 了')
  await tap(page, '表情')
  await shot(page, 'gift-bar')
  await page.getByRole('tab', { name: '动画' }).click()
  await shot(page, 'stickers')
  await tap(page, '键盘')
  await dismissKeyboard(page)
  await tap(page, '弹幕颜色')
  await toast(page, '请先开通会员')
  await page.locator('iframe[src*="openMember"][src$="currentVIPType=10001"]').waitFor()
})

test('texts, entries and gifts fly, and leave the page', async () => {
  const page = await app.phone({ user: '1002' })
  // Has to come before the page loads, so that its timers run on a clock the test can move
  // forward.
  await page.clock.install()
  // Waiting for the first frame, and not just for the socket to open, makes sure that messages can
  // arrive before the room is joined.
  const socket = page.waitForEvent('websocket').then((opened) => opened.waitForEvent('framereceived'))
  await page.goto('/gallery.html#barrage')
  await socket
  await Promise.all([page.waitForResponse(/JoinChatRoom/), tap(page, 'join')])
  await tap(page, '弹幕颜色')
  await tap(page, '颜色9')
  await page.getByRole('textbox').fill('冲啊冲啊')
  await tap(page, '表情')
  await app.control('pushChat', { chatRoomId: 'gallery', count: 8 })
  const layer = page.locator('[data-barrage]')
  await layer.getByText('送出啤酒').waitFor({ state: 'attached' })
  await layer.getByText('驾临').first().waitFor({ state: 'attached' })
  await layer.evaluate((box) => {
    // Puts each flight 3.5 seconds into its animation, so that the texts are spread over the page
    // for the picture.
    for (const flight of box.getAnimations({ subtree: true })) flight.currentTime = 3500
  })
  await shot(page, 'barrage')
  await tap(page, '发送')
  await layer.getByText('冲啊冲啊').waitFor({ state: 'attached' })
  // Moves the page's timers on by 11 seconds without waiting that long. The layer must then be
  // empty, the user's own text included.
  await page.clock.fastForward(11_000)
  await expect.poll(() => layer.locator('> *').count()).toBe(0)
})

test('the permission card is saved as a picture that a scanner reads', async () => {
  const page = await app.gallery('input_bars')
  await tap(page, 'permission card')
  await page.getByText('打点、直播权限分享').waitFor()
  await shot(page, 'permission')
  const { width, height, pixels } = await savedPicture(page, 'permission-saved', () => tap(page, '保存'))
  await toast(page, '图片保存成功！')
  // The code is looked for in the whole picture. If none is found, `jsQR` returns null and the
  // comparison fails on undefined.
  expect(jsQR(await pixels([0, 0, width, height]), width, height)?.data).toBe(
    `${app.origin()}/web/?code=8F3K2`,
  )
})
