/*
 * Reduces a football match's statistics to the two rows of its poster, total shots and possession.
 */
import { FullStatCountModel } from '@/models/match/full_stat_count_model'
import { HomeAwayRatio } from './common/home_away_ratio'
import styles from './football/ftb_full_count_share.module.css'
import { FtbStat } from './football/ftb_full_count_state'

/**
 * Adds shots on and off target per side: 3 and 2 at home, 1 and 4 away give 5 and 5. Without shot
 * rows the total is 0-0, and without a possession row the shots stand alone.
 */
export function posterRows(rows: readonly FullStatCountModel[]): FullStatCountModel[] {
  const shots = rows.filter(({ key }) => key === FtbStat.onTarget || key === FtbStat.offTarget)
  // Text that is no number counts as 0, so one bad value can't turn the sum into NaN.
  const sum = (side: 'home' | 'away') => String(shots.reduce((all, row) => all + (Number(row[side]) || 0), 0))
  return [
    FullStatCountModel.of({ title: '射门', home: sum('home'), away: sum('away') }),
    ...rows
      .filter(({ key }) => key === FtbStat.possession)
      .map((row) => FullStatCountModel.of({ ...row, title: '控球%' })),
  ]
}

/** Shots and possession, as the poster of a football match shows them. */
export function FtbFullCountShareView({ rows }: { rows: readonly FullStatCountModel[] }) {
  return (
    <div className={styles.rows}>
      {posterRows(rows).map((row, at) => (
        <HomeAwayRatio key={at} row={row} height={71} />
      ))}
    </div>
  )
}
