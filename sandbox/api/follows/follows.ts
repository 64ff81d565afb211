import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { perWorld } from '../../world/world.ts'

export const FavoriteType = { team: 1, competition: 4, match: 5, liveActivity: 11 } as const

const favorites = perWorld(() => new Set<string>())

// Ids are unique across sports in this world, so the sport is no part of the key.
const key = (userId: string, type: number, id: string | number) => `${userId} ${type} ${id}`

/** Whether the caller follows the thing; false when signed out. */
export function follows({ world, user }: Call, type: number, id: string | number): boolean {
  return user !== undefined && favorites(world).has(key(user.id, type, id))
}

function namedKey(call: Call): string {
  return key(call.requireUser().id, call.requireInt('FavoriteType'), call.requireText('FavoriteID'))
}

export const handlers: Handlers = {
  UserFavoriteCreate(call) {
    const named = namedKey(call)
    const isMatch = call.int('FavoriteType') === FavoriteType.match
    if (isMatch && !call.world.matches.find(call.int('FavoriteID'), call.int('SportType'))) {
      throw new Refusal('关注失败，比赛不存在')
    }
    favorites(call.world).add(named)
  },

  UserFavoriteDelete(call) {
    favorites(call.world).delete(namedKey(call))
  },

  MyIsFavorite(call) {
    call.requireUser()
    const type = call.requireInt('FavoriteType')
    return call
      .list('Ids')
      .map(String)
      .map((id) => ({ id, isFavorite: follows(call, type, id) }))
  },
}
