import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { MatStateType } from '@/common/match_status'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { TimeTool } from '@/utils/text/time_tool'

function _place({ match }: DisDataModel): number {
  const live = match && MatchWebSocketCache.liveOf(match)
  if (live?.matchStatus === MatStateType.playing) return 0
  return live?.matchStatus === MatStateType.end ? 2 : 1
}

/** Live matches, then those to come, then the finished ones; of each kind the latest first. */
export function sortHotMatchData(items: readonly DisDataModel[]): DisDataModel[] {
  const startOf = ({ match }: DisDataModel) => TimeTool.dateToMillisecondsSinceEpoch(match?.date)
  return items.toSorted((a, b) => _place(a) - _place(b) || startOf(b) - startOf(a))
}
