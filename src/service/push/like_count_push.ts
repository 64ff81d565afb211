import { LiveRoomLikeCountWebSocketModel } from '@/models/socket/like_count_models'
import { Provider } from '@/platform/notifier'
import { LiveRoomLikeCountModelNoti } from '@/provider/live_room_like_count_model_noti'

/** The items are one list, so they are taken whole or not at all. */
export function liveRoomLikeCount(items: unknown[]): void {
  const counts = items.map((item) => LiveRoomLikeCountWebSocketModel.fromJson(item))
  Provider.of(LiveRoomLikeCountModelNoti).setLikeCountList(counts)
}
