/*
 * Draws the home and away players of one squad section side by side in a two-column table. The
 * section type decides the content of each cell: absences show a name with a reason, while other
 * sections show a button that leads to the player's page. The two lists are paired by row number
 * alone, so players in the same row have no other link.
 */
import { knownPosition } from '@/common/player_positions'
import type { PlayerInfoModel } from '@/models/player/player_info_data_model'
import { cx } from '@/platform/class_names'
import { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { ShirtPhoto } from '../common/shirt_photo'
import styles from './squad.module.css'
import { ABSENCES } from './squad_sections'

const SUSPENDED = 1
const INJURED = 2

interface Props {
  homePlayers: PlayerInfoModel[]
  awayPlayers: PlayerInfoModel[]
  sectionType?: number
  sportType?: number
}

export function TeamSquadTable({ homePlayers, awayPlayers, sectionType, sportType }: Props) {
  // There are as many rows as the longer list has players. With 5 home and 3 away players, the
  // last two away cells get undefined here and stay blank.
  const cell = (player: PlayerInfoModel | undefined, isHome: boolean) =>
    player &&
    (sectionType === ABSENCES ? <Absentee player={player} /> : <Player {...{ player, isHome, sportType }} />)
  return (
    <table className={styles.table}>
      <thead>
        <tr>
          <th>主队</th>
          <th>客队</th>
        </tr>
      </thead>
      <tbody>
        {Array.from({ length: Math.max(homePlayers.length, awayPlayers.length) }, (_, row) => (
          <tr key={row}>
            <td>{cell(homePlayers[row], true)}</td>
            <td>{cell(awayPlayers[row], false)}</td>
          </tr>
        ))}
      </tbody>
    </table>
  )
}

function Player({
  player,
  isHome,
  sportType,
}: {
  player: PlayerInfoModel
  isHome: boolean
  sportType?: number
}) {
  const { playerID, posName } = player
  const toPlayerDetail = () => {
    // The player's page is found by ID, so a player without one is still drawn as a button, but a
    // tap does nothing.
    if (playerID === undefined) return
    void G.pushNamedCallBack('playerDetails', PlayerDetailsPageRouter.of({ sportType, playerID }))
  }
  return (
    <button type="button" className={cx(styles.player, !isHome && styles.away)} onClick={toPlayerDetail}>
      <ShirtPhoto photo={player.photo} playerNo={player.playerNo} isHome={isHome} />
      <span className="ellipsis">{player.playerName}</span>
      <small>{knownPosition(posName)}</small>
    </button>
  )
}

/**
 * The given reason comes first. When it is null or undefined, a suspended player gets the fixed
 * word, and for others the fallback is false, which React draws as nothing. An empty string counts
 * as given and isn't replaced. The type also picks the mark beside the name: a picture for an
 * injury, an empty element for a suspension, and nothing for another type.
 */
function Absentee({ player: { playerName, suspension, suspensionType } }: { player: PlayerInfoModel }) {
  return (
    <div className={styles.absentee}>
      {suspensionType === INJURED && <img src={Res.iconFirstAidKit} alt="受伤" />}
      {suspensionType === SUSPENDED && <i />}
      <div>
        <p className="clamp">{playerName}</p>
        <small className="clamp">{suspension ?? (suspensionType === SUSPENDED && '停赛')}</small>
      </div>
    </div>
  )
}
