/*
 * Checks the grouping of cities by initial, including place names with special readings such as 重庆
 * and 长沙. Names starting with neither a letter nor a Chinese character, and empty ones, go under
 * "#".
 */
import { expect, test } from 'vitest'
import { CityModel } from '@/models/config/city_model'
import { SuspensionTool } from './suspension_tool'

test('cities are grouped by the initial of their pinyin, the rest last', () => {
  const names = ['7区', '厦门', '重庆', '安庆', 'berlin', '', '长沙', '亳州', '漯河', '郑州', '沈阳']
  const cities = names.map((name, index) => CityModel.of({ id: `${index}`, name }))
  const groups = SuspensionTool.getCityList(cities)
  expect(groups.map(({ letter, list }) => `${letter}:${list?.map((city) => city.name)}`)).toEqual([
    'A:安庆',
    'B:berlin,亳州',
    'C:重庆,长沙',
    'L:漯河',
    'S:沈阳',
    'X:厦门',
    'Z:郑州',
    '#:7区,',
  ])
  expect(groups[0].list).toEqual([{ id: '3', name: '安庆' }])
  // The first call has sorted `cities` in place; grouping the sorted list again must change
  // nothing.
  expect(SuspensionTool.getCityList(cities)).toEqual(groups)
  expect(SuspensionTool.getCityList([])).toEqual([])
})
