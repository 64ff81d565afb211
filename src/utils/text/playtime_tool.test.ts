/*
 * Checks the match clock texts and the count of elapsed minutes.
 */
import { expect, test, vi } from 'vitest'
import { PlaytimeTool } from './playtime_tool'

test('a running time is minutes and seconds', () => {
  expect([0, 65, 5999, 6000].map(PlaytimeTool.formatTime)).toEqual(['00:00', '01:05', '99:59', '100:00'])
})

test('elapsed minutes are cut toward zero', () => {
  vi.spyOn(Date, 'now').mockReturnValue(Date.parse('2024-05-01T12:00:00+08:00'))
  // The differences are 2:50 and -1:50; rounding down would make the second -2.
  const texts = ['2024-05-01 11:57:10', '2024-05-01T12:01:50', '', undefined, 'soon']
  expect(texts.map(PlaytimeTool.getTime)).toEqual([2, -1, undefined, undefined, undefined])
})
