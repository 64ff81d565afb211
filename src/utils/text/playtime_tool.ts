import { serverNow } from '@/platform/clock'
import { TimeTool } from './time_tool'

export class PlaytimeTool {
  /** Minutes and seconds; the minutes go on past 99. */
  static formatTime(seconds: number): string {
    return TimeTool.second2MMSS(Math.max(0, seconds))
  }

  /** The whole minutes since that time; nothing for a text that is no time. */
  static getTime(text: string | undefined): number | undefined {
    const start = TimeTool.tryParse(text)
    return start && Math.trunc((serverNow() - start.getTime()) / 60_000)
  }
}
