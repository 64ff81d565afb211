/*
 * Pins small reading rules of the career models: how dates and figures turn into shown text, and
 * when ids are present.
 */
import { expect, test } from 'vitest'
import { MyCareerModel } from './my_career_model'
import { RefereeCoachDataModel } from './referee_coach_data_model'
import { RefereeStatistics } from './referee_statistics'

// Only a date that parses is cut to its day.
test.each([
  ['2021-03-04T10:20:30', '2021-03-04'],
  ['2021年3月', '2021年3月'],
  ['', ''],
  [undefined, undefined],
])('the certificate date %j is shown as %j', (certificateDate, shown) => {
  expect(RefereeCoachDataModel.fromJson({ certificateDate }).certificateDate).toBe(shown)
})

// Zero is a real figure; just a missing value gives the dash.
test.each([
  [0, '0'],
  [2.5, '2.5'],
  [null, '-'],
])('the figure %s reads as "%s"', (value, text) => {
  expect(RefereeStatistics.fromJson({ value }).valueText).toBe(text)
})

test('a career has archive ids only where the server sent them', () => {
  expect(MyCareerModel.fromJson({ coachID: 35 })).toMatchObject({ coachID: '35', refereeID: undefined })
})
