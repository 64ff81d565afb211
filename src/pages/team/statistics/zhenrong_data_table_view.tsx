/*
 * Draws a team's players as a table whose columns depend on the sport. A column pairs a title with
 * a function that reads its value from a player, and head and body run over the same array, so
 * titles and figures cannot drift apart. Without players a placeholder takes the table's place.
 */
import { SportType } from '@/common/sport_type'
import { CusCardView } from '@/components/containers/containers'
import { CusNoDataView } from '@/components/lists/empty_views'
import { markHiddenEnd } from '@/components/lists/mark_hidden_end'
import { PickUtil } from '@/components/pickers/pick_util'
import type { PlayerDetailsDataModel } from '@/models/player/player_details_data_model'
import { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { StringTool } from '@/utils/text/string_tool'
import styles from './team_data.module.css'

/**
 * The title is also the React key of its cells, so it must be unique within one set of columns.
 */
type Column = [title: string, value: (player: PlayerDetailsDataModel) => unknown]

const FOOTBALL: Column[] = [
  ['出场', (player) => player.matches],
  ['进球', (player) => player.goalsScored],
  ['助攻', (player) => player.assist],
]

/**
 * The shirt number has a column here, while football puts it before the name. A position that the
 * map does not know is shown as it came.
 */
const BASKETBALL: Column[] = [
  ['号码', (player) => player.shirtNo],
  ['位置', ({ position = '' }) => PickUtil.basketballPositionMap.get(position) ?? position],
  ['得分', (player) => player.score],
  ['助攻', (player) => player.assists],
  ['篮板', (player) => player.totalBoards],
  ['盖帽', (player) => player.blocks],
  ['抢断', (player) => player.steals],
  ['犯规', (player) => player.foul],
  ['投篮', (player) => player.shots],
  ['三分', (player) => player.threeShootNum],
]

/**
 * Players that are left out count as an empty list.
 */
interface Props {
  sportType?: number
  players?: PlayerDetailsDataModel[]
}

/** The players of a team with their figures. The names stay in place when the columns are scrolled. */
export function ZhenrongDataTableView({ sportType, players = [] }: Props) {
  const isFootball = sportType === SportType.football
  // A sport other than football, or none at all, gets the basketball columns.
  const columns = isFootball ? FOOTBALL : BASKETBALL
  const open = (playerID?: number) =>
    G.pushNamed('playerDetails', PlayerDetailsPageRouter.of({ sportType, playerID }))
  // `|| undefined` takes `data-wide` off the football table altogether; React would write a plain
  // false as the text "false", which a selector for the bare attribute still matches.
  return (
    <CusCardView title="阵容数据" titleWeight={700} className={styles.card}>
      {players.length === 0 && <CusNoDataView height={350} />}
      {players.length > 0 && (
        <div ref={markHiddenEnd} className={styles.scroller}>
          <table className={styles.table} data-wide={!isFootball || undefined}>
            <thead>
              <tr>
                <th>阵容</th>
                {columns.map(([title]) => (
                  <th key={title}>{title}</th>
                ))}
              </tr>
            </thead>
            <tbody>
              {players.map((player, at) => (
                <tr key={player.playerID ?? at}>
                  <th>
                    <button type="button" className="ellipsis" onClick={() => open(player.playerID)}>
                      {isFootball && <i>#{player.shirtNo}</i>}
                      {player.playerName}
                    </button>
                  </th>
                  {columns.map(([title, value]) => (
                    <td key={title}>{StringTool.getTableValue(value(player))}</td>
                  ))}
                </tr>
              ))}
            </tbody>
          </table>
        </div>
      )}
    </CusCardView>
  )
}
