/*
 * Draws the score trend as SVG paths in a square of fixed units that is stretched to the card.
 * Seconds and points are converted by x and y, which the stripes, the grid and both lines share,
 * so they stay aligned. Names, scale and periods are HTML around the drawing, where the stretching
 * can't distort their text.
 */
import type { ScoreTrendPoint } from '@/models/match/bkb_details_dynamic_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { periodNames } from './quarter_scores'
import { SCORE_STEP, type ScoreTrend } from './score_trend'
import styles from './trend_chart.module.css'

/** The drawing's own units, both ways. */
const SIZE = 1000
const STRIPES_PER_PERIOD = 4
/** A path glides only into one of as many points, so its last is repeated up to a multiple of this. */
const POINTS_BATCH = 32

const _upTo = (count: number) => Array.from({ length: count }, (_, at) => at)

interface Props {
  trend: ScoreTrend
  match: MatDetailModel
  /** The names of those that the score table has. */
  overtimes: readonly string[]
}

export function BkbScoreTrendChart({ trend, match, overtimes }: Props) {
  const { quarter, time, totalTime, otCount } = trend
  // At least one step, as a top of 0 would make y divide by zero.
  const top = Math.max(trend.maxScore, SCORE_STEP)
  // From the top down to 0, both included, hence the extra one.
  const scale = _upTo(top / SCORE_STEP + 1).map((step) => top - step * SCORE_STEP)
  // With 2400 seconds in all, second 600 is at 250.
  const x = (seconds: number) => Math.round((seconds / totalTime) * SIZE)
  // SVG counts downwards, so the score is turned over: 10 of 30 is at 667, and 0 at the bottom,
  // 1000.
  const y = (score: number) => Math.round((1 - score / top) * SIZE)

  const regular = quarter * time
  // Two overtimes in 3000 seconds last (3000 - 2400) / 2 = 300 each. Without any this is 0 / 0,
  // and NaN fails the check below, so no overtime is drawn.
  const overtime = (totalTime - regular) / otCount
  const names = periodNames(quarter)
  const periods = [
    ..._upTo(quarter).map((at) => ({ start: at * time, length: time, name: names[at] })),
    ..._upTo(overtime > 0 ? otCount : 0).map((at) => ({
      start: regular + at * overtime,
      length: overtime,
      name: overtimes[at],
    })),
  ]
  // Fills the first and third quarter of each period. For 600 of 2400 seconds these run from 0 to
  // 63 and from 125 to 188.
  const stripes = periods.flatMap(({ start, length }) => {
    const edge = (stripe: number) => x(start + (stripe * length) / STRIPES_PER_PERIOD)
    return [0, 2].map((stripe) => `M${edge(stripe)} 0H${edge(stripe + 1)}V${SIZE}H${edge(stripe)}z`)
  })
  const grid = [
    ...scale.map((score) => `M0 ${y(score)}H${SIZE}`),
    ...[...periods.map(({ start }) => start), totalTime].map((seconds) => `M${x(seconds)} 0V${SIZE}`),
  ]
  // Three points get 29 repeats, which makes 32; exactly 32 get another 32. The list must not be
  // empty, as its last point is what is repeated.
  const line = (points: ScoreTrendPoint[]) => {
    const drawn = points.map(([seconds, score]) => `${x(seconds)} ${y(score)}`)
    return `M${drawn.join('L')}${`L${drawn.at(-1)}`.repeat(POINTS_BATCH - (drawn.length % POINTS_BATCH))}`
  }
  const legend = (className: string, name: string | undefined, lead: number) => (
    <p className={className}>
      <span className="ellipsis">{name}</span>
      {`最多领先${lead}分`}
    </p>
  )

  return (
    <div className={styles.chart}>
      <svg viewBox={`0 0 ${SIZE} ${SIZE}`} preserveAspectRatio="none" role="img" aria-label="比分走势">
        <path className={styles.stripes} d={stripes.join('')} />
        <path className={styles.grid} d={grid.join('')} />
        <path className={styles.home} d={line(trend.homePoints)} />
        <path className={styles.away} d={line(trend.awayPoints)} />
      </svg>
      <div className={styles.legend}>
        {legend(styles.home, match.homeTeamName, trend.homeMaxLead)}
        {legend(styles.away, match.awayTeamName, trend.awayMaxLead)}
      </div>
      <ol className={styles.scale}>
        {scale.map((score) => (
          <li key={score}>{score}</li>
        ))}
      </ol>
      <ol className={styles.periods}>
        {periods.map(({ start, length, name }) => (
          <li key={start} style={{ flexGrow: length }}>
            {name}
          </li>
        ))}
      </ol>
    </div>
  )
}
