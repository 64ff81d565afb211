import type { Handlers } from '../../core/call.ts'
import { userJson } from './user_json.ts'

export const handlers: Handlers = {
  UserPerson: (call) => userJson(call, call.world.users.require(call.requireText('userID'))),

  UserInfoUpdate(call) {
    const user = call.requireUser()
    user.nickName = call.requireText('nickName')
    user.photo = call.text('avatar') ?? user.photo
  },
}
