/*
 * Pins what an advert falls back to when its content text is missing, broken or no JSON object, or
 * lacks a readable time.
 */
import { expect, test } from 'vitest'
import { LiPlayerAdvert } from './li_player_advert'

test.each([undefined, '', '{broken', '[1]', 'null'])(
  'the content %j counts as empty',
  (advertisingContent) => {
    const advert = LiPlayerAdvert.of({ advertisingContent })
    expect(advert.adContentModel).toEqual({ TotalTime: 0, MustSeeTime: 0, OpenShake: false, NoAd: false })
  },
)

// A time of 0 is kept, since only an unreadable number brings in the place's default.
test.each([
  [14, '{}', [15, 300]],
  [15, '{"firstTime":"soon"}', [25, 360]],
  [14, '{"firstTime":0,"intervalTime":"90"}', [0, 90]],
])('side advert times of place %i with %s', (advertisingType, advertisingContent, times) => {
  const advert = LiPlayerAdvert.of({ advertisingType, advertisingContent })
  expect([advert.getFirstTime(), advert.getIntervalTime()]).toEqual(times)
})
