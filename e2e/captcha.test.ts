/*
 * Runs the captcha frame from a gallery page through a right answer, a wrong one, closing it, and
 * a service that is down. The small helpers reach into the frame or wait for it to leave the
 * document, which is the sign that the captcha has ended.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { toast } from './support/toasts'

const app = useApp()

const captcha = (page: Page) => page.frameLocator('iframe')
const open = (page: Page) => page.getByRole('button', { name: 'send a code' }).tap()
const closed = (page: Page) => page.locator('iframe').waitFor({ state: 'detached' })

async function type(page: Page, answer: string) {
  await captcha(page).getByRole('textbox').fill(answer)
  await captcha(page).getByRole('button', { name: '确定' }).tap()
}

test('an SMS code is sent once the digits are typed right', async () => {
  const page = await app.gallery('graph_validate_code', { width: 320, height: 568 })
  await open(page)
  await captcha(page).getByRole('img').waitFor()
  await shot(page, 'captcha')

  // Only the frame itself is listened to.
  await page.evaluate(() => postMessage({ channel: 'hostuiJSBridge', message: '{}' }, '*'))
  await type(page, 'none')
  await captcha(page).getByText('输入有误').waitFor()
  await shot(page, 'captcha-wrong')

  // The answer is fetched after the wrong attempt, so it still fits if that attempt brought up a
  // new picture.
  await type(page, await app.control<string>('captchaAnswer'))
  await closed(page)
  // The gallery page shows the outcome of the sending here; the next line checks that a six-digit
  // code exists for the number.
  expect(await page.getByRole('status', { name: 'send a code' }).textContent()).toBe('200')
  expect(await app.control('smsCode', { Phoneno: '13800000001', CodeType: 2 })).toMatch(/^\d{6}$/)
})

test('the captcha can be left, and says so when its service is down', async () => {
  const page = await app.gallery('graph_validate_code')
  await open(page)
  await captcha(page).getByRole('img').waitFor()
  await captcha(page).getByRole('button', { name: '关闭' }).tap()
  await closed(page)

  // Not `setOffline`: the frame has a process of its own, and may ask before the browser has told it.
  await app.control('stopCaptcha')
  await open(page)
  await toast(page, '验证码获取失败，请重新获取')
  // The frame must not stay behind after the failure.
  await closed(page)
})
