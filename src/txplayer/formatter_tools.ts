/**
 * Turns a length in milliseconds into clock text for display.
 */
export class FormatterTools {
  /** "01:05", and from an hour on "01:02:05". */
  static getTimeformatTommss(ms: number): string {
    // Rounding before the split lets 59,600 ms carry over to "01:00".
    const seconds = Math.round(ms / 1000)
    const hours = Math.trunc(seconds / 3600)
    const parts = [...(hours > 0 ? [hours] : []), Math.trunc(seconds / 60) % 60, seconds % 60]
    return parts.map((part) => String(part).padStart(2, '0')).join(':')
  }
}
