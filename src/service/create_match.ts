import type { CreateMatchModel } from '@/models/match/create_match_model'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { sendOnce } from './send_once'

const DAY_MS = 86_400_000
const _timeOf = TimeTool.dateToMillisecondsSinceEpoch

/** The answer that was lost, when the home team's schedule has the match. */
async function _find(match: CreateMatchModel): Promise<Reply | false> {
  const start = _timeOf(match.date)
  const schedule = await new RequestTool().team.getTeamMatchSchedule({
    isFuture: true,
    matchDate: TimeTool.dateToString(new Date(start - DAY_MS)),
    sportType: match.sportType,
    teamID: match.homeTeamID,
  })
  const isThere = schedule.some(
    ({ date, awayTeamName }) => _timeOf(date) === start && awayTeamName === match.awayTeamName,
  )
  return isThere && Reply.done
}

/** Answers nothing when the user doesn't want to send it again after a lost answer. */
export function createMatch(match: CreateMatchModel): Promise<Reply | undefined> {
  return sendOnce({
    deed: `match ${match.homeTeamID} ${match.awayTeamName} ${match.date}`,
    send: () => new RequestTool().match.createMatch(match),
    find: () => _find(match),
  })
}
