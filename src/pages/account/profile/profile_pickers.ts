// Each answers the fields to change, or nothing when it is cancelled.
import { pickCity, pickDate, pickOne } from '@/components/pickers/pickers'
import type { UserDataModel } from '@/models/account/user_data_model'
import { TimeTool } from '@/utils/text/time_tool'

/** By `sex`, which starts at 1. */
export const GENDERS = ['男', '女', '未知']

/**
 * Both `min` and `max` can be picked. `usual` must lie between them, or the fallback in
 * showBodilyPicker would match no row.
 */
const MEASURES = {
  height: { title: '身高选择', unit: 'cm', min: 100, max: 230, usual: 165 },
  weight: { title: '体重选择', unit: 'kg', min: 30, max: 100, usual: 60 },
}

export async function showSexPicker({ sex }: UserDataModel) {
  const picked = await pickOne({
    title: '性别选择',
    items: GENDERS.map((_, index) => index + 1),
    label: (one) => GENDERS[one - 1],
    // A stored 0 or a missing value matches no item.
    selected: (one) => one === sex,
  })
  // The items start at 1, so a falsy answer can only be a cancelled picker.
  return picked ? { sex: picked } : undefined
}

export async function showCityPicker({ province = '', city = '' }: UserDataModel) {
  // The city alone may be read as a province of that name, such as 吉林.
  const picked = await pickCity({ title: '地区选择', place: `${province} ${city}`.trim() })
  return picked && { province: picked.province.name, city: picked.city.name }
}

export async function showBodilyPicker(kind: keyof typeof MEASURES, user: UserDataModel) {
  const { title, unit, min, max, usual } = MEASURES[kind]
  // The + 1 keeps the upper end: heights make 230 - 100 + 1 = 131 items, from '100' to '230'.
  const items = Array.from({ length: max - min + 1 }, (_, step) => String(min + step))
  // Compared as text, so '250' or '高' finds nothing and the wheel starts at '165'.
  const start = items.find((item) => item === user[kind]) ?? String(usual)
  const picked = await pickOne({
    title,
    items,
    label: (item) => item + unit,
    selected: (item) => item === start,
  })
  return picked ? { [kind]: picked } : undefined
}

export async function showDatePicker({ birthday }: UserDataModel) {
  const stored = TimeTool.tryParse(birthday)
  // A year before 1900 is dropped like an unreadable date, so '1899-12-31' gives pickDate no
  // initial value.
  const initial = stored && stored.getFullYear() >= 1900 ? stored : undefined
  // Today is the upper limit, since a birthday can't lie ahead.
  const date = await pickDate({ title: '生日选择', initial, max: new Date() })
  return date && { birthday: TimeTool.formatData(date, 'yyyy-MM-dd') }
}
