import { useLiveMatch } from '@/cache/match_web_socket_cache'
import { MatchStatusType, MatStateType } from '@/common/match_status'
import { CardTap } from '@/components/buttons/card_tap'
import { clockText, isInHalf } from '@/components/match_card/match_card_texts'
import { TimeKeepFlickerView, useMinutesSince } from '@/components/match_card/match_clocks'
import type { CompetitionScheduleData } from '@/models/competition/competition_schedule_data'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { openMatch } from '@/pages/match/open_match'
import { cx } from '@/platform/class_names'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { TimeTool } from '@/utils/text/time_tool'
import { matchOf } from '../schedule/schedule_list'
import { TeamLogo } from '../team_logo'
import styles from './knockout_tree.module.css'

type Row = CompetitionScheduleData

const SIDES = ['home', 'away'] as const
const GRADE_NAMES: Record<number, string | undefined> = { 1: '冠军', 3: '季军' }

/** The rows round by round, the earliest first. */
export function roundsOf(rows: Row[]): Row[][] {
  const rounds = new Map<string, Row[]>()
  for (const row of rows.toSorted((a, b) => (a.roundNum ?? 0) - (b.roundNum ?? 0))) {
    const key = `${row.roundNum} ${row.roundName}`
    rounds.set(key, [...(rounds.get(key) ?? []), row])
  }
  return [...rounds.values()]
}

export function KnockoutTree({ rows, competition }: { rows: Row[]; competition: CompPageRouter }) {
  return (
    <ol className={styles.tree}>
      {roundsOf(rows).map((round, index) => (
        <li key={index} className={styles.round} data-forks={round.length > 1 || undefined}>
          <h3 className="ellipsis">{round[0].roundName || `第${index + 1}轮`}</h3>
          <div className={styles.ties}>
            {round.map((row, at) => (
              <_Tie key={at} row={row} competition={competition} />
            ))}
          </div>
        </li>
      ))}
    </ol>
  )
}

function _Tie({ row, competition }: { row: Row; competition: CompPageRouter }) {
  const legs = row.scheduleChildList ?? []
  if (legs.length === 0) return <_Pairing row={row} competition={competition} />
  return (
    <div className={styles.series}>
      <_Pairing row={row} competition={competition} caption="总比分" />
      {legs.map((leg, index) => (
        <_Pairing key={index} row={leg} competition={competition} caption={`第${index + 1}场`} isLeg />
      ))}
    </div>
  )
}

/** The row with what its match's live copy knows. */
function _asItStands(row: Row, live: MatInfoDataModel): Row {
  const { homeScoreAll, awayScoreAll, homeScorePoint, awayScorePoint, status } = live
  return Object.assign(row.clone(), { homeScoreAll, awayScoreAll, homeScorePoint, awayScorePoint, status })
}

interface PairingProps {
  row: Row
  competition: CompPageRouter
  caption?: string
  isLeg?: boolean
}

function _Pairing({ competition, caption, isLeg, ...props }: PairingProps) {
  const { sportType, competitionRules } = competition
  const match = useLiveMatch(matchOf(props.row, competition))
  const row = _asItStands(props.row, match)
  const { homeScorePoint = 0, awayScorePoint = 0, finalGrade, status } = row
  const isTie = !!row.scheduleChildList?.length
  const state = status === undefined ? row.matchStatus : MatchStatusType.getMatchStatus(sportType, status)
  const winner = row.winOutTeamID || row.winTeamID
  const hasScore = state === MatStateType.playing || state === MatStateType.end || !!winner
  const scores = {
    home: row.getCheckedHomeScoreAll(competitionRules, sportType),
    away: row.getCheckedAwayScoreAll(competitionRules, sportType),
  }
  const prize = finalGrade ? (GRADE_NAMES[finalGrade] ?? `第${finalGrade}名`) : '晋级'
  const names = SIDES.map((side) => row[`${side}TeamName`] || '待定')
  const date = isTie ? '' : TimeTool.formatDate(row.date, 'MM-dd HH:mm') || '时间待定'

  return (
    <article className={cx(styles.pairing, isLeg && styles.leg)}>
      {!isTie && !!row.matchID && <CardTap label={names.join(' 对 ')} onTap={() => openMatch(match)} />}
      {SIDES.map((side, index) => {
        const hasWon = !!winner && winner === row[`${side}TeamID`]
        return (
          <p key={side} className={styles.side} data-result={winner ? (hasWon ? 'won' : 'lost') : undefined}>
            {!isLeg && <TeamLogo url={row[`${side}TeamPhoto`]} sportType={sportType} size={36} />}
            <span className="ellipsis">{names[index]}</span>
            {hasWon && !isLeg && <em data-placed={finalGrade || undefined}>{prize}</em>}
            <b>{hasScore ? scores[side] : '-'}</b>
          </p>
        )
      })}
      <footer>
        <span>{[caption, date].filter(Boolean).join(' ')}</span>
        {homeScorePoint + awayScorePoint > 0 ? (
          <mark>
            点球 {homeScorePoint} - {awayScorePoint}
          </mark>
        ) : (
          state === MatStateType.playing && <_Running match={match} />
        )}
      </footer>
    </article>
  )
}

/** The minute of a half, which runs by itself. A tree joins no pushes, so any other clock might stand still. */
function _Running({ match }: { match: MatInfoDataModel }) {
  const minutes = useMinutesSince(isInHalf(match) ? match.realTime : undefined)
  const clock = minutes === undefined ? undefined : clockText(match, minutes)
  if (!clock) return <mark>进行中</mark>
  return (
    <mark>
      {clock}
      <TimeKeepFlickerView />
    </mark>
  )
}
