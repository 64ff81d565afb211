/*
 * Checks the wording of the match card's status line and video button, and that a score update
 * keeps the day of a watched match. The first two are tables over plain records. The last one goes
 * through the real handler of the card and the watch history.
 */
import { expect, test, vi } from 'vitest'
import { BkbPausedType } from '@/common/basketball_enums'
import { HistoryMatchInfo } from '@/models/match/history_match_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import { MatchCard } from './cus_match_card_view'
import { statusLineOf, videoTextOf } from './match_card_status'

type Values = Partial<MatInfoDataModel>

/**
 * The values are spread last, so a row with sportType 1 turns this into a basketball match.
 */
const football = (values: Values) => MatInfoDataModel.of({ sportType: 0, ...values })

// The third column tells what the push cache knows: undefined means no entry, an empty object an
// entry without details. A date that can't be read falls back to the given text even with an
// entry. In the second half, 45 and 5 minutes make 50.
test.each<[string, Values, Parameters<typeof statusLineOf>[2], string]>([
  ['未开始 given', { status: 0 }, undefined, ''],
  ['未开始 05-16 19:30', { status: 0, date: '2026-05-16 19:30:00' }, {}, ''],
  ['未开始 given', { status: 0, date: 'soon' }, {}, ''],
  ['点球 4 - 3', { status: 4, homeScorePoint: 4, awayScorePoint: 3 }, undefined, ''],
  ['完场', { status: 4, homeScorePoint: 0, awayScorePoint: 0 }, {}, ''],
  ['点球决战 1 - 0', { status: 11, homeScorePoint: 1 }, {}, ''],
  ['中场', { status: 2 }, undefined, ''],
  ['延期', { status: 13 }, {}, ''],
  ['暂停', { status: 20 }, { minutes: 5 }, ''],
  ['上半场 1', { status: 1 }, { minutes: 0 }, "'"],
  ['下半场 50', { status: 3, time: 45 }, { minutes: 5 }, "'"],
  ['第二节完', { sportType: 1, status: 4, proceedTime: 125 }, {}, ''],
  [
    '第三节 主队暂停 02:05',
    { sportType: 1, status: 5, proceedTime: 125 },
    { pausedType: BkbPausedType.home },
    "'",
  ],
])('the status line reads %s', (text, values, pushed, mark) => {
  const { status, time, isRunning } = statusLineOf(football(values), 'given', pushed)
  // Trimming drops the space that a missing time leaves behind. The mark is added only for a
  // running clock.
  expect(`${status} ${time ?? ''}`.trim() + (isRunning ? "'" : '')).toBe(text + mark)
})

// Recordings count only after the end, and a stream outranks them.
test.each<[string, Values]>([
  ['即将直播', { status: 0, isHaveRecord: true }],
  ['暂无直播', { status: 1, isHaveCollectVideo: true }],
  ['暂无直播', { status: 6 }],
  ['视频直播', { status: 4, isOnline: true, isHaveRecord: true }],
  ['集锦 | 回放', { status: 4, isHaveCollectVideo: true, isHaveRecord: true }],
  ['回放', { status: 4, isHaveRecord: true }],
  ['暂无集锦', { status: 4 }],
])('the video button reads %s', (text, values) => {
  expect(videoTextOf(football(values))).toBe(text)
})

test('a score that a schedule shows leaves a watched match on its day', async () => {
  // Without fake timers this replaces only the date, so the awaited calls below still finish.
  vi.setSystemTime('2026-03-01T10:00:00+08:00')
  const history = new WatchHistoryReqService()
  await history.saveMatch(HistoryMatchInfo.of({ matchID: 7, sportType: 0 }))
  vi.setSystemTime('2026-03-02T10:00:00+08:00')
  // The component is called as a plain function, and its handler is taken from the element it
  // returns.
  const card = MatchCard({ matchData: MatInfoDataModel.of({ matchID: 7, sportType: 0 }) })
  await card.props.onScoreUpdate(HistoryMatchInfo.of({ matchID: 7, sportType: 0, homeScoreAll: 2 }))
  vi.useRealTimers()
  expect(await history.getMatchInfoList()).toMatchObject([
    { homeScoreAll: 2, updateTime: '2026-03-01 10:00:00' },
  ])
})
