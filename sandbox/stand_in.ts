// The carrier and the payment apps, as the browser's stand-in host needs them.
import { randomUUID } from 'node:crypto'
import { type Call, type Handlers, Refusal } from './core/call.ts'
import { signedInJson } from './world/users.ts'
import { perWorld } from './world/world.ts'

interface Order {
  title: string
  cents: number
  paid: boolean
}

const grants = perWorld(() => new Map<string, { userId: string; requestId: string }>())
const orders = perWorld(() => new Map<string, Order>())

function unpaidOrder(call: Call): Order {
  const order = orders(call.world).get(call.requireText('orderNo'))
  if (!order) throw new Refusal('订单不存在')
  if (order.paid) throw new Refusal('订单已支付')
  return order
}

export const controls: Handlers = {
  carrierNumbers: ({ world }) => world.users.all.map(({ phoneNo, nickName }) => ({ phoneNo, nickName })),

  carrierToken(call) {
    const user = call.world.users.all.find(({ phoneNo }) => phoneNo === call.text('phoneNo'))
    if (!user) throw new Refusal('号码不存在')
    const [token, requestId] = [randomUUID(), randomUUID()]
    grants(call.world).set(token, { userId: user.id, requestId })
    return { token, requestId }
  },

  newOrder(call) {
    const orderNo = randomUUID()
    orders(call.world).set(orderNo, {
      title: call.requireText('title'),
      cents: call.requireInt('cents'),
      paid: false,
    })
    return { orderNo }
  },

  orderToPay: unpaidOrder,

  payOrder(call) {
    unpaidOrder(call).paid = true
  },
}

export const handlers: Handlers = {
  /** The carrier's token is good for one sign-in. */
  UserLoginQuick(call) {
    const token = call.requireText('accessToken')
    const grant = grants(call.world).get(token)
    if (!grant || grant.requestId !== call.text('outId')) throw new Refusal('一键登录认证已失效，请重试')
    grants(call.world).delete(token)
    return signedInJson(call.world.users.signIn(grant.userId), call.origin)
  },
}
