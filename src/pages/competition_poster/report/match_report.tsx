/*
 * Draws one match of a round report, with the scores in the middle and each team's name and
 * scorers at the sides. `MatchReport` first settles whether there is a result, then which score is
 * red and whether a shoot-out is added, and leaves the sides to `Side`. The three exported helpers
 * work on plain values and models, apart from the markup.
 */
import { FtbStatus, MatStateType } from '@/common/match_status'
import { SportType } from '@/common/sport_type'
import type {
  CompetitionScheduleData,
  PlayerScoreModel,
} from '@/models/competition/competition_schedule_data'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { StringTool } from '@/utils/text/string_tool'
import { hasResult, scoresOf, stateOf } from '../match_score'
import styles from './report.module.css'

/**
 * Events with other numbers have no mark, and the name then stands alone.
 */
const MARKS: Record<number, string | undefined> = { 1: '[点]', 2: '[乌]' }

/** The goals of the shoot-out; nothing when there is none to show. */
export function shootOutOf(match: CompetitionScheduleData, sportType?: number): [number, number] | undefined {
  const { homeScorePoint, awayScorePoint, status } = match
  // One side's figure is enough to go on: with only 3 for the away side, the points become 0 and
  // 3.
  if (sportType !== SportType.football || (homeScorePoint ?? awayScorePoint) === undefined) return undefined
  const points: [number, number] = [homeScorePoint ?? 0, awayScorePoint ?? 0]
  const state = stateOf(sportType, status)
  // During the shoot-out 0:0 is shown too, as it may just have begun. After the end at least one
  // goal is needed, since 0:0 then means that there was none.
  const isShown =
    state === MatStateType.playing
      ? status === FtbStatus.PenaltyKick
      : state === MatStateType.end && points[0] + points[1] >= 1
  return isShown ? points : undefined
}

/** Which side's score is red. Without two numbers the away side's is. */
export function redSide([home, away]: string[], isPlayed: boolean): 'home' | 'away' | undefined {
  // Must come before the comparison, as the scores are texts and need not be numbers.
  if (!isPlayed || !StringTool.isNumber(home) || !StringTool.isNumber(away)) return 'away'
  if (home === away) return undefined
  return Number(home) > Number(away) ? 'home' : 'away'
}

/** In two columns, the first beside the score. */
export function scorerColumns(scorers: PlayerScoreModel[] = []): PlayerScoreModel[][] {
  // Sorts a copy, so the match keeps its own order. A scorer without a time counts as minute 0 and
  // comes first.
  const sorted = [...scorers].sort((a, b) => (a.time ?? 0) - (b.time ?? 0))
  // Even positions go to the first column and odd ones to the second: minutes 10, 45 and 80 become
  // 10 and 80 beside 45.
  return [0, 1].map((column) => sorted.filter((_, at) => at % 2 === column))
}

export function MatchReport({
  match,
  competition,
}: {
  match: CompetitionScheduleData
  competition: CompPageRouter
}) {
  const { sportType } = competition
  const isPlayed = hasResult(stateOf(sportType, match.status))
  const scores = scoresOf(match, competition)
  const shootOut = shootOutOf(match, sportType)
  const red = redSide(scores, isPlayed)
  // Without a result the two places spell VS, and the S is red because `redSide` then names the
  // away side.
  const [home, away] = isPlayed ? scores : ['V', 'S']
  return (
    <li className={styles.match}>
      <Side name={match.homeTeamName} scorers={match.homePlayerScore} isHome />
      <div className={styles.scores} data-unplayed={!isPlayed || undefined}>
        <b data-red={red === 'home' || undefined}>
          {home}
          {shootOut && <small>{`(${shootOut[0]})`}</small>}
        </b>
        <b data-red={red === 'away' || undefined}>
          {away}
          {shootOut && <small>{`(${shootOut[1]})`}</small>}
        </b>
      </div>
      <Side name={match.awayTeamName} scorers={match.awayPlayerScore} />
    </li>
  )
}

interface SideProps {
  name?: string
  scorers?: PlayerScoreModel[]
  isHome?: boolean
}

/**
 * The list is left out when there are no scorers, so no empty box remains under the name. For the
 * away side `isHome` is undefined, and React then omits the attribute.
 */
function Side({ name, scorers, isHome }: SideProps) {
  return (
    <div className={styles.side} data-home={isHome}>
      <p className="ellipsis">{name}</p>
      {scorers?.length ? (
        <div className={styles.scorers}>
          {scorerColumns(scorers).map((column, at) => (
            <ul key={at}>
              {column.map(({ playerName = '', time = 0, event = 0 }, row) => (
                <li key={row}>
                  <span className="ellipsis">{(MARKS[event] ?? '') + playerName}</span>
                  {` ${time}'`}
                </li>
              ))}
            </ul>
          ))}
        </div>
      ) : null}
    </div>
  )
}
