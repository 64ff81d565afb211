import { TimeTool } from '@/utils/text/time_tool'

export function getNowDate(): string {
  return TimeTool.dateToString()
}

/** Seconds since the epoch. */
export function getTime(): number {
  return Math.round(Date.now() / 1000)
}

/** Exactly so many decimals: cut, not rounded. */
export function formatNumToStr(value: number, digits: number): string {
  if (!Number.isFinite(value)) return String(value)
  // Tiny values print with an exponent, which can't be cut.
  const [whole, decimals = ''] = (Math.abs(value) < 1e-6 ? value.toFixed(20) : String(value)).split('.')
  return digits > 0 ? `${whole}.${decimals.padEnd(digits, '0').slice(0, digits)}` : whole
}

export function formatNumToStrRemoveEndZero(value: number): string {
  return formatNumToStr(value, 2).replace(/\.?0+$/, '')
}

/** The home cards' count. Above 1,000 it is in tens of thousands, cut: "0.1w". */
export function formatHotCount(count: number | undefined, unit: 'w' | 'W' = 'w'): string {
  const value = count ?? 0
  return value > 1000 ? formatNumToStr(value / 10000, 1) + unit : String(Math.trunc(value))
}

// Live rows do this on every push, where `toLocaleString` took a tenth of the time.
const _grouped = (whole: number) => String(whole).replace(/\B(?=(\d{3})+$)/g, ',')

/** From 10,000 on, in tens of thousands: "1.2W". */
export function formatPopularity(count: number | undefined): string {
  const value = count ?? 0
  if (value < 10000) return _grouped(Math.round(value))
  const tenths = Math.round(value / 1000)
  return `${_grouped(Math.floor(tenths / 10))}.${tenths % 10}W`
}

/** Above 10,000, in tens of thousands: "1.25万". */
export function getClickCount(count = 0): string {
  return count > 10_000 ? `${(count / 10_000).toFixed(2)}万` : String(count)
}

/** Lets a long number wrap after any digit. */
export function breakWordForNumber(text: string): string
export function breakWordForNumber(text: string | undefined): string | undefined
export function breakWordForNumber(text: string | undefined): string | undefined {
  return text?.replace(/\d/g, '$&\u200B')
}

/** Lengths are real pixels, as `StyleUtil` gives them; `lineHeight` is a multiple of the font size. */
interface TextStyle {
  fontSize: number
  fontWeight?: number | 'normal' | 'bold'
  fontFamily?: string
  lineHeight?: number
}

export interface Size {
  width: number
  height: number
}

/** The size of a text on one line. */
export function textSize(text: string | undefined, style: TextStyle): Size {
  return boundingTextSize(text, style, { maxLines: 1 })
}

export function boundingTextSize(
  text: string | undefined,
  style: TextStyle,
  { maxLines = 29, maxWidth = Number.POSITIVE_INFINITY } = {},
): Size {
  if (!text) return { width: 0, height: 0 }
  const probe = document.createElement('div')
  probe.textContent = text
  probe.style.cssText = `position: fixed; visibility: hidden; width: max-content; white-space: pre-wrap;
    overflow-wrap: anywhere; overflow: hidden; display: -webkit-box; -webkit-box-orient: vertical;
    -webkit-line-clamp: ${maxLines}`
  Object.assign(probe.style, style, {
    fontSize: `${style.fontSize}px`,
    maxWidth: Number.isFinite(maxWidth) ? `${maxWidth}px` : 'none',
  })
  document.body.append(probe)
  const { width, height } = probe.getBoundingClientRect()
  probe.remove()
  return { width, height }
}
