import { FavType } from '@/common/fav_type'
import { useFollow } from '@/components/buttons/use_follow'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import type { MatchBase } from '@/models/match/match_base'

/** For a button that follows a match. The list of followed matches shows what `getRow` answers. */
export function useMatchFollow(
  { matchID, sportType }: MatchBase,
  getRow: () => MatInfoDataModel,
  refresh?: () => void,
) {
  const send = async (isFollow: boolean) =>
    (await import('@/service/follow_req_service')).sendMatchFollow(getRow(), isFollow)
  return useFollow({ favoriteID: matchID?.toString(), favType: FavType.match, sportType, send, refresh })
}
