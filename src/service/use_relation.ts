import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { keyOfThing, type Thing } from '@/common/thing'
import { Provider } from '@/platform/notifier'
import { type Relation, Relations } from '@/provider/relations'
import { NetStateTool } from '@/utils/host/net_state_tool'

/** A page that loads again after a login brings most of it. */
const PATIENCE_MS = 300

const _unknown = new Map<string, Thing>()

async function _askForUnknown(): Promise<void> {
  const things = [..._unknown.values()].filter((one) => !Provider.of(Relations).knows(one))
  _unknown.clear()
  if (things.length > 0 && !NetStateTool.isOffline)
    await (await import('./relation_service')).askRelations(things)
}

function _askSoon(key: string, thing: Thing): void {
  if (_unknown.size === 0) setTimeout(() => _askForUnknown().catch(console.warn), PATIENCE_MS)
  _unknown.set(key, thing)
}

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
  const ask = useEffectEvent((key: string) => _askSoon(key, thing))
  useEffect(() => {
    if (unknown) ask(unknown)
  }, [unknown])
  return relation
}
