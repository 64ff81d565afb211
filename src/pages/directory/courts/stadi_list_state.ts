import { PagedList } from '@/components/lists/paged_list'
import type { UserLocationModel } from '@/models/account/user_location_model'
import type { StadiumDataModel } from '@/models/court/stadium_data_model'
import { CourtEditView } from '@/pages/court/court_edit_view'
import { tryParseInteger } from '@/platform/loose'
import { RequestTool } from '@/request/request_tool'
import { EditStadiumResult } from '@/routes/entity/court_routers'
import { G } from '@/utils/g'
import { DirectoryState } from '../frame/directory_state'

export interface CourtFilter {
  place?: UserLocationModel
  /** One of the services that a court can offer. */
  tag?: string
  fieldScale?: number
}

export class StadiListState extends DirectoryState {
  /** Until it is set, that of the home city. */
  filter?: CourtFilter
  readonly list: PagedList<StadiumDataModel> = this.part(
    new PagedList<StadiumDataModel>({
      request: ({ page }) => this._request(page),
      keyOf: ({ stadiumID }) => stadiumID,
      shows: 'stadium',
    }),
  )

  apply(filter: CourtFilter): void {
    this.filter = filter
    void this.list.reload()
  }

  /** A new court would be missing under the old search. */
  async create(): Promise<void> {
    if (!G.requireSignIn()) return
    const result = await CourtEditView.startMyselfCallback()
    if (!(result instanceof EditStadiumResult)) return
    this.filter = undefined
    this.clear()
  }

  private async _request(page: number): Promise<StadiumDataModel[] | undefined> {
    const place = this.filter ? undefined : await this.readHome()
    // The user may have chosen one meanwhile.
    this.filter ??= { place }
    const { fieldScale, tag } = this.filter
    const cityID = tryParseInteger(this.filter.place?.cityID)
    return new RequestTool().stadium.stadiumList({
      cityID,
      fieldScale,
      keywords: this.keyword,
      page,
      tag,
    })
  }
}
