import { areaList } from '@vant/area-data'

/** Administrative codes, as in the app's own area picker. */
export const District = {
  shangcheng: 330102,
  gongshu: 330105,
  xihu: 330106,
  binjiang: 330108,
  qiantang: 330114,
  /** Of 宁波; the others are of 杭州. */
  haishu: 330203,
} as const

export function placeOf(districtId: number) {
  const provinceId = districtId - (districtId % 10_000)
  const cityId = districtId - (districtId % 100)
  return {
    provinceId,
    cityId,
    districtId,
    province: areaList.province_list[provinceId]?.replace(/[省市]$/, ''),
    city: areaList.city_list[cityId]?.replace(/市$/, ''),
    district: areaList.county_list[districtId],
  }
}

/** "浙江 杭州 西湖区"; less for a city, and nothing for an unknown code. */
export function areaName(districtId: number): string {
  const { provinceId, cityId, province, city, district } = placeOf(districtId)
  const isMunicipality = areaList.province_list[provinceId] === areaList.city_list[cityId]
  return [province, !isMunicipality && city, district].filter(Boolean).join(' ')
}

/** The district that a client names; its city may come without 市. */
export function districtNamed(city = '', district = ''): number | undefined {
  const [code] =
    Object.entries(areaList.county_list).find(([id, name]) => {
      const cityName = areaList.city_list[Number(id) - (Number(id) % 100)]
      return name === district && city && cityName?.startsWith(city)
    }) ?? []
  return code === undefined ? undefined : Number(code)
}
