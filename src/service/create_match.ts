import type { CreateMatchModel } from '@/models/match/create_match_model'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { sendOnce } from './send_once'

const DAY_MS = 86_400_000
const _timeOf = TimeTool.dateToMillisecondsSinceEpoch

/** The answer that was lost, when the home team's schedule has the match. One of another time may have been it too. */
async function _find(match: Partial<CreateMatchModel>): Promise<Reply | undefined> {
  const start = _timeOf(match.date)
  const schedule = await new RequestTool().team.getTeamMatchSchedule({
    isFuture: true,
    matchDate: TimeTool.dateToString(new Date(start - DAY_MS)),
    sportType: match.sportType,
    teamID: match.homeTeamID,
  })
  const alike = schedule.filter(({ awayTeamName }) => awayTeamName === match.awayTeamName)
  if (alike.some(({ date }) => _timeOf(date) === start)) return Reply.done
  if (alike.length > 0) throw new Error('there is a similar one')
  return undefined
}

/** Answers nothing when the user doesn't want to send it again after a lost answer. */
export function createMatch(match: CreateMatchModel): Promise<Reply | undefined> {
  return sendOnce({
    deed: `match ${match.homeTeamID} ${match.awayTeamName}`,
    form: match,
    content: () => ({ ...match }),
    send: () => new RequestTool().match.createMatch(match),
    find: (_, sent) => _find(sent),
  })
}
