import { useEffect } from 'react'
import { FavoriteEBModel } from '@/common/events'
import type { FavType } from '@/common/fav_type'
import { G } from '@/utils/g'

/** Tells a list what the user follows or has collected, and what no longer, on whatever screen. */
export function useFavorites(
  type: FavType,
  onChange: (id: string | undefined, isFavorite: boolean, sportType?: number) => void,
) {
  useEffect(() =>
    G.eventBus.on(FavoriteEBModel, (event) => {
      if (event.type === type) onChange(event.id, event.isFavorite, event.sportType)
    }),
  )
}
