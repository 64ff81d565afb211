/*
 * Draws the heads of the two teams and, below them, one ratio row for each statistic it is given,
 * in the order given. It holds no state: heights and sport come from the caller, and the sport
 * decides together with a row's key whether the bar is shown.
 */
import { SportType } from '@/common/sport_type'
import { CusDataTeamHeadView } from '@/components/charts/cus_data_team_head_view'
import { FtbEventType } from '@/models/match/ftb_dynamic_event_model'
import type { FullStatCountModel } from '@/models/match/full_stat_count_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { HomeAwayRatio } from './common/home_away_ratio'
import styles from './common/home_away_ratio.module.css'

/**
 * The type admits undefined so that `includes` accepts the key of a row that has none.
 */
const CARDS: (number | undefined)[] = [FtbEventType.yellowCard, FtbEventType.redCard]

interface Props {
  rows: readonly FullStatCountModel[]
  match: MatDetailModel
  /** In design units. */
  rowHeight?: number
  noRatioViewH?: number
  sportType?: number
}

/** The two teams over their statistics, without a card. Football's cards are counted without a bar. */
export function BkbFullCountShareView({ rows, match, rowHeight = 80, noRatioViewH = 49, sportType }: Props) {
  return (
    <>
      <CusDataTeamHeadView match={match} />
      <div className={styles.rows}>
        {rows.map((row, at) => (
          <HomeAwayRatio
            key={at}
            row={row}
            height={rowHeight}
            noRatioViewH={noRatioViewH}
            isShowRatioView={sportType !== SportType.football || !CARDS.includes(row.key)}
          />
        ))}
      </div>
    </>
  )
}
