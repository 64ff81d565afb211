import { UserLocationModel } from '@/models/account/user_location_model'
import type { CityModel } from '@/models/config/city_model'
import { preferences } from '@/platform/preferences'
import { RequestTool } from '@/request/request_tool'
import type { HomeLocationRouter } from '@/routes/entity/page_routers'
import { ConstCityListJson } from '@/service/const_city_list_json'
import { G } from '@/utils/g'
import { HOME_CITY_KEY } from '@/utils/g/home_choices'
import { AdvertManager } from '@/utils/stats/advert_manager'

const DEVICE_CITY_KEY = 'userLocationKey'
const START_ADVERTS = 4

const _read = (key: string) => preferences.getParsed(key, (json) => UserLocationModel.fromJson(json))

/** Without the list, a place has no ids; nothing that only wants them fails for it. */
const _provinces = () =>
  ConstCityListJson.city.catch((error): CityModel[] => {
    console.warn('No city list', error)
    return []
  })

/** The event carries the city's id in `city`. */
const _announce = (place: UserLocationModel) => G.eventBus.fire(UserLocationModel.of({ city: place.cityID }))

/** The home city, which scopes all that is local, and the city that the phone was last seen in. */
export const LocationView = {
  /** Lets the user choose a city, by default as the home city, and answers it. */
  push: (router?: HomeLocationRouter) => G.pushNamedCallBack('/homeLocationView', router),

  /** As it is shown, without 市. */
  textOf: (place: UserLocationModel | undefined) => place?.city?.replace(/市$/, '') || '全国',

  saveHomeSelectedLocationModel(place: UserLocationModel, resetsAdverts: boolean): void {
    preferences.setJson(HOME_CITY_KEY, place)
    G.setCityID()
    if (resetsAdverts) {
      AdvertManager.clearLocalAd()
      new RequestTool().match.getLivePlayerAdvertising(START_ADVERTS).catch(console.warn)
    }
    _announce(place)
  },

  async getHomeSelectedLocationModel(): Promise<UserLocationModel | undefined> {
    const place = _read(HOME_CITY_KEY)
    if (place?.city) place.cityID = await LocationView.filterCityID(place)
    return place
  },

  saveUserLocationModel(place: UserLocationModel): void {
    preferences.setJson(DEVICE_CITY_KEY, place)
    G.setCityID()
    _announce(place)
  },

  getUserLocationModel: () => _read(DEVICE_CITY_KEY),

  getPublishCityID: async (place?: UserLocationModel) => place && LocationView.filterCityID(place),

  async getPublishProvinceID(place?: UserLocationModel): Promise<string | undefined> {
    const { adCode = '' } = place ?? {}
    if (adCode.length < 6) return undefined
    const part = adCode.slice(0, 2)
    return (await _provinces()).find(({ code, list }) =>
      code ? code === `${part}0000` : list?.[0]?.code?.startsWith(part),
    )?.id
  },

  /** The place's own city id, or that of the city which its area code lies in. */
  async filterCityID({ cityID, adCode = '' }: UserLocationModel): Promise<string | undefined> {
    if (cityID) return cityID
    if (adCode.length < 6) return undefined
    const cities = (await _provinces()).flatMap((province) => province.list ?? [])
    return cities.find(({ code }) => code === `${adCode.slice(0, 4)}00`)?.id
  },
}
