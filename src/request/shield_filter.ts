import { TargetType } from '@/common/target_type'
import { isShieldOf, type ShieldTarget } from '@/dao/shield_dao_provider'
import type { FindPlazaModel } from '@/models/content/feed_models'
import type { LiSourceModel } from '@/models/live/li_source_model'
import type { MatDetailsLiveModel } from '@/models/match/mat_details_live_model'
import { ShieldReqService } from '@/service/shield_req_service'

/** One question for the whole page, since the list waits for the answer. */
async function _unshielded<T>(rows: T[], targetType: TargetType, targetOf: (row: T) => ShieldTarget) {
  // A database that won't open must not cost the user the whole list.
  const shields = (await new ShieldReqService().getShieldList(targetType).catch(console.warn)) ?? []
  return rows.filter((row) => !shields.some((shield) => isShieldOf(shield, targetOf(row))))
}

/** Takes the blocks whose first item the user chose not to see out of a page of a feed. */
export async function dropShielded<
  P extends Pick<FindPlazaModel, 'list' | 'minTime' | 'hasMore'> | undefined,
>(page: P): Promise<P> {
  if (!page?.list?.length) return page
  page.list = await _unshielded(page.list, TargetType.content, (block) => {
    const item = block.displayDatas?.at(0)
    return { contentID: item?.contentID, publishDate: item?.pubTime }
  })
  // Without a cursor the next page would be this one again.
  if (page.list.length === 0 && page.minTime) page.hasMore = true
  return page
}

export function withoutShieldedRooms(sources: LiSourceModel[]): Promise<LiSourceModel[]> {
  return _unshielded(sources, TargetType.liveRoom, ({ sourceID }) => ({ liveRoomID: sourceID }))
}

export function withoutShieldedCards(rooms: MatDetailsLiveModel[]): Promise<MatDetailsLiveModel[]> {
  return _unshielded(rooms, TargetType.liveRoom, ({ id }) => ({ liveRoomID: id }))
}
