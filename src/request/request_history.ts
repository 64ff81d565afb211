/*
 * Sorts stored watch records into one entry per calendar day.
 */
import { HistoryMatchModel } from '@/models/match/history_match_model'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import { TimeTool } from '@/utils/text/time_tool'

/** Reads this device's history; no server is asked. */
export class RequestHistory {
  /** The watched matches by day, last watched first. */
  async getHistoryMatch(): Promise<HistoryMatchModel[]> {
    // A `Map` keeps the order of first insertion, so the days come out in the order of the
    // records; nothing is sorted here.
    const days = new Map<string, HistoryMatchModel>()
    for (const match of await new WatchHistoryReqService().getMatchInfoList()) {
      const watched = TimeTool.tryParse(match.updateTime)
      // A record whose time can't be read is left out, so it doesn't spoil the whole list.
      if (!watched) continue
      const headDate = TimeTool.formatData(watched, 'yyyy-MM-dd')
      const headWeek = TimeTool.weekdayOf(watched)
      const day = days.get(headDate) ?? HistoryMatchModel.of({ headDate, headWeek, historyMatchInfos: [] })
      day.historyMatchInfos?.push(match)
      days.set(headDate, day)
    }
    return [...days.values()]
  }
}
