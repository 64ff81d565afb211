import { areaList } from '@vant/area-data'

export interface Division {
  /** The six-digit administrative code. */
  value: string
  name: string
  list?: Division[]
}

function _within(level: Record<string, string>, prefix: string): Division[] {
  return Object.entries(level).flatMap(([value, name]) => (value.startsWith(prefix) ? [{ value, name }] : []))
}

/** China's provinces with their cities and districts. The table is large: reach it with `import()`. */
export function divisions(): Division[] {
  return _within(areaList.province_list, '').map((province) => ({
    ...province,
    list: _within(areaList.city_list, province.value.slice(0, 2)).map((city) => ({
      ...city,
      list: _within(areaList.county_list, city.value.slice(0, 4)),
    })),
  }))
}
