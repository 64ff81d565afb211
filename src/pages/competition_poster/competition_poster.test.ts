/*
 * Checks the functions behind the posters by calling them directly with small models, without
 * rendering anything. They cover the order of matches, the shoot-out and red score of a report,
 * and the way figures and body measures are written. `match` and `group` build the models from
 * only the fields a case needs.
 */
import { expect, test } from 'vitest'
import {
  CompeScheduleGroup,
  CompetitionScheduleData,
  PlayerScoreModel,
} from '@/models/competition/competition_schedule_data'
import { TeamRankGroupData } from '@/models/competition/rankings'
import type { RankingPoster } from './open_poster'
import { valueText } from './ranking/ranking_body'
import { redSide, scorerColumns, shootOutOf } from './report/match_report'
import { byDay, byRound } from './schedule/match_days'
import { averageText, secondsText } from './season/card'
import { measuresText } from './squad/squad_cards_body'
import { wholeMeasure } from './squad/squad_table_body'

const match = (values: Partial<CompetitionScheduleData>) => CompetitionScheduleData.of(values)
const group = (groupName: string, groupScheduleList?: CompetitionScheduleData[]) =>
  CompeScheduleGroup.of({ groupName, groupScheduleList })

test('the matches of all groups are ordered by round, time and number', () => {
  const date = '2024-03-05 14:00:00'
  // Group C has no list at all, which must add nothing and not fail.
  const groups = [
    group('A', [match({ id: '3', roundNum: 2, date }), match({ id: '10', roundNum: 1, date })]),
    group('B', [
      match({ id: '9', roundNum: 1, date }),
      match({ id: '11', roundNum: 1, date: '2024-03-04 09:00:00' }),
    ]),
    group('C'),
  ]
  const rounds = byRound(groups).map(({ groupName, groupScheduleList = [] }) => [
    groupName,
    ...groupScheduleList.map((row) => `${row.groupName}${row.id}`),
  ])
  // B11 leads by its earlier date. B9 and A10 share a time, so the number decides, compared as a
  // number: as text, 10 would come before 9.
  expect(rounds).toEqual([
    ['第1轮', 'B11', 'B9', 'A10'],
    ['第2轮', 'A3'],
  ])
})

test('days follow the dates, and matches of one time their number', () => {
  const first = '2024-03-05 14:00:00'
  const days = byDay([
    group('A', [
      match({ id: 'c', date: '2024-03-12 09:00:00' }),
      match({ id: 'b', date: first, matchIndex: 2 }),
    ]),
    group('B', [match({ id: 'a', date: first, matchIndex: 1 }), match({ id: 'd', date: '待定' })]),
  ])
  // The later date is given first in group A but comes out second. A date that can't be read falls
  // under the last label.
  expect([...days].map(([label, rows]) => [label, ...rows.map(({ id }) => id)])).toEqual([
    ['3月5日 周二', 'a', 'b'],
    ['3月12日 周二', 'c'],
    ['其它', 'd'],
  ])
})

// A score of 0:0 tells the cases apart: it is hidden both before a shoot-out and after a match
// without one, while after the end 4:3 is shown. The same 4:3 stays hidden in basketball.
test.each([
  ['in the shoot-out', 0, 11, [1, 0], [1, 0]],
  ['before it', 0, 3, [0, 0], undefined],
  ['after one', 0, 4, [4, 3], [4, 3]],
  ['after a match without one', 0, 4, [0, 0], undefined],
  ['in basketball', 1, 9, [4, 3], undefined],
])(
  'the shoot-out of a reported match: %s',
  (_, sportType, status, [homeScorePoint, awayScorePoint], shown) => {
    expect(shootOutOf(match({ status, homeScorePoint, awayScorePoint }), sportType)).toEqual(shown)
  },
)

test('the higher score is red, and the away side where there are no two numbers', () => {
  // The pair 3 and 12 would turn out the other way if compared as text.
  const sides = [redSide(['3', '12'], true), redSide(['2', '1'], true), redSide(['1', '1'], true)]
  expect([...sides, redSide(['W', '0'], true), redSide(['0', '0'], false)]).toEqual([
    'away',
    'home',
    undefined,
    'away',
    'away',
  ])
})

test('the first scorer stands beside the score', () => {
  const scorers = [80, 10, 45].map((time) => PlayerScoreModel.of({ time }))
  // By time the scorers are 10, 45 and 80. They are dealt out in turn, so the second one opens the
  // other column.
  expect(scorerColumns(scorers).map((column) => column.map(({ time }) => time))).toEqual([[10, 80], [45]])
})

test('figures are written as the posters do', () => {
  // The cast is enough because `valueText` reads only `groupName` and `isAverage` of the poster.
  const value = (total: string, groupName = '射手榜') =>
    valueText(TeamRankGroupData.of({ total, avg: '0.50' }), { groupName, isAverage: false } as RankingPoster)
  // Trailing zeros go and an empty total becomes 0. A percentage ranking gets its sign only where
  // the value lacks one.
  expect([
    value('12.00'),
    value('12.0'),
    value(''),
    value('35.5', '三分命中率'),
    value('35.5%', '三分命中率'),
  ]).toEqual(['12', '12', '0', '35.5%', '35.5%'])
  // 1.256 gives 1.25, so the average is cut and not rounded. The 2 becomes 7200, a factor of 3600.
  expect([averageText(1.256), averageText(2), averageText(), secondsText(2), secondsText()]).toEqual([
    '1.25',
    '2.00',
    '0',
    '7200',
    '0',
  ])
})

// A height of 0.0 counts as not given. The card keeps decimals and leaves out what is missing,
// while the table cuts 175.5 to 175 and writes a dash.
test.each([
  ['180', '70', '180cm/70kg', '180/70'],
  ['175.5', '', '175.5cm', '175/-'],
  ['0.0', '72.5', '72.5kg', '-/72'],
  ['0.0', undefined, '', '-/-'],
])('a player of height %s and weight %s', (height, weight, onCard, inTable) => {
  expect(measuresText({ height, weight })).toBe(onCard)
  expect([height, weight].map(wholeMeasure).join('/')).toBe(inTable)
})
