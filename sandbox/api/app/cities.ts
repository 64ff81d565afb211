import { type Division, divisions } from '../../../src/common/constants/divisions.ts'
import type { Handlers, Json } from '../../core/call.ts'

const HOT = ['北京市', '上海市', '广州市', '深圳市', '杭州市', '成都市', '武汉市', '南京市']

/** Districts have no pinyin, since clients only search for cities. */
function place({ value, name, list }: Division, spell: (name: string) => string, province = ''): Json {
  const isCity = province !== ''
  // Counties without a city are in a group that has no name of its own.
  const ownName = isCity && /^县$|直辖县/.test(name) ? `${province}直辖县` : name
  const pinyin = spell(ownName)
  return {
    id: Number(value),
    code: value,
    name: ownName,
    pinyin,
    letter: pinyin[0].toUpperCase(),
    isHot: isCity && HOT.includes(name),
    list: list?.map((child) =>
      isCity ? { id: Number(child.value), code: child.value, name: child.name } : place(child, spell, name),
    ),
  }
}

/** The dictionary takes a moment to load, which only the first caller waits for. */
async function cityList(): Promise<Json[]> {
  const { customPinyin, pinyin } = await import('pinyin-pro')
  customPinyin({ 喀什: 'kā shí' })
  const spell = (name: string) => pinyin(name, { toneType: 'none', type: 'array', v: true }).join('')
  return divisions().map((province) => place(province, spell))
}

let _cities: Promise<Json[]> | undefined

export const handlers: Handlers = {
  CityList() {
    _cities ??= cityList()
    return _cities
  },
}
