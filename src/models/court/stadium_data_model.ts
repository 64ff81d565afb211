import { FavType } from '@/common/fav_type'
import { fieldScaleBtbMap, fieldScaleFootMap } from '@/common/field_scales'
import { SportType } from '@/common/sport_type'
import type { RelationNews } from '@/common/thing'
import {
  bool,
  custom,
  cutInt,
  type Fields,
  int,
  isJson,
  type Json,
  list,
  looseText,
  Model,
  real,
  record,
  records,
  Struct,
} from '@/platform/model'

/** A court or, with only the name and the last five values, one field of a court. */
export class StadiumDataModel extends Model {
  address?: string
  addressDetail?: string
  provinceID?: number
  provinceName?: string
  cityID?: number
  cityName?: string
  createDate?: string
  districtID?: number
  districtName?: string
  gallerys?: string[]
  latitude?: number
  longitude?: number
  name?: string
  phones?: string
  stadiumID?: number
  /** The court's services, joined with commas. */
  tags?: string
  thumbnail?: string
  isFollow?: boolean
  fansCount?: number
  fbFieldScales?: number[]
  btbFieldScales?: number[]
  fieldID?: number
  price?: number
  /** The court that a field belongs to. */
  stadium?: number
  fieldScale?: number
  sportType?: number

  static fields: Fields<StadiumDataModel> = {
    address: looseText,
    addressDetail: looseText,
    provinceID: cutInt,
    provinceName: looseText,
    cityID: cutInt,
    cityName: looseText,
    createDate: looseText,
    districtID: cutInt,
    districtName: looseText,
    gallerys: list(looseText).omitEmpty(),
    latitude: real,
    longitude: real,
    name: looseText,
    phones: looseText,
    stadiumID: cutInt,
    tags: looseText,
    thumbnail: looseText,
    isFollow: bool.or(false),
    fansCount: cutInt.or(0),
    fbFieldScales: list(cutInt).omitEmpty(),
    btbFieldScales: list(cutInt).omitEmpty(),
    fieldID: cutInt,
    price: real,
    stadium: cutInt,
    fieldScale: cutInt,
    sportType: int,
  }

  get relations(): RelationNews[] {
    return [{ type: FavType.stadium, id: this.stadiumID, is: this.isFollow, count: this.fansCount }]
  }

  /** A field as the court editor sends it. A new one has no id yet. */
  toRequestJson(): Json {
    const { name, price, fieldScale, sportType, fieldID } = this.toJson()
    return { name, price, fieldScale, sportType, ...(fieldID === null ? {} : { fieldID }) }
  }
}

/** A court's fields of one size and sport. */
export class StadiumFieldModel extends Model {
  fieldScale?: number
  sportType?: number
  fields?: StadiumDataModel[]

  static fields: Fields<StadiumFieldModel> = {
    fieldScale: cutInt,
    sportType: int,
    fields: records(() => StadiumDataModel).omitEmpty(),
  }

  static fromJsonForFb(source: unknown): StadiumFieldModel {
    return _readFieldsOf(SportType.football, source)
  }

  static fromJsonForBtb(source: unknown): StadiumFieldModel {
    return _readFieldsOf(SportType.basketball, source)
  }

  getScaleName({ type = this.sportType }: { type?: number } = {}): string {
    const names = type === SportType.football ? fieldScaleFootMap : fieldScaleBtbMap
    return names.get(this.fieldScale ?? 0) ?? ''
  }
}

/** The list that a group came in decides its sport and that of its fields, whatever they say themselves. */
function _readFieldsOf(sportType: SportType, source: unknown): StadiumFieldModel {
  const withSport = (json: unknown) => (isJson(json) ? { ...json, sportType } : json)
  const group = withSport(source)
  if (isJson(group) && Array.isArray(group.fields)) group.fields = group.fields.map(withSport)
  return StadiumFieldModel.fromJson(group)
}

export class StadiumDetailsDataModel extends Model {
  stadium?: StadiumDataModel
  btbFields?: StadiumFieldModel[]
  fbFields?: StadiumFieldModel[]

  static fields: Fields<StadiumDetailsDataModel> = {
    stadium: record(() => StadiumDataModel).omitEmpty(),
    btbFields: list(custom(StadiumFieldModel.fromJsonForBtb)).omitEmpty(),
    fbFields: list(custom(StadiumFieldModel.fromJsonForFb)).omitEmpty(),
  }
}

/** A service that the court editor offers for choice. */
export class CourtServiceDataModel extends Struct {
  name = ''
  selected = false
}
