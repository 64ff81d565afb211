/*
 * Checks the texts and results that the match cards reckon from a record: state, clock, winner,
 * brackets and live label. Each table row holds only the fields that matter, so it also shows what
 * happens when the others are missing.
 */
import { expect, test } from 'vitest'
import { BkbStatus, FtbStatus } from '@/common/match_status'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { bracketsOf, clockText, liveLabelOf, stateText, winnerOf } from './match_card_texts'

type Values = Partial<MatInfoDataModel>
/**
 * Football unless a row names another sport, as the values are spread last.
 */
const match = (values: Values) => MatInfoDataModel.of({ sportType: 0, ...values })
const ended = { status: FtbStatus.FinishTheField }

// Without a half length 30 counts, so 10 minutes into the second half give 40. With 45, the clock
// reads 90 after 45 minutes and 90+ after 50. A countdown of 30 stops at 0 after 35 minutes.
// Basketball ignores the minutes passed and turns 305 seconds into 05:05.
test.each<[Values, number | undefined, string, string | undefined]>([
  [{ date: '2026-03-05 19:30:00' }, undefined, '19:30', undefined],
  [{ date: 'soon' }, undefined, '', undefined],
  [{ status: FtbStatus.FirstHalf }, 0, '上半场', '1'],
  [{ status: FtbStatus.FirstHalf }, undefined, '上半场', undefined],
  [{ status: FtbStatus.SecondHalf }, 10, '下半场', '40'],
  [{ status: FtbStatus.SecondHalf, time: 45 }, 45, '下半场', '90'],
  [{ status: FtbStatus.SecondHalf, time: 45 }, 50, '下半场', '90+'],
  [{ status: FtbStatus.SecondHalf, isMatchTimeDown: true }, 35, '下半场', '0'],
  [{ status: FtbStatus.Midfielder }, 10, '中场', undefined],
  [{ status: FtbStatus.PutOff }, 10, '延期', undefined],
  [{ sportType: 1, status: BkbStatus.Overtime, otQuarter: 2, proceedTime: 305 }, 9, '加时2', '05:05'],
  [{ sportType: 1, status: BkbStatus.AfterFirstQuarter, proceedTime: 600 }, 9, '第一节完', undefined],
  [ended, 10, '暂无集锦', undefined],
  [{ ...ended, isHaveRecord: true, isHaveCollectVideo: true }, 10, '集锦 | 回放', undefined],
])('the state cell of %o after %s minutes', (values, minutes, text, clock) => {
  expect([stateText(match(values)), clockText(match(values), minutes)]).toEqual([text, clock])
})

// A shoot-out of 4 to 3 decides although the totals are equal. Points of a set vanish from the
// brackets once the match has ended. In the walkover the away team has 5 points and still loses,
// so the win must come from the forfeit and not from the totals.
test.each<[Values, string | undefined, object | undefined]>([
  [{ status: FtbStatus.FirstHalf, homeScoreAll: 2 }, undefined, undefined],
  [{ status: FtbStatus.PenaltyKick, homeScorePoint: 1 }, undefined, { home: 1, away: 0 }],
  [{ ...ended, homeScoreAll: 2, awayScoreAll: 2 }, undefined, undefined],
  [{ ...ended, awayScoreAll: 1 }, 'away', undefined],
  [{ ...ended, homeScorePoint: 4, awayScorePoint: 3 }, 'home', { home: 4, away: 3 }],
  [
    { sportType: 4, status: 1, quarterHomeScore: 18, quarterAwayScore: 20 },
    undefined,
    { home: 18, away: 20 },
  ],
  [
    { sportType: 4, status: 2, homeScoreAll: 3, quarterHomeScore: 25, quarterAwayScore: 9 },
    'home',
    undefined,
  ],
  [
    {
      sportType: 1,
      status: BkbStatus.abstention,
      matchRules: 3,
      homeTeamID: 7,
      winOutTeamID: 7,
      awayScoreAll: 5,
    },
    'home',
    undefined,
  ],
])('the winner and the brackets of %o', (values, winner, brackets) => {
  expect([winnerOf(match(values)), bracketsOf(match(values))]).toEqual([winner, brackets])
})

test('a stream outranks every other label, and a forfeit is told from an ordinary end', () => {
  // The first case has ended and is streamed at once, which shows that the stream is asked first.
  // The postponed one gets no label.
  const cases = [
    { ...ended, isOnline: true },
    ended,
    { status: FtbStatus.abstention },
    { status: FtbStatus.PutOff },
  ]
  expect(cases.map((values) => liveLabelOf(match(values))?.text)).toEqual([
    '直播中',
    '已结束',
    '弃权',
    undefined,
  ])
})
