/*
 * Checks the calculations behind the basketball views: the trend's points from commentary lines,
 * the rows of period scores, and the box score's lines and totals. Each group has a helper that
 * joins results into a row of text, so that an expectation reads like what is drawn. The inputs
 * are built in memory, and nothing is requested or rendered.
 */
import { describe, expect, test } from 'vitest'
import { MatchWebSocketCache, type ScoreCount } from '@/cache/match_web_socket_cache'
import { BkbPlayerModel, BkbPlayingTimeModel } from '@/models/match/bkb_player_model'
import { BkbTeamModel } from '@/models/match/bkb_team_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatchDetailsTextLiveItem } from '@/models/match/text_live_models'
import { boxScoreColumns, boxScoreSide, minutesOf } from './box_score'
import { posterScores, quarterScores } from './quarter_scores'
import { scoreTrend } from './score_trend'

describe('the score trend', () => {
  // The rest is spread last, so a case can replace a field set before it, as the one with the
  // unreadable period does.
  const line = (
    matchStatus: number,
    period: number,
    time: string,
    score: string,
    homeOrAway = 1,
    rest = {},
  ) => MatchDetailsTextLiveItem.of({ matchStatus, quarter: String(period), time, score, homeOrAway, ...rest })
  // Four periods of 600 seconds put the end of regular time at 2400, and overtimes add 300 each.
  const trend = (...lines: MatchDetailsTextLiveItem[]) =>
    scoreTrend(lines, { quarter: 4, time: 600, overTime: 300 })
  const path = (points?: number[][]) => points?.join(' ')
  // Newest first, so the trend has to put them in order of time. The clock counts down: 8 minutes
  // left in the first period is second 120, and 9:30 left in the second is 600 + 30 = 630. One
  // clock lacks its closing marks on purpose.
  const opening = [line(3, 2, "09'30''", '10-8', 2), line(1, 1, "5'00", '6-4'), line(1, 1, "08'00''", '2-0')]

  test('follows each side through the periods', () => {
    const found = trend(...opening)
    // A line adds a point only to the side that it names, so the away path has no point for the 4
    // it held at second 300.
    expect([path(found?.homePoints), path(found?.awayPoints)]).toEqual(['0,0 120,2 300,6', '0,0 630,8'])
    expect(found).toMatchObject({ maxScore: 30, totalTime: 2400, otCount: 0, homeMaxLead: 2, awayMaxLead: 0 })
  })

  test('reaches the end of the axis only when the last overtime is over', () => {
    // It names no side, so it adds no basket. The path is still drawn on to 2400 + 300 = 2700, at
    // the side's last known score, which is 0 here.
    const firstOver = line(11, 5, "00'00''", '60-60', 0, { otQuarter: 1 })
    const second = line(10, 6, "02'00''", '61-60', 1, { otQuarter: 2 })
    // The end repeats the last home point, 6, and not the 10 in the closing line.
    expect(trend(line(9, 4, "00'00''", '10-8', 0), ...opening)?.homePoints.at(-1)).toEqual([2400, 6])
    expect(trend(firstOver)).toMatchObject({
      maxScore: 60,
      awayPoints: [
        [0, 0],
        [2700, 0],
      ],
    })
    // Two minutes left in the second overtime is 2700 + 180 = 2880. That overtime is still
    // running, so no point is added at 3000. The highest score, 61, lifts the top of the scale to
    // 90.
    expect(trend(second, firstOver)).toMatchObject({
      maxScore: 90,
      totalTime: 3000,
      homePoints: [
        [0, 0],
        [2880, 61],
      ],
    })
  })

  test.each([
    ['a clock that is no number', line(3, 2, "ab'cd", '12-8')],
    ['no clock', line(1, 1, '', '12-8')],
    ['a score that is no number', line(3, 2, "09'00''", '12:8')],
    ['a period that is no number', line(3, 2, "09'00''", '12-8', 1, { quarter: '二' })],
    ['a broadcast', line(3, 2, "09'00''", '12-8', 1, { showType: 2 })],
    ['no side', line(3, 2, "09'00''", '12-8', 0)],
  ])('a line with %s adds no point and spoils no other', (_, odd) => {
    // An accepted line would show up as a 12 in the home path.
    expect(trend(odd, ...opening)?.homePoints).toEqual(trend(...opening)?.homePoints)
  })

  test('needs the length of the match', () => {
    expect(scoreTrend(opening, { quarter: 4 })).toBeUndefined()
  })
})

