/*
 * Checks the texts, pictures and score table rows that SportTool derives from a sport number or a
 * period mode, mostly at the edges: unknown sports, missing values and rows too short to cut.
 */
import { expect, test } from 'vitest'
import { Res } from '@/utils/look/res'
import { SportTool } from './sport_tool'

test.each([
  [0, 0, ''],
  [3, 0, '3 人制'],
  [4, 0, '3 + 1'],
  [4, 4, '4 v 4'],
])('%i a side in sport %i reads %j', (players, sportType, text) => {
  expect(SportTool.getCompetitionRules(players, sportType)).toBe(text)
})

// The methods are passed to map unbound, which works because they refer to SportTool and not to
// this.
test("an unknown sport has no name and football's pictures", () => {
  expect([4, 5, -1].map(SportTool.getSportName)).toEqual(['排球', '', ''])
  expect([3, 5].map(SportTool.getSportIcon)).toEqual([Res.pingpongIcon, Res.footballIcon])
})

// Mode 1 keeps the first two and the last two cells, mode 2 the first three and the last two. Rows
// shorter than 4 or 5 cells come back whole, since the two slices would overlap.
test('score rows are cut to their headings', () => {
  const row = [1, 2, 3, 4, 5, 6, 7]
  expect(SportTool.getScoreTableValueListByQuarter(row, 1)).toEqual([1, 2, 6, 7])
  expect(SportTool.getScoreTableValueListByQuarter(row, 2)).toEqual([1, 2, 3, 6, 7])
  expect(SportTool.getScoreTableValueListByQuarter(row, 4)).toBe(row)
  expect(SportTool.getScoreTableValueListByQuarter([1, 2, 3], 1)).toEqual([1, 2, 3])
  expect(SportTool.getScoreTableValueListByQuarter([1, 2, 3, 4], 2)).toEqual([1, 2, 3, 4])
  expect(SportTool.getTMatchScoreTableHeadByQuarter(3)).toEqual(['球队', '一', '二', '三', '总分'])
})

// Filter 2 means the three sports scored in sets, not badminton alone, so 3 is no filter.
test('sport filters', () => {
  expect([-1, 0, 2, 3, undefined].map(SportTool.getSportTypesBySportType)).toEqual([
    [0, 1, 2, 3, 4],
    [0],
    [2, 3, 4],
    undefined,
    undefined,
  ])
})

test('the rules end in 人制 once, and missing ones show nothing', () => {
  const texts = [11, 3, undefined].map((players) => SportTool.getRulesWithUnit(players, 0))
  expect([...texts, SportTool.getRulesWithUnit(5, 1)]).toEqual(['10 + 1人制', '3 人制', '', '5 v 5人制'])
})
