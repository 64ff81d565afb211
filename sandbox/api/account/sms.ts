import { randomInt } from 'node:crypto'
import { redeemTicket } from '../../captcha.ts'
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { perWorld } from '../../world/world.ts'

/** The last code sent to each number for each purpose. */
const codes = perWorld(() => new Map<string, string>())

const key = (call: Call) => `${call.requireText('Phoneno')} ${call.requireInt('CodeType')}`

export const handlers: Handlers = {
  SendVerifyCode(call) {
    redeemTicket(call)
    if (!/^1\d{10}$/.test(call.requireText('Phoneno'))) throw new Refusal('手机号格式不正确')
    codes(call.world).set(key(call), String(randomInt(100_000, 1_000_000)))
  },

  ValidPhoneCode(call) {
    if (codes(call.world).get(key(call)) !== call.requireText('VerCode')) throw new Refusal('验证码错误')
  },
}

export const controls: Handlers = {
  smsCode: (call) => codes(call.world).get(key(call)),
}
