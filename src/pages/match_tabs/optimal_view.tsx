/*
 * Shows the best home and away player for each statistic row, on the page inside a titled card or
 * bare on a poster. `side` finds the leader through `leaderOf` and draws the button that opens
 * that player's data, and `Values` sets the two figures between the sides.
 */
import { CusDataTeamHeadView } from '@/components/charts/cus_data_team_head_view'
import { CusLoadErrorView } from '@/components/lists/empty_views'
import type { BkbBallOptimalModel, BkbPlayerCountModel } from '@/models/match/bkb_details_dynamic_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { openPlayerData } from '@/pages/player_data/open_player_data'
import { leaderOf } from './basketball/live_stat'
import styles from './basketball/optimal.module.css'
import { ShirtPhoto } from './common/shirt_photo'
import { TabCard } from './common/tab_card'

interface Props {
  /** Nothing when they could not be read. */
  rows: readonly BkbBallOptimalModel[] | undefined
  /** Where the leaders are looked up. */
  players: BkbPlayerCountModel | undefined
  /** Where the photo of a leader comes from whom `players` lacks. */
  photos?: BkbPlayerCountModel
  match: MatDetailModel
  /** For a poster: no card and no title. */
  isShare?: boolean
}

/** Each side's best player in points, assists and rebounds. */
export function OptimalView({ rows, players, photos, match, isShare }: Props) {
  // Draws one side of a row. A leader not found in `players` leaves a disabled button with the
  // text '暂无', even if `photos` knows the player.
  const side = (row: BkbBallOptimalModel, isHome: boolean) => {
    const player = leaderOf(row, isHome, players)
    // `photos` is asked only when `players` has no such leader. A leader found there without a
    // photo gets none from `photos`.
    const { photo } = player ?? leaderOf(row, isHome, photos) ?? {}
    return (
      <button
        type="button"
        className={styles.leader}
        disabled={!player}
        onClick={() => player && openPlayerData(player, match, isHome)}
      >
        <ShirtPhoto photo={photo} playerNo={player?.playerNo} isHome={isHome} large />
        <span className="ellipsis">{player?.playerName || '暂无'}</span>
      </button>
    )
  }
  // Undefined rows mean a failed read and show the error view; an empty array still shows the team
  // heads over an empty list.
  const body = rows ? (
    <>
      <CusDataTeamHeadView match={match} />
      <ul className={styles.rows}>
        {rows.map((row, at) => (
          <li key={at}>
            {side(row, true)}
            <Values row={row} />
            {side(row, false)}
          </li>
        ))}
      </ul>
    </>
  ) : (
    <CusLoadErrorView />
  )
  return isShare ? body : <TabCard title="本场最佳">{body}</TabCard>
}

/**
 * Highlights the higher figure, both on a tie, and never a 0: 12-9 marks home, 12-12 marks both,
 * 0-0 marks neither. A missing figure counts as 0.
 */
function Values({ row: { key, home = 0, away = 0 } }: { row: BkbBallOptimalModel }) {
  return (
    <p className={styles.values}>
      <b className={home !== 0 && home >= away ? styles.home : undefined}>{home}</b>
      <span className="ellipsis">{key}</span>
      <b className={away !== 0 && away >= home ? styles.away : undefined}>{away}</b>
    </p>
  )
}
