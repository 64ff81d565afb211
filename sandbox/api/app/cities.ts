import { type Division, divisions } from '../../../src/common/constants/divisions.ts'
import type { Handlers, Json } from '../../core/call.ts'

const HOT = ['北京市', '上海市', '广州市', '深圳市', '杭州市', '成都市', '武汉市', '南京市']

function place({ value, name, list }: Division, level: number): Json {
  return {
    id: Number(value),
    code: value,
    name,
    isHot: level === 1 && HOT.includes(name),
    list: list?.map((child) => place(child, level + 1)),
  }
}

export const handlers: Handlers = {
  CityList: () => divisions().map((province) => place(province, 0)),
}
