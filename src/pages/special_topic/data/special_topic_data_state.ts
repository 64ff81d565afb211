import { Loader } from '@/components/lists/loader'
import { PickUtil } from '@/components/pickers/pick_util'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import { type OrganiCompModel, TagsOrganizationCompetitions } from '@/models/organization/organi_comp_model'
import { ViewState } from '@/platform/view_state'
import { SpecialTopiRankUpdataModel } from '@/provider/page_notis'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

/** A season's tag is its year, so the last one as a text leads. */
export function seasonsOf(competitions: readonly OrganiCompModel[]): TagsOrganizationCompetitions[] {
  const tagOf = ({ seasonID }: OrganiCompModel) => seasonID?.toString() ?? ''
  const tags = [...new Set(competitions.map(tagOf))].sort().reverse()
  return tags.map((tag) =>
    TagsOrganizationCompetitions.of({ tag, competitions: competitions.filter((one) => tagOf(one) === tag) }),
  )
}

export class SpecialTopicDataState extends ViewState<{ organizationID: number | undefined }> {
  seasons: TagsOrganizationCompetitions[] = []
  seasonIndex = 0
  competitionIndex = 0
  /** Of the chosen competition; until that has come, of the one before. */
  detail?: CompDetailsModel
  isLoading = false
  readonly competitions: Loader<OrganiCompModel[]> = this.part(
    new Loader<OrganiCompModel[]>({
      request: () => new RequestTool().organization.getOrganizationCompetitions(this.props.organizationID),
      onLoaded: (all) => this._start(all),
    }),
  )

  get season(): TagsOrganizationCompetitions | undefined {
    return this.seasons[this.seasonIndex]
  }

  get chosen(): OrganiCompModel | undefined {
    return this.season?.competitions?.[this.competitionIndex]
  }

  async pickSeason(): Promise<void> {
    const index = await PickUtil.showSeasonSelect(this.season?.tag, this.seasons)
    if (index !== undefined && index !== this.seasonIndex) await this.chageSelect(index, 0)
  }

  async pickCompetition(): Promise<void> {
    const { competitions = [] } = this.season ?? {}
    const index = await PickUtil.showCompetitionsSelect(this.chosen?.competitionName, competitions)
    if (index !== undefined && index !== this.competitionIndex)
      await this.chageSelect(this.seasonIndex, index)
  }

  async chageSelect(seasonIndex: number, competitionIndex: number): Promise<void> {
    this.setState(() => {
      this.seasonIndex = seasonIndex
      this.competitionIndex = competitionIndex
    })
    await this.loadDetail(() => {
      const { seasonID, competitionID, sportType, competitionName } = this.chosen ?? {}
      G.eventBus.fire(new SpecialTopiRankUpdataModel({ seasonID, sportType, competitionName, competitionID }))
    })
  }

  /** Ends only for the latest choice. */
  async loadDetail(onRead?: () => void): Promise<void> {
    this.setState(() => {
      this.isLoading = true
    })
    const detail = await this.latest(
      // A key of its own: whoever comes back to a choice that is still loading waits too.
      this.run(() => _readDetail(this.chosen), { key: Symbol(), failure: '加载失败' }),
    )
    onRead?.()
    this.setState(() => {
      this.isLoading = false
      this.detail = detail
    })
  }

  /** When the list is loaded again, the choice stays, and only what is missing comes anew. */
  private async _start(all: OrganiCompModel[]): Promise<void> {
    const isFirst = !this.chosen
    if (isFirst) this.seasons = seasonsOf(all)
    if (!this.chosen || this.isLoading) return
    if (isFirst) await this.loadDetail()
    else this.detail ??= await this.latest(_readDetail(this.chosen, true).catch(() => undefined))
    const { chosen, detail } = this
    const { competition } = new RequestTool()
    const relation = await competition
      .getCompetitionUserInfo({ competitionID: chosen?.competitionID, sportType: chosen?.sportType })
      .catch(() => undefined)
    this.setState(() => detail?.mergeUserInfo(relation))
  }
}

/** Nothing when the server refuses or the user leaves the dialog that asks for the password. */
async function _readDetail(
  choice: OrganiCompModel | undefined,
  inBackground = false,
): Promise<CompDetailsModel | undefined> {
  const { competitionID, sportType, seasonID } = choice ?? {}
  const { competition } = new RequestTool()
  const ids = { competitionID, sportType }
  const detail = await competition.getCompetitionDetail({ ...ids, staysOnPage: true, inBackground })
  if (!detail) return undefined
  // The record tells the latest season.
  detail.seasonID = seasonID
  const periods = await competition.getCompPeriodList({ ...ids, seasonID, inBackground }).catch(() => [])
  if (periods.length > 0) detail.periods = periods
  return detail
}
