/*
 * Taps 更多 on section headers of several types and checks which screen opens and with what
 * arguments. The header is called as a plain function and its `onTapMore` prop invoked directly,
 * which works only while `DisHeaderView` uses no hooks.
 */
import { fakeScreens } from '@test/fake_screens'
import { expect, test } from 'vitest'
import { UserLocationModel } from '@/models/account/user_location_model'
import { GroupDataModel } from '@/models/content/feed_models'
import { LocationView } from '@/pages/city/location_view'
import { DisHeaderView } from './dis_header_view'

test.each([
  [1002, '', true, '/competitionMore', expect.objectContaining({ isSameCity: true, isHot: true })],
  [1003, 'btblive', false, '/homeHotLiveMoreView', { liveType: 3, sportType: 1 }],
  [1003, 'other', false, '/homeHotLiveMoreView', { liveType: 2, sportType: 2 }],
  [1004, '', true, '/displayPopularyAnchorList', '330200'],
  [1004, '', false, '/displayPopularyAnchorList', undefined],
  [1033, '', true, '/displayPopularyAnchorList', undefined],
  [1007, '', false, '/mineCompetition', 2],
  [1013, '', false, undefined, undefined],
])('更多 of type %i (key "%s", same city: %s) opens %s', (displayType, groupKey, isSameCity, name, args) => {
  // The id saved here is what type 1004 has to pass on in the same-city feed.
  LocationView.saveHomeSelectedLocationModel(
    UserLocationModel.of({ city: '宁波市', cityID: '330200' }),
    false,
  )
  const screens = fakeScreens()
  const group = GroupDataModel.fromJson({ groupKey, list: [{ displayType }] })
  DisHeaderView({ group, isSameCity })?.props.onTapMore()
  expect(screens.names()[0]).toBe(name)
  // Type 1013 has no action, so no screen opened and there are no arguments to compare.
  if (name) expect(screens.topArguments()).toEqual(args)
})
