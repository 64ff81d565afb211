/*
 * Verifies a user's real name in steps that must come in order. UserGetFaceID stores an order with
 * the name and ID number, the passFaceCheck control marks it as passed, and UserValidation
 * compares it with the call, redeems an SMS code and writes the result to the user. The orders are
 * kept per world under their orderNo.
 */
import { randomUUID } from 'node:crypto'
import { Done, type Handlers, Refusal } from '../../core/call.ts'
import { NoticeType } from '../../world/notices.ts'
import { AuthStatus, type User } from '../../world/users.ts'
import { perWorld } from '../../world/world.ts'
import { Purpose, redeemCode } from './sms.ts'

const faceOrders = perWorld(
  () => new Map<string, { user: User; name: string; idCard: string; passed?: true }>(),
)

const newOrder = () => ({ orderNo: randomUUID(), nonce: randomUUID(), sign: randomUUID() })

export const handlers: Handlers = {
  UserGetValidation(call) {
    const { realName, phoneNo } = call.requireUser()
    if (!realName) throw new Refusal('尚未实名认证')
    return { realName: realName.name, idCard: realName.idCard, bindMobile: phoneNo }
  },

  // The order returned here isn't stored in faceOrders, so its number can't serve as a
  // faceOrderNo.
  UserOcrSign(call) {
    call.requireUser()
    return newOrder()
  },

  UserGetFaceID(call) {
    const [user, name, idCard] = [call.requireUser(), call.requireText('name'), call.requireText('idNo')]
    if (!/^\d{17}[\dX]$/i.test(idCard)) throw new Refusal('身份证号格式不正确')
    const order = newOrder()
    faceOrders(call.world).set(order.orderNo, { user, name, idCard })
    return { ...order, faceId: randomUUID() }
  },

  UserValidation(call) {
    const [user, name, idCard] = [call.requireUser(), call.requireText('name'), call.requireText('idCard')]
    const order = faceOrders(call.world).get(call.requireText('faceOrderNo'))
    // The order must belong to the same user and carry the same name and number, so a passed check
    // can't vouch for other details. The number is compared as text, so a final x and X differ.
    if (!order?.passed || order.user !== user || order.name !== name || order.idCard !== idCard) {
      throw new Refusal('人脸核验未通过')
    }
    // Looks under the user's stored phoneNo, not a number from the call.
    redeemCode(call, user.phoneNo, Purpose.realName, call.requireText('code'))
    user.authStatus = AuthStatus.verified
    user.realName = { name, idCard }
    call.world.notices.send(user, NoticeType.audit, '你的实名认证已通过')
    return new Done('实名认证成功')
  },
}

export const controls: Handlers = {
  passFaceCheck(call) {
    const order = faceOrders(call.world).get(call.requireText('orderNo'))
    if (!order) throw new Refusal('核验订单不存在')
    order.passed = true
  },
}
