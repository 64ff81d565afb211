/*
 * Shows a user to others, shows and updates the caller's own profile, and erases an account.
 * Answers go out through userJson for other people and ownJson for the caller, while changes are
 * written straight to the user record.
 */
import { Done, type Handlers, Refusal } from '../../core/call.ts'
import { DETAIL_KEYS } from '../../world/users.ts'
import { ownJson, userJson } from './user_json.ts'

export const handlers: Handlers = {
  UserPerson(call) {
    const user = call.world.users.require(call.requireText('userID'))
    return { ...userJson(call, user), canLive: user.canLive ?? false, roomID: user.roomID }
  },

  UserInfo: (call) => ownJson(call, call.requireUser()),

  UserInfoUpdate(call) {
    const user = call.requireUser()
    user.nickName = call.text('nickName') ?? user.nickName
    // Unlike the ?? around it, || also keeps the old picture when the avatar is an empty string.
    user.photo = call.text('avatar') || user.photo
    user.sex = call.int('gender') ?? user.sex
    user.signature = call.text('signature') ?? user.signature
    for (const key of DETAIL_KEYS) user.details[key] = call.text(key) ?? user.details[key]
    // Any update ends the new-user state, in which ownJson blanks the photo and sends
    // updatedNickname as 0.
    user.isNew = false
  },

  myAssets(call) {
    const { max = 0, used = [] } = call.requireUser().storage ?? {}
    return { maxSpace: max, usedSpace: used.map((amount) => ({ amount })) }
  },

  UserWrittenOff(call) {
    const user = call.requireUser()
    if (user.canLive) throw new Refusal('主播账号还有未结算的收益，暂时不能注销')
    call.world.users.erase(user)
    return new Done('账号已注销，感谢你的陪伴')
  },
}
