import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { keyOfThing, type Thing } from '@/common/thing'
import { Provider } from '@/platform/notifier'
import { type Relation, Relations } from '@/provider/relations'
import { askSoon } from './relation_service'

/** Counts what was just written on any screen. */
export function useCommentCount(post: { contentID?: string; commentCount?: number }): number {
  const store = Provider.of(Relations)
  const thing = { type: 'comments', id: post.contentID } as const
  return useSyncExternalStore(store.addListener, () => store.get(thing).count) ?? post.commentCount ?? 0
}

/** What the viewer has to do with the thing. The view redraws when that changes, wherever it was changed. */
export function useRelation(thing: Thing): Relation {
  const store = Provider.of(Relations)
  const relation = useSyncExternalStore(store.addListener, () => store.get(thing))
  const unknown = CacheUserTool.user && !store.knows(thing) ? keyOfThing(thing) : undefined
  const ask = useEffectEvent(() => askSoon([thing]))
  useEffect(() => {
    if (unknown) ask()
  }, [unknown])
  return relation
}
