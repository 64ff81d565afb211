// The cards with a table for each team: its fixtures, and its absent players.
import type { ReactNode } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { ExtensionMatDetailDataInjuredType } from '@/common/match_data_enums'
import { knownPosition } from '@/common/player_positions'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type {
  FutureRecordMatchDetailsModel,
  MatchDataFutureRecord,
} from '@/models/match/match_data_battle_models'
import type {
  MatchDataInjuryInfo,
  MatchDataInjuryPlayerStats,
  MatchDataTeamInfoModel,
} from '@/models/match/match_data_team_models'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './data.module.css'
import { boldIf, type Column, MatDataTableView } from './mat_data_table_view'

interface Props<Record> {
  sportType?: number
  record: Record
}

/**
 * Built for each team, as the bold name depends on whose fixtures they are. The visitor is bold
 * whenever the host is another team, without a look at the visitor's own ID, so the rows must all
 * be matches of teamID.
 */
function _fixtureColumns(teamID: number | undefined): Column<FutureRecordMatchDetailsModel>[] {
  return [
    { title: '日期', width: 170, cell: ({ date }) => <time>{TimeTool.formatDate(date, 'yyyy-MM-dd')}</time> },
    { title: '赛事', width: 200, cell: (row) => row.competitionName ?? '-' },
    { title: '主队', cell: (row) => boldIf(row.homeTeamID === teamID, row.homeTeamName ?? '-') },
    { title: '客队', cell: (row) => boldIf(row.homeTeamID !== teamID, row.awayTeamName ?? '-') },
    { title: '间隔', width: 100, cell: (row) => row.intervalDay ?? '-' },
  ]
}

export function FutureMatCardView({ sportType, record }: Props<MatchDataFutureRecord>) {
  return [record.homeFutureRecord, record.awayFutureRecord].map((team, side) => {
    // Leaves out a team without fixtures; the other keeps its key, which comes from its side.
    if (!team?.futureRecordDatas?.length) return null
    // Sorts a copy, so the record's own list keeps its order while rendering. Dates are compared
    // as text, which is right as long as they run from year to second with fixed widths:
    // 2030-05-02 comes before 2030-05-09. A missing date becomes an empty string and goes first.
    const rows = team.futureRecordDatas.toSorted((a, b) => (a.date ?? '').localeCompare(b.date ?? ''))
    return (
      <TeamGroup key={side} {...{ team, sportType }}>
        <MatDataTableView columns={_fixtureColumns(team.teamID)} rows={rows} rowHeight={69} />
      </TeamGroup>
    )
  })
}

/**
 * One constant serves both teams, because no cell depends on the team. The icon column has an
 * empty title, and since titles are the table's keys, no second column may do without one. An
 * unknown position and an empty reason both turn into a dash.
 */
const ABSENCE_COLUMNS: Column<MatchDataInjuryPlayerStats>[] = [
  { title: '球员', cell: (player) => <Player player={player} /> },
  { title: '位置', width: 100, cell: ({ position }) => <b>{knownPosition(position) || '-'}</b> },
  { title: '球衣号', width: 100, cell: ({ shirtNo }) => <b>{shirtNo ?? '-'}</b> },
  { title: '原因', align: 'left', cell: ({ suspensionReasons }) => suspensionReasons || '-' },
  { title: '', width: 60, cell: ({ injuryType }) => <InjuredIcon type={injuryType} /> },
]

/**
 * Pairs each team with its own list, home first, and gives a side without absences no heading. The
 * team itself may be missing; its group then has rows under a heading without a name.
 */
export function InjuredInfoCardView({ sportType, record }: Props<MatchDataInjuryInfo>) {
  const sides = [
    { team: record.homeTeam, rows: record.homeInjurys },
    { team: record.awayTeam, rows: record.awayInjurys },
  ]
  return sides.map(({ team, rows }, side) =>
    rows?.length ? (
      <TeamGroup key={side} {...{ team, sportType }}>
        <MatDataTableView className={styles.absences} columns={ABSENCE_COLUMNS} rows={rows} rowHeight={84} />
      </TeamGroup>
    ) : null,
  )
}

/**
 * The photo is passed as the icon of the button component, so picture and name are laid out
 * together as in the team headings.
 */
function Player({ player }: { player: MatchDataInjuryPlayerStats }) {
  const photo = (
    <CusImgCacheView
      url={player.playerPhoto}
      imageType={ImgCacheType.playerLogo_300}
      defImagePath={Res.defaultBestPlayer}
      borderRadius={4}
      w={60}
      h={60}
    />
  )
  return <CusIconBtn className={styles.player} icon={photo} text={player.playerName} interval={10} isExpand />
}

/**
 * A type without an icon leaves the cell empty instead of showing a broken picture. The name of
 * the type is used only as the alternative text.
 */
function InjuredIcon({ type }: { type?: number }) {
  const icon = ExtensionMatDetailDataInjuredType.icon(type)
  return (
    icon && <img className={styles.reason} src={icon} alt={ExtensionMatDetailDataInjuredType.name(type)} />
  )
}

interface GroupProps {
  team?: MatchDataTeamInfoModel
  sportType?: number
  children: ReactNode
}

/**
 * The shared frame of both cards: the team's logo and name above whatever table is passed in. The
 * sport is needed only for the logo.
 */
function TeamGroup({ team, sportType, children }: GroupProps) {
  const logo = (
    <CusImgCacheView
      url={team?.teamLogo}
      imageType={ImgCacheType.sportTeamCircle}
      sportType={sportType}
      w={46}
      h={46}
    />
  )
  return (
    <div className={styles.group}>
      <h3>
        <CusIconBtn icon={logo} text={team?.teamName} maxLines={2} interval={10} isExpand />
      </h3>
      {children}
    </div>
  )
}
