const DATE_TEXT =
  /^(\d{4})-?(\d\d)-?(\d\d)(?:[ T](\d\d)(?::?(\d\d)(?::?(\d\d)(?:[.,](\d+))?)?)?(?: ?(Z)| ?([+-])(\d\d)(?::?(\d\d))?)?)?$/i
const FULL = 'yyyy-MM-dd HH:mm:ss'
const FIRST_PROMPT_HOUR = 6
const LAST_PROMPT_HOUR = 18

function _pad(value: number, length = 2): string {
  return String(value).padStart(length, '0')
}

function _sameDay(a: Date, b: Date): boolean {
  return a.toDateString() === b.toDateString()
}

function _reformat(text: string, pattern: string): string {
  return TimeTool.formatDate(text, pattern) || text
}

export class TimeTool {
  /**
   * Reads an ISO 8601 date text; without a zone it is local time. Use this instead of `new Date(text)`,
   * which takes a bare date as UTC and, in older iOS web views, rejects the blank before the time.
   */
  static tryParse(text: string | undefined): Date | undefined {
    const parts = DATE_TEXT.exec(text ?? '')
    if (!parts) return undefined
    const [year, month, day, hour, minute, second] = parts.slice(1, 7).map((part) => Number(part ?? 0))
    const [fraction = '', utc, sign, zoneHours, zoneMinutes = 0] = parts.slice(7)
    const millis = Number(fraction.padEnd(3, '0').slice(0, 3))

    const date = new Date(0)
    date.setUTCFullYear(year, month - 1, day)
    if (date.getUTCMonth() !== month - 1 || hour > 24 || minute > 59 || second > 59) return undefined
    if (utc || sign) {
      const offset = sign ? Number(`${sign}1`) * (Number(zoneHours) * 60 + Number(zoneMinutes)) : 0
      date.setUTCHours(hour, minute - offset, second, millis)
    } else {
      date.setFullYear(year, month - 1, day)
      date.setHours(hour, minute, second, millis)
    }
    return date
  }

  static isSince(text: string | undefined, ms: number): boolean {
    return +(TimeTool.tryParse(text) ?? NaN) >= ms
  }

  /** Pattern letters: y, M, d, H, m, s and S (milliseconds); repeating one pads it with zeros. */
  static formatData(date: Date | undefined, pattern: string): string {
    const at = date ?? new Date()
    const values: Record<string, number> = {
      y: at.getFullYear(),
      M: at.getMonth() + 1,
      d: at.getDate(),
      H: at.getHours(),
      m: at.getMinutes(),
      s: at.getSeconds(),
      S: at.getMilliseconds(),
    }
    return pattern.replace(/([yMdHmsS])\1*/g, (run, letter: string) =>
      _pad(run === 'yy' ? values.y % 100 : values[letter], run.length),
    )
  }

  /** The empty text when there is no readable date. */
  static formatDate(text: string | undefined, pattern = FULL): string {
    const date = TimeTool.tryParse(text)
    return date ? TimeTool.formatData(date, pattern) : ''
  }

  static dateToString(date?: Date): string {
    return TimeTool.formatData(date, FULL)
  }

  static formatYYYYMMDD(date?: Date): string {
    return TimeTool.formatData(date, 'yyyy-MM-dd')
  }

  static startOfToday(): Date {
    return new Date(new Date().setHours(0, 0, 0, 0))
  }

  static toMMDD(): string {
    return TimeTool.formatData(new Date(), 'MM-dd')
  }

  static toYYYY(): string {
    return TimeTool.formatData(new Date(), 'yyyy')
  }

  static toMdhm(text: string): string {
    return _reformat(text, 'MM-dd HH:mm')
  }

  static toMdhm2(text: string): string {
    return _reformat(text, 'M月d日 HH:mm')
  }

  /** "今天 19:30", "明天 19:30" or "05-09 19:30"; the empty text when there is no readable date. */
  static toNearDay(text: string | undefined, { namesYesterday = false } = {}): string {
    const date = TimeTool.tryParse(text)
    if (!date) return ''
    const now = new Date()
    let day = 'MM-dd'
    if (_sameDay(date, now)) day = '今天'
    else if (TimeTool.isTomorrow(date, now)) day = '明天'
    else if (namesYesterday && TimeTool.isTomorrow(now, date)) day = '昨天'
    return TimeTool.formatData(date, `${day} HH:mm`)
  }

  static toYYYYM(text: string): string {
    return _reformat(text, 'yyyy年M月')
  }

  /** 0 when there is no readable date. */
  static dateToMillisecondsSinceEpoch(text: string | undefined): number {
    return TimeTool.tryParse(text)?.getTime() ?? 0
  }

  /** Now when there is no readable date. */
  static dateToEpoch(text: string | undefined): number {
    return TimeTool.tryParse(text)?.getTime() ?? Date.now()
  }

  static weekdayOf(date: Date): string {
    return `星期${'日一二三四五六'[date.getDay()]}`
  }

  /** Whether `a` is the calendar day after `b`. */
  static isTomorrow(a: Date, b: Date): boolean {
    return _sameDay(a, new Date(b.getFullYear(), b.getMonth(), b.getDate() + 1))
  }

  static millisIsToday(millis: number | undefined): boolean {
    return millis != null && _sameDay(new Date(millis), new Date())
  }

  static isPopNotifyTime(): boolean {
    const hour = new Date().getHours()
    return hour >= FIRST_PROMPT_HOUR && hour <= LAST_PROMPT_HOUR
  }

  /** A random whole hour of today at which the notification prompt may show. */
  static getPopNotifyBeginTime(): number {
    const hours = LAST_PROMPT_HOUR - FIRST_PROMPT_HOUR + 1
    return new Date().setHours(FIRST_PROMPT_HOUR + Math.floor(Math.random() * hours), 0, 0, 0)
  }

  static second2MMSS(seconds: number | undefined): string {
    const total = Math.trunc(Math.abs(seconds ?? 0))
    return `${_pad(Math.floor(total / 60))}:${_pad(total % 60)}`
  }

  static formatDuration(seconds: string | undefined): string {
    return TimeTool.second2MMSS(/^\s*[+-]?\d+\s*$/.test(seconds ?? '') ? Number(seconds) : 0)
  }

  static millionSecondHHMMSS(millis: number | undefined): string {
    const total = Math.abs(Math.floor((millis ?? 0) / 1000))
    return `${_pad(Math.floor(total / 3600))}:${TimeTool.second2MMSS(total % 3600)}`
  }
}
