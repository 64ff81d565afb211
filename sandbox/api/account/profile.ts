import type { Handlers } from '../../core/call.ts'

export const handlers: Handlers = {
  UserInfoUpdate(call) {
    const user = call.requireUser()
    user.nickName = call.requireText('nickName')
    user.photo = call.text('avatar') ?? user.photo
  },
}
