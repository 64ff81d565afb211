// The app's wheel pickers. Each answers the choice, or nothing when it is cancelled.
import type { CityModel } from '@/models/config/city_model'
import { showSheet, whileHere } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
import { loadingOverlay, toastOverlay } from '@/platform/overlay'
import { ConstCityListJson } from '@/service/const_city_list_json'
import { dateColumns, dateParts, rowsOf } from './wheel_columns'
import { WheelSheet, type WheelSheetProps } from './wheel_sheet'

const KEYBOARD_HIDES_MS = 200

/** Any columns: answers the value of each. */
export async function pickColumns(props: WheelSheetProps): Promise<number[] | undefined> {
  const field = globalThis.document?.activeElement as HTMLElement | null | undefined
  if (field?.matches('input, textarea, [contenteditable]')) {
    field.blur()
    const isHidden = new Promise<true>((resolve) => setTimeout(resolve, KEYBOARD_HIDES_MS, true))
    // A second tap may have opened the wheels already.
    if (!(await whileHere(isHidden))) return undefined
  }
  return showSheet(<WheelSheet {...props} />)
}

interface ListOptions<T> {
  title?: string
  items: readonly T[]
  /** The item as a text by default. */
  label?: (item: T) => string | undefined
}

/** Starts at the first item that is `selected`, or else at the top. */
export async function pickOne<T>(
  options: ListOptions<T> & {
    selected?: (item: T, index: number) => boolean
    picture?: (item: T) => string | undefined
    confirmColor?: string
    /** Of an item, 1 by default. */
    maxLines?: number
  },
): Promise<T | undefined> {
  const { title, items, label = String, selected = () => false, picture, ...look } = options
  const rows = rowsOf(items.map((item) => label(item))).map((row) => ({
    ...row,
    picture: picture?.(items[row.value]),
  }))
  const columns = [() => rows]
  const picked = await pickColumns({ ...look, title, columns, initial: [items.findIndex(selected)] })
  return picked && items[picked[0]]
}

interface LinkedOptions<T> extends ListOptions<T> {
  childrenOf: (item: T) => readonly T[] | undefined
  /** The number of columns, 2 by default. */
  depth?: number
  /** A row for each column. */
  initial?: readonly number[]
}

/** Each column lists the children of the one before. The answer ends early at an item without children. */
export async function pickLinked<T>(options: LinkedOptions<T>): Promise<T[] | undefined> {
  const { title, items, label = String, childrenOf, depth = 2, initial } = options
  const below = (path: number[]) =>
    path.reduce((level, row) => (row in level ? (childrenOf(level[row]) ?? []) : []), items)
  const column = (left: number[]) => rowsOf(below(left).map((item) => label(item)))
  const path = await pickColumns({ title, columns: Array(depth).fill(column), initial, linked: true })
  return path?.filter((row) => row >= 0).map((row, at) => below(path.slice(0, at))[row])
}

const _plainName = ({ name = '' }: CityModel) => name.replace(/[省市]$/, '')

/** The rows of the city with that id; without one, of the city that a place text names, or else of its province. */
export function cityRows(provinces: readonly CityModel[], place: string, cityID?: number): number[] {
  for (const [province, { list = [] }] of provinces.entries()) {
    const city = list.findIndex(({ id }) => !!id && Number(id) === cityID)
    if (city >= 0) return [province, city]
  }
  const namedIn = (text: string) => (one: CityModel) => {
    const name = _plainName(one)
    return !!name && !!text && (text.includes(name) || name.includes(text))
  }
  let province = provinces.findIndex((one) => !!_plainName(one) && place.startsWith(_plainName(one)))
  if (province < 0) province = provinces.findLastIndex(({ list }) => list?.some(namedIn(place)))
  if (province < 0) return [0, 0]
  // 吉林 has a city of that name, which "吉林省 长春市" doesn't mean.
  const rest = place.replace(_plainName(provinces[province]), '')
  return [province, Math.max(0, provinces[province].list?.findLastIndex(namedIn(rest)) ?? 0)]
}

interface CityOptions {
  title?: string
  /** Where the wheels start: a text such as "浙江省 杭州市" or "杭州". */
  place?: string
  /** The city's, which goes before the text. */
  cityID?: number
}

/** A province without cities stands for its own city. */
export async function pickCity({ title = '请选择城市', place = '', cityID }: CityOptions = {}) {
  const endLoading = loadingOverlay.show()
  const load = () => ConstCityListJson.city.catch((): CityModel[] => [])
  const items = await whileHere(oneAtATime(pickCity, load).finally(endLoading))
  if (!items) return undefined
  if (items.length === 0) return void toastOverlay.show('城市列表加载失败')
  const picked = await pickLinked({
    title,
    items,
    label: (one) => one.name,
    childrenOf: (one) => one.list,
    initial: cityRows(items, place, cityID),
  })
  return picked && { province: picked[0], city: picked[1] ?? picked[0] }
}

const DATE_COLUMNS = { month: 2, day: 3, minute: 5 }

interface DateOptions {
  title?: string
  /** Now by default. */
  initial?: Date
  min?: Date
  max?: Date
  /** The last column, `day` by default. */
  precision?: keyof typeof DATE_COLUMNS
}

export async function pickDate(options: DateOptions = {}): Promise<Date | undefined> {
  const { title, initial = new Date(), precision = 'day' } = options
  const { min = new Date(1900, 0, 1), max = new Date(2100, 11, 31, 23, 59) } = options
  const start = new Date(Math.min(+max, Math.max(+min, +initial)))
  const columns = dateColumns(DATE_COLUMNS[precision], min, max)
  const picked = await pickColumns({ title, columns, initial: dateParts(start) })
  if (!picked) return undefined
  const [year, month, day = 1, hour = 0, minute = 0] = picked
  return new Date(year, month - 1, day, hour, minute)
}
