import { type ScoreCount, useMatchCache } from '@/cache/match_web_socket_cache'
import { MatStateType } from '@/common/match_status'
import { SportType } from '@/common/sport_type'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { SportTool } from '@/utils/sport/sport_tool'
import { quarterScores } from './basketball/quarter_scores'
import styles from './basketball/share_scores.module.css'
import { type ScoreRow, ScoreTable } from './common/score_table'

const _overtime = (cells: unknown[]) => Number(cells.at(-2)) || 0

/** A basketball match's scores by period, as its poster shows them. They follow the match. */
export function MatShareQrScoreStatView({ match, scores }: { match: MatDetailModel; scores?: ScoreCount }) {
  const entry = useMatchCache(match.matchID, SportType.basketball)
  if (!entry?.scoreCount && !scores) {
    const headings = SportTool.getScoreTableHeadByQuarter(match.quarter)
    return <_Table headings={headings} home={[match.homeTeamPhoto]} away={[match.awayTeamPhoto]} />
  }
  const { headings, home, away, overtimes } = quarterScores(match, entry, scores)
  const { matchStatus } = entry?.matchInfo ?? match
  const isOnly = overtimes.length === 1
  const hasQuarters = match.quarter !== 1 && match.quarter !== 2
  const titles = headings.map((heading) => (isOnly && hasQuarters && heading === 'OT1' ? 'OT' : heading))
  // Some matches are sent with an overtime that was never played.
  const isUnplayed = isOnly && matchStatus === MatStateType.end && !_overtime(home) && !_overtime(away)
  const row = (cells: unknown[]) => (isUnplayed ? cells.with(-2, '-') : cells)
  return <_Table headings={titles} home={row(home)} away={row(away)} />
}

const _Table = (props: { headings: string[]; home: ScoreRow; away: ScoreRow }) => (
  <ScoreTable {...props} columnsInView={props.headings.length} className={styles.table} />
)
