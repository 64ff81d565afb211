import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { HistoryMatchInfo } from '@/models/match/history_match_model'
import { MatActivModel } from '@/models/match/mat_activ_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { openActivity } from '@/pages/live_room/open_activity'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import { MatDetailView } from './mat_details_view'

function _remember(match: MatInfoDataModel): void {
  if (!match.matchID) return
  const live = MatchWebSocketCache.liveOf(match)
  void new WatchHistoryReqService().saveMatch(HistoryMatchInfo.fromJson(live.toJson()))
}

/** Opens a list's match and notes it in the watch history. */
export function openMatch(match: MatInfoDataModel, showVideo = false): void {
  MatDetailView.startMyselfShowVideo(match, showVideo)
  _remember(match)
}

/** The same for a record that carries a live programme: it opens the programme's room. */
export function openProgramme(match: MatInfoDataModel): void {
  const { roomID, startTime, title, titleImg, status } = match.liveProgram ?? {}
  void openActivity(MatActivModel.of({ roomID, startTime, title, titleImg, status }))
  _remember(match)
}
