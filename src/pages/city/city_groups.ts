import type { CityModel } from '@/models/config/city_model'

const HOT = '热门'
const OTHERS = '其他'

export interface LocationCityGroupModel {
  /** A letter as the city list has it, or one of the two words above. */
  title: string
  cities: CityModel[]
}

const _citiesOf = (provinces: readonly CityModel[]) => provinces.flatMap(({ list = [] }) => list)

/** The cities under their letters. Those that are hot come first, and once more under their letter. */
export function cityGroups(provinces: readonly CityModel[]): LocationCityGroupModel[] {
  const groups = new Map<string, CityModel[]>()
  const add = (title: string, city: CityModel) => {
    const cities = groups.get(title)
    if (cities) cities.push(city)
    else groups.set(title, [city])
  }
  for (const city of _citiesOf(provinces)) {
    const { letter = '' } = city
    add(letter.replace('\0', '').trim() ? letter : OTHERS, city)
    if (city.isHot) add(HOT, city)
  }
  const titles = [...groups.keys()].sort()
  if (titles.length > 2 && groups.has(HOT)) titles.unshift(...titles.splice(titles.indexOf(HOT), 1))
  return titles.map((title) => ({ title, cities: groups.get(title) ?? [] }))
}

export const isHotGroup = ({ title }: LocationCityGroupModel) => title === HOT

/** The cities whose pinyin, or for anything but Latin letters whose name, begins with the text. */
export function findCities(provinces: readonly CityModel[], text: string): CityModel[] {
  const start = text.trim().toLowerCase()
  const isPinyin = /^[a-z]/.test(start)
  return _citiesOf(provinces).filter(({ name = '', pinyin = '' }) =>
    isPinyin ? pinyin.toLowerCase().startsWith(start) : name.startsWith(text.trim()),
  )
}
