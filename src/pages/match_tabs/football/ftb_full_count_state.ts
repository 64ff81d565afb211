/*
 * Keeps the eight rows of the football statistics tab. The rows start at 0-0, take the loaded
 * values and then the pushed ones, so a pushed value wins over a loaded one. Later pushes reach
 * `_takePushed` through the notifier and are merged by key.
 */
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import { FullStatCountModel } from '@/models/match/full_stat_count_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { FtbMatchStatPushModelNoti } from '@/provider/match_stat_notis'
import { POSSESSION } from '../common/home_away_ratio'

export const FtbStat = { possession: 22, onTarget: 18, offTarget: 19 } as const

/**
 * Key and title of each row, in the order in which `rows` holds them.
 */
const STATISTICS = [
  [FtbStat.possession, POSSESSION],
  [FtbStat.onTarget, '射正'],
  [FtbStat.offTarget, '射偏'],
  [20, '进攻'],
  [21, '危险进攻'],
  [10, '角球'],
  [4, '红牌'],
  [3, '黄牌'],
] as const

export interface FullCountProps {
  /** As loaded. */
  rows?: readonly FullStatCountModel[]
  match: MatDetailModel
}

/** Eight statistics. A push may carry only some of them, so the view keeps the others. */
export class FtbFullCountViewState extends ViewState<FullCountProps> {
  rows: FullStatCountModel[] = []

  initState() {
    this.own(Provider.of(FtbMatchStatPushModelNoti).addListener(() => this._takePushed()))
    this._initData()
  }

  /**
   * Compared by reference: a new array starts the rows over, even with equal contents.
   */
  didUpdateProps(old: FullCountProps) {
    if (old.rows !== this.props.rows) this._initData()
  }

  /**
   * The order counts. Resetting first drops values of the former props, and taking the pushed list
   * last keeps it above the loaded one.
   */
  private _initData(): void {
    this._resetData()
    this._updateData(this.props.rows ?? [])
    this._takePushed()
  }

  private _takePushed(): void {
    const pushed = MatchWebSocketCache.find({
      matchID: this.props.match.matchID,
      sportType: SportType.football,
    })?.ftbStatList
    // With nothing pushed the rows stay as they are, but `setState` is still called.
    this.setState(() => pushed && this._updateData(pushed))
  }

  private _resetData(): void {
    this.rows = STATISTICS.map(([key, title]) => FullStatCountModel.of({ key, title, home: '0', away: '0' }))
  }

  /**
   * An empty list sets the rows back to 0-0. Otherwise a row is replaced whole, title included, by
   * the last fresh one with its key; keys outside the eight are dropped.
   */
  private _updateData(fresh: readonly FullStatCountModel[]): void {
    if (fresh.length === 0) this._resetData()
    else this.rows = this.rows.map((row) => fresh.findLast(({ key }) => key === row.key) ?? row)
  }
}
