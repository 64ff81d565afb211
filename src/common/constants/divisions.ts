import { areaList } from '@vant/area-data'

export interface Division {
  /** The six-digit administrative code. */
  value: string
  name: string
  list?: Division[]
}

/** A level's divisions, by the first digits of their code, which name the division above. */
function _grouped(level: Record<string, string>, digits: number): Record<string, Division[]> {
  const groups: Record<string, Division[]> = {}
  for (const [value, name] of Object.entries(level)) {
    const parent = value.slice(0, digits)
    groups[parent] ??= []
    groups[parent].push({ value, name })
  }
  return groups
}

/** China's provinces with their cities and districts. The table is large: reach it with `import()`. */
export function divisions(): Division[] {
  const cities = _grouped(areaList.city_list, 2)
  const districts = _grouped(areaList.county_list, 4)
  return Object.entries(areaList.province_list).map(([value, name]) => ({
    value,
    name,
    list: (cities[value.slice(0, 2)] ?? []).map((city) => ({
      ...city,
      list: districts[city.value.slice(0, 4)] ?? [],
    })),
  }))
}
