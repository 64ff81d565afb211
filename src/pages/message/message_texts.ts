/*
 * Turns message data into short texts: content blocks into one line, unread counts into a badge,
 * and times into two styles of wording. Both styles count calendar days through the same helper
 * and give an empty text for a time that can't be parsed.
 */
import type { ContentData } from '@/models/content/content_data'
import { TimeTool } from '@/utils/text/time_tool'

export const VIDEO_BLOCK = 4
const BLOCK_NAMES: Record<number, string> = { 2: '[图片]', 3: '[动图]', [VIDEO_BLOCK]: '[视频]' }
const DAY_MS = 86_400_000

export function formatCommentData(blocks: ContentData[] = []): string {
  // A block without a listed name gives its own content, so text followed by a picture reads as
  // "text[图片]".
  return blocks.map(({ type = 0, content = '' }) => BLOCK_NAMES[type] ?? content).join('')
}

export function getNoReadCount(count = 0): string | undefined {
  if (count <= 0) return undefined
  return count < 99 ? String(count) : '99+'
}

function _calendarDaysBack(date: Date, now: Date): number {
  // Date's setHours changes the date it is called on, so it works on a copy. Rounding absorbs days
  // of 23 or 25 hours when the clocks change: 23 / 24 gives 0.96, which becomes 1.
  const midnight = (of: Date) => new Date(of).setHours(0, 0, 0, 0)
  return Math.round((midnight(now) - midnight(date)) / DAY_MS)
}

/** Such as "5分钟前". */
export function relativeTime(text: string | undefined, now = new Date()): string {
  const date = TimeTool.tryParse(text)
  if (!date) return ''
  const isFuture = date > now
  // This comes before the check of the year, so 31 December seen on 1 January still reads as
  // yesterday.
  if (_calendarDaysBack(date, now) === 1) return '昨天'
  if (!isFuture && date.getFullYear() !== now.getFullYear()) return TimeTool.formatYYYYMMDD(date)
  const minutes = Math.abs(now.getTime() - date.getTime()) / 60_000
  const suffix = isFuture ? '后' : '前'
  if (minutes < 0.5 && !isFuture) return '刚刚'
  if (minutes < 60) return `${Math.max(1, Math.round(minutes))}分钟${suffix}`
  // Half hours round up: 10:30 seen at noon is 90 minutes, or 1.5, and reads as 2 hours.
  if (minutes < 24 * 60) return `${Math.round(minutes / 60)}小时${suffix}`
  // One day back has been called "昨天".
  const days = Math.max(2, Math.round(minutes / (24 * 60)))
  // A time at 23:50 seen at 00:30 two dates later is under 25 hours old and rounds to 1, which the
  // minimum lifts to 2. Past times of 3 days or more show their date, while future ones keep
  // counting.
  return isFuture || days === 2 ? `${days}天${suffix}` : TimeTool.formatData(date, 'MM-dd')
}

/** The hour today, the weekday within this week, else the date. */
export function chatTime(text: string | undefined, now = new Date()): string {
  const date = TimeTool.tryParse(text)
  if (!date) return ''
  const daysBack = _calendarDaysBack(date, now)
  // Future times have zero or negative days back, so they show their hour too.
  if (daysBack <= 0) return TimeTool.formatData(date, 'HH:mm')
  if (daysBack === 1) return '昨天'
  // Counts from Monday as 0 to Sunday as 6, so Thursday is (4 + 6) % 7 = 3.
  const weekday = (of: Date) => (of.getDay() + 6) % 7
  // Seen on a Thursday, the Tuesday before is 1 <= 3 and gets its name, but the Sunday before is 6
  // and gets its date. The limit in days keeps out Tuesdays of earlier weeks.
  const isRecent = now.getTime() - date.getTime() <= 7 * DAY_MS && weekday(date) <= weekday(now)
  return isRecent ? `星期${'一二三四五六日'[weekday(date)]}` : TimeTool.formatYYYYMMDD(date)
}
