import { type ScoreCount, useMatchCache } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { posterScores } from './basketball/quarter_scores'
import styles from './basketball/share_scores.module.css'
import { ScoreTable } from './common/score_table'

/** A basketball match's scores by period, as its poster shows them. They follow the match. */
export function MatShareQrScoreStatView({ match, scores }: { match: MatDetailModel; scores?: ScoreCount }) {
  const entry = useMatchCache({ matchID: match.matchID, sportType: SportType.basketball })
  const table = posterScores(match, entry, scores)
  return <ScoreTable {...table} columnsInView={table.headings.length} className={styles.table} />
}
