// The cards of past matches: the two teams' meetings, and each team's form.
import { Fragment, type ReactNode, useState } from 'react'
import { SportType } from '@/common/sport_type'
import { CusNoDataView } from '@/components/lists/empty_views'
import { TabBar } from '@/components/tabs/tab_bar'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type {
  MatchDataHistoryBattleDetails,
  MatDataHistoryBattleModel,
  MatDataRecentBattleModel,
} from '@/models/match/match_data_battle_models'
import { cx } from '@/platform/class_names'
import { TimeTool } from '@/utils/text/time_tool'
import { countsOf, leaderOf, resultOf, segmentsOf } from './figures'
import { MatDataBaseCardView } from './mat_data_base_card_view'
import { boldIf, type Column, MatDataTableView } from './mat_data_table_view'
import styles from './results.module.css'

/**
 * The keys are field names shared by the history and recent records, and the constant types let
 * the cards write record[key]. The order is that of the tabs, so a tab's index is also the index
 * here.
 */
const PERIODS = [
  { key: 'sixBattles', length: 6 },
  { key: 'twelveBattles', length: 12 },
] as const
const WORDS = { win: '胜', draw: '平', loss: '负' }
const EMPTY_HEIGHT = 300

interface Props<Record> {
  sportType?: number
  title?: string
  record: Record
}

interface PeriodProps {
  sportType?: number
  period: MatchDataHistoryBattleDetails
}

/**
 * Passes PeriodCard a function instead of finished content, so that the same layout is filled
 * again for whichever period is selected. The bar and the tally read the counts, the table reads
 * the matches.
 */
export function HistoryMatCardView({ sportType, title, record }: Props<MatDataHistoryBattleModel>) {
  const { homeTeam, awayTeam } = record
  return (
    <PeriodCard title={title} className={styles.history}>
      {({ key, length }) => {
        const period = record[key]
        // Makes PeriodCard show its empty view and keep the switch, so the user can go back to the
        // other period.
        if (!period) return undefined
        return (
          <>
            <p className={styles.names}>
              <span className="clamp">{homeTeam?.teamName}</span>
              <span>最近{length}场交锋</span>
              <span className="clamp">{awayTeam?.teamName}</span>
            </p>
            <HistMatCardProporView {...{ sportType, period }} />
            <p className={styles.summary}>
              {homeTeam?.teamName}
              <Tally {...{ sportType, period }} />
            </p>
            <ResultTable teamID={homeTeam?.teamID} {...{ sportType, period }} />
          </>
        )
      }}
    </PeriodCard>
  )
}

/**
 * Lists the form of both teams one below the other for the selected period, each with its tally
 * and its matches.
 */
export function RecentStandCardView({ sportType, title, record }: Props<MatDataRecentBattleModel>) {
  return (
    <PeriodCard title={title} titleSize={28} className={styles.recent}>
      {({ key }) => {
        const groups = [record.homeRecentBattle, record.awayRecentBattle].flatMap((side, at) => {
          const period = side?.[key]
          // A side without matches is left out with its heading, even if its counts are filled.
          if (!period?.battleData?.length) return []
          return (
            <Fragment key={at}>
              <h3 className={styles.band}>
                <span className="ellipsis">{side?.team?.teamName}</span>
                <span>
                  (<Tally {...{ sportType, period }} />)
                </span>
              </h3>
              <ResultTable teamID={side?.team?.teamID} {...{ sportType, period }} />
            </Fragment>
          )
        })
        // An empty array is not nullish and would slip past the fallback in PeriodCard, leaving a
        // card with no text.
        return groups.length > 0 ? groups : undefined
      }}
    </PeriodCard>
  )
}

interface PeriodCardProps {
  title?: string
  titleSize?: number
  className: string
  /** Nothing for a period without data. */
  children(period: (typeof PERIODS)[number]): ReactNode
}

/**
 * Holds the selected period for both kinds of card, starting with six matches. Changing the tab
 * renders again and calls children with the other entry of PERIODS; null or undefined from it
 * brings up the empty view.
 */
function PeriodCard({ children, ...frame }: PeriodCardProps) {
  const [index, setIndex] = useState(0)
  const tabs = PERIODS.map(({ length }) => `近${length}场`)
  return (
    <MatDataBaseCardView
      {...frame}
      trailing={<TabBar className={styles.periods} look="pill" onChange={setIndex} {...{ tabs, index }} />}
    >
      {children(PERIODS[index]) ?? <CusNoDataView height={EMPTY_HEIGHT} />}
    </MatDataBaseCardView>
  )
}

/** Each side's wins at its own end, the draws between them. */
function HistMatCardProporView({ sportType, period }: PeriodProps) {
  // Counts of 3, 0 and 2 give two parts that grow as 3 to 2. Parts that are all 0 grow by 1 each,
  // since a growth of 0 would give them no share of the bar. The last part is worded as wins too,
  // because a loss of the home team is a win of the other: 3胜 and 2胜.
  return (
    <p className={styles.proportions}>
      {segmentsOf(period, sportType).map(({ result, count }) => (
        <b key={result} className={styles[result]} style={{ flexGrow: count || 1 }}>
          {count + (result === 'draw' ? WORDS.draw : WORDS.win)}
        </b>
      ))}
    </p>
  )
}

/**
 * Unlike the bar, this keeps results that never occurred, and it drops draws outside football even
 * if some were counted: 4, 1 and 2 in basketball read 4胜 2负.
 */
function Tally({ sportType, period }: PeriodProps) {
  return countsOf(period)
    .filter(({ result }) => result !== 'draw' || sportType === SportType.football)
    .map(({ result, count }) => (
      <Fragment key={result}>
        <span className={cx(styles.count, styles[result])}>{count}</span>
        {WORDS[result]}
      </Fragment>
    ))
}

function ResultTable({ sportType, period, teamID }: PeriodProps & { teamID?: number }) {
  // The history card can have counts without a list of matches; it then ends after the tally.
  if (!period.battleData?.length) return null
  // Bold marks the winner of the match whichever team the table is about. A level score gives no
  // leader, so neither name is bold.
  const winner = (match: MatDetailModel) => leaderOf(match.homeScoreAll, match.awayScoreAll)
  const columns: Column<MatDetailModel>[] = [
    {
      title: '日期赛事',
      width: 160,
      cell: ({ date, competitionName }) => (
        <div className={styles.occasion}>
          <p>{TimeTool.formatDate(date, 'yyyy-MM-dd')}</p>
          <p className="ellipsis">{competitionName}</p>
        </div>
      ),
    },
    { title: '主队', align: 'right', cell: (match) => boldIf(winner(match) === 'home', match.homeTeamName) },
    {
      title: '比分',
      width: 180,
      // The score is styled by the result for teamID, not for the host: a 3 - 1 away from home is
      // styled as a loss.
      cell: (match) => (
        <span className={cx(styles.score, styles[resultOf(match, teamID, sportType)])}>
          {match.homeScoreAll ?? 0} - {match.awayScoreAll ?? 0}
        </span>
      ),
    },
    { title: '客队', align: 'left', cell: (match) => boldIf(winner(match) === 'away', match.awayTeamName) },
  ]
  return (
    <div className={styles.results}>
      <MatDataTableView columns={columns} rows={period.battleData} rowHeight={80} />
    </div>
  )
}
