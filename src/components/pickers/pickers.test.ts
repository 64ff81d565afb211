/*
 * Checks the rules by which wheels settle and a city text finds its rows, on plain data with no
 * screen drawn. Only the last test opens a picker, on a fake stack of screens.
 */
import { fakeScreens } from '@test/fake_screens'
import { expect, test, vi } from 'vitest'
import { CityModel } from '@/models/config/city_model'
import { cityRows, pickOne } from './pickers'
import { dateColumns, rowsOf, settleColumns } from './wheel_columns'

// Each column narrows by the values settled to its left. In the third case year 2020 equals the
// minimum's, so months start at 6, and the wanted January settles on June; day, hour and minute
// then follow the minimum likewise.
test.each([
  [
    [2024, 2, 31, 8, 5],
    [2024, 2, 29, 8, 5],
  ],
  [
    [2023, 2, 31, 8, 5],
    [2023, 2, 28, 8, 5],
  ],
  [
    [2020, 1, 1, 0, 0],
    [2020, 6, 10, 9, 30],
  ],
  [
    [2025, 12, 31, 23, 59],
    [2025, 3, 4, 12, 0],
  ],
])('the wheels turn %j into the nearest moment that exists and is in range', (wanted, shown) => {
  const columns = dateColumns(5, new Date(2020, 5, 10, 9, 30), new Date(2025, 2, 4, 12, 0))
  expect(settleColumns(columns, wanted).values).toEqual(shown)
})

// Row 0 is 1 away from -1 and row 1 is 2 away, so row 0 wins.
test('an unknown start is the first row, and an empty column chooses nothing', () => {
  expect(settleColumns([() => rowsOf(['a', 'b']), () => []], [-1, 3]).values).toEqual([0, -1])
})

// In "吉林省 长春市" the province's name is cut out before cities are compared, or 吉林市 would match too
// and win as the last. The final case shows the id beating the text.
test.each<[place: string, rows: number[], cityId?: number]>([
  ['浙江省 宁波市', [1, 1]],
  ['浙江 宁波 海曙区', [1, 1]],
  ['宁波', [1, 1]],
  ['浙江省', [1, 0]],
  ['吉林省 长春市', [2, 0]],
  ['', [0, 0]],
  ['火星', [0, 0]],
  ['宁波', [1, 0], 330100],
])('the city picker starts at "%s"', (place, rows, cityID) => {
  const provinces = [
    { name: '北京市', list: [{ name: '北京市' }] },
    { name: '浙江省', list: [{ name: '杭州市', id: '330100' }, { name: '宁波市' }] },
    { name: '吉林省', list: [{ name: '长春市' }, { name: '吉林市' }] },
  ].map((json) => CityModel.fromJson(json))
  expect(cityRows(provinces, place, cityID)).toEqual(rows)
})

test('two quick taps with the keyboard up open one picker', async () => {
  const screens = fakeScreens('/form')
  // Blurring also removes the stub, so the second call meets no such field and opens its sheet at
  // once, while the first still waits for the keyboard.
  const field = { matches: () => true, blur: () => vi.unstubAllGlobals() }
  vi.stubGlobal('document', { activeElement: field })
  const first = pickOne({ items: ['a'] })
  void pickOne({ items: ['a'] })
  expect(await first).toBeUndefined()
  expect(screens.names()).toEqual(['/form', 'sheet'])
})
