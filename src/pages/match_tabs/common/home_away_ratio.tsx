/*
 * Turns one statistic's row into a line of home value, title and away value, with a bar below it
 * if wanted. The percent sign affects the text alone: the bar gets its shares from the row's raw
 * values, through rowShares.
 */
import { BkbStatType, ExtensionBkbStatType } from '@/common/basketball_enums'
import type { FullStatCountModel } from '@/models/match/full_stat_count_model'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './home_away_ratio.module.css'
import { type Shares, sharesOf, TwoSidedBar } from './two_sided_bar'

export const POSSESSION = '控球率'
const { shotsNumRatio, threeShotsNumRatio, freeThrowsNumRatio } = BkbStatType
const PERCENT_TITLES = [
  POSSESSION,
  ...[shotsNumRatio, threeShotsNumRatio, freeThrowsNumRatio].map(ExtensionBkbStatType.name),
]

/** From a text such as 7/10. */
function _rate(text = ''): number {
  const [made, attempts] = text.split('/').map(Number)
  // The test for at least one attempt also fails for NaN and undefined, so 0/0 and a text without
  // a slash give 0, while 7/10 gives 0.7.
  return attempts >= 1 ? made / attempts || 0 : 0
}

export function rowShares({ key, home, away }: FullStatCountModel): Shares {
  // Free throws are measured against each side's own attempts, so 7/10 and 9/10 fill 0.7 and 0.9.
  // For other statistics the sides share one sum: 6 and 4 fill 0.6 and 0.4.
  return key === BkbStatType.freeThrows ? [_rate(home), _rate(away)] : sharesOf(home, away)
}

/** Heights are design units. */
interface Props {
  row: FullStatCountModel
  height: number
  /** The rows of these statistics are percentages, whatever their titles. */
  hideKeys?: readonly (number | undefined)[]
  isShowRatioView?: boolean
  noRatioViewH?: number
}

/** One statistic of both sides. */
export function HomeAwayRatio({ row, height, hideKeys, isShowRatioView = true, noRatioViewH }: Props) {
  const { key, title = '-', home = '-', away = '-' } = row
  const suffix = hideKeys?.includes(key) || PERCENT_TITLES.includes(title) ? '%' : ''
  return (
    <div className={styles.row} style={{ minHeight: StyleUtil.css(isShowRatioView ? height : noRatioViewH) }}>
      <p className={styles.numbers}>
        <b>{home + suffix}</b>
        <span>{title}</span>
        <b>{away + suffix}</b>
      </p>
      {isShowRatioView && <TwoSidedBar shares={rowShares(row)} />}
    </div>
  )
}
