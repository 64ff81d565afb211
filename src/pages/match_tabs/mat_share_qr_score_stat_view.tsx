import { type ScoreCount, useMatchCache } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { quarterScores } from './basketball/quarter_scores'
import { ScoreTable } from './common/score_table'

/** A basketball match's scores by period, as its poster shows them. They follow the match. */
export function MatShareQrScoreStatView({ match, scores }: { match: MatDetailModel; scores?: ScoreCount }) {
  const entry = useMatchCache(match.matchID, SportType.basketball)
  const { headings, home, away, overtimes } = quarterScores(match, entry, scores)
  const isOnlyOvertime = overtimes.length === 1 && headings.length > 5
  const titles = headings.map((heading) => (isOnlyOvertime && heading === 'OT1' ? 'OT' : heading))
  return <ScoreTable headings={titles} home={home} away={away} columnsInView={titles.length} />
}
