import { bool, type Fields, looseText, Model, records } from '@/platform/model'

/** A province, city or district; in a city index also the group of one letter. */
export class CityModel extends Model {
  id?: string
  name?: string
  code?: string
  letter?: string
  isHot?: boolean
  pinyin?: string
  label?: string
  lng?: string
  lat?: string
  list?: CityModel[]

  static fields: Fields<CityModel> = {
    id: looseText,
    name: looseText,
    code: looseText,
    letter: looseText,
    isHot: bool,
    pinyin: looseText,
    label: looseText,
    lng: looseText,
    lat: looseText,
    list: records(() => CityModel),
  }
}
