import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { PageIndexType } from '@/common/page_index_type'
import { isSetScored } from '@/common/sport_type'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { Sharers } from '@/platform/sharers'
import { MatchDetailsReqService } from '@/service/match_details_req_service'
import { ScorePushReqService } from '@/service/score_push_req_service'

/** How many pages show each match. They share its groups, so only the last to close may leave them. */
const _pages = new Sharers()

/** Joins the match's push groups; a live room follows a challenge's rounds itself. Answers the function that leaves them. */
export function subscribeToMatch(detail: MatDetailModel, { isLiveRoom = false } = {}): () => void {
  const { matchID, sportType } = detail
  const service = new MatchDetailsReqService()
  const key = MatchWebSocketCache.getKey({ matchID, sportType })
  const match = detail.toNews()

  // These sports have only their score group, which no list has joined when a link opens the page.
  if (isSetScored(sportType)) new ScorePushReqService().joinScorePush([match], PageIndexType.listPages)
  service.joinPush(match, { isLiveRoom })
  _pages.join(key)

  return () => {
    if (_pages.leave(key)) service.quitGroup(String(matchID), sportType)
  }
}
