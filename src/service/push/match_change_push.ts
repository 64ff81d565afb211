import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { PageIndexType } from '@/common/page_index_type'
import { LeitaiChangedEventModel } from '@/models/live/leitai_changed_event_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { int, text } from '@/platform/model'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { DataTool } from '@/utils/sport/data_tool'
import { ScorePushReqService } from '../score_push_req_service'
import type { PushItem } from './push_item'

const FETCH_DELAY_MS = 1000

/** The newest cached round before `matchID`: it carries the totals of the series. */
function _roundBefore(chatRoomID: string, matchID: number): MatInfoDataModel | undefined {
  return [...MatchWebSocketCache.matchMap.values()]
    .map((entry) => entry.matchInfo)
    .filter((match) => match.getChatRoomID() === chatRoomID && match.matchID !== matchID)
    .sort((a, b) => (a.challengeMatchNum ?? 0) - (b.challengeMatchNum ?? 0))
    .at(-1)
}

/** The round before keeps its own entry, or its late pushes would overwrite the new round's score. */
async function _updateLeitaiMatch(chatRoomID: string, matchID: number, sportType: number): Promise<void> {
  // A chat room's id ends with the sport's digit.
  const challengeID = /^\d{2,}$/.test(chatRoomID) ? Number(chatRoomID.slice(0, -1)) : undefined
  const options = { challengeID, inBackground: true }
  const detail = await new RequestTool().matchDetails.matchInfo({ matchID, sportType }, options)
  if (!detail) return

  const round = detail.toMatchInfo()
  const before = _roundBefore(chatRoomID, matchID)
  const totals = before && DataTool.seriesTotals(before, round)
  Object.assign(round, totals)
  new ScorePushReqService().joinScorePush([round], PageIndexType.listPages)
  // The match page may have cached the round first, and merging leaves the count of rounds out.
  Object.assign(MatchWebSocketCache.find({ matchID, sportType })?.matchInfo ?? {}, totals)
  G.eventBus.fire(LeitaiChangedEventModel.of({ matchInfo: round }))
}

/** A challenge has moved on to its next round. */
export function matchChangeMsg(item: PushItem): void {
  const { data } = item
  const dataID = text.read(item.dataID, {})
  if (dataID === undefined || !data) return
  const matchID = int.required().read(data.matchID, data)
  const sportType = int.required().read(data.sportType, data)
  G.eventBus.fire(LeitaiChangedEventModel.of({ dataID, matchID }))
  G.sleep(FETCH_DELAY_MS)
    .then(() => _updateLeitaiMatch(dataID, matchID, sportType))
    .catch((error) => console.warn('Could not fetch the next round of a challenge', error))
}
