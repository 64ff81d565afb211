/*
 * Answers the list of collected posts, one kind of content and one page at a time. The caller's
 * follows give ids and serials, which are joined with the posts, filtered and then paged.
 */
import { type Handlers, Refusal } from '../../core/call.ts'
import { pageByCursor } from '../../core/paging.ts'
import type { ContentKind } from '../../world/contents.ts'
import { FavoriteType } from '../../world/follows.ts'
import { groupJson } from '../contents/contents.ts'

/** By "favoriteType". */
const KINDS: Record<number, ContentKind[]> = { 1: ['video', 'shortVideo'], 2: ['article'], 3: ['pictures'] }

export const handlers: Handlers = {
  /** What the caller has collected, latest first. */
  MyFavorite(call) {
    const { contents, follows } = call.world
    const kinds = KINDS[call.requireInt('favoriteType')]
    if (!kinds) throw new Refusal('收藏类型有误')
    // A post that no longer exists or is of another kind yields an empty array, which `flatMap`
    // drops.
    const collected = follows.by(call.requireUser(), FavoriteType.content).flatMap(({ targetId, serial }) => {
      const content = contents.posts.find(({ id }) => id === targetId)
      return content && kinds.includes(content.kind) ? { content, serial } : []
    })
    // Paging comes after filtering, so dropped entries take no room. Despite its name, `minTime`
    // carries a serial; an empty page has none.
    const page = pageByCursor(collected, call.int('minTime'), ({ serial }) => serial)
    return {
      list: page.map(({ content }) => groupJson(call, content)),
      minTime: page.at(-1)?.serial.toString(),
    }
  },
}
