import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { Loader } from '@/components/lists/loader'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { RequestTool } from '@/request/request_tool'
import { loadSections } from '@/service/match_details/catch_up'
import { getMatchVideoMap, sectionOf, VIDEO_SECTION } from '@/service/match_details/sections'
import type { TabProps } from '@/service/match_details/tabs'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

/** Loads and refreshes the sections of a dynamic tab. They also reach the match's entry, where pushes follow. */
export abstract class DynamicTabState<Sections> extends BasicUmengState<TabProps> {
  /** The page's record, or the newer one of a pull-down. */
  match: MatDetailModel = this.props.detail
  readonly loader: Loader<Sections> = this.part(
    new Loader<Sections>({
      request: () => (this.loader.value ? this.onRefresh() : this.loadData()),
      isEmpty: (sections) => this.isEmpty?.(sections) ?? false,
    }),
  )

  /** Nothing, like a throw, fails the load. */
  protected abstract read(modeData: unknown): Sections | undefined
  protected isEmpty?(sections: Sections): boolean

  didUpdateProps(old: TabProps) {
    if (old.detail === this.props.detail) return
    this.setState(() => {
      this.match = this.props.detail
    })
  }

  private async loadData(): Promise<Sections | undefined> {
    const data = await loadSections(this.match, this.props.tabId)
    return data && this.read(data.modeData)
  }

  private async onRefresh(): Promise<Sections | undefined> {
    const { matchID, sportType, competitionID: competitionId } = this.match
    const request = new RequestTool().matchDetails
    const fresh = await request.matchInfo(matchID, sportType, { competitionId })
    this.setState(() => {
      this.match = fresh ?? this.match
    })
    const data = await loadSections(this.match, this.props.tabId)
    if (fresh) this._markVideos(data?.modeData)
    return data && this.read(data.modeData)
  }

  private _markVideos(modeData: unknown): void {
    const entry = MatchWebSocketCache.find(this.match.matchID, this.match.sportType)
    const video = sectionOf(modeData, VIDEO_SECTION)
    if (!entry || !video) return
    const { collectionData, playBackData } = getMatchVideoMap(video)
    entry.matchInfo.isHaveCollectVideo = collectionData.length > 0
    entry.matchInfo.isHaveRecord = playBackData.length > 0
    entry.notifyListeners()
  }
}
