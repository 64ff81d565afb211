import { fullSample, readFieldsOf } from '@test/record_samples'
import { describe, expect, test } from 'vitest'
import { type Json, Model, type ModelClass } from '@/platform/model'

const modules = import.meta.glob<Json>(['./**/*.ts', '!./**/*.test.ts'], { eager: true })
const records = Object.values(modules)
  .flatMap((module) => Object.entries(module))
  .filter((entry): entry is [string, ModelClass] => (entry[1] as ModelClass)?.prototype instanceof Model)

/** Records that are of no use without this key. */
const required: Record<string, string> = {
  MatDetailsTextLiveModel: 'data',
  SelSpecialDetailModel: 'subjectItems',
  TeamDetailsDataModel: 'teamInfo',
  TeamPatData: 'pating',
}

/** Fields that are written in another form than they are read. */
const oneWay = ['BkbPlayerModel.playingTime']

/** Fields that depend on more than their own key. The tests beside their records cover them. */
const unprobed = ['CompSchedulePosterModel.rankList', 'LaunchPageModel.indexTabs']

/** A nested record has its own turn below, so here only its class counts. */
function outline(value: unknown): unknown {
  if (value instanceof Model) return value.constructor
  return Array.isArray(value) ? value.map(outline) : value
}

describe.each(records)('%s', (name, type) => {
  const fields = readFieldsOf(type).filter((field) => !unprobed.includes(`${name}.${field.name}`))
  const read = (json: unknown) => type.fromJson(json) as Model & Json

  test('reads an empty object and null alike', () => {
    if (name in required) {
      expect(() => read({})).toThrow(required[name])
      expect(() => read(null)).toThrow(required[name])
      return
    }
    const [first, second] = [read({}), read(null)]
    expect(second).toEqual(first)
    expect(read(Object.fromEntries(fields.map(({ key }) => [key, null]))).toJson()).toMatchObject(
      first.toJson(),
    )
    const shared = Object.keys(first).filter(
      (key) => first[key] instanceof Object && first[key] === second[key],
    )
    expect(shared).toEqual([])
  })

  test('reads a full sample, writes it and reads it again', () => {
    const first = read(fullSample(type))
    expect(fields.filter((field) => first[field.name] === undefined).map((field) => field.name)).toEqual([])

    const second = read(JSON.parse(JSON.stringify(first)))
    for (const { name: fieldName, key, field } of fields) {
      const { write, writeKey = key } = field.options
      if (write === 'never' || writeKey !== key || oneWay.includes(`${name}.${fieldName}`)) continue
      expect(outline(second[fieldName]), fieldName).toEqual(outline(first[fieldName]))
    }
  })
})
