/*
 * Checks how cities are grouped, searched and matched to area codes. The grouping test builds
 * small province lists by hand, while the other two start the local service and read the full city
 * list.
 */
import { startLocalService } from '@test/local_service'
import { expect, test, vi } from 'vitest'
import { UserLocationModel } from '@/models/account/user_location_model'
import { CityModel } from '@/models/config/city_model'
import { ConstCityListJson } from '@/service/const_city_list_json'
import { cityGroups, findCities } from './city_groups'
import { LocationView } from './location_view'

/**
 * The leading empty model stands for a province without a list, which the functions must pass
 * over.
 */
const provinces = (...cities: Partial<CityModel>[]) => [
  new CityModel(),
  CityModel.of({ list: cities.map((city) => CityModel.of(city)) }),
]
const titles = (...cities: Partial<CityModel>[]) => cityGroups(provinces(...cities)).map(({ title }) => title)

test('groups go by letter, the hot one first once there are letters enough', () => {
  // The hot B city appears in two groups. With four titles the hot one moves to the front, and the
  // rest sort by character code, capitals before small letters.
  expect(titles({ letter: 'B', isHot: true }, { letter: 'a' }, { letter: 'A' })).toEqual([
    '热门',
    'A',
    'B',
    'a',
  ])
  // Two titles are too few for the move, so the plain sort leaves the hot group last.
  expect(titles({ letter: 'B', isHot: true })).toEqual(['B', '热门'])
  expect(titles({ letter: ' ' }, {}, { letter: '\0' }, { letter: '' })).toEqual(['其他'])
})

test('the search takes pinyin in any case and the beginning of names; blanks find all', async () => {
  await startLocalService()
  const all = await ConstCityListJson.city
  const find = (text: string) => findCities(all, text).map(({ name }) => name)
  expect(find('chongq')).toEqual(['重庆市', '重庆市直辖县'])
  expect(find(' XIAM ')).toEqual(['厦门市'])
  expect(find('长')).toEqual(['长治市', '长春市', '长沙市'])
  // This names a province, and only the names of cities are searched.
  expect(find('浙江')).toEqual([])
  expect(find('8')).toEqual([])
  expect(find(' ').length).toBeGreaterThan(300)
  const letters = Object.fromEntries(
    all.flatMap(({ list = [] }) => list).map(({ name, letter }) => [name, letter]),
  )
  expect(letters).toMatchObject({ 重庆市: 'C', 长沙市: 'C', 厦门市: 'X' })
  expect(findCities(provinces({}), 'a')).toEqual([])
})

test('an area code leads to its city and province; without the list to neither, and nothing fails', async () => {
  await startLocalService()
  const ids = async (adCode: string) => {
    const place = UserLocationModel.of({ adCode })
    return [await LocationView.getPublishProvinceID(place), await LocationView.getPublishCityID(place)]
  }
  // The first two digits lead to province 330000 and the first four to city 330100. A code of five
  // digits is refused before any lookup.
  expect(await ids('330106')).toEqual(['330000', '330100'])
  expect(await ids('33010')).toEqual([undefined, undefined])
  // The getter itself is replaced, so the lookup meets a rejected promise and has to go on with an
  // empty list.
  vi.spyOn(ConstCityListJson, 'city', 'get').mockRejectedValue(new Error())
  expect(await ids('330106')).toEqual([undefined, undefined])
})
