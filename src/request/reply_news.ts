// What replies tell, whoever asked for them, reaches those who keep it current.
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { eachRecord } from '@/platform/model'

function _updateLiveCopy(match: MatInfoDataModel): void {
  const entry = MatchWebSocketCache.find(match.matchID, match.sportType)
  if (entry && MatInfoDataModel.copy(match, entry.matchInfo)) entry.notifyListeners()
}

/** `askedAt` is the moment (`nextMoment`) of the request: what was learned after it is newer than the reply. */
export function handOn<T>(records: T, askedAt: number): T {
  eachRecord(records, (record) => {
    if (record instanceof MatInfoDataModel) _updateLiveCopy(record)
  })
  return records
}
