import { SocketReconnectedEBModel } from '@/common/events'
import { WebSocketAction } from '@/common/web_socket_action'
import { Provider } from '@/platform/notifier'
import { LiveRoomLikeCountModelNoti } from '@/provider/live_room_like_count_model_noti'
import { RequestTool } from '@/request/request_tool'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { G } from '@/utils/g'

/** Keeps the like count of a live room current. Answers the function that ends it. */
export function followLikes(roomId: string): () => void {
  const pushes = new ScorePushReqService()
  pushes.joinLiveRoomLikeCount(roomId)
  // A push tells the sum, but the next may be long in coming.
  const catchUp = async () => {
    const room = await new RequestTool().find.liveRoomDetails(roomId)
    if (room) Provider.of(LiveRoomLikeCountModelNoti).update(room.likeCount, roomId)
  }
  const stop = G.eventBus.on(SocketReconnectedEBModel, () => void catchUp().catch(console.warn))
  return () => {
    stop()
    pushes.quitGroup([roomId], [WebSocketAction.ChatRoomLike])
  }
}
