/*
 * Holds the filters of the competition list and requests its pages with them. The starting values
 * come from the route and, for a list of the same city, from the home tab's choices. After that
 * each filter method stores its value and reloads the list, and _request reads the fields afresh
 * for every page.
 */
import { OrganiType } from '@/common/organization_enums'
import { PagedList } from '@/components/lists/paged_list'
import { pickOne } from '@/components/pickers/pickers'
import type { UserLocationModel } from '@/models/account/user_location_model'
import type { CompData } from '@/models/match/mat_comp'
import { LocationView } from '@/pages/city/location_view'
import { tryParseInteger } from '@/platform/loose'
import { RequestTool } from '@/request/request_tool'
import type { CompMoreRouter } from '@/routes/entity/competition_routers'
import { HomeLocationRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

const ALL_SPORTS = -1
/** As the home tab's choice says it. */
const ALL_HOME_SPORTS = 2
/**
 * The keys are the values sent as sportType, and their order is that of the picker.
 */
const SPORTS = new Map([
  [ALL_SPORTS, '全部'],
  [0, '足球'],
  [1, '篮球'],
])

export class CompMoreState extends BasicUmengState<{ args: CompMoreRouter }> {
  readonly list: PagedList<CompData> = this.part(
    new PagedList<CompData>({
      request: ({ page }) => this._request(page),
      // The key joins three ids, as in "7 1 3", so one competition in two seasons counts as two
      // entries.
      keyOf: ({ competition: one }) => one && `${one.competitionID} ${one.sportType} ${one.seasonID}`,
      shows: 'competition',
    }),
  )
  city?: UserLocationModel
  /**
   * Undefined means that no sport has been set; the label then reads the same as for ALL_SPORTS.
   */
  private _sportType?: number
  private _keyword?: string
  /**
   * Set only for a list of the same city; _request waits for it.
   */
  private _homeCity?: Promise<void>

  getName() {
    return 'CompMoreView'
  }

  get title(): string {
    const { isHot } = this.props.args
    // There are three cases here, as undefined is not the same as false: it stands for a list not
    // split by popularity.
    if (isHot === undefined) return '全部赛事'
    return isHot ? '热门赛事' : '普通赛事'
  }

  /** Only an agency works with competitions of every sport. */
  get choosesSport(): boolean {
    const { organizationRouter: owner } = this.props.args
    return !owner || owner.organizationKind === OrganiType.Organization
  }

  get sportName(): string {
    return SPORTS.get(this._sportType ?? ALL_SPORTS) ?? '全部'
  }

  initState() {
    const { isSameCity, organizationRouter } = this.props.args
    // An owner bound to one sport fixes the filter, and no picker is offered to change it.
    if (!this.choosesSport) this._sportType = organizationRouter?.sportType
    if (!isSameCity) return
    // The home tab writes all sports as 2, which has no entry in SPORTS, so that value is not
    // taken over and the filter stays unset.
    if (this.choosesSport && G.customSportType !== ALL_HOME_SPORTS) this._sportType = G.customSportType
    this._homeCity = LocationView.getHomeSelectedLocationModel().then((city) =>
      this.setState(() => {
        this.city = city
      }),
    )
    this.setState()
  }

  search(keyword: string): Promise<void> {
    this._keyword = keyword
    return this.list.reload()
  }

  async showAllPicker(): Promise<void> {
    const sport = await pickOne({
      title: '请选择球类',
      items: [...SPORTS.keys()],
      label: (one) => SPORTS.get(one),
      selected: (one) => one === this._sportType,
    })
    // Tested against undefined and not for falsiness, because football is 0. Leaving the picker
    // without a choice keeps filter and list.
    if (sport === undefined) return
    this._sportType = sport
    await this.list.reload()
  }

  async pushToCityMenu(): Promise<void> {
    const city = await LocationView.push(HomeLocationRouter.of({ savesHomeCity: false }))
    if (!city) return
    this.city = city
    await this.list.reload()
  }

  private async _request(page: number) {
    // Without this wait the first page could be requested before the home city is known, and so
    // without its id. Once settled, the promise no longer holds up later pages.
    await this._homeCity
    const cityID = tryParseInteger(this.city?.cityID)
    const { match } = new RequestTool()
    const reply = await match.getCompetitionList({
      cityID,
      isHot: this.props.args.isHot,
      keyWord: this._keyword,
      page,
      sportType: this._sportType,
    })
    return reply.list ?? []
  }
}
