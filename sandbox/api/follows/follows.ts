/*
 * Lets a signed-in user follow and unfollow things and ask which of them are followed. The kind is
 * checked against the known ones before the world's follows are touched. Other endpoints use the
 * exported check to mark what the caller follows.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { FavoriteType } from '../../world/follows.ts'
import { NoticeType } from '../../world/notices.ts'

/** Whether the caller follows the thing; false when signed out. */
export const follows = ({ world, user }: Call, type: number, id: string | number) =>
  world.follows.has(user, type, id)

function namedType(call: Call): number {
  const type = call.requireInt('FavoriteType')
  if (!Object.values<number>(FavoriteType).includes(type)) throw new Refusal('关注类型有误')
  return type
}

export const handlers: Handlers = {
  UserFavoriteCreate(call) {
    const { world } = call
    const user = call.requireUser()
    const type = namedType(call)
    const id = call.requireText('FavoriteID')
    // Matches are looked up by id and sport together, so the request must name the sport too.
    if (type === FavoriteType.match && !world.matches.find(Number(id), call.int('SportType'))) {
      throw new Refusal('关注失败，比赛不存在')
    }
    // Stays undefined for other kinds, so a team whose id equals the caller's isn't mistaken for
    // the caller.
    const followed = type === FavoriteType.user ? world.users.require(id) : undefined
    if (followed === user) throw new Refusal('不能关注自己')
    const isNew = world.follows.add(user, type, id)
    // Following again adds nothing, so it sends no second notice.
    if (isNew && followed) world.notices.send(followed, NoticeType.follow, '关注了你', user)
  },

  UserFavoriteDelete(call) {
    call.world.follows.remove(call.requireUser(), namedType(call), call.requireText('FavoriteID'))
  },

  MyIsFavorite(call) {
    call.requireUser()
    const type = namedType(call)
    return call
      .list('Ids')
      .map(String)
      .map((id) => ({ id, isFavorite: follows(call, type, id) }))
  },
}
