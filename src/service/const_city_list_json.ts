import { AppBarCacheTool } from '@/cache/app_bar_cache_tool'
import type { Division } from '@/common/constants/divisions'
import { CityModel } from '@/models/config/city_model'
import { RequestTool } from '@/request/request_tool'

/** The service knows a place by its administrative code, so forms can send that. */
const _cityOf = ({ value, name, list }: Division): CityModel =>
  CityModel.of({ id: value, code: value, name, list: list?.map(_cityOf) })

/** The provinces with their cities and districts, for pickers and address forms. */
export class ConstCityListJson {
  private static _cities: CityModel[] = []
  private static _loading?: Promise<void>

  /** Fails when the list has to be fetched and the server can't be reached. */
  static get city(): Promise<CityModel[]> {
    return this._cities.length > 0
      ? Promise.resolve(this._cities)
      : this.initCityData().then(() => this._cities)
  }

  /** Province, city and district run together, as far down as the id goes. Empty for an unknown id. */
  static async getCityByCityID(id: string): Promise<string> {
    const nameIn = (places: CityModel[] = []): string | undefined => {
      for (const place of places) {
        const rest = place.id === id ? '' : nameIn(place.list)
        if (rest !== undefined) return (place.name ?? '') + rest
      }
      return undefined
    }
    return nameIn(await this.city) ?? ''
  }

  /** From the cache, else from the server; when that refuses, the built-in list. */
  static initCityData(): Promise<void> {
    this._loading ??= this._load().finally(() => {
      this._loading = undefined
    })
    return this._loading
  }

  private static async _load(): Promise<void> {
    const cache = new AppBarCacheTool()
    this._cities = cache.getCityDataCache()
    if (this._cities.length > 0) return

    const reply = await new RequestTool().home.getCityList()
    if (reply.ok) {
      this._cities = reply.list(CityModel) ?? []
      if (this._cities.length > 0) cache.cityDataCacheSave(this._cities)
    } else {
      const { divisions } = await import('@/common/constants/divisions')
      this._cities = divisions().map(_cityOf)
    }
  }
}
