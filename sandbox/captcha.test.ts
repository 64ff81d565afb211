/*
 * Plays the captcha and the text message code through against a started service, as a client
 * would. Each step uses what the one before returned, so their order matters.
 */
import { expect, test } from 'vitest'
import { startService } from './test_client.ts'

test('a picture is good for one try, a ticket for one code, and a code for its own purpose', async () => {
  const { origin, call, control } = await startService()
  const ask = async (step: string, body = {}) =>
    (await (await fetch(`${origin}/captcha/${step}`, { method: 'POST', body: JSON.stringify(body) })).json())
      .data
  const challenge = async () => ({
    randstr: (await ask('challenge')).randstr,
    answer: (await control('captchaAnswer')).data,
  })

  const missed = await challenge()
  // The wrong answer uses the picture up, which is why the right one on the next line fails too.
  expect(await ask('answer', { ...missed, answer: 'none' })).toBeNull()
  expect(await ask('answer', missed)).toBeNull()

  const { ticket, randstr } = await ask('answer', await challenge())
  const wish = { Phoneno: '13800000001', CodeType: 2 }
  const send = async (Ticket: string) =>
    (await call('SendVerifyCode', { ...wish, Ticket, Randstr: randstr })).code
  // The calls run one after another: the forged ticket leaves the real one intact, the real one
  // works, and its second use is refused.
  expect([await send('forged'), await send(ticket), await send(ticket)]).toEqual([422, 200, 422])

  const VerCode = (await control('smsCode', wish)).data
  expect((await call('ValidPhoneCode', { ...wish, VerCode })).code).toBe(200)
  expect((await call('ValidPhoneCode', { ...wish, VerCode, CodeType: 1 })).code).toBe(422)
})
