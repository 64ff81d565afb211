// The server sends numbers, texts and booleans in any of the three forms.

const WHOLE_NUMBER = /^\s*[+-]?\d+\s*$/

function _wholeNumber(text: string): number {
  if (!WHOLE_NUMBER.test(text)) throw new SyntaxError(`not a whole number: ${text}`)
  return Number(text)
}

export function parseBool(value: unknown): boolean {
  return value === true || value === 1 || value === 'true'
}

export function parseStr(value: unknown): string | undefined {
  if (value == null) return undefined
  return typeof value === 'object' ? JSON.stringify(value) : String(value)
}

export function parseInteger(value: unknown): number | undefined {
  if (typeof value === 'number') return Math.trunc(value)
  if (typeof value === 'boolean') return Number(value)
  return typeof value === 'string' && value !== '' ? _wholeNumber(value) : undefined
}

/** Nothing, instead of an error, for what is neither a number nor the text of a whole one. */
export function tryParseInteger(value: unknown): number | undefined {
  if (typeof value === 'string') return WHOLE_NUMBER.test(value) ? Number(value) : undefined
  return typeof value === 'number' ? Math.trunc(value) : undefined
}

export function getInt(value: unknown): number {
  if (value != null && typeof value === 'object') throw new TypeError('not a number')
  return parseInteger(value) ?? 0
}

export function parseToDouble(value: unknown): number | undefined {
  if (typeof value === 'number' || typeof value === 'boolean') return Number(value)
  if (typeof value !== 'string') return undefined
  if (!/^\s*[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?\s*$/i.test(value)) {
    throw new SyntaxError(`not a number: ${value}`)
  }
  return Number(value)
}
