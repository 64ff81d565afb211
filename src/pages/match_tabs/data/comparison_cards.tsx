// The cards that set the two teams side by side.
import type { ReactNode } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type {
  MatchDataPlayerAverageModel,
  MatchDataTeamAverageModel,
} from '@/models/match/match_data_average_models'
import type { MatchDataTeamOverview } from '@/models/match/match_data_team_models'
import { cx } from '@/platform/class_names'
import { G } from '@/utils/g'
import { sharesOf, TwoSidedBar } from '../common/two_sided_bar'
import styles from './comparison.module.css'
import { getSeriesResultText, leaderOf, leaderShares, realText } from './figures'

/**
 * Either side may be missing; its rank and recent form then read as a dash. The last two rows name
 * no leader, because they hold descriptions rather than figures to compare.
 */
export function TeamOverviewCardView({ record: { home, away } }: { record: MatchDataTeamOverview }) {
  // Both ranks must be known before they are compared. They are then passed in reverse: with home
  // 2nd and away 5th, leaderOf gets 5 and 2, so the home side has the higher figure.
  const areRanked = home?.rank !== undefined && away?.rank !== undefined
  return (
    <Comparison className={styles.overview} {...{ home, away }}>
      <Row
        label="排名"
        home={home?.rank ?? '-'}
        away={away?.rank ?? '-'}
        // The lower number is the better place.
        leader={areRanked ? leaderOf(away.rank, home.rank) : undefined}
      />
      <Row
        label="胜率"
        home={`${realText(home?.winRate)}%`}
        away={`${realText(away?.winRate)}%`}
        leader={leaderOf(home?.winRate, away?.winRate)}
      />
      <Row
        label="连续战绩"
        home={getSeriesResultText(home?.seriesResult)}
        away={getSeriesResultText(away?.seriesResult)}
      />
      <Row label="近10场战绩" home={home?.situation ?? '-'} away={away?.situation ?? '-'} />
    </Comparison>
  )
}

/**
 * A missing rate is formatted as 0, since the default covers undefined.
 */
const _percentText = (value = 0) => `${G.formatNumToStr(value, 1)}%`

/**
 * Label, field and formatter of each row, in the order shown. Being constant, the field names keep
 * their literal types, which lets them index the team's averages with type checking. A new row
 * needs only an entry here.
 */
const TEAM_AVERAGES = [
  ['得分', 'avgScore', realText],
  ['篮板', 'avgTotalBoards', realText],
  ['助攻', 'avgAssists', realText],
  ['盖帽', 'avgBlocks', realText],
  ['抢断', 'avgSteals', realText],
  ['投篮命中率', 'avgShootNumRate', _percentText],
  ['三分球命中率', 'avgThreeShotNumRate', _percentText],
  ['罚球命中率', 'avgFreeThrowsNumRate', _percentText],
] as const

export function TeamAvCardView({ record }: { record: MatchDataTeamAverageModel }) {
  return (
    <Comparison className={styles.teamAverages} home={record.home} away={record.away}>
      {TEAM_AVERAGES.map(([label, field, text]) => {
        // The raw figures are kept for the leader and the bar; only the displayed text goes
        // through the formatter.
        const [home, away] = [record.home?.[field], record.away?.[field]]
        return (
          <Row key={field} label={label} home={text(home)} away={text(away)} leader={leaderOf(home, away)}>
            <TwoSidedBar shares={leaderShares(home, away)} />
          </Row>
        )
      })}
    </Comparison>
  )
}

/**
 * The rows come from the data, labels included, and each names its own pair of players. Without
 * any, only the team headings remain.
 */
export function PlayerAvCardView({ record }: { record: MatchDataPlayerAverageModel }) {
  // A missing value is shown as 0, while leaderOf still receives it as undefined.
  const player = (name: string | undefined, value = 0) => (
    <>
      <span className="clamp">{name}</span>
      <span>{value}</span>
    </>
  )
  // The record keeps its team fields flat, so they are gathered into the shape that Comparison
  // takes. The bars split the sum of both values: 18 and 12 fill 0.6 and 0.4. Rows are keyed by
  // position, so no label has to be unique.
  return (
    <Comparison
      className={styles.playerAverages}
      home={{ teamName: record.homeTeamName, teamLogo: record.homeTeamLogo }}
      away={{ teamName: record.awayTeamName, teamLogo: record.awayTeamLogo }}
    >
      {record.playerAverage?.map(({ keyName, homePlayerName, homeValue, awayPlayerName, awayValue }, at) => (
        <Row
          key={at}
          label={keyName}
          home={player(homePlayerName, homeValue)}
          away={player(awayPlayerName, awayValue)}
          leader={leaderOf(homeValue, awayValue)}
        >
          <TwoSidedBar shares={sharesOf(homeValue, awayValue)} />
        </Row>
      ))}
    </Comparison>
  )
}

/**
 * With every field optional, an empty object can stand for a missing side, and the averages' and
 * overview's teams fit as they are.
 */
interface Team {
  teamName?: string
  teamLogo?: string
  situation?: string
}

/**
 * The frame shared by the three cards: both teams on top, then whatever rows are passed as
 * children.
 */
function Comparison(props: { home?: Team; away?: Team; className: string; children: ReactNode }) {
  const teamLogo = ({ teamName, teamLogo, situation }: Team, isHome: boolean) => (
    <div className={cx(styles.team, !isHome && styles.away)}>
      <CusImgCacheView url={teamLogo} imageType={ImgCacheType.teamLogo_64} isHome={isHome} w={46} h={46} />
      <div>
        <p className="ellipsis">{teamName}</p>
        {situation && <small>{situation}</small>}
      </div>
    </div>
  )
  // The empty objects keep both halves of the heading in place, and keep teamLogo from taking
  // apart an undefined team.
  return (
    <div className={cx(styles.comparison, props.className)}>
      <div className={styles.teams}>
        {teamLogo(props.home ?? {}, true)}
        {teamLogo(props.away ?? {}, false)}
      </div>
      {props.children}
    </div>
  )
}

interface RowProps {
  label?: string
  home: ReactNode
  away: ReactNode
  leader?: ReturnType<typeof leaderOf>
  /** The bar. */
  children?: ReactNode
}

function Row({ label, home, away, leader, children }: RowProps) {
  // React leaves the attribute out when the leader is undefined, so styles that depend on it don't
  // apply to such a row.
  return (
    <div className={styles.row} data-leader={leader}>
      <p className={styles.line}>
        <b className={styles.home}>{home}</b>
        <span className="ellipsis">{label}</span>
        <b className={styles.away}>{away}</b>
      </p>
      {children}
    </div>
  )
}
