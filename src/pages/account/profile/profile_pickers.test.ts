/*
 * Checks on which row each picker opens, by confirming it without scrolling and comparing the
 * answer. A row of the table gives the picker, the stored fields and the fields expected back.
 */
import { fakeScreens } from '@test/fake_screens'
import { expect, test, vi } from 'vitest'
import { UserDataModel } from '@/models/account/user_data_model'
import { CityModel } from '@/models/config/city_model'
import { rootNavigator } from '@/platform/navigator'
import { ConstCityListJson } from '@/service/const_city_list_json'
import { showBodilyPicker, showCityPicker, showDatePicker, showSexPicker } from './profile_pickers'

/**
 * The names overlap: 吉林 is a province and a city, and 海南 begins both a province and a prefecture
 * of 青海省. A match on the city alone could land in the wrong province.
 */
const PROVINCES = [
  { name: '吉林省', list: [{ name: '长春市' }, { name: '吉林市' }] },
  { name: '海南省', list: [{ name: '海口市' }] },
  { name: '青海省', list: [{ name: '西宁市' }, { name: '海南藏族自治州' }] },
].map((json) => CityModel.fromJson(json))

const height = (user: UserDataModel) => showBodilyPicker('height', user)
const weight = (user: UserDataModel) => showBodilyPicker('weight', user)

// Values off the wheel fall back: a height of 250 exceeds 230 and gives 165, a weight of 20 is
// under 30 and gives 60.
test.each([
  [height, { height: '180' }, { height: '180' }],
  [height, { height: '250' }, { height: '165' }],
  [height, { height: '高' }, { height: '165' }],
  [weight, { weight: '100' }, { weight: '100' }],
  [weight, { weight: '20' }, { weight: '60' }],
  [showSexPicker, { sex: 3 }, { sex: 3 }],
  [showSexPicker, { sex: 0 }, { sex: 1 }],
  [showDatePicker, { birthday: '1990-05-06' }, { birthday: '1990-05-06' }],
  [showDatePicker, { birthday: '1899-12-31' }, { birthday: '2026-03-01' }],
  [showCityPicker, { province: '吉林', city: '吉林' }, { province: '吉林省', city: '吉林市' }],
  [
    showCityPicker,
    { province: '青海省', city: '海南藏族自治州' },
    { province: '青海省', city: '海南藏族自治州' },
  ],
  [showCityPicker, { city: '西宁' }, { province: '青海省', city: '西宁市' }],
])('%o starts for %o at %o', async (picker, stored, picked) => {
  // Month 2 is March, hence the 2026-03-01 expected for the birthday of 1899. Timers stay real,
  // because polling needs them.
  vi.useFakeTimers({ now: new Date(2026, 2, 1, 12), toFake: ['Date'] })
  vi.spyOn(ConstCityListJson, 'city', 'get').mockResolvedValue(PROVINCES)
  fakeScreens('/userDetails')
  const answer = picker(UserDataModel.of(stored))
  // The picker opens asynchronously as the second route, above the page.
  await expect.poll(() => rootNavigator.routes.length).toBe(2)
  const { view } = rootNavigator.top as unknown as { view: { props: { initial: number[] } } }
  // Closing with the initial rows stands for a tap on confirm. A row below 0 means no match and
  // becomes the first row.
  rootNavigator.close(
    rootNavigator.top,
    view.props.initial.map((row) => Math.max(0, row)),
  )
  expect(await answer).toEqual(picked)
  vi.useRealTimers()
})
