/*
 * Sends verification codes and checks them. SendVerifyCode stores a code by number and purpose and
 * puts the message in the outbox. ValidPhoneCode compares without using the code up, so redeemCode
 * can still accept it afterwards.
 */
import { randomInt } from 'node:crypto'
import { redeemTicket } from '../../captcha.ts'
import { type Call, Done, type Handlers, Refusal } from '../../core/call.ts'
import { perWorld } from '../../world/world.ts'

export const Purpose = { register: 1, login: 2, password: 3, binding: 4, realName: 5, rebinding: 13 } as const

/** The last code sent to each number for each purpose. */
const codes = perWorld(() => new Map<string, string>())
/** Messages that no stand-in host has shown yet. */
const outbox = perWorld((): { phoneNo: string; text: string }[] => [])

/**
 * The purpose is part of the key, so a login code (2) can't pass as a binding code (4) for the
 * same number.
 */
const key = (phoneNo: string, purpose: number) => `${phoneNo} ${purpose}`
const keyOf = (call: Call) => key(call.requireText('Phoneno'), call.requireInt('CodeType'))

/** Uses the code up, so call it after the handler's other checks. */
export function redeemCode({ world }: Call, phoneNo: string, purpose: number, code: string): void {
  if (codes(world).get(key(phoneNo, purpose)) !== code) throw new Refusal('验证码错误')
  codes(world).delete(key(phoneNo, purpose))
}

export const handlers: Handlers = {
  SendVerifyCode(call) {
    // Runs before the number is checked, so a malformed number is refused only after this step.
    redeemTicket(call)
    const phoneNo = call.requireText('Phoneno')
    if (!/^1\d{10}$/.test(phoneNo)) throw new Refusal('手机号格式不正确')
    // The upper bound is exclusive, so codes run from 100000 to 999999 and have six digits without
    // padding.
    const code = String(randomInt(100_000, 1_000_000))
    codes(call.world).set(keyOf(call), code)
    outbox(call.world).push({ phoneNo, text: `【Korvel】验证码 ${code}，请勿告诉他人。` })
    return new Done('验证码已发送')
  },

  ValidPhoneCode(call) {
    if (codes(call.world).get(keyOf(call)) !== call.requireText('VerCode')) throw new Refusal('验证码错误')
  },
}

export const controls: Handlers = {
  smsCode: (call) => codes(call.world).get(keyOf(call)),
  // splice(0) returns the messages and empties the outbox in one step, so each is handed over
  // once.
  takeSms: ({ world }) => outbox(world).splice(0),
}
