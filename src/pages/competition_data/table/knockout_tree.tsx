/*
 * Draws the knockout rounds of a competition as a tree, with the feeders of a tie placed ahead of
 * it in the markup. Rows are grouped by `roundsOf`, linked into `Branch` objects by `branchesOf`
 * and drawn by `BranchView`, which calls itself for the feeders. Ties that settle a lesser place
 * stay out of the tree and are listed in sections after it. Both paths end in `Tie` and `Pairing`,
 * where a row is overlaid with the live copy of its match before scores and state are read. A
 * branch knows its round by index, so linking and width sums must use the same `rounds` array.
 */
import type { CSSProperties } from 'react'
import { useLiveMatch } from '@/cache/match_web_socket_cache'
import { MatchStatusType, MatStateType } from '@/common/match_status'
import { CardTap } from '@/components/buttons/card_tap'
import { markHiddenEnd } from '@/components/lists/mark_hidden_end'
import { clockText, isInHalf } from '@/components/match_card/match_card_texts'
import { TimeKeepFlickerView, useMinutesSince } from '@/components/match_card/match_clocks'
import type { CompetitionScheduleData } from '@/models/competition/competition_schedule_data'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { openMatch } from '@/pages/match/open_match'
import { cx } from '@/platform/class_names'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { StyleUtil } from '@/utils/look/style_util'
import { placeName } from '@/utils/sport/stage_names'
import { TimeTool } from '@/utils/text/time_tool'
import { matchOf } from '../schedule/schedule_list'
import { TeamLogo } from '../team_logo'
import styles from './knockout_tree.module.css'

type Row = CompetitionScheduleData

const SIDES = ['home', 'away'] as const

/** The rows round by round, the earliest first. */
export function roundsOf(rows: Row[]): Row[][] {
  // A Map keeps the order of insertion, so sorting the rows first is what puts the rounds in
  // order.
  const rounds = new Map<string, Row[]>()
  // `toSorted` leaves the caller's array as it was. Rows without a number count as 0 and come
  // first, and rows of one round keep their given order.
  for (const row of rows.toSorted((a, b) => (a.roundNum ?? 0) - (b.roundNum ?? 0))) {
    // Number and name together make the key, so two rounds that share a number but differ in name
    // stay apart.
    const key = `${row.roundNum} ${row.roundName}`
    rounds.set(key, [...(rounds.get(key) ?? []), row])
  }
  return [...rounds.values()]
}

/** A tie with those whose winners meet in it. */
export interface Branch {
  row: Row
  /** The index of its round. */
  round: number
  feeders: Branch[]
}

/** Nothing tells where a winner goes on but the teams of later ties. Who isn't known yet takes the next open place. */
export function branchesOf(rounds: Row[][]): Branch[] {
  // The ties whose winner has no later tie yet. What is left here after the last round becomes the
  // roots of the drawing.
  let ends: Branch[] = []
  for (const [round, rows] of rounds.entries()) {
    const ties = rows.map((row): Branch => ({ row, round, feeders: [] }))
    // One entry for each side without a team, so a tie with both sides unknown is listed twice and
    // can take in two feeders.
    const open = ties.flatMap((tie) => SIDES.filter((side) => !tie.row[`${side}TeamID`]).map(() => tie))
    // Finds the tie a winner goes on to. Say A beat B, C against D is undecided, and the next
    // round has A against nobody yet: the first tie is matched by A, while the second finds
    // neither C nor D and is given the open away place. `shift` uses that place up.
    const nextOf = ({ row }: Branch) => {
      // Not every winner is told, but only a winner plays on.
      const goesOn = [_winnerOf(row) || _teamsOf(row)].flat()
      return ties.find((tie) => _teamsOf(tie.row).some((team) => goesOn.includes(team))) ?? open.shift()
    }
    const others: Branch[] = []
    // A tie without a place in this round is kept and tried again in the next one, so a team may
    // skip a round.
    for (const end of ends) (nextOf(end)?.feeders ?? others).push(end)
    // The order matters: ties left over from earlier rounds stay in front and get the first pick
    // of the open places next time.
    ends = [...others, ...ties]
  }
  return ends
}

/**
 * `winOutTeamID` goes before `winTeamID`; an ID of 0 counts as no winner.
 */
const _winnerOf = ({ winOutTeamID, winTeamID }: Row) => winOutTeamID || winTeamID
const _teamsOf = ({ homeTeamID, awayTeamID }: Row) => [homeTeamID, awayTeamID].filter((id) => id)
/**
 * A final, with grade 1, and ties without a grade belong to the tree. Grade 3, for example, goes
 * to the sections below.
 */
const _isForLesserPlace = ({ finalGrade }: Row) => !!finalGrade && finalGrade !== 1
const _hasLegs = ({ scheduleChildList }: Row) => !!scheduleChildList?.length

/** In design units, as in the style sheet. */
const [WIDTH, WIDTH_WITH_LEGS, GAP] = [290, 440, 36]

/**
 * One tie with legs widens its whole round. A round with legs and one without give 36 + 440 + 36 +
 * 290 = 802.
 */
const _widthOf = (rounds: Row[][]) =>
  rounds.reduce((sum, round) => sum + GAP + (round.some(_hasLegs) ? WIDTH_WITH_LEGS : WIDTH), 0)

