/*
 * Pins down the order of the hot matches and the words on their cards. Matches are built with only
 * the fields that a case needs, so a missing date or score is tested as well.
 */
import { expect, test } from 'vitest'
import { FtbStatus } from '@/common/match_status'
import { DisDataModel } from '@/models/content/dis_data_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { scoreText, sortHotMatches, timeText } from './hot_match_texts'

const football = (values: Partial<MatInfoDataModel>) => MatInfoDataModel.of({ sportType: 0, ...values })
/**
 * One status for each phase; the ended one is an abstention, whose text is 弃权.
 */
const [toCome, playing, over] = [0, FtbStatus.SecondHalf, FtbStatus.abstention]

test('matches under way come first, then those to come, then the latest results', () => {
  const item = (title: string, status: number, hour?: string) =>
    DisDataModel.of({ title, match: football({ status, date: hour && `2026-05-09 ${hour}:00:00` }) })
  // The titles spell the expected order: a is playing, b and c start at 09 and 11, d has no date,
  // and of the results e at 12 precedes f at 10.
  const items = [
    item('f', over, '10'),
    item('d', toCome),
    item('e', over, '12'),
    item('a', playing, '14'),
    item('c', toCome, '11'),
    item('b', toCome, '09'),
  ]
  expect(sortHotMatches(items).map(({ title }) => title)).toEqual([...'abcdef'])
  // An item without a match counts as one to come, so the match under way passes it.
  expect(sortHotMatches([new DisDataModel(), items[3]])[0]).toBe(items[3])
})

// The first row has a score of 0 but hasn't begun, so it must read '-'; the fourth is playing
// without a score and must read '0'.
test.each([
  [{ status: toCome, date: '2020-05-09 19:30:00', homeScoreAll: 0 }, '05-09 19:30', '-'],
  [{ status: toCome }, '未开始', '-'],
  [{ status: toCome, isOnline: true }, '直播中', '-'],
  [{ status: playing, isOnline: true }, '下半场', '0'],
  [{ status: over }, '弃权', '-'],
])('a card of %j reads %s', (values, time, score) => {
  expect([timeText(football(values)), scoreText(football(values), 'home')]).toEqual([time, score])
})
