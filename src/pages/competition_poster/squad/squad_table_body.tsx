/*
 * Shows a squad as a table with the staff in the poster's head and the sponsors below. Each player
 * who joined becomes one row of ready cells for PosterTable, and a dash stands in for most values
 * that are not given.
 */
import { knownPosition } from '@/common/player_positions'
import { CompSponsorIconsTableFoot } from '@/components/competition/poster_parts'
import { type PosterColumn, PosterTable } from '../poster_table'
import { givenMeasure, playersIn, SquadPoster, type SquadProps } from './squad'
import styles from './squad.module.css'

/**
 * The cells of a row are built by position, so a change of order here needs the same change in the
 * rows below.
 */
const COLUMNS: PosterColumn[] = [
  { title: '号码', width: 110 },
  { title: '姓名', width: 130, align: 'left', titleAlign: 'center' },
  { title: '位置', width: 110 },
  { title: '年龄', width: 100 },
  { title: '身高/体重', width: 130 },
  { title: '籍贯' },
]

/** "175" for "175.5". */
export const wholeMeasure = (measure: string | undefined) => givenMeasure(measure)?.split('.')[0] || '-'

/** The squad as a table. */
export default function CompTeamQr({ team, roster }: SquadProps) {
  // An age of 0 or an empty one gives a dash, while an empty shirt number stays empty, since ??
  // replaces only null and undefined. Measures of "175.5" and "0.0" give "175/-".
  const rows = playersIn(roster).map((player) => {
    const { shirtNo, playerName, position, age, height, weight, nativePlace } = player
    return [
      <b key="number">{shirtNo ?? '-'}</b>,
      <b key="name">{playerName?.trim() ?? '-'}</b>,
      knownPosition(position) || '-',
      age || '-',
      `${wholeMeasure(height)}/${wholeMeasure(weight)}`,
      nativePlace ?? '-',
    ]
  })
  return (
    <SquadPoster
      team={team}
      staff={
        <ul className={styles.staff}>
          {roster.teamManager?.map(({ shirtNo = '', playerName = '-' }, at) => (
            <li key={at} className="ellipsis">{`${shirtNo}：${playerName}`}</li>
          ))}
        </ul>
      }
    >
      <div className={styles.players}>
        <PosterTable columns={COLUMNS} groups={[{ rows }]} />
      </div>
      <div className={styles.sponsors}>
        <CompSponsorIconsTableFoot competitionData={team.competitionData} />
      </div>
    </SquadPoster>
  )
}
