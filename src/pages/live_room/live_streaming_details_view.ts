/*
 * Loads the streaming room's screen on demand, and can open it from the floating window. The
 * window's model travels in the arguments, so the room can take over its running stream.
 */
import type { FloatPlayModel } from '@/models/live/float_play_model'
import { screen } from '@/platform/screen'
import { LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import { LiveRoomMatchDetailMain } from './live_room_match_detail_main_view'

export const LiveStreamingDetailsView = screen(() => import('./streaming/live_streaming_details_body'), {
  /** Opens the room whose stream the floating window has. */
  launch(floatModel: FloatPlayModel): void {
    const { roomID, title } = floatModel
    void LiveRoomMatchDetailMain.push(LiRoomDetailPageRouter.of({ roomID, titleImg: '', title, floatModel }))
  },
})
