import { useLoader } from '@/components/lists/loader'
import type { CityModel } from '@/models/config/city_model'
import { ConstCityListJson } from '@/service/const_city_list_json'

/** The provinces that have cities to show. The kept list is there without a network too. */
export const useCities = () =>
  useLoader<CityModel[]>({
    request: async () => (await ConstCityListJson.city).filter(({ list }) => list?.some(({ name }) => name)),
    worksOffline: true,
  })
