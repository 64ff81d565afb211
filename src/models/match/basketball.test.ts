/*
 * Checks the basketball models from JSON to displayed rows: the order and sums of a box score, the
 * row for what the players don't explain, and the markers that replace a total's minutes. It then
 * holds the request and push forms of a totals row against each other, and covers the poster line
 * and the labelled season figures.
 */
import { fullSample } from '@test/record_samples'
import { describe, expect, test } from 'vitest'
import { BkbPlayerModel } from './bkb_player_model'
import { BkbStatsModel } from './bkb_stats_model'
import { BkbTeamModel, BkbTeamStatsModel, PushBkbTeamModel } from './bkb_team_model'
import { MatDetailModel } from './mat_detail_model'

describe('the box score', () => {
  const players = [
    { playerName: 'A', isStart: 1, score: 20, fouls: 2, playingTime: 119 },
    { playerName: 'B', isStart: 0, score: '16' },
    { playerName: 'C', isStart: 1, score: 10, fouls: 1, playingTime: 61 },
  ]
  // Agrees with the players: 20 + 16 + 10 points and 2 + 1 fouls. The 119 and 61 seconds are cut
  // to 1 minute each before they are added, and 120 seconds read as the same 2.
  const sum = { playerName: '总计', score: 46, fouls: 3, playingTime: 120 }
  // The total is parsed anew on every call, because building the rows overwrites its playing time.
  const rowsWith = (total?: object, playingTimeEnabled = false) =>
    MatDetailModel.transModelWithList(
      MatDetailModel.fromJson({ displayConfig: { playingTimeEnabled } }),
      players,
      total && BkbPlayerModel.fromJson(total),
    )

  test('puts starters first and sums the players when no total was sent', () => {
    const rows = rowsWith()
    // C comes before A because each starter is put at the very front, which reverses the order
    // they were sent in.
    expect(rows.map((row) => row.playerName)).toEqual(['C', 'A', 'B', '总计'])
    expect(rows[3]).toMatchObject({ score: 46, fouls: 3, playingTime: 2, assists: 0 })
  })

  // 50 - 46 leaves 4, and 1 - 3 leaves -2, as negative remainders are kept. With 10 minutes
  // against 2 the extra row appears but carries no figure, since minutes aren't among the
  // counters.
  test.each([
    [{}, []],
    [{ score: 50 }, [{ playerName: '其他', score: 4 }]],
    [{ fouls: 1 }, [{ playerName: '其他', fouls: -2 }]],
    [{ playingTime: 600 }, [{ playerName: '其他' }]],
  ])('a total that differs in %j adds %j', (difference, other) => {
    expect(rowsWith({ ...sum, ...difference }).slice(3, -1)).toEqual(other)
  })

  test("the total row's playing time says whether minutes are shown", () => {
    expect([true, false].map((shown) => rowsWith(sum, shown).at(-1)?.playingTime)).toEqual([-1, -2])
  })
})

test('a totals row comes out the same by request and by push', () => {
  const total = BkbPlayerModel.fromJson(fullSample(BkbPlayerModel))
  const pushed = total.toTeamStatMap(true, [1, 2], '飞鹰')
  // These two can't match: the push form sends `foul` as 0, with the quarter's fouls under
  // `quarterFoul`, and has no playing time.
  const { foul, playingTime, ...requested } = BkbTeamModel.fromJson(total.toJson())

  expect(PushBkbTeamModel.fromJson(pushed).copyTo()).toEqual({ ...requested, foul: 0 })
  expect(BkbTeamStatsModel.fromJson(pushed)).toMatchObject({
    home: true,
    timeOut: 3,
    shots: total.shootNum,
    shotsAll: total.shots,
  })
  expect(total.toTeamStatMap(false, undefined).timeOut).toBe(0)
})

test("a player's poster line shows made before attempted, and a dash for gaps", () => {
  const row = BkbPlayerModel.of({
    playerName: 'A',
    score: 0,
    twoShots: 4,
    threeShotNum: 1,
    threeShots: 3,
    error: 2,
  })
  // `of` leaves unset counters undefined, hence the dashes, while a score of 0 is still printed.
  expect(row.shareDataList.join(' ')).toBe('A 0 - - - - -/4 1/3 -/- - 2')
})

describe('season figures', () => {
  const stats = BkbStatsModel.fromJson({ gamePlayed: 10.5, score: 18.7, steals: 0 })
  const byLabel = (rows: { label: string; value?: unknown }[]) =>
    Object.fromEntries(rows.map((row) => [row.label, row.value]))

  test('totals are whole, and of the averages the appearances', () => {
    expect(byLabel(BkbStatsModel.fromIntListMapModel(stats))).toMatchObject({
      出场: 10,
      得分: 18,
      抢断: 0,
      助攻: '-',
    })
    expect(byLabel(BkbStatsModel.fromDoubleListMapModel(stats))).toMatchObject({ 出场: 10, 得分: 18.7 })
  })

  test.each([
    [1, ['一分出手', '二分出手']],
    [2, ['二分出手', '三分出手']],
    [undefined, ['二分出手', '三分出手']],
  ])('rule %s lists %j', (rule, shots) => {
    const rows = BkbStatsModel.fromIntListMapModel(undefined, { rule })
    // 2 appearance rows, 9 general, 6 for shots and 7 closing; the shot groups therefore start at
    // 11 and 14.
    expect(rows).toHaveLength(24)
    expect([rows[11].label, rows[14].label]).toEqual(shots)
  })
})
