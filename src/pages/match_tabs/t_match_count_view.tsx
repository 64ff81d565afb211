import { CusNoDataView } from '@/components/lists/empty_views'
import { SportTool } from '@/utils/sport/sport_tool'
import { type ScoreRow, ScoreTable } from './common/score_table'
import styles from './net_sport/set_scores.module.css'

/** The sets of a net-sport match, in its tab and on its poster. `rows` is the home and the away row, or empty. */
export function TMatchCountWidget({ rows, setCount }: { rows: readonly ScoreRow[]; setCount: number }) {
  const [home, away] = rows
  const headings = SportTool.getTMatchScoreTableHeadByQuarter(setCount)
  return (
    <section className={styles.box} aria-label="比分统计">
      {home && away && setCount >= 1 ? (
        <ScoreTable headings={headings} home={home} away={away} columnsInView={7} />
      ) : (
        <CusNoDataView height={284} />
      )}
    </section>
  )
}
