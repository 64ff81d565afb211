// The carrier and the payment apps, as the browser's stand-in host needs them.
import { randomUUID } from 'node:crypto'
import { signedInJson } from './api/account/user_json.ts'
import { type Handlers, Refusal } from './core/call.ts'
import { perWorld } from './world/world.ts'

/**
 * Tokens handed out and not yet redeemed. carrierToken adds them and UserLoginQuick removes them,
 * both through the call's world, so a token means nothing in another world.
 */
const grants = perWorld(() => new Map<string, { userId: string; requestId: string }>())

export const controls: Handlers = {
  // Users without a phone number drop out, because flatMap flattens the empty array to nothing.
  carrierNumbers: ({ world }) =>
    world.users.named.flatMap(({ phoneNo, nickName }) => (phoneNo ? { phoneNo, nickName } : [])),

  carrierToken(call) {
    const user = call.world.users.all.find(({ phoneNo }) => phoneNo === call.text('phoneNo'))
    if (!user) throw new Refusal('号码不存在')
    const [token, requestId] = [randomUUID(), randomUUID()]
    grants(call.world).set(token, { userId: user.id, requestId })
    return { token, requestId }
  },

  orderToPay: (call) => call.world.wallet.unpaidOrder(call.requireText('orderNo')),
  payOrder: (call) => call.world.wallet.pay(call.requireText('orderNo')),
}

export const handlers: Handlers = {
  /** The carrier's token is good for one sign-in. */
  UserLoginQuick(call) {
    const token = call.requireText('accessToken')
    const grant = grants(call.world).get(token)
    // An unknown token, a spent one and a wrong outId get the same refusal, and a wrong outId
    // leaves the grant in place.
    if (!grant || grant.requestId !== call.text('outId')) throw new Refusal('一键登录认证已失效，请重试')
    // Removed before the sign-in, so the token stays spent even if signIn throws.
    grants(call.world).delete(token)
    return signedInJson(call, call.world.users.signIn(grant.userId))
  },
}
