/*
 * Keeps the home page's sport and city in module variables, which the two setters fill from what
 * is stored.
 */
import { UserLocationModel } from '@/models/account/user_location_model'
import { HomeCusDataModel } from '@/models/config/home_cus_data_model'
import { loadingOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { Res } from '@/utils/look/res'

export const HOME_CITY_KEY = 'homeSelectedLocationModelKey'

/** The sport that the home feeds favour: 0 football, 1 basketball, 2 all. */
export let customSportType = 2
export let homeCityID: string | undefined

/** The spinning ball of the favoured sport. */
export function sportIndicator(): string {
  // The list has names for 0 and 1 only; 2 finds nothing and falls to `refresh_header_all`.
  return Res.gif(['refresh_header', 'refresh_header_basketball'][customSportType] ?? 'refresh_header_all')
}

export function setCustomSportType(): void {
  customSportType = HomeCusDataModel.saved()?.sportType ?? 2
  // Comes second because `sportIndicator` reads the variable set above.
  loadingOverlay.indicator = sportIndicator()
}

export function setCityID(): void {
  homeCityID = preferences.getParsed(HOME_CITY_KEY, (json) => UserLocationModel.fromJson(json))?.cityID
}
