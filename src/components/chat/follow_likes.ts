import { SocketReconnectedEBModel } from '@/common/events'
import { WebSocketAction } from '@/common/web_socket_action'
import { Provider } from '@/platform/notifier'
import { LiveRoomLikeCountModelNoti } from '@/provider/live_room_like_count_model_noti'
import { RequestTool } from '@/request/request_tool'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { G } from '@/utils/g'

/** Keeps the like count of a live room current. Answers the function that ends it. */
export function followLikes(roomID: string): () => void {
  const pushes = new ScorePushReqService()
  pushes.joinLiveRoomLikeCount(roomID)
  // A push tells the sum, but the next may be long in coming.
  const catchUp = async () => {
    const room = await new RequestTool().find.liveRoomDetails(roomID)
    if (room) Provider.of(LiveRoomLikeCountModelNoti).update(room.likeCount, roomID)
  }
  const stop = G.eventBus.on(SocketReconnectedEBModel, () => void catchUp().catch(console.warn))
  return () => {
    stop()
    pushes.quitGroup([roomID], [WebSocketAction.ChatRoomLike])
  }
}
