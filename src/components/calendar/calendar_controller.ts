import { ChangeNotifier } from '@/platform/notifier'

const _monthIndex = (date: Date) => date.getFullYear() * 12 + date.getMonth()

/** The layout of a month. Weeks start on Sunday. */
export class CusCalTool {
  /** From 1. */
  static getCurrentRow(date: Date): number {
    return Math.ceil((new Date(date.getFullYear(), date.getMonth(), 1).getDay() + date.getDate()) / 7)
  }

  static getRowCount(month: Date): number {
    return CusCalTool.getCurrentRow(new Date(month.getFullYear(), month.getMonth() + 1, 0))
  }

  /** Whole weeks, filled up with the days of the months before and after. */
  static cellsOf(month: Date) {
    const dayOf = (day: number) => new Date(month.getFullYear(), month.getMonth(), day)
    return Array.from({ length: CusCalTool.getRowCount(month) * 7 }, (_, cell) => {
      const date = dayOf(cell - dayOf(1).getDay() + 1)
      const away = _monthIndex(date) - _monthIndex(month)
      return { date, isPrevious: away < 0, isNext: away > 0 }
    })
  }
}

interface Options {
  startDate: Date
  endDate: Date
  /** The day that the page has chosen at the moment. */
  selectedDate: () => Date
  /** Another month has come into view. */
  onDateChanged?: (date: Date) => void
}

/** Which month a calendar shows. Its page makes one and steers it. */
export class CalendarController extends ChangeNotifier {
  /** Stands for the month: the day asked for or the chosen one if that lies in it, else the 1st. */
  displayDate: Date

  constructor(private readonly _options: Options) {
    super()
    this.displayDate = _options.selectedDate()
  }

  get selectedDate(): Date {
    return this._options.selectedDate()
  }

  goToDate(date: Date): void {
    const { startDate, endDate } = this._options
    const month = _monthIndex(date)
    if (month >= _monthIndex(startDate) && month <= _monthIndex(endDate)) this._show(date)
  }

  nextPage(): void {
    this.goToDate(this._dateOf(_monthIndex(this.displayDate) + 1))
  }

  previousPage(): void {
    this.goToDate(this._dateOf(_monthIndex(this.displayDate) - 1))
  }

  /** Back to the month of the date, even outside the range. */
  changeCalendarShow(date = this.selectedDate): void {
    this._show(this._dateOf(_monthIndex(date)))
  }

  private _dateOf(month: number): Date {
    return _monthIndex(this.selectedDate) === month
      ? this.selectedDate
      : new Date(Math.floor(month / 12), month % 12)
  }

  private _show(date: Date): void {
    if (_monthIndex(date) === _monthIndex(this.displayDate)) return
    const { startDate, onDateChanged } = this._options
    this.displayDate = date
    this.notifyListeners()
    onDateChanged?.(date < startDate ? startDate : date)
  }
}
