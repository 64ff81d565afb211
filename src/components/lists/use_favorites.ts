import { useEffect } from 'react'
import { FavoriteEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { G } from '@/utils/g'
import type { PagedList } from './paged_list'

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

/** Keeps the follow buttons right in a list of users whose rows open their pages. */
export function useFollowedUsers<User extends { id?: string; isFavorite?: boolean }>(list: PagedList<User>) {
  useFavorites(FavType.user, (id, isFavorite) => {
    for (const user of list.items) if (user.id === id) user.isFavorite = isFavorite
    list.setState()
  })
}
