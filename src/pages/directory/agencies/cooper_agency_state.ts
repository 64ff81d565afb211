/*
 * Keeps the state of a list of organisations sorted by kind: the tabs, the selected tab, and one
 * search made of a keyword and a city. The tabs and the starting index are worked out once from
 * the route's arguments. initState then reads the home city and creates the search, and changes
 * made before that are parked and merged in. Later changes go through searchFor, which puts a new
 * object in place of the old one.
 */
import { ExtensionOrganiType, OrganiType } from '@/common/organization_enums'
import type { UserLocationModel } from '@/models/account/user_location_model'
import { IndexTabModel } from '@/models/config/tab_models'
import { LocationView } from '@/pages/city/location_view'
import { OrganizEnterView } from '@/pages/organisation/organiz_enter_view'
import { ViewState } from '@/platform/view_state'
import type { CooperationAgencyControllerRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { choosePlace } from '../frame/places'

const KINDS = [
  OrganiType.Organization,
  OrganiType.School,
  OrganiType.Association,
  OrganiType.SchoolSociety,
  OrganiType.JuniorClub,
  OrganiType.ParentCompetition,
]

/** All kinds, unless an organisation looks for partners of one. */
function _tabsOf(args: CooperationAgencyControllerRouter | undefined): IndexTabModel[] {
  // A given organizationType keeps all the tabs and only picks the starting one. The partner kind
  // counts only when no type is given, and then leaves at most that one tab.
  const only = args?.organizationType === undefined ? args?.organization?.partnerKind : undefined
  return KINDS.filter((kind) => (only ?? kind) === kind).map((kind) =>
    IndexTabModel.of({ tabName: ExtensionOrganiType.name(kind), tabType: kind }),
  )
}

export interface AgencySearch {
  keyword: string
  cityID?: string
}

interface Props {
  args?: CooperationAgencyControllerRouter
}

export class CooperAgencyState extends ViewState<Props> {
  readonly tabs = _tabsOf(this.props.args)
  /**
   * findIndex gives -1 when the arguments name no listed kind, and Math.max turns that into the
   * first tab; School gives 1. Fields are set in order, so this must stay below tabs.
   */
  index = Math.max(
    0,
    this.tabs.findIndex(({ tabType }) => tabType === this.props.args?.organizationType),
  )
  /** Nothing until the home city is known. */
  search?: AgencySearch
  place?: UserLocationModel
  /** What the user has typed or chosen until then. */
  private readonly _early: Partial<AgencySearch> = {}

  async initState() {
    const home = await LocationView.getHomeSelectedLocationModel()
    this.setState(() => {
      // A city chosen while the home city was being read stays.
      this.place ??= home
      // The early changes come last so that they win over the defaults.
      this.search = { keyword: '', cityID: home?.cityID, ...this._early }
    })
  }

  select(index: number): void {
    this.setState(() => {
      this.index = index
    })
  }

  searchFor(change: Partial<AgencySearch>): void {
    const { search } = this
    if (!search) return void Object.assign(this._early, change)
    const next = { ...search, ...change }
    // An unchanged search keeps its object and causes no redraw.
    if (next.keyword === search.keyword && next.cityID === search.cityID) return
    this.setState(() => {
      this.search = next
    })
  }

  /** For this page only. */
  async chooseCity(): Promise<void> {
    const place = await choosePlace()
    if (!place) return
    this.setState(() => {
      this.place = place
    })
    this.searchFor({ cityID: place.cityID })
  }

  register(): void {
    if (G.requireSignIn()) void OrganizEnterView.startMyselfCallback()
  }
}
