import { MatMenuType } from '@/common/match_menus'
import { SportType } from '@/common/sport_type'
import { MatTimeHeaderView } from '@/components/match_card/mat_time_header_view'
import {
  CARD_HEIGHT,
  dayKey,
  isWithin,
  matchesOf,
  withMatch,
  withoutMatch,
} from '@/components/match_days/match_rows'
import { type DaysQuery, renewDays } from '@/components/match_days/renew_days'
import type { MatDataModel } from '@/models/match/mat_data_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatCalPageRouter } from '@/routes/entity/match_routers'
import { ToolBarReqService } from '@/service/tool_bar_req_service'
import { G } from '@/utils/g'
import { compareTexts } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { type Load, MatchListState } from './match_list_state'

export interface MatSubProps {
  type: MatMenuType
  /** The user follows nothing yet and wants to see what there is. */
  onFindMatches?: () => void
}

/** The recommended, other and followed matches: days that page in both directions. */
export class MatSubState extends MatchListState<MatSubProps> {
  protected readonly hasDayHeaders = true
  /** The sport that the user chose; nothing for all. The tab makes its lists anew when it changes. */
  private readonly _chosenSport = [SportType.football, SportType.basketball].find(
    (sport) => sport === G.customSportType,
  )
  /** Days that only a follow has brought here. The next pages start from those that the server has sent. */
  private readonly _addedDays = new WeakSet<MatDataModel>()

  getName() {
    return 'MatSubView'
  }

  didShow(isOld?: boolean) {
    super.didShow(isOld)
    // Otherwise the visit counts once there is something to see. It begins with the page around the list.
    if (this.phase === 'loaded') this.after(0, () => this._reportVisit())
  }

  openCalendar({ displayDate }: MatDataModel) {
    const { type } = this.props
    const sportType =
      type === MatMenuType.follow ? (this._chosenSport ?? -1) : type === MatMenuType.other ? type : undefined
    G.pushNamed('/matchCalendar', MatCalPageRouter.of({ sportType, displayDate }))
  }

  protected async request(load: Load) {
    const sent = this.matchList.filter((day) => !this._addedDays.has(day))
    if (load === 'catchUp') return renewDays(sent, (query) => this._read(query))
    if (load === 'pullUp') return this._read({ date: sent.at(-1)?.displayDate, isFuture: true })
    if (load === 'pullDown') return this._read({ date: sent.at(0)?.displayDate, isFuture: false })
    const days = await this._read({})
    if ((load === 'start' || sent.length === 0) && !this.isPrepared) this._reportVisit()
    return days
  }

  protected stored() {
    const { type } = this.props
    return new ToolBarReqService().getMatchDataCache(
      type === MatMenuType.hot ? (this._chosenSport ?? type) : type,
    )
  }

  protected merge(days: MatDataModel[], load: Load) {
    if (load === 'catchUp') {
      const isApart = (day: MatDataModel) => this._addedDays.has(day) && !isWithin(days, day.displayDate)
      this.matchList = this.matchList.filter(isApart)
      this.refreshController.resetNoData()
    }
    if (matchesOf(days).length === 0) return false
    const before = this.rows
    let hasCompleted = false
    for (const day of days) {
      const shown = this._dayOf(day.displayDate)
      if (shown && this._addedDays.delete(shown)) hasCompleted = true
      // The pages of followed matches can end in the middle of a day.
      if (shown && this.props.type === MatMenuType.follow) {
        for (const match of day.matchInfos ?? [])
          this.matchList = withMatch(this.matchList, match, day.displayDate)
      } else if (shown) Object.assign(shown, day)
      else
        this.matchList = [...this.matchList, day].sort((a, b) => compareTexts(a.displayDate, b.displayDate))
    }
    const after = this.rows
    const oldTop = after.findIndex(({ key }) => key === before[0]?.key)
    // The last match of the earlier days shows that they have come.
    if (load === 'pullDown' && oldTop > 0) {
      this.refreshController.jumpTo(oldTop, MatTimeHeaderView.height + CARD_HEIGHT)
    }
    return hasCompleted || after.length > before.length
  }

  protected onFollowChange(match: MatInfoDataModel, isFollow: boolean) {
    const before = this.matchList
    this.matchList = (isFollow ? withMatch : withoutMatch)(before, match)
    for (const day of this.matchList) if (!before.includes(day)) this._addedDays.add(day)
    // Days that weren't loaded may hold more.
    if (this.matchList.length === 0) this.catchUp()
  }

  private _read({ date, isFuture }: DaysQuery): Promise<MatDataModel[] | undefined> {
    const { type } = this.props
    const filter =
      type === MatMenuType.hot
        ? { isHot: true, sportType: this._chosenSport }
        : type === MatMenuType.follow
          ? { isFavorite: true }
          : { sportType: type }
    const anchor = date && TimeTool.formatDate(date, 'yyyy-MM-dd HH:mm:ss.SSS')
    const save = type === MatMenuType.hot && !date
    return new ToolBarReqService().getMatchData(anchor, save, date ? isFuture : undefined, filter)
  }

  private _reportVisit(): void {
    if (this.props.type === MatMenuType.hot) G.addPageVisitRecord('/match')
  }

  private _dayOf(date: string | undefined): MatDataModel | undefined {
    return this.matchList.find((day) => dayKey(day.displayDate) === dayKey(date))
  }
}
