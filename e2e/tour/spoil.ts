const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null

const mapValues = (object: object, change: (value: unknown) => unknown) =>
  Object.fromEntries(Object.entries(object).map(([key, value]) => [key, change(value)]))

/** The same lists and records, so that rows are still drawn, with null for every value. */
export function nulled(value: unknown): unknown {
  if (Array.isArray(value)) return [...value.map(nulled), null]
  return isObject(value) ? mapValues(value, nulled) : null
}

function ofAnotherType(value: unknown): unknown {
  if (Array.isArray(value)) return { length: 1 }
  if (isObject(value)) return 'x'
  return typeof value === 'string' ? { text: value } : typeof value === 'number' ? 'x' : [7]
}

/** Every value is of another type. In every second row, so are the lists and records that it holds. */
export function mistyped(value: unknown): unknown {
  if (!Array.isArray(value)) return isObject(value) ? mapValues(value, mistyped) : ofAnotherType(value)
  const rows = value.map((row, at) =>
    at % 2 && isObject(row) ? mapValues(row, ofAnotherType) : mistyped(row),
  )
  return [...rows, 7, 'x', []]
}
