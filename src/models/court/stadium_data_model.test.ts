/*
 * Checks that a list decides its fields' sport, how size names are looked up, and what a field's
 * request holds.
 */
import { expect, test } from 'vitest'
import { StadiumDataModel, StadiumDetailsDataModel, StadiumFieldModel } from './stadium_data_model'

test('fields take the sport of the list they came in', () => {
  // Both lists get the same groups with misleading sports, so only the list's key can explain the
  // different results.
  const groups = [{ fieldScale: 5, fields: [{ sportType: 0 }, { sportType: 'any' }] }]
  const { btbFields, fbFields } = StadiumDetailsDataModel.fromJson({ btbFields: groups, fbFields: groups })
  expect(btbFields).toMatchObject([{ sportType: 1, fields: [{ sportType: 1 }, { sportType: 1 }] }])
  expect(fbFields).toMatchObject([{ sportType: 0, fields: [{ sportType: 0 }, { sportType: 0 }] }])
})

test.each([
  [12, undefined, '5人场'],
  [5, undefined, ''],
  [5, 1, '全场'],
])('the football size %s, asked for sport %s, is "%s"', (fieldScale, type, name) => {
  // An undefined `type` falls back to the group's own sport, here football.
  expect(StadiumFieldModel.fromJsonForFb({ fieldScale }).getScaleName({ type })).toBe(name)
})

test('only a stored field is sent with an id', () => {
  const values = { name: '一号场', price: 80, fieldScale: 7, sportType: 0 }
  // `toStrictEqual` also fails on a key that is present but undefined, so `fieldID` must be
  // absent.
  expect(StadiumDataModel.of({ ...values, stadium: 3 }).toRequestJson()).toStrictEqual(values)
  expect(StadiumDataModel.of({ ...values, fieldID: 9 }).toRequestJson()).toStrictEqual({
    ...values,
    fieldID: 9,
  })
})
