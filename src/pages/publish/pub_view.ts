import { UserLocationModel } from '@/models/account/user_location_model'
import { preferences } from '@/platform/preferences'

const LOCATIONS_KEY = 'publish_location_list'
const MAX_LOCATIONS = 15
/** What is left of a list that has grown too long. */
const KEPT_LOCATIONS = 14

const _stored = (): string[] =>
  preferences.getParsed(LOCATIONS_KEY, (json) =>
    Array.isArray(json) ? json.filter((one) => typeof one === 'string') : [],
  ) ?? []

function _read(json: string): UserLocationModel[] {
  try {
    return [UserLocationModel.fromJson(JSON.parse(json))]
  } catch {
    return []
  }
}

/** The name of the choice to show none. */
export const NO_PLACE = '不显示位置'

/** The places that the user has published from. */
export const PubView = {
  /** The latest first. */
  getLocationList: (): UserLocationModel[] => _stored().flatMap(_read),

  /** A place of a known address changes nothing. */
  saveLocationList(place: UserLocationModel | undefined): void {
    const isPlace = (place?.name || place?.address) && place.name !== NO_PLACE
    if (!isPlace || PubView.getLocationList().some(({ address }) => address === place.address)) return
    const places = [JSON.stringify(place), ..._stored()]
    preferences.setJson(
      LOCATIONS_KEY,
      places.length > MAX_LOCATIONS ? places.slice(0, KEPT_LOCATIONS) : places,
    )
  },
}
