/*
 * Reads a host city and its list of courts from JSON; the list has no fallback.
 */
import { type Fields, Model, real, records, text } from '@/platform/model'

export class CompCityFieldsModel extends Model {
  stadium?: string
  field?: string

  static fields: Fields<CompCityFieldsModel> = {
    stadium: text,
    field: text,
  }
}

/** A host city of a competition, with its courts. */
export class CompCityModel extends Model {
  cityID?: number
  cityName?: string
  matchCount?: number
  fieldCount?: number
  /**
   * Doesn't clash with the static `fields` below: this one belongs to the instance, that one to
   * the class.
   */
  fields?: CompCityFieldsModel[]

  static fields: Fields<CompCityModel> = {
    cityID: real,
    cityName: text,
    matchCount: real,
    fieldCount: real,
    fields: records(() => CompCityFieldsModel),
  }
}
