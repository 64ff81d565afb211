/*
 * Holds what the summary tab loads by itself: the groups of content, from which the sections are
 * picked by key, and the prize rankings. Each load of the groups also starts one of the rankings
 * without waiting for it, so slow or failed rankings hold up no section.
 */
import { Loader } from '@/components/lists/loader'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { GroupDataModel } from '@/models/content/feed_models'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import type { OrganizPrizeRankModel } from '@/models/organization/organiz_prize_rank_model'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

const RANKS_SHOWN = 3

export interface TopicSection {
  title?: string
  items: DisDataModel[]
}

export class SpecialTopicSummaryState extends ViewState<{ organization: OrganiDetailModel }> {
  ranks: OrganizPrizeRankModel[] = []
  isExpanded = false
  readonly groups: Loader<GroupDataModel[]> = this.part(
    new Loader<GroupDataModel[]>({
      request: () => this._load(),
      refused: [],
      // The page has its figures and introduction even without a group, so an empty list must not
      // count as an empty page.
      isEmpty: () => false,
      goesOn: true,
    }),
  )

  /**
   * Of several groups with the same key the last one counts, and of its lists only the first.
   */
  sectionOf(key: string): TopicSection | undefined {
    const group = this.groups.value?.findLast(({ groupKey }) => groupKey === key)
    const items = group?.list?.[0]?.displayDatas ?? []
    return items.length > 0 ? { title: group?.groupName, items } : undefined
  }

  get shownRanks(): OrganizPrizeRankModel[] {
    return this.isExpanded ? this.ranks : this.ranks.slice(0, RANKS_SHOWN)
  }

  get canExpand(): boolean {
    return this.ranks.length > RANKS_SHOWN
  }

  toggleRanks(): void {
    this.setState(() => {
      this.isExpanded = !this.isExpanded
    })
  }

  private async _load(): Promise<GroupDataModel[]> {
    const { organizationID } = this.props.organization
    void this._loadRanks(organizationID)
    try {
      return (await new RequestTool().organization.getOrganization(organizationID)) ?? []
    } catch (error) {
      // Of a refusal, the server's words follow.
      if (!this.groups.value) G.toast('加载失败')
      // Thrown on, as the loader would otherwise take the failed load for a finished one.
      throw error
    }
  }

  private async _loadRanks(id: number | undefined): Promise<void> {
    const request = new RequestTool().organization.getOrganizationPrizeRank(id)
    const ranks = await this.latest(request.catch(() => []))
    // A failed request has become an empty list by now. It is passed over like an empty answer, so
    // rankings from an earlier load stay.
    if (ranks.length === 0) return
    this.setState(() => {
      this.ranks = ranks
    })
  }
}
