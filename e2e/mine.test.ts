/*
 * Drives the screens behind the user's own tab in a browser: settings and feedback, messages, the
 * code scanner, teenager mode and the gate before a data claim. Each test takes a page from `app`,
 * with the user and stored preferences it asks for, and then waits for visible text or for an
 * element to go, so most waits are checks too. The scanner test replaces the camera by a canvas:
 * fakeCamera installs it, and holdUp feeds it through a DOM event. The tests of teenager mode
 * install a controlled clock before they load the app, then push time forward by hand.
 */
import type { Page } from 'playwright-core'
import QRCode from 'qrcode'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { reachPicker } from './support/picker'
import { toast } from './support/toasts'

const app = useApp()
/**
 * A string matches any part of the accessible name, and of several matches the last in the
 * document wins. Hence the anchored patterns below: '设置' would also fit 主播设置, while /^设置$/ can't.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last()

/** Has the camera look at a code. */
async function holdUp(page: Page, text: string) {
  // At 400 pixels the code fills the canvas of fakeCamera exactly. The event has a listener only
  // after fakeCamera has run in the same document.
  const picture = await QRCode.toDataURL(text, { width: 400 })
  await page.evaluate((src) => document.dispatchEvent(new CustomEvent('holdUp', { detail: src })), picture)
}

/**
 * Playwright sends this function to the page as source text, so it can't refer to anything else in
 * the module. It has to run before the app asks for the camera.
 */
function fakeCamera() {
  const picture = new Image()
  document.addEventListener('holdUp', (event) => {
    picture.src = (event as CustomEvent).detail
  })
  navigator.mediaDevices.getUserMedia = async () => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 400, height: 400 })
    // The repeated drawing lets a code that is held up later reach a stream that is already
    // running. All streams share the one picture.
    setInterval(() => canvas.getContext('2d')?.drawImage(picture, 0, 0), 100)
    // Paints a black frame and gives the canvas its context before the capture begins.
    canvas.getContext('2d')?.fillRect(0, 0, 400, 400)
    const stream = canvas.captureStream()
    // The track claims to have a torch, and what is asked of it lands on `window`: `{ advanced: [{
    // torch: true }] }` sets `window.torch` to true, which the test polls.
    Object.assign(stream.getVideoTracks()[0], {
      getCapabilities: () => ({ torch: true }),
      applyConstraints: async ({ advanced }: MediaTrackConstraints) => Object.assign(window, advanced?.[0]),
    })
    // Lets the test read `cameraStream.active`, which turns false once the tracks have been
    // stopped. A later request for the camera puts its new stream here.
    Object.assign(window, { cameraStream: stream })
    return stream
  }
}

test('a streamer sees the storage and the room settings, sends feedback and signs out', async () => {
  const page = await app.screen('mine', { user: '1003' })
  await page.getByText('已用18.5G/50G').waitFor()
  await button(page, '主播设置').waitFor()
  await shot(page, 'streamer')
  await button(page, '意见反馈').tap()
  const form = page.frameLocator('iframe')
  await form.getByRole('textbox').fill('想要夜间模式')
  await form.getByRole('button').tap()
  await form.getByText('感谢你的反馈').waitFor()
  await shot(page, 'feedback')
  await button(page, '返回').tap()
  await page.locator('iframe').waitFor({ state: 'detached' })
  await shot(page, 'scrolled')

  await button(page, /^设置$/).tap()
  await page.getByRole('switch', { name: '消息提醒设置' }).tap()
  await page.getByRole('switch', { name: '消息提醒设置', checked: true }).waitFor()
  await shot(page, 'settings')
  await button(page, '退出登录').tap()
  await button(page, '确定').tap()
  await button(page, '点击登录').waitFor()
  // count() doesn't wait, so it is asked only after 点击登录 shows that the signed-out view is there.
  expect(await page.getByText(/主播设置|我的存储/).count()).toBe(0)
})

test('the bell leads to all five lists', async () => {
  const page = await app.screen('mine', { user: true })
  await button(page, /^消息$/).tap()
  await page.getByText('99+').waitFor()
  await shot(page, 'messages')
  // The key begins the name of the entry to tap, and the value is a text that at least one row of
  // the opened list must hold.
  const lists = { 系统消息: '开赛前', 审核消息: '通过审核', 评论: '回复了', 点赞: '点赞了', 关注: '关注了你' }
  for (const [kind, text] of Object.entries(lists)) {
    await button(page, new RegExp(`^${kind}`)).tap()
    await page.getByRole('article').filter({ hasText: text }).first().waitFor()
    await shot(page, `list-${kind}`)
    if (kind === '评论' || kind === '审核消息') {
      // Each poll scrolls the last loaded row into view, which gives the list a reason to load
      // more, until the end marker appears once.
      const isAtEnd = async () => {
        await page
          .getByRole('article')
          .last()
          .evaluate((row) => row.scrollIntoView())
        return page.getByText('没有更多数据了').count()
      }
      await expect.poll(isAtEnd).toBe(1)
    }
    await button(page, '返回').tap()
    // Rows left over from this list could otherwise satisfy the wait for an article in the next
    // round.
    await page.locator('article').first().waitFor({ state: 'detached' })
  }
})

