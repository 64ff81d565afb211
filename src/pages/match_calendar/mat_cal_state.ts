/*
 * Keeps one selected day and lets the calendar, the list of matches and a page notifier follow it.
 * Choosing a day runs through `select`, which stores it, publishes it, moves the calendar and
 * loads that day's matches. The counts beside the days take another path: they are loaded for the
 * date that the calendar displays, which may be in another month than the selected day. Events on
 * the bus refresh the list quietly, and moved matches reload the counts as well.
 */
import { CalendarController } from '@/components/calendar/calendar_controller'
import { Loader } from '@/components/lists/loader'
import { watchChanges } from '@/components/lists/watch_changes'
import { pickDate } from '@/components/pickers/pickers'
import { LeitaiChangedEventModel } from '@/models/live/leitai_changed_event_model'
import type { MatCalModel } from '@/models/match/mat_data_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatchMovedEventModel } from '@/models/match/match_moved_event_model'
import { Provider } from '@/platform/notifier'
import { MedicHistoryNoti } from '@/provider/page_notis'
import { RequestTool } from '@/request/request_tool'
import type { MatCalPageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { TimeTool } from '@/utils/text/time_tool'

const START_DATE = new Date(2000, 0, 1)
const END_DATE = new Date(2099, 11, 31)

/**
 * Cuts off the time of day in local time, because days are compared by `getTime()`: 09:00 and
 * 14:30 of one date must both become 00:00. An undefined argument, as from a display date that
 * can't be parsed, gives today.
 */
const _midnight = (date = new Date()) => new Date(date.getFullYear(), date.getMonth(), date.getDate())
const _requestText = (date: Date) => TimeTool.formatData(date, 'yyyy-MM-dd HH:mm:ss.SSS')

export class MatCalState extends BasicUmengState<{ args: MatCalPageRouter }> {
  selectedDay = _midnight(TimeTool.tryParse(this.props.args.displayDate))
  readonly calendar = new CalendarController({
    startDate: START_DATE,
    endDate: END_DATE,
    // A function rather than a value, so that the calendar reads the day as it is now and not as
    // it was at construction.
    selectedDate: () => this.selectedDay,
    onDateChanged: () => {
      this.setState()
      void this._loadCounts()
    },
  })
  readonly matches = this.part(
    new Loader<MatInfoDataModel[]>({
      // The day is read when the request starts, so `selectedDay` has to be set before the loader
      // is told to load.
      request: () =>
        new RequestTool().match.getMatchListByDate(_requestText(this.selectedDay), this.props.args.sportType),
      failure: '',
      shows: 'match',
      goesOn: true,
    }),
  )
  private _counts: MatCalModel[] = []

  getName() {
    return 'MatCalView'
  }

  initState() {
    this.own(G.eventBus.on(LeitaiChangedEventModel, () => void this.matches.refreshQuietly()))
    this.own(
      G.eventBus.on(MatchMovedEventModel, () => {
        void this.matches.refreshQuietly()
        void this._loadCounts()
      }),
    )
    this.own(
      watchChanges(
        () => undefined,
        () => void this._loadCounts(),
        'match',
      ),
    )
    this._publishDay()
    void this._loadCounts()
  }

  didReturn(lacksSomething: boolean) {
    // The counts are fetched outside the `matches` loader, so they need a reload of their own
    // here.
    if (lacksSomething) void this._loadCounts()
  }

  /** Another calendar may have been open above this one. */
  didPopNext() {
    this._publishDay()
  }

  countText(day: Date): string {
    // The comparison is exact to the millisecond, so `day` must have the same time of day as the
    // parsed entry. A day without an entry gets no text, while a count of 0 still gives "0场".
    const entry = this._counts.find(({ date }) => TimeTool.tryParse(date)?.getTime() === day.getTime())
    return entry?.matchCount === undefined ? '' : `${entry.matchCount}场`
  }

  select(day: Date): void {
    // Has to be worked out before `selectedDay` is overwritten, or each day would look like the
    // one already shown. A second tap on a loaded day refreshes its list, and another day or an
    // unfinished load starts afresh.
    const isShown = day.getTime() === this.selectedDay.getTime() && this.matches.phase === 'ready'
    this.selectedDay = day
    this._publishDay()
    this.calendar.goToDate(day)
    void (isShown ? this.matches.refresh() : this.matches.reload())
  }

  showToday(): void {
    this.select(_midnight())
  }

  /** Answers whether a month was chosen. The chosen day stays. */
  async pickMonth(): Promise<boolean> {
    const initial = this.calendar.displayDate
    const month = await pickDate({ initial, min: START_DATE, max: END_DATE, precision: 'month' })
    if (month) this.calendar.changeCalendarShow(month)
    return month !== undefined
  }

  private _publishDay(): void {
    Provider.of(MedicHistoryNoti).setFirstCurrentPageTime(this.selectedDay)
  }

  private async _loadCounts(): Promise<void> {
    const month = _requestText(this.calendar.displayDate)
    const request = new RequestTool().match.getMatchCalendar(month, this.props.args.sportType)
    // A failed request resolves to the counts already held, so the calendar keeps its labels
    // instead of losing them.
    const counts = await this.latest(request.catch(() => this._counts))
    this.setState(() => {
      this._counts = counts
    })
  }
}
