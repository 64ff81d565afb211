import { MatchStatusType } from '@/common/match_status'
import { SportType } from '@/common/sport_type'
import { getInt, parseBool, parseInteger, parseStr, parseToDouble } from '@/platform/loose'

const CHINESE_DIGITS = ['', ...'一二三四五六七八九']
const DEFINITION_SUFFIX = /_(?:hd|sd|speed)(?:pp|p|l)?/g
/** Letters, and marks that turn what follows. */
const RIGHT_TO_LEFT = /[\u0590-\u08ff\u200f\u202b\u202e\u2067\ufb1d-\ufdff\ufe70-\ufefc]/
const ADDRESS = /^([a-z][a-z\d+.-]*:\/\/[^/?#\s]+)?([^?#]*)/i

/** An address without its query and fragment. `URL` is avoided: old web views can't split rtmp addresses. */
function _splitAddress(url: string): { origin?: string; path: string } {
  const [, origin, path = ''] = ADDRESS.exec(url) ?? []
  return { origin, path }
}

interface SideScore {
  score?: number
  /** Players per side. */
  rules?: number
  sportType?: number
  status?: number
  teamID?: number
  winOutTeamID?: number
}

export class StringTool {
  static readonly parseBool = parseBool
  static readonly parseStr = parseStr
  static readonly getInt = getInt
  static readonly parseInt = parseInteger
  static readonly parseToDouble = parseToDouble

  static checkNull(text: string | undefined): string {
    return text ?? ''
  }

  /** One side's score; the winner of a forfeited three-a-side basketball match shows "W". */
  static checkScore({ score, rules, sportType, status, teamID, winOutTeamID }: SideScore): string {
    const isMarked =
      sportType === SportType.basketball && rules === 3 && MatchStatusType.isWalkover(sportType, status)
    return isMarked && teamID != null && teamID === winOutTeamID ? 'W' : String(score ?? 0)
  }

  static isNumber(text: string): boolean {
    return /^\d+$/.test(text)
  }

  static isHttpUrl(text: string | undefined): boolean {
    return /^https?:\/\//.test(text ?? '')
  }

  /** Like `isHttpUrl`, but the scheme may be in any case. */
  static isWebUrl(text: string | undefined): text is string {
    return /^https?:\/\//i.test(text ?? '')
  }

  static getHttpUrl(url: string): string {
    return url.replaceAll('https://', 'http://')
  }

  static removeSpace(text: string): string
  static removeSpace(text: string | undefined): string | undefined
  static removeSpace(text: string | undefined): string | undefined {
    return text?.replaceAll(' ', '')
  }

  /** At most 38 UTF-16 units. */
  static getByMaxLen(text: string): string {
    return beginningOf(text, 38, ({ length }) => length)
  }

  /** No wider than `most` Chinese characters, dots included. A Latin letter counts as half of one. */
  static shorten(text = '', most: number): string {
    const widthOf = (letter: string) => (letter <= '~' ? 0.5 : 1)
    return beginningOf(text, most, widthOf) === text ? text : `${beginningOf(text, most - 1, widthOf)}…`
  }

  /** A name for within a text, where one in a right-to-left script would turn the score beside it. */
  static isolate(name = ''): string {
    return RIGHT_TO_LEFT.test(name) ? `\u2068${name}\u2069` : name
  }

  /** "12" for "12.0" and "12.00"; "0" for nothing. */
  static dropZeroFraction(value: string): string {
    return value.replace(/\.00?$/, '') || '0'
  }

  static getTableValue(value: unknown): string {
    if (value == null || value === '') return '-'
    return typeof value === 'number' && !Number.isInteger(value) ? value.toFixed(1) : String(value)
  }

  /** 1 to 99 in Chinese numerals; the empty text for anything else. */
  static numToChinese(n: number): string {
    if (n < 1 || n > 99) return ''
    const tens = Math.floor(n / 10)
    return (tens > 1 ? CHINESE_DIGITS[tens] : '') + (tens > 0 ? '十' : '') + CHINESE_DIGITS[n % 10]
  }

  static m3u8ToFlv(url: string | undefined): string | undefined {
    return url?.replaceAll('.m3u8', '.flv')
  }

  /** The stream in another definition; without a template, in the original one. */
  static liveUrlWithTemplete(url: string | undefined, templete: string | undefined): string | undefined {
    if (url == null) return undefined
    const suffix = templete == null ? '' : `_${templete}`
    if (url.search(DEFINITION_SUFFIX) >= 0) return url.replace(DEFINITION_SUFFIX, () => suffix)
    const { path } = _splitAddress(url)
    if (!path.includes('.')) return url
    const extension = path.slice(path.lastIndexOf('.'))
    return url.replaceAll(extension, () => suffix + extension)
  }

  /** The address that plays a live stream `seconds` behind. */
  static liveToDelayUrl(url: string | undefined, seconds: number): string | undefined {
    const { origin, path } = _splitAddress(url ?? '')
    if (!origin) return undefined
    return `${(origin + path).replaceAll('.flv', '.m3u8')}?txTimeshift=on&tsDelay=${seconds}`
  }
}

/** For sorting by character codes; a missing text counts as an empty one. */
export const compareTexts = (a = '', b = '') => Number(a > b) - Number(a < b)

/** Whether nothing of the text can be seen. */
export const isBlank = (text = '') => /^[\s\p{Default_Ignorable_Code_Point}\u2800]*$/u.test(text)

export const trimmed = (text: string) => (isBlank(text) ? '' : text.trim())

/** Takes away the blanks around the texts of a form before it is sent. Paragraphs keep their indent. */
export function trimTexts<T extends object>(record: T, ...paragraphs: (keyof T)[]): void {
  for (const [key, value] of Object.entries(record))
    if (typeof value === 'string' && !paragraphs.includes(key as keyof T))
      Object.assign(record, { [key]: trimmed(value) })
}

/** Costly to make. */
let _segmenter: Intl.Segmenter | undefined

/** The characters as a reader counts them: an emoji is one. */
export function lettersOf(text: string): string[] {
  _segmenter ??= new Intl.Segmenter()
  return Array.from(_segmenter.segment(text), ({ segment }) => segment)
}

/** As many whole characters as fit: none is cut in two, whatever is counted in them. */
export function beginningOf(
  text: string,
  most: number,
  sizeOf: (letter: string) => number = () => 1,
): string {
  let beginning = ''
  let size = 0
  for (const letter of lettersOf(text)) {
    size += sizeOf(letter)
    if (size > most) break
    beginning += letter
  }
  return beginning
}

export class FixWordWrap {
  /** Lets a text wrap between any two characters. In a view, prefer `word-break: break-all`. */
  static fixAutoLineBreak(text: string | undefined): string {
    return lettersOf(text ?? '').join('\u200B')
  }
}

export class ValidatePhoneNum {
  /** Whether the text is a mainland mobile number. */
  static phoneNumber(text: string | undefined): boolean {
    return /^1[3-9]\d{9}$/.test(text ?? '')
  }
}
