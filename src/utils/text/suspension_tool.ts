import { CityModel } from '@/models/config/city_model'

// In pinyin order, the first character of each initial.
const FIRSTS = [...'阿八嚓哒妸发旮哈讥咔垃妈那噢妑七呥仨他屲夕丫帀']
const INITIALS = 'ABCDEFGHJKLMNOPQRSTWXYZ'
/** Characters that place names read in another way than the dictionary's first. */
const PLACE_READINGS: Record<string, string> = { 长: 'C', 重: 'C', 厦: 'X', 番: 'P', 铅: 'Y' }

function _initial([first = '']: string, pinyin: Intl.Collator): string {
  if (/[a-z]/i.test(first)) return first.toUpperCase()
  if (!/\p{Script=Han}/u.test(first)) return '#'
  const index = FIRSTS.findLastIndex((each) => pinyin.compare(each, first) <= 0)
  return PLACE_READINGS[first] ?? INITIALS[Math.max(index, 0)]
}

function _rank({ letter = '#' }: CityModel): number {
  // "@" comes just before "A".
  return letter === '#' ? Number.MAX_SAFE_INTEGER : letter.charCodeAt(0)
}

/** Makes the letter groups of a city picker. */
export class SuspensionTool {
  /** Also writes each given city's `letter` and sorts the given list. */
  static getCityList(cities: CityModel[]): CityModel[] {
    const pinyin = new Intl.Collator('zh-Hans-CN-u-co-pinyin')
    for (const city of cities) city.letter = _initial(city.name ?? '', pinyin)
    this.sortListBySuspensionTag(cities)
    return [...new Set(cities.map((city) => city.letter))].map((letter) =>
      CityModel.of({
        letter,
        list: cities
          .filter((city) => city.letter === letter)
          .map(({ id, name }) => CityModel.of({ id, name })),
      }),
    )
  }

  /** By letter, "@" first and "#" last. */
  static sortListBySuspensionTag(cities: CityModel[]): void {
    cities.sort((a, b) => _rank(a) - _rank(b))
  }
}
