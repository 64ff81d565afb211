/*
 * Shows a match's period scores and its score trend as two pages of one card, with a tab bar and a
 * pager that share one index. The card owns the commentary state and hands its lines to the trend.
 * Both pages combine the loaded scores with the match's cache entry through quarterScores, so the
 * table and the chart name the overtimes alike.
 */
import { useMemo, useState } from 'react'
import { type ScoreCount, useMatchCache } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import { CusLoadErrorView, CusNoDataView } from '@/components/lists/empty_views'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { ScoreTable } from '../common/score_table'
import { TextLiveLines } from '../common/text_live_lines'
import { BkbScoreTrendChart } from './bkb_score_trend_chart'
import { quarterScores } from './quarter_scores'
import styles from './score_card.module.css'
import { scoreTrend } from './score_trend'

const TABS = ['各节比分', '比分走势']
/**
 * Four periods with the team and the total fill the six. Two overtimes make eight columns, of
 * which six are in view.
 */
const MOST_COLUMNS = 6
/**
 * The placeholders take this height.
 */
const PAGE_HEIGHT = 278

interface Props {
  match: MatDetailModel
  /** As loaded. Nothing when they could not be read. */
  scores: ScoreCount | undefined
}

/** The score card: the periods' scores, and the trend. */
export function BkbScoreStatTrendChart({ match, scores }: Props) {
  const [index, setIndex] = useState(0)
  const commentary = useViewState(TextLiveLines, { match })
  return (
    <section className={styles.card} aria-label="比分">
      <img src={Res.png('score_stat_trend_chart_bg')} alt="" data-mirrored={index === 0 || undefined} />
      <TabBar tabs={TABS} index={index} onChange={setIndex} className={styles.tabs} />
      <CusTabBarV index={index} onChange={setIndex}>
        <BkbScoreStatView match={match} scores={scores} />
        <Trend match={match} scores={scores} lines={commentary.lines} />
      </CusTabBarV>
    </section>
  )
}

function BkbScoreStatView({ match, scores }: Props) {
  const entry = useMatchCache({ matchID: match.matchID, sportType: SportType.basketball })
  // Pushed scores are enough for the table, so a failed reading shows as an error only while the
  // cache has none either.
  if (!scores && !entry?.scoreCount) return <CusLoadErrorView height={PAGE_HEIGHT} />
  const { headings, home, away } = quarterScores(match, entry, scores)
  const columnsInView = Math.min(headings.length, MOST_COLUMNS)
  return <ScoreTable {...{ headings, home, away, columnsInView }} className={styles.table} />
}

function Trend({ match, scores, lines }: Props & { lines: TextLiveLines['lines'] }) {
  const entry = useMatchCache({ matchID: match.matchID, sportType: SportType.basketball })
  // The entry changes with every second of the clock; the lines, a new array each time, far less often.
  const { quarter, time, overTime } = match
  // The match's values are listed one by one, so that a new match object with the same lengths
  // doesn't cause another calculation.
  const trend = useMemo(
    () => (lines.length > 0 ? scoreTrend(lines, { quarter, time, overTime }) : undefined),
    [lines, quarter, time, overTime],
  )
  // Covers both a match without commentary and one whose lengths are unknown, for which scoreTrend
  // returns undefined.
  if (!trend) return <CusNoDataView height={PAGE_HEIGHT} bgColor="transparent" />
  const { overtimes } = quarterScores(match, entry, scores)
  return <BkbScoreTrendChart trend={trend} match={match} overtimes={overtimes} />
}