test('the scanner outlasts nonsense and an expired token, grants a role and lets the camera go', async () => {
  const page = await app.screen('mine', { user: true })
  await page.evaluate(fakeCamera)
  await button(page, '扫一扫').tap()
  await button(page, '确定').tap()
  await button(page, '灯光').waitFor()
  // The JSON is valid, but a lone % is a malformed escape, on which decodeURIComponent throws.
  await holdUp(page, '{"uriValue":"%"}')
  await toast(page, '扫码失败')
  // This one has the app's own origin and a known kind of path, but 5x is no number. The scanner
  // has to stay usable after both refusals.
  await holdUp(page, `${app.origin()}/web/tovaweb/index.html#/pagesLive/MatchDetails/index?matchID=5x`)
  await toast(page, '无法打开该链接')
  await button(page, '灯光').tap()
  await expect.poll(() => page.evaluate('window.torch')).toBe(true)
  await shot(page, 'scanner')
  await holdUp(page, JSON.stringify({ uriValue: 'kvl://korvel#/pagesLive/LiveRoom/myAiFacilityLiist' }))
  await expect.poll(() => page.evaluate('cameraStream.active')).toBe(false)
  // Held up while the camera is off: the picture is kept, so the stream that starts after going
  // back shows this code from its first drawings.
  await holdUp(page, 'https://example.com/?act=10&tk=sample-expired')
  await page.goBack()
  await toast(page, '二维码已过期')
  await holdUp(page, 'https://example.com/?act=10&tk=sample-match')
  await toast(page, '你已成为这场比赛的管理员')
  await expect.poll(() => page.evaluate('cameraStream.active')).toBe(false)
})

test('a foreign address is read from a picture of the album, and opened without the token', async () => {
  const page = await app.screen('qrCodeScanView')
  await button(page, '相册').tap()
  await reachPicker(page)
  // A subdomain of localhost reaches the same machine but is another origin, so the app has to
  // treat it as foreign.
  const address = `http://foreign.localhost:${new URL(app.origin()).port}/site/`
  const buffer = await QRCode.toBuffer(address, { width: 400 })
  // The wait for the chooser is set up before the tap, or the event could be missed.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, '添加').tap()])
  await chooser.setFiles({ name: 'code.png', mimeType: 'image/png', buffer })
  await button(page, /^选择.*code/).tap()
  await button(page, /^完成/).tap()
  const link = await page.getByRole('link', { name: '在新标签页中打开' }).getAttribute('href')
  expect(link).toContain(address)
  // An empty `token=` would pass, but one followed by a value, as in `token=abc`, fails.
  expect(link).not.toMatch(/token=[^&]/)
})

test('teenager mode is turned on from the daily sheet, and its lock holds against Back', async () => {
  const page = await app.phone({ preferences: { TeenagerModeAlertDate: '' } })
  // The clock has to be installed before the app loads, so that the app's timers are the ones
  // fastForward can fire.
  await page.clock.install()
  await page.goto('/')
  await page.waitForFunction(() => localStorage.TeenagerModeAlertDate)
  await page.clock.fastForward(5000)
  await button(page, '我知道了').waitFor()
  await shot(page, 'teen-sheet')
  await button(page, '进入青少年模式').tap()
  await shot(page, 'teen-mode')
  await button(page, '开启青少年模式').tap()
  const pin = page.getByLabel('监护密码')
  await pin.fill('2580')
  // The first entry only empties the field to ask for a repetition. Without this wait the second
  // fill could be wiped by that reset.
  await expect.poll(() => pin.inputValue()).toBe('')
  await pin.fill('2580')
  await pin.waitFor({ state: 'detached' })

  // 39 stored minutes and the 60,000 ms that follow make 40, at which the password is asked for.
  await page.evaluate('localStorage.TeenagerModeTimeMinutes = 39')
  await page.clock.fastForward(60_000)
  await pin.waitFor()
  await page.goBack()
  // The keys go to whatever has the focus, so the two halves, 25 and 80, add up to the password
  // only if the lock and its focus have outlived Back.
  await page.keyboard.type('25')
  await shot(page, 'teen-lock')
  await page.keyboard.type('80')
  await pin.waitFor({ state: 'detached' })
  expect(await page.evaluate('localStorage.TeenagerModeTimeMinutes')).toBe('0')
})

test('the daily sheet comes back from a short drag, and a long one closes it', async () => {
  const page = await app.phone({ desk: true, preferences: { TeenagerModeAlertDate: '' } })
  await page.clock.install()
  await page.goto('/')
  await page.waitForFunction(() => localStorage.TeenagerModeAlertDate)
  await page.clock.fastForward(5000)
  const title = page.getByText('Korvel青少年模式')
  // The 40 pixel drag must leave the sheet in place, as the next round hovers over its title
  // again. hover() waits until the title has stopped moving, so its position is read at rest. The
  // 160 pixel drag closes the sheet.
  for (const distance of [40, 160]) {
    await title.hover()
    const { y = 0 } = (await title.boundingBox()) ?? {}
    await page.mouse.down()
    await page.mouse.move(180, y + distance, { steps: 4 })
    await page.mouse.up()
  }
  await title.waitFor({ state: 'detached' })
})

test('数据认领 leads an unverified user to the real-name check, and one under review nowhere', async () => {
  // User 1001 is the unverified one and gets to the form; 1002 has an application under review and
  // gets only the toast.
  for (const user of ['1001', '1002']) {
    const page = await app.screen('mine', { user })
    await button(page, '数据认领').tap()
    await page.getByText('注意：只能认领自己的数据').waitFor()
    await shot(page, 'claim-gate')
    await button(page, '去认证').tap()
    if (user === '1002') await toast(page, '您提交的认证申请正在审核中')
    else await page.getByRole('heading', { name: /认证/ }).first().waitFor()
  }
})
