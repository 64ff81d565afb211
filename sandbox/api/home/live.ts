// The live tab and the lists of streamers.
import type { Call, Handlers, Json } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { FavoriteType } from '../../world/follows.ts'
import { userJson } from '../account/user_json.ts'
import { follows } from '../follows/follows.ts'
import { tintOf } from './rankings.ts'

export function anchorItems(call: Call): Json[] {
  return [...call.world.users.named, ...call.world.users.crowd]
    .filter(({ roomID }) => roomID)
    .map((user, at) => ({
      rank: at + 1,
      title: user.nickName,
      iconUrl: userJson(call, user).photo,
      iconColors: tintOf(at),
      isFlow: Number(follows(call, FavoriteType.user, user.id)),
      user: userJson(call, user),
    }))
}

export const handlers: Handlers = {
  LiveAuthorPopularity: (call) => pageByNumber(anchorItems(call), call.int('page')),
  MyFollowLiveAuthor: (call) =>
    pageByNumber(
      anchorItems(call).filter(({ isFlow }) => isFlow),
      call.int('page'),
    ),
}