export function KnockoutTree({ rows, competition }: { rows: Row[]; competition: CompPageRouter }) {
  const rounds = roundsOf(rows.filter((row) => !_isForLesserPlace(row)))
  const tree = { rounds, competition }
  return (
    <div className={styles.tree} data-tree style={{ '--tree': _widthOf(rounds) } as CSSProperties}>
      {rounds.length > 0 && (
        <div ref={markHiddenEnd} className={styles.scroller}>
          <div className={styles.sheet}>
            <div className={styles.rounds}>
              {rounds.map((round, index) => (
                <h3 key={index} className="ellipsis" data-wide={round.some(_hasLegs) || undefined}>
                  {round[0].roundName || `第${index + 1}轮`}
                </h3>
              ))}
            </div>
            {branchesOf(rounds).map((branch, at) => (
              <BranchView key={at} {...tree} branch={branch} next={rounds.length} />
            ))}
          </div>
        </div>
      )}
      {roundsOf(rows.filter(_isForLesserPlace)).map((round, index) => (
        <section key={index} className={styles.placing}>
          <h3 className="ellipsis">{round[0].roundName || `第${round[0].finalGrade}名`}</h3>
          {round.map((row, at) => (
            <Tie key={at} row={row} competition={competition} />
          ))}
        </section>
      ))}
    </div>
  )
}

interface BranchProps {
  branch: Branch
  rounds: Row[][]
  competition: CompPageRouter
  /** The index of the round that it leads to. */
  next: number
}

/**
 * The rest in `tree` is handed down unchanged, while the feeders get this branch's round as their
 * `next`. Roots get the number of rounds, one past the last index.
 */
function BranchView({ branch: { row, round, feeders }, next, ...tree }: BranchProps) {
  // Counts the rounds strictly between the two. From round 0 to round 1 the slice is empty and the
  // width 0; from round 0 to round 2 it is one round, 326 without legs.
  const skipped = _widthOf(tree.rounds.slice(round + 1, next))
  return (
    <div className={styles.branch} style={{ '--skipped': StyleUtil.css(skipped) } as CSSProperties}>
      {feeders.length > 0 && (
        <div className={styles.feeders}>
          {feeders.map((feeder, at) => (
            <BranchView key={at} {...tree} branch={feeder} next={round} />
          ))}
        </div>
      )}
      <div className={styles.tie} data-wide={tree.rounds[round].some(_hasLegs) || undefined}>
        <Tie row={row} competition={tree.competition} />
      </div>
    </div>
  )
}

/**
 * A row with legs is shown as the total first and then leg by leg; any other row is a single
 * pairing.
 */
function Tie({ row, competition }: { row: Row; competition: CompPageRouter }) {
  const legs = row.scheduleChildList ?? []
  if (legs.length === 0) return <Pairing row={row} competition={competition} />
  return (
    <div className={styles.series}>
      <Pairing row={row} competition={competition} caption="总比分" />
      {legs.map((leg, index) => (
        <Pairing key={index} row={leg} competition={competition} caption={`第${index + 1}场`} isLeg />
      ))}
    </div>
  )
}

/** The row with what its match's live copy knows. */
function _asItStands(row: Row, live: MatInfoDataModel): Row {
  const { homeScoreAll, awayScoreAll, homeScorePoint, awayScorePoint, status } = live
  // Works on a clone so that the row in the list isn't written to. Fields that are undefined in
  // the live copy overwrite the row's as well.
  return Object.assign(row.clone(), { homeScoreAll, awayScoreAll, homeScorePoint, awayScorePoint, status })
}

interface PairingProps {
  row: Row
  competition: CompPageRouter
  caption?: string
  isLeg?: boolean
}

function Pairing({ competition, caption, isLeg, ...props }: PairingProps) {
  const { sportType, competitionRules } = competition
  const match = useLiveMatch(matchOf(props.row, competition))
  const row = _asItStands(props.row, match)
  const { homeScorePoint = 0, awayScorePoint = 0, finalGrade, status } = row
  const isTie = _hasLegs(row)
  // Without a live status the row's own `matchStatus` decides.
  const state = status === undefined ? row.matchStatus : MatchStatusType.getMatchStatus(sportType, status)
  const winner = _winnerOf(row)
  // A known winner is enough to show the scores, even if the state says nothing of play. Otherwise
  // both sides get a dash.
  const hasScore = match.hasScore || state === MatStateType.playing || state === MatStateType.end || !!winner
  const scores = {
    home: row.getCheckedHomeScoreAll(competitionRules, sportType),
    away: row.getCheckedAwayScoreAll(competitionRules, sportType),
  }
  const prize = finalGrade ? (placeName(finalGrade) ?? `第${finalGrade}名`) : '晋级'
  const names = SIDES.map((side) => row[`${side}TeamName`] || '待定')
  // A total has no date of its own here, as its legs show theirs.
  const date = isTie ? '' : TimeTool.formatDate(row.date, 'MM-dd HH:mm') || '时间待定'

  return (
    <article className={cx(styles.pairing, isLeg && styles.leg)}>
      {!isTie && !!row.matchID && <CardTap label={names.join(' 对 ')} onTap={() => openMatch(match)} />}
      {SIDES.map((side, index) => {
        // The check for a winner comes first because an undecided tie with an unknown team would
        // otherwise compare undefined with undefined and count as won.
        const hasWon = !!winner && winner === row[`${side}TeamID`]
        return (
          <p key={side} className={styles.side} data-result={winner ? (hasWon ? 'won' : 'lost') : undefined}>
            {!isLeg && <TeamLogo url={row[`${side}TeamPhoto`]} sportType={sportType} size={36} />}
            <span className="clamp">{names[index]}</span>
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
          state === MatStateType.playing && <Running match={match} />
        )}
      </footer>
    </article>
  )
}

/** The minute of a half, which runs by itself. A tree joins no pushes, so any other clock might stand still. */
function Running({ match }: { match: MatInfoDataModel }) {
  // The hook is called on every render, as hooks must be, and gets undefined outside a half. No
  // minutes then come to a clock below, and the plain label is shown.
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
