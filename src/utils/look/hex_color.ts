/**
 * The CSS colour of a hex text as the server writes it: RRGGBB, or AARRGGBB with alpha first.
 * A text that is no colour gives `fallback` (a CSS colour), so that bad data can't break a view.
 */
export function HexColor(text: string | undefined, fallback = 'transparent'): string {
  const digits = (text ?? '').replaceAll('#', '').trim().toUpperCase()
  if (!/^[0-9A-F]+$/.test(digits)) return fallback
  const argb = digits.length === 6 ? `FF${digits}` : digits.padStart(8, '0').slice(-8)
  const alpha = argb.slice(0, 2)
  return `#${argb.slice(2)}${alpha === 'FF' ? '' : alpha}`
}

/** A CSS image that runs through the colours from left to right; nothing for none. Unknown ones are white. */
export function gradientOf(colors: readonly string[]): string | undefined {
  const stops = colors.map((color) => HexColor(color, '#fff'))
  return stops.length ? `linear-gradient(to right, ${stops.length > 1 ? stops : [stops, stops]})` : undefined
}
