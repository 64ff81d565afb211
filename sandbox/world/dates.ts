// The service speaks local time without a zone, as its clients expect.

export const pad = (value: number) => String(value).padStart(2, '0')

/** "yyyy-MM-dd HH:mm:ss" */
export function timeText(time: number): string {
  const date = new Date(time)
  const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(pad).join('-')
  return `${day} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(pad).join(':')}`
}

/** "yyyy-MM-dd" */
export const dayText = (time: number) => timeText(time).slice(0, 10)

export const weekdayText = (time: number) => `星期${'日一二三四五六'[new Date(time).getDay()]}`

/** The day that a date-time text names, as "yyyy-MM-dd". */
export const dayOf = (text: string) => /^\d{4}-\d\d-\d\d/.exec(text)?.[0]

/** So many days from today, at that hour (19.5 is 19:30). */
export function dayAt(days: number, hour = 0): number {
  const today = new Date()
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() + days, 0, hour * 60).getTime()
}
