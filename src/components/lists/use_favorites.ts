import { useEffect, useEffectEvent } from 'react'
import { FavoriteEBModel } from '@/common/events'
import type { FavType } from '@/common/fav_type'
import { keyOfThing, type Thing } from '@/common/thing'
import { eachRecord } from '@/platform/model'
import { G } from '@/utils/g'
import type { LoadOptions, LoadState } from './loader'

interface Favorite extends Thing {
  type: FavType
  id: string | undefined
}

/** Tells what of these kinds the user follows or has collected, and what no longer, on whatever screen. */
export function watchFavorites(
  types: FavType[],
  onChange: (thing: Favorite, isFavorite: boolean) => void,
): () => void {
  return G.eventBus.on(FavoriteEBModel, ({ type, id, sportType, isFavorite }) => {
    if (type !== undefined && types.includes(type)) onChange({ type, id, sportType }, isFavorite)
  })
}

/** The same for a list. */
export function useFavorites(
  type: FavType,
  onChange: (id: string | undefined, isFavorite: boolean, sportType?: number) => void,
) {
  const tell = useEffectEvent(onChange)
  // The follow can redraw the view before it is announced, which a new subscription would then miss.
  useEffect(() => watchFavorites([type], ({ id, sportType }, is) => tell(id, is, sportType)), [type])
}

function _isIn(records: unknown, thing: Thing): boolean {
  const key = keyOfThing(thing)
  let isIn = false
  eachRecord(records, (record) => {
    const things = 'relations' in record ? (record.relations as Thing[]) : []
    isIn ||= things.some((one) => keyOfThing(one) === key)
  })
  return isIn
}

/**
 * Brings what the user newly follows into a list whose rows have follow buttons. What they let go stays there, to be
 * taken back.
 */
export function useNewFavorites(list: LoadState<unknown, LoadOptions>, type: FavType, isOwn = true) {
  useFavorites(type, (id, isFavorite, sportType) => {
    const isNew = isOwn && isFavorite && !_isIn(list.value, { type, id, sportType })
    if (isNew) void list.refreshQuietly()
  })
}