describe('the table of periods', () => {
  // The total comes first, then four periods, then the overtimes' sum: 80 + 10 = 90 for the home
  // side. The away side has one overtime entry fewer, which must give a dash and not shift the
  // total.
  const pushed = {
    homeList: [90, 20, 21, 22, 17, 10],
    awayList: [85, 19, 18, 23, 20, 5],
    aScoreOT: [5, 5],
    bScoreOT: [5],
  }
  function table(status: number, quarter: number, scoreCount: ScoreCount = pushed) {
    const match = MatDetailModel.of({ sportType: 1, status, quarter })
    const { headings, home, away } = quarterScores(
      match,
      new MatchWebSocketCache(match.toMatchInfo(), { scoreCount }),
    )
    // The first cell of each row is dropped, as it names the team and holds no score.
    return [headings, home, away].map((row) => row.slice(1).join(' '))
  }

  // Status 12 keeps the totals but has no scores for the halves; status 0 hides the totals as
  // well.
  test.each([
    [11, 4, ['一 二 三 四 OT1 OT2 总分', '20 21 22 17 5 5 90', '19 18 23 20 5 - 85']],
    [10, 1, ['常规时间 OT1 OT2 总分', '20 5 5 90', '19 5 - 85']],
    [12, 2, ['上半场 下半场 总分', '- - 90', '- - 85']],
    [0, 4, ['一 二 三 四 总分', '- - - - -', '- - - - -']],
  ])('status %i with %i periods', (status, quarter, rows) => {
    expect(table(status, quarter)).toEqual(rows)
  })

  test('a short row and a period to come leave dashes', () => {
    // The home list ends after one period. The away list has zeros for what isn't played yet, and
    // at status 5 the fourth one must not look like a real 0.
    const rows = table(5, 4, { homeList: [41, 20], awayList: [40, 19, 18, 3, 0, 0] })
    expect(rows.slice(1)).toEqual(['20 - - - 41', '19 18 3 - 40'])
  })

  test.each([
    [4, 10, ['5'], '一 二 三 四 OT 总分', '20 21 22 17 5 80'],
    [2, 10, ['5'], '上半场 下半场 OT1 总分', '20 21 5 80'],
    [4, 9, ['0'], '一 二 三 四 OT 总分', '20 21 22 17 - 80'],
    [1, 9, [], '常规时间 总分', '20 80'],
    [2, 9, undefined, '上半场 下半场 OT1 总分', ''],
  ])('on a poster: %i periods, status %i, overtimes %j', (quarter, status, overtimes, titles, cells) => {
    const match = MatDetailModel.of({ sportType: 1, status, quarter })
    // Here the total is the last entry and the first is a dash, unlike in the pushed lists. The 80
    // is shown as given, also beside an overtime of 5.
    const side = ['-', 20, 21, 22, 17, 0, 80]
    // Undefined overtimes leave out the loaded scores altogether, so the headings stay and the row
    // is empty.
    const loaded = overtimes && { homeList: side, awayList: side, aScoreOT: overtimes, bScoreOT: overtimes }
    const { headings, home } = posterScores(match, undefined, loaded)
    expect([headings, home].map((row) => row.slice(1).join(' '))).toEqual([titles, cells])
  })
})

describe('the box score', () => {
  // The line named 总计 is a total among the players. Its 99 must not count: the real players add up
  // to 20 + 4 = 24.
  const players = [
    {
      playerID: 1,
      playerName: '甲',
      isStart: 1,
      score: 20,
      shootNum: 8,
      shots: 15,
      error: 3,
      playingTime: 130,
    },
    { playerName: '总计', score: 99 },
    { playerID: 2, playerName: '乙', score: 4, shootNum: 2, shots: 2 },
  ].map((json) => BkbPlayerModel.fromJson(json))
  const sum = { score: 24, shootNum: 10, shots: 17, error: 3 }
  const cells = (line: BkbTeamModel | undefined, mode = 0) =>
    boxScoreColumns(mode)
      .map(({ cell }) => line && cell(line))
      .join(' ')

  // The last figure fits 20 points less 7 missed shots less 3 errors, which is 10. Mode 1 shows
  // hits without attempts and has two columns fewer than mode 0; mode 2 has two more.
  test.each([
    [0, '20 0 0 8-15 0-0 0-0 0 0 0 0 3 0 10'],
    [1, '20 0 0 8 0 0 0 0 3 0 10'],
    [2, '20 0 0 8-15 0-0 0-0 0-0 0-0 0 0 0 0 3 0 10'],
  ])('mode %i has its own columns', (mode, line) => {
    expect(cells(boxScoreSide(players).starters[0], mode)).toBe(line)
  })

  test('what the totals hold beyond the players is a last line of the bench', () => {
    // The totals exceed the players by 30 - 24 = 6 points and 18 - 17 = 1 shot. Figures without a
    // difference are dashes in that line.
    const { bench } = boxScoreSide(players, BkbTeamModel.fromJson({ ...sum, score: 30, shots: 18 }))
    expect(bench.map(({ playerName }) => playerName)).toEqual(['乙', '其他'])
    expect(cells(bench[1])).toBe('6 - - 0-1 - - - - - - - - 5')
  })

  test.each([
    ['equal totals', BkbTeamModel.fromJson(sum)],
    ['no totals', undefined],
    ['a push without the side', new BkbTeamModel()],
  ])("%s: the players' sum, and no further line", (_, sent) => {
    const { bench, total } = boxScoreSide(players, sent)
    expect([bench.length, cells(total)]).toEqual([1, '24 0 0 10-17 0-0 0-0 0 0 0 0 3 0 -'])
  })

  test('what was booked to the team alone is still a line', () => {
    // The players already include a line of that name, without figures. The result has it once,
    // with the whole 24.
    const { bench } = boxScoreSide([BkbPlayerModel.of({ playerName: '其他' })], BkbTeamModel.fromJson(sum))
    expect(bench.map(({ playerName, score }) => [playerName, score])).toEqual([['其他', 24]])
  })

  test('a side without players or totals has dashes', () => {
    expect(cells(boxScoreSide().total)).toBe(Array(13).fill('-').join(' '))
  })

  test('pushed times hold over the loaded minutes', () => {
    const time = (playerID: number, playingTime: number) => [
      BkbPlayingTimeModel.of({ playerID, playingTime }),
    ]
    // Seconds are cut to whole minutes: 130 gives 2, 119 gives 1 and 59 gives 0. The last push
    // lacks player 1, who then has 0 and not the loaded 2.
    const pushes = [undefined, time(1, 119), time(1, 59), time(2, 600)]
    expect(pushes.map((pushed) => minutesOf(players[0], pushed))).toEqual([2, 1, 0, 0])
  })
})
