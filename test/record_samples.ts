import { type Field, type Json, Model, type ModelClass } from '@/platform/model'

const NESTING = 2

/** The fields of a record that JSON fills, each with the key it is read from. */
export function readFieldsOf(type: ModelClass) {
  const { fields } = type as unknown as { fields: Record<string, Field<unknown>> }
  return Object.entries(fields)
    .filter(([, field]) => !field.options.local)
    .map(([name, field]) => ({ name, key: field.options.key ?? name, field }))
}

function _tryRead(field: Field<unknown>, value: unknown): unknown {
  try {
    return field.read(value, {})
  } catch {
    return undefined
  }
}

/** A value that the reader takes and that doesn't read like a missing key. `seed` keeps the fields apart. */
function _probe(field: Field<unknown>, seed: number, nesting: number): unknown {
  const missing = JSON.stringify(_tryRead(field, undefined))
  const candidates = [seed, `${seed}`, true, false, [seed], [`${seed}`], [{}], {}, [[{}]], []]
  const value = candidates.find((candidate) => {
    const read = _tryRead(field, candidate)
    return read instanceof Model || (read !== undefined && JSON.stringify(read) !== missing)
  })

  const read = _tryRead(field, value)
  const nested = Array.isArray(read) ? read[0] : read
  if (!(nested instanceof Model) || nesting === 0) return value
  const sample = fullSample(nested.constructor as ModelClass, nesting - 1)
  return Array.isArray(value) ? [sample] : sample
}

/** Server JSON that fills every field of a record, found by trying values on each field's reader. */
export function fullSample(type: ModelClass, nesting = NESTING): Json {
  const json: Json = {}
  for (const [index, { key, field }] of readFieldsOf(type).entries()) {
    json[key] ??= _probe(field, 100 + index, nesting)
  }
  return json
}
