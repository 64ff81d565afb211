import { useEffect, useEffectEvent } from 'react'
import { FavoriteEBModel } from '@/common/events'
import type { FavType } from '@/common/fav_type'
import { keyOfThing, type Thing } from '@/common/thing'
import { someRecord } from '@/platform/model'
import { G } from '@/utils/g'
import type { LoadOptions, LoadState } from './loader'

type OnFavorite = (thing: Thing & { id: string | undefined }, isFavorite: boolean) => void

/** Tells what of these kinds the user follows or has collected, and what no longer, on whatever screen. */
export function watchFavorites(types: FavType[], onChange: OnFavorite): () => void {
  return G.eventBus.on(FavoriteEBModel, ({ type, id, sportType, isFavorite }) => {
    if (type !== undefined && types.includes(type)) onChange({ type, id, sportType }, isFavorite)
  })
}

/** The same for a list. */
export function useFavorites(type: FavType, onChange: OnFavorite) {
  const tell = useEffectEvent(onChange)
  // The follow can redraw the view before it is announced, which a new subscription would then miss.
  useEffect(() => watchFavorites([type], tell), [type])
}

function _isIn(records: unknown, thing: Thing): boolean {
  const key = keyOfThing(thing)
  return someRecord(records, (record) => {
    const things = 'relations' in record ? (record.relations as Thing[]) : []
    return things.some((one) => keyOfThing(one) === key)
  })
}

/**
 * Brings what the user newly follows into a list whose rows have follow buttons. What they let go stays there, to be
 * taken back.
 */
export function useNewFavorites(list: LoadState<unknown, LoadOptions>, type: FavType, isOwn = true) {
  useFavorites(type, (thing, isFavorite) => {
    if (isOwn && isFavorite && !_isIn(list.value, thing)) void list.refreshQuietly()
  })
}
