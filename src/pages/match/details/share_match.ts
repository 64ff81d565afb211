import { MatStateType } from '@/common/match_status'
import { ShareSourceEnum } from '@/components/share/share_options'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { RequestConstUrl } from '@/request/request_const_url'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'

const SHARE_EVENT = 69
const MATCH_SHARE = 3

export function shareMatch(match: MatDetailModel): void {
  const { matchID, sportType, homeScoreAll = 0, awayScoreAll = 0 } = match
  const score = match.matchStatus === MatStateType.noStart ? 'VS' : `${homeScoreAll}-${awayScoreAll}`
  const date = TimeTool.formatDate(match.date, 'yyyy-MM-dd HH:mm') || match.date
  G.showShareMenu({
    title: [match.homeTeamName, score, match.awayTeamName, date].join(' '),
    text: [match.competitionName, match.roundName].join(' '),
    url: `${RequestConstUrl.getMatchShareUrl()}?MatchId=${matchID}&sportType=${sportType}${match.getArenaParam()}`,
    imageUrl: match.competitionLogo || undefined,
    shareSource: ShareSourceEnum.MatchDetail,
    shareSourceDetails: match,
    userShareEvent: new UserShareEventModel(SHARE_EVENT, MATCH_SHARE, { paramId: matchID }),
  })
}
