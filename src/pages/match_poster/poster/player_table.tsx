/*
 * Draws a box score whose columns depend on the match. The titles and each player's values are
 * brought into the same shape, `Cells`, and both pass through `rowCells`, which picks the columns
 * and puts them in order. That keeps every value under its title, so a new column has to be added
 * to both shapes and to `rowCells`.
 */
import { type BkbPlayerModel, OTHERS } from '@/models/match/bkb_player_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import styles from './player_table.module.css'

const ScoringMode = { usual: 0, madeOnly: 1, foursAndDunks: 2 } as const
const TOTAL_TIME = -1
/** How many columns stand between the name and the free throws, and between them and the fouls. */
const BEFORE_FREE_THROWS = 7
/**
 * Index 7, the free throws, belongs to neither slice and is placed by hand between them. In
 * `TITLES.common` 0 to 6 come before it, and 8 and 9 are the fouls and turnovers.
 */
const BEFORE_FOULS = 8

interface Cells {
  /** In the order of `shareDataList`, without the name. */
  common: readonly string[]
  time: string
  fours: readonly string[]
  boards: readonly string[]
}

export const TITLES: Cells = {
  common: ['得分', '篮板', '助攻', '抢断', '盖帽', '二分', '三分', '罚球', '犯规', '失误'],
  time: '时间',
  fours: ['四分', '扣篮'],
  boards: ['前板', '后板'],
}
const PAIRS = new Set(['二分', '三分', '四分', '扣篮', '罚球'])

function _minutes({ playingTime = 0, playerName }: BkbPlayerModel): string {
  // The total line has no time of its own and is marked by -1, so this check must come before
  // negative times are raised to 0.
  if (playingTime === TOTAL_TIME) return ''
  // The line of the others shows "-" when it has no time, where a single player shows 0'.
  return playerName === OTHERS && playingTime <= 0 ? '-' : `${Math.max(0, playingTime)}'`
}

function _cellsOf(player: BkbPlayerModel): Cells {
  // A missing half becomes "-", so 3 made without known attempts gives "3/-".
  const pair = (made?: number, attempts?: number) => `${made ?? '-'}/${attempts ?? '-'}`
  // The first entry of `shareDataList` is the name, which has a column of its own. What follows
  // must line up with `TITLES.common`.
  return {
    common: player.shareDataList.slice(1),
    time: _minutes(player),
    fours: [pair(player.fourShotNum, player.fourShots), pair(player.threeDunkNum, player.threeDunk)],
    boards: [player.attackBoard, player.defensiveBoard].map((count) => String(count ?? '-')),
  }
}

/** The columns that the match keeps, in their order. */
export function rowCells({ common, time, fours, boards }: Cells, match: MatDetailModel): string[] {
  // A match without a mode gets the usual columns.
  const mode = match.scoringCommandMode ?? ScoringMode.usual
  const cells = [
    ...(match.displayConfig?.playingTimeEnabled ? [time] : []),
    ...common.slice(0, BEFORE_FREE_THROWS),
    ...(mode === ScoringMode.foursAndDunks ? fours : []),
    common[BEFORE_FREE_THROWS],
    ...(mode === ScoringMode.madeOnly ? [] : boards),
    ...common.slice(BEFORE_FOULS),
  ]
  // Keeps what stands before the slash, so "5/12" becomes "5". Titles and plain numbers have no
  // slash and pass unchanged.
  return mode === ScoringMode.madeOnly ? cells.map((cell) => cell.split('/')[0]) : cells
}

interface Props {
  players: readonly BkbPlayerModel[]
  match: MatDetailModel
}

/** One side's box score. */
export function MatShareQrPlayerStatView({ players, match }: Props) {
  const titles = rowCells(TITLES, match)
  return (
    <table className={styles.table}>
      <thead>
        <tr>
          <th className={styles.number} />
          <th className={styles.name}>球员</th>
          {titles.map((title) => (
            <th key={title} data-wide={PAIRS.has(title) || undefined}>
              {title}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {players.map((player, at) => (
          <tr key={at}>
            <td>
              {player.playerNo && (
                <span className={styles.shirt} data-starts={player.isStart === 1 || undefined}>
                  {player.playerNo.replaceAll('号', '')}
                </span>
              )}
            </td>
            <td className="ellipsis">{player.playerName || '-'}</td>
            {rowCells(_cellsOf(player), match).map((cell, column) => (
              <td key={column}>{cell}</td>
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  )
}
