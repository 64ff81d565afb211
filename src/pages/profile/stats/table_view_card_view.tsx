/*
 * Renders basketball matches as a table that is described by one list of columns. The headings and
 * the cells both come from that list, so they can't drift apart. Rows are worked out first as
 * plain arrays of cells, then drawn.
 */
import { markHiddenEnd } from '@/components/lists/mark_hidden_end'
import type { PlayerMatDataModel } from '@/models/player/player_stat_model'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './basketball.module.css'
import { efficiencyOf } from './figures'

type Match = PlayerMatDataModel

/**
 * A column is its heading and a function that reads the cell from a match. Adding or moving an
 * entry changes heading and cells together, and headings must stay distinct because they are keys.
 * The paired columns join two numbers: `shootNum` 5 and `shots` 11 give 5-11.
 */
const COLUMNS: [title: string, cell: (match: Match) => number | string][] = [
  ['日期', ({ matchDate }) => (matchDate ? TimeTool.formatDate(matchDate, 'yyyy-MM-dd') : '-')],
  ['球队', ({ teamName }) => teamName ?? '-'],
  ['对手', ({ opponentTeamName }) => opponentTeamName ?? '-'],
  ['得分', ({ score }) => score],
  ['篮板', ({ totalBoards }) => totalBoards],
  ['助攻', ({ assists }) => assists],
  ['投篮', ({ shootNum, shots }) => `${shootNum}-${shots}`],
  ['三分', ({ threeShotNum, threeShots }) => `${threeShotNum}-${threeShots}`],
  ['罚球', ({ freeThrowsNum, freeThrows }) => `${freeThrowsNum}-${freeThrows}`],
  ['抢断', ({ steals }) => steals],
  ['盖帽', ({ blocks }) => blocks],
  ['失误', ({ error }) => error],
  ['犯规', ({ foul }) => foul],
  ['效率', efficiencyOf],
]

/** A basketball player's matches, one to a row. */
export function TableViewCardView({ matches = [] }: { matches?: readonly Match[] }) {
  // Without matches there is still one row, with a '-' in every column, so the table keeps its
  // shape under the headings.
  const rows =
    matches.length > 0
      ? matches.map((match) => COLUMNS.map(([, cell]) => cell(match)))
      : [COLUMNS.map(() => '-')]
  return (
    <section className={styles.table}>
      <div ref={markHiddenEnd}>
        <table>
          <thead>
            <tr>
              {COLUMNS.map(([title]) => (
                <th key={title}>{title}</th>
              ))}
            </tr>
          </thead>
          <tbody>
            {rows.map((cells, at) => (
              <tr key={at}>
                {cells.map((cell, column) => (
                  <td key={column}>
                    <span className="clamp">{cell}</span>
                  </td>
                ))}
              </tr>
            ))}
          </tbody>
        </table>
      </div>
    </section>
  )
}
