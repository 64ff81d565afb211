import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { MatMenuType } from '@/common/match_menus'
import { MatStateType } from '@/common/match_status'
import { dayKey, matchesOf } from '@/components/match_days/match_rows'
import { MatDataModel } from '@/models/match/mat_data_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { RequestTool } from '@/request/request_tool'
import { ToolBarReqService } from '@/service/tool_bar_req_service'
import { MatchListState } from './match_list_state'

export interface MatCalendarSubProps {
  /** The menu values of football and basketball are their sport types. */
  type: MatMenuType
  /** The day's midnight. */
  date: string
}

/** One day of one sport. */
export class MatCalendarSubState extends MatchListState<MatCalendarSubProps> {
  protected readonly hasDayHeaders = false

  get isOver(): boolean {
    return matchesOf(this.matchList).every((match) => {
      const { matchStatus } = MatchWebSocketCache.liveOf(match)
      return matchStatus !== MatStateType.noStart && matchStatus !== MatStateType.playing
    })
  }

  getName() {
    return 'MatCalendarSubView'
  }

  onLoading() {
    this.refreshController.loadNoData()
    // A match may have ended since the list was drawn.
    this.setState()
  }

  protected async request() {
    return this._asDays(await new RequestTool().match.getMatchListByDate(this.props.date, this.props.type))
  }

  /** The recommended list is what gets stored: under its sport when the user chose one. */
  protected async stored() {
    const { type, date } = this.props
    for (const menu of [type, MatMenuType.hot]) {
      const days = await new ToolBarReqService().getMatchDataCache(menu)
      const matches = matchesOf(days.filter((day) => dayKey(day.displayDate) === dayKey(date)))
      if (matches.length > 0) return this._asDays(matches.filter((match) => match.sportType === type))
    }
    return []
  }

  protected merge(days: MatDataModel[]) {
    this.matchList = days
    return false
  }

  /** The new round may also be the first of a series that the day doesn't show yet. */
  protected updateChallenge(round: MatInfoDataModel | undefined) {
    super.updateChallenge(round)
    this.catchUp()
  }

  private _asDays(matchInfos: MatInfoDataModel[]): MatDataModel[] {
    return matchInfos.length > 0 ? [MatDataModel.of({ displayDate: this.props.date, matchInfos })] : []
  }
}
