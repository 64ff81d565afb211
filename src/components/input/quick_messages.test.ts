/*
 * Checks that the picture phrases come first and that only the word set of exactly that sport
 * follows.
 */
import { expect, test } from 'vitest'
import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { LaunchPageModel } from '@/models/config/launch_page_model'
import { PICTURE_PHRASES, quickMessagesOf } from './quick_messages'

// Sport 0 must not pass for no sport: it has its own set, while undefined finds the set without a
// `sportType`.
test.each([
  [0, ['好球']],
  [1, []],
  [undefined, ['主播好']],
])('a chat about the sport %s offers %j', (sportType, words) => {
  StartUpAppCached.launch = LaunchPageModel.fromJson({
    chatroomCommonWords: [{ words: ['主播好'] }, { sportType: 0, words: ['好球'] }],
  })
  expect(quickMessagesOf(sportType)).toEqual([...PICTURE_PHRASES, ...words])
})
