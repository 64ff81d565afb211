/*
 * Checks what each captcha message leads to: whether the dialog closes, what is sent, what the
 * caller hears and which toast appears. A second test checks that quick taps open one dialog.
 */
import { fakeScreens } from '@test/fake_screens'
import { answer, ok } from '@test/replies'
import { expect, test, vi } from 'vitest'
import { toastOverlay } from '@/platform/overlay'
import { GraphValidateCode } from './graph_validate_code_dialog'
import { GraphValidateCodeState } from './graph_validate_code_state'

const SOLVED = '{"ret":0,"ticket":"t","randstr":"r"}'
const FAILED = '验证码获取失败，请重新获取'

// A row without `reply` expects no request and no callback; one without `toast` expects silence.
// The empty response stands for an outcome nobody can tell, and the caller hears 0.
test.each([
  { message: SOLVED, reply: ok(), closes: true, code: 200, toast: '获取验证码成功' },
  { message: SOLVED, reply: { code: 422, msg: '太频繁' }, closes: true, code: 422, toast: '太频繁' },
  {
    message: SOLVED,
    reply: new Response(''),
    closes: true,
    code: 0,
    toast: '未能确认是否成功，请先查看短信',
  },
  { message: '{"ticket":"t","randstr":"r","errorCode":1001}', closes: true, toast: FAILED },
  { message: '{"ticket":"t","randstr":""}', closes: true },
  { message: '{"ticket":7,"randstr":"r"}', closes: false },
  { message: '["errorCode"]', closes: false },
  { message: '{', closes: false },
])('the captcha says $message; the caller hears $code', async ({ message, reply, closes, code, toast }) => {
  const sent = answer(reply ?? {})
  const shown = vi.spyOn(toastOverlay, 'show')
  const callback = vi.fn()
  const state = new GraphValidateCodeState({ callback, codeType: 2, phone: '13800000001' }).mount()
  const close = vi.spyOn(state, 'close')

  const handled = state.onMessage(message)
  // Checked before `handled` is awaited, since the dialog has to close without waiting for the SMS
  // request.
  expect(close).toHaveBeenCalledTimes(Number(closes))
  // Unmounted while the request is still under way, to show that the callback is called all the
  // same.
  state.unmount()
  await handled

  const request = { Phoneno: '13800000001', CodeType: 2, Ticket: 't', Randstr: 'r' }
  expect(sent.map(({ body }) => body)).toEqual(reply ? [request] : [])
  expect(callback.mock.calls).toEqual(reply ? [[code]] : [])
  expect(shown.mock.lastCall?.[0]).toBe(toast)
})

test('two quick taps open one captcha', async () => {
  const screens = fakeScreens('/login')
  await Promise.all([1, 2].map(() => GraphValidateCode.show(undefined, 2, '13800000001')))
  expect(screens.names()).toEqual(['/login', 'dialog'])
})
