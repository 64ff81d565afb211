/*
 * Builds the address and field-size lines of a court from fields that may be absent.
 */
import { fieldScaleBtbMap, fieldScaleFootMap } from '@/common/field_scales'
import type { StadiumDataModel } from '@/models/court/stadium_data_model'

/** The detail often begins with the region. */
export function addressText({ address = '', addressDetail = '' }: StadiumDataModel): string {
  return addressDetail.includes(address) ? addressDetail || address : address + addressDetail
}

export function scaleText({ fbFieldScales = [], btbFieldScales = [] }: StadiumDataModel): string {
  const names = [
    ...fbFieldScales.map((code) => fieldScaleFootMap.get(code)),
    ...btbFieldScales.map((code) => fieldScaleBtbMap.get(code)),
  ]
  // Codes that their map lacks come out as undefined and are dropped here, so they leave no stray
  // separator.
  return names.filter(Boolean).join('，')
}
