import { MatStateType } from '@/common/match_status'
import type { LoadPhase } from '@/components/lists/loader'
import { RefreshController } from '@/components/lists/refresh_controller'
import { watchChanges, watchGaps } from '@/components/lists/watch_changes'
import { MatTimeHeaderView } from '@/components/match_card/mat_time_header_view'
import type { MatDataModel } from '@/models/match/mat_data_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatchMovedEventModel } from '@/models/match/match_moved_event_model'
import { serverNow, watchDay } from '@/platform/clock'
import { noteLoss } from '@/platform/comeback'
import { nextMoment } from '@/platform/moment'
import { ViewState } from '@/platform/view_state'
import { readAgain } from '@/request/lost_host'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { CARD_HEIGHT, heightOf, isNearEnd, type MatchRow, matchesOf, rowsOf, withMoved } from './match_rows'
import { type DaysQuery, renewDays } from './renew_days'

export interface MatchDaysProps {
  /** No days end that direction. Nothing, like a rejection, is a failure. */
  request(query: DaysQuery): Promise<MatDataModel[] | undefined>
  /** Opens on its first day instead of at the current match. */
  startsAtTop?: boolean
}

const STILL_CURRENT_MS = 2 * 3_600_000
const TOP: [index: number, offset: number] = [0, 0]

function _isCurrent({ match }: MatchRow, now: number): boolean {
  const start = TimeTool.tryParse(match?.date)?.getTime()
  const isAhead = match?.matchStatus === MatStateType.noStart || match?.matchStatus === MatStateType.playing
  return isAhead && start !== undefined && start > now - STILL_CURRENT_MS
}

/**
 * Where a list opens: the row of the first match that is on or still to come, and its distance from the top,
 * which leaves the match before it in view.
 */
export function jumpToNext(
  days: readonly MatDataModel[],
  now = serverNow(),
): [index: number, offset: number] {
  const rows = rowsOf(days, true)
  const index = rows.findIndex((row) => _isCurrent(row, now))
  const above = rows.slice(0, Math.max(0, index))
  const before = above.findLast(({ match }) => match)
  if (!before) return [0, 0]
  // The first match of a day has that day's header above it, and those of the days before.
  const headers = rows[index].isFirst ? above.filter(({ match }) => !match).length : 1
  const offset = headers * MatTimeHeaderView.height + heightOf([before])
  const scrolled = heightOf(above) - offset
  return scrolled <= 0 || isNearEnd(heightOf(rows) - scrolled) ? [0, 0] : [index, offset]
}

/** Days of matches that page in both directions. */
export class MatchDaysState extends ViewState<MatchDaysProps> {
  readonly controller = new RefreshController()
  days: readonly MatDataModel[] = []
  private _lack: Exclude<LoadPhase, 'ready'> = 'loading'
  /** It stands at a day that has ended since the user was here. */
  private _isOutlived = false
  private _caughtUpAt = 0

  get phase(): LoadPhase {
    return this.days.length > 0 ? 'ready' : this._lack
  }

  protected override get isLost(): boolean {
    return this.phase === 'failed'
  }

  initState() {
    const catchUp = () => this._catchUp()
    this.own(watchGaps(() => this._caughtUpAt, catchUp))
    this.own(G.eventBus.on(MatchMovedEventModel, ({ match }) => this._onMoved(match)))
    this.own(
      watchDay((wasAway) => {
        this._isOutlived ||= wasAway
        this._catchUp()
      }),
    )
    this.own(watchChanges(() => this.days, catchUp, 'match'))
    return this.reload()
  }

  didReturn(lacksSomething: boolean) {
    if (lacksSomething) this._catchUp()
  }

  /** The first page again, at the current match. */
  async reload(): Promise<void> {
    if (this._refusesOffline()) return
    this.setState(() => {
      this._lack = 'loading'
    })
    if (!(await this._startOver()) && this.days.length > 0) G.toast('加载失败')
  }

  async loadEarlier(): Promise<void> {
    if (this._refusesOffline()) return
    if (this.days.length === 0) return this.reload()
    const top = rowsOf(this.days, true)[0].key
    const days = await this._fetch({ date: this._edge(0), isFuture: false })
    this.days = [...(days ?? []), ...this.days]
    const oldTop = rowsOf(this.days, true).findIndex(({ key }) => key === top)
    // The last match of the earlier days shows that they have come.
    if (oldTop > 0) this.controller.jumpTo(oldTop, MatTimeHeaderView.height + CARD_HEIGHT)
    this._finish(days)
    this.controller.resetNoData()
  }

  async loadLater(): Promise<void> {
    if (this._refusesOffline()) return
    const days = await this._fetch({ date: this._edge(-1), isFuture: true })
    this.days = [...this.days, ...(days ?? [])]
    this._finish(days)
  }

  private _catchUp(): void {
    if (NetStateTool.isOffline || this.phase === 'loading') return
    this._caughtUpAt = nextMoment()
    void (this._isOutlived || this.phase !== 'ready' ? this._startOver() : this._renew())
  }

  /** Answers whether the days came. */
  private async _startOver(): Promise<boolean> {
    const days = await this._fetch({})
    this._isOutlived &&= !days
    if (days?.length) this.days = days
    this.controller.jumpTo(...(this.props.startsAtTop ? TOP : jumpToNext(this.days)))
    // What nobody has asked for leaves an empty list as it is.
    if (days) this._lack = 'empty'
    else if (this._lack !== 'empty') this._lack = NetStateTool.isOffline ? 'offline' : 'failed'
    this._finish(days)
    this.controller.resetNoData()
    return days !== undefined
  }

  /** Loads all that is shown again, and leaves the user where they are. */
  private async _renew(): Promise<void> {
    const days = await renewDays(this.days, (query) => this._fetch(query))
    this.days = days ?? this.days
    this._lack = 'empty'
    this._finish(days)
    this.controller.resetNoData()
  }

  private _onMoved(match: MatInfoDataModel): void {
    this.days = withMoved(this.days, match) ?? this.days
    this.controller.resetNoData()
    this.setState()
  }

  private _edge(at: number): string | undefined {
    return this.days.at(at)?.displayDate
  }

  private _refusesOffline(): boolean {
    if (!NetStateTool.isOffline) return false
    noteLoss(this.route)
    if (this.days.length > 0) G.toast('没有网络')
    this.setState(() => {
      this._lack = 'offline'
    })
    this.controller.finish({ failed: true })
    return true
  }

  /** Of a pull and a reload at the same time only the later one counts. */
  private async _fetch(query: DaysQuery): Promise<MatDataModel[] | undefined> {
    const request = readAgain(() => this.props.request(query))
    const days = await this.latest(request.catch((error) => void console.warn('No matches', error)))
    const isDue = (day: MatDataModel) => (day.matchInfos?.length ?? 0) > 0
    const filled = days?.filter(isDue)
    if (filled) this.own(new ScorePushReqService().holdScorePush(matchesOf(filled)))
    return filled
  }

  private _finish(days: MatDataModel[] | undefined): void {
    this.controller.loads++
    this.controller.finish({ failed: !days, noMore: days?.length === 0 })
    this.setState()
  }
}
