/*
 * Loads the referees or coaches that match a sport, a level, a place and a name. The drawer hands
 * a whole filter to apply, which stores it and reloads; the request then turns it into plain
 * parameters and adds the keyword kept by the base class.
 */
import type { LvModel } from '@/common/certificate_levels'
import { MenuAct } from '@/common/menu_act'
import { SportType } from '@/common/sport_type'
import { PagedList } from '@/components/lists/paged_list'
import { UserLocationModel } from '@/models/account/user_location_model'
import type { RefereeCoachDataModel } from '@/models/career/referee_coach_data_model'
import type { CityModel } from '@/models/config/city_model'
import { LocationView } from '@/pages/city/location_view'
import { tryParseInteger } from '@/platform/loose'
import { Struct } from '@/platform/model'
import { RequestTool } from '@/request/request_tool'
import { DirectoryState } from '../frame/directory_state'

/** At most one of the place and the hot city is set. */
export class RefereeCoachSearchParams extends Struct {
  sport: number = SportType.football
  /** Each sport keeps the level that was chosen for it. */
  ftbLevel?: LvModel
  bkbLevel?: LvModel
  location?: UserLocationModel
  hotCity?: CityModel
}

/**
 * A place brings its own cityID, while a hot city has only a code that must be looked up first.
 * With neither, the result is undefined and no city is sent.
 */
async function _cityIDOf({ location, hotCity }: RefereeCoachSearchParams): Promise<number | undefined> {
  if (location) return tryParseInteger(location.cityID)
  if (!hotCity) return undefined
  return tryParseInteger(await LocationView.filterCityID(UserLocationModel.of({ adCode: hotCity.code })))
}

export class RefCoaListState extends DirectoryState<{ kind: number }> {
  filter?: RefereeCoachSearchParams
  readonly list: PagedList<RefereeCoachDataModel> = this.part(
    new PagedList<RefereeCoachDataModel>({ request: () => this._request(), refused: [], isWhole: true }),
  )

  /**
   * Any kind other than referees counts as coaches.
   */
  get roleName(): string {
    return this.props.kind === MenuAct.referees ? '裁判' : '教练'
  }

  get sportType(): number {
    return this.filter?.sport ?? SportType.football
  }

  async initState() {
    // Only the drawer needs the home city; the list is requested without it.
    await this.readHome()
  }

  apply(filter: RefereeCoachSearchParams): void {
    this.filter = filter
    void this.list.reload()
  }

  /** The whole list at once. Without a filter, that of the whole country. */
  private async _request() {
    const { filter = new RefereeCoachSearchParams(), sportType } = this
    // Only the level of the current sport is sent. With basketball chosen, a football level stays
    // in the filter unused until the user switches back.
    const level = sportType === SportType.football ? filter.ftbLevel : filter.bkbLevel
    const cityID = await _cityIDOf(filter)
    const { home } = new RequestTool()
    return home.getRefereeCoachList({
      action: this.props.kind,
      certificateType: level?.value,
      cityID,
      name: this.keyword,
      sportType,
    })
  }
}
