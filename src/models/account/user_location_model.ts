import { bool, type Fields, Model, real, text } from '@/platform/model'

/** A located or chosen place. It is also fired on the event bus when a place is saved. */
export class UserLocationModel extends Model {
  latitude?: number
  longitude?: number
  altitude?: number
  accuracy?: number
  name?: string
  address?: string
  province?: string
  city?: string
  district?: string
  addrDetail?: string
  adCode?: string
  isSelected = false
  provinceID?: string
  cityID?: string

  static fields: Fields<UserLocationModel> = {
    latitude: real,
    longitude: real,
    altitude: real,
    accuracy: real,
    name: text,
    address: text,
    province: text,
    city: text,
    district: text,
    addrDetail: text,
    adCode: text,
    isSelected: bool.or(false),
    provinceID: text.key('provinceId'),
    cityID: text.key('cityId'),
  }
}
