import type { ShieldTarget } from '@/dao/shield_dao_provider'
import type { DisGroupModel } from '@/models/content/feed_models'
import type { LiSourceModel } from '@/models/live/li_source_model'
import type { MatDetailsLiveModel } from '@/models/match/mat_details_live_model'
import { ShieldReqService } from '@/service/shield_req_service'

const CONTENT_TARGET = 2
const LIVE_ROOM_TARGET = 5

/** A row without an id has no target: an empty one would match every shield. */
async function _unshielded<T>(rows: T[], targetType: number, targetOf: (row: T) => ShieldTarget | undefined) {
  const shields = new ShieldReqService()
  const shielded = await Promise.all(
    // A database that won't open must not cost the user the whole list.
    rows.map(targetOf).map((target) => target && shields.checkShield(targetType, target).catch(console.warn)),
  )
  return rows.filter((_, index) => !shielded[index])
}

/** Takes the blocks whose first item the user chose not to see out of a page of a feed. */
export async function dropShielded<P extends { list?: DisGroupModel[] } | undefined>(page: P): Promise<P> {
  if (!page?.list) return page
  page.list = await _unshielded(page.list, CONTENT_TARGET, (block) => {
    const item = block.displayDatas?.at(0)
    return item?.contentId ? { contentId: item.contentId, publishDate: item.pubTime } : undefined
  })
  return page
}

export function withoutShieldedRooms(sources: LiSourceModel[]): Promise<LiSourceModel[]> {
  return _unshielded(sources, LIVE_ROOM_TARGET, ({ sourceId }) =>
    sourceId ? { liveRoomId: sourceId } : undefined,
  )
}

export function withoutShieldedCards(rooms: MatDetailsLiveModel[]): Promise<MatDetailsLiveModel[]> {
  return _unshielded(rooms, LIVE_ROOM_TARGET, ({ id }) => (id ? { liveRoomId: id } : undefined))
}
