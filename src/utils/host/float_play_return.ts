/*
 * Brings the floating window's video back to a full page. `returnToPage` compares the model with
 * the newest route in the history: a page on the same match or room gets the model through
 * `G.eventBus`, otherwise a page is opened with it. A match takes precedence over a room, and only
 * the room waits for `ROOM_DELAY_MS`.
 */
import type { FloatPlayModel } from '@/models/live/float_play_model'
import { LiRoomDetailView } from '@/pages/live_room/li_room_detail_view'
import { LiveStreamingDetailsView } from '@/pages/live_room/live_streaming_details_view'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { CusRouteObserver } from '@/routes/cus_route_observer'
import { isMatchPage, LiRoomDetailPageRouter, type MatDetailsPageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'

const ROOM_DELAY_MS = 500

/**
 * Match ID 0 counts as no match, but `sportType` 0 is a valid sport, hence the comparison with
 * `undefined`.
 */
const _isMatch = ({ matchID = 0, sportType }: FloatPlayModel) => matchID > 0 && sportType !== undefined

function _isOnTop(model: FloatPlayModel): boolean {
  const { name, arguments: args } = CusRouteObserver.history.at(-1) ?? {}
  if (name !== '/liveRoomMatchDetailMain' && name !== '/liveRoomDetail') return false
  const page = args as MatDetailsPageRouter | LiRoomDetailPageRouter
  // Without the first check, a model and a page that both lack a room would count as the same.
  if (!isMatchPage(page)) return model.roomID !== undefined && page.roomID === model.roomID
  const { matchID, sportType } = page.matchInfo ?? {}
  return _isMatch(model) && matchID === model.matchID && sportType === model.sportType
}

async function _openPlayPage(floatModel: FloatPlayModel): Promise<void> {
  const { sportType, matchID, roomID, title, isLive } = floatModel
  if (_isMatch(floatModel)) return void MatDetailView.startMyselfById({ sportType, matchID }, { floatModel })
  if (roomID === undefined) return
  const open = () => {
    if (isLive) LiveStreamingDetailsView.launch(floatModel)
    else void LiRoomDetailView.push(LiRoomDetailPageRouter.of({ roomID, titleImg: '', title, floatModel }))
  }
  // The promise yields `open` itself, uncalled, so `G.hostOpens` gets the function and not its
  // result.
  await G.hostOpens(G.sleep(ROOM_DELAY_MS).then(() => open))
}

/** Hands the floating window's video to its page, which is opened unless it is on top. */
export async function returnToPage(model: FloatPlayModel): Promise<void> {
  if (_isOnTop(model)) G.eventBus.fire(model)
  else await _openPlayPage(model)
}
