import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { PageIndexType } from '@/common/page_index_type'
import { isSetScored } from '@/common/sport_type'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { Provider } from '@/platform/notifier'
import { Sharers } from '@/platform/sharers'
import { ScorePushModelNoti } from '@/provider/score_push_model_noti'
import { MatchDetailsReqService } from '@/service/match_details_req_service'
import { keepingPushedScores } from '@/service/push/score_push'
import { ScorePushReqService } from '@/service/score_push_req_service'

/** How many pages show each match. They share its groups, so only the last to close may leave them. */
const _pages = new Sharers()

function _listRecord(detail: MatDetailModel): MatInfoDataModel {
  const match = detail.toMatchInfo()
  // The reply lists no streams, so it can't tell whether one is on air; the list could.
  match.isOnline = undefined
  return match
}

/** Lets the match's live copy learn from the reply, without undoing a push that overtook it. */
export function fetchIntoCache(fetch: () => Promise<MatDetailModel | undefined>) {
  return keepingPushedScores(async () => {
    const detail = await fetch()
    const entry = detail && MatchWebSocketCache.find(detail.matchID, detail.sportType)
    if (entry && MatInfoDataModel.copy(_listRecord(detail), entry.matchInfo)) {
      entry.notifyListeners()
      Provider.of(ScorePushModelNoti).notifyListeners()
    }
    return detail
  })
}

/** Joins the match's push groups; a live room follows a challenge's rounds itself. Answers the function that leaves them. */
export function subscribeToMatch(detail: MatDetailModel, { isLiveRoom = false } = {}): () => void {
  const { matchID, sportType } = detail
  const service = new MatchDetailsReqService()
  const key = MatchWebSocketCache.getKey(matchID, sportType)
  const cached = MatchWebSocketCache.find(matchID, sportType)?.matchInfo
  const match = cached ?? _listRecord(detail)

  // These sports have only their score group, which no list has joined when a link opens the page.
  if (isSetScored(sportType)) new ScorePushReqService().joinScorePush([match], PageIndexType.listPages)
  service.joinPush(match, { isLiveRoom })
  _pages.join(key)

  return () => {
    if (_pages.leave(key)) service.quitGroup(String(matchID), sportType)
  }
}
