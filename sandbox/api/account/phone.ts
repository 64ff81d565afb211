// Signing in by number or password, and looking after both.
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import type { User } from '../../world/users.ts'
import { Purpose, redeemCode } from './sms.ts'
import { signedInJson } from './user_json.ts'

/**
 * With this `Type`, the field `Password` holds a texted code; with others it is compared as a
 * password.
 */
const BY_CODE = 1

const signIn = (call: Call, user: User) => signedInJson(call, call.world.users.signIn(user.id))

/**
 * The order matters: a number already in use is refused before the code is redeemed, and the user
 * changes only after both checks.
 */
function bind(call: Call, phoneNo: string, purpose: number, code: string): void {
  const user = call.requireUser()
  if (call.world.users.byPhone(phoneNo)) throw new Refusal('该手机号已绑定其他账号')
  redeemCode(call, phoneNo, purpose, code)
  user.phoneNo = phoneNo
}

export const handlers: Handlers = {
  UserLogin(call) {
    const { users } = call.world
    const [account, secret] = [call.requireText('Account'), call.requireText('Password')]
    if (call.requireInt('Type') === BY_CODE) {
      // Redeemed before the lookup, so a refused code registers nobody. An unknown number gets an
      // account here.
      redeemCode(call, account, Purpose.login, secret)
      return signIn(call, users.byPhone(account) ?? users.register({ phoneNo: account }))
    }
    const user = users.byPhone(account) ?? users.all.find(({ userName }) => userName === account)
    // An unknown account gives undefined, which never equals the text sent, so it gets the same
    // refusal as a wrong password.
    if (user?.password !== secret) throw new Refusal('账号或密码错误')
    return signIn(call, user)
  },

  UserRegister(call) {
    const phoneNo = call.requireText('Phoneno')
    if (call.world.users.byPhone(phoneNo)) throw new Refusal('该手机号已注册')
    redeemCode(call, phoneNo, Purpose.register, call.requireText('VerCode'))
    return signIn(call, call.world.users.register({ phoneNo }))
  },

  // Answers whether the number has an account.
  VerifyUserPhone: (call) => call.world.users.byPhone(call.requireText('Phoneno')) !== undefined,

  UserResetPwd(call) {
    const user = call.world.users.byPhone(call.requireText('Phoneno'))
    if (!user) throw new Refusal('手机号尚未注册账号')
    // Read before redeeming, so a request without a new password does not use up the code.
    const password = call.requireText('NewPwd')
    redeemCode(call, user.phoneNo, Purpose.password, call.requireText('VerCode'))
    user.password = password
  },

  UserBindingPhone: (call) =>
    bind(call, call.requireText('Phoneno'), Purpose.binding, call.requireText('VerCode')),

  // Differs from first binding in its purpose and in the lower-case field names, which must stay
  // as they are.
  UserPhoneChangeBinding: (call) =>
    bind(call, call.requireText('phoneno'), Purpose.rebinding, call.requireText('verCode')),
}
