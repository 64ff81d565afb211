/*
 * Gives the dynamic tabs of the sports a common way to load their sections and refresh them. The
 * loader asks for the sections alone the first time; later it asks for the match's record first
 * and then for the sections of that newer match. Subclasses turn the raw reply into their own
 * sections through `read` and may say when these count as empty.
 */
import { Loader } from '@/components/lists/loader'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { nextMoment } from '@/platform/moment'
import { handOn } from '@/request/reply_news'
import { RequestTool } from '@/request/request_tool'
import { loadSections } from '@/service/match_details/catch_up'
import { getMatchVideoMap, sectionOf, VIDEO_SECTION } from '@/service/match_details/sections'
import type { TabProps } from '@/service/match_details/tabs'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

/** The match's own record doesn't tell the lists of its videos. */
function _tellVideos({ matchID, sportType }: MatDetailModel, modeData: unknown, askedAt: number): void {
  // A reply without the video section says nothing about videos, so the marks are left alone
  // instead of being set to false.
  const video = sectionOf(modeData, VIDEO_SECTION)
  if (!video) return
  const { collectionData, playBackData } = getMatchVideoMap(video)
  const isHaveCollectVideo = collectionData.length > 0
  const isHaveRecord = playBackData.length > 0
  handOn(MatInfoDataModel.of({ matchID, sportType, isHaveCollectVideo, isHaveRecord }), askedAt)
}

/** Loads and refreshes the sections of a dynamic tab. They also reach the match's entry, where pushes follow. */
export abstract class DynamicTabState<Sections> extends BasicUmengState<TabProps> {
  /** The page's record, or the newer one of a pull-down. */
  match: MatDetailModel = this.props.detail
  readonly loader: Loader<Sections> = this.part(
    new Loader<Sections>({
      // The choice hangs on the value, not on a count of calls: after a failed first load there is
      // still none, so the next try is a first load again.
      request: (isQuiet) => (this.loader.value ? this.onRefresh(isQuiet) : this.loadData(isQuiet)),
      isEmpty: (sections) => this.isEmpty?.(sections) ?? false,
    }),
  )

  /** Nothing, like a throw, fails the load. */
  protected abstract read(modeData: unknown): Sections | undefined
  protected isEmpty?(sections: Sections): boolean

  didUpdateProps(old: TabProps) {
    // A redraw with the same record must not undo the newer match that a refresh has stored.
    if (old.detail === this.props.detail) return
    this.setState(() => {
      this.match = this.props.detail
    })
  }

  private async loadData(inBackground: boolean): Promise<Sections | undefined> {
    const data = await loadSections(this.match, this.props.tabID, inBackground)
    return data && this.read(data.modeData)
  }

  private async onRefresh(inBackground: boolean): Promise<Sections | undefined> {
    const { matchID, sportType, competitionID } = this.match
    const request = new RequestTool().matchDetails
    const fresh = await request.matchInfo({ matchID, sportType }, { competitionID, inBackground })
    this.setState(() => {
      // When no record comes back, the one at hand stays and the sections are still loaded for it.
      this.match = fresh ?? this.match
    })
    // Taken before the sections are asked for, so the video marks carry the time of the question
    // and not that of the answer.
    const askedAt = nextMoment()
    const data = await loadSections(this.match, this.props.tabID, inBackground)
    if (fresh) _tellVideos(fresh, data?.modeData, askedAt)
    return data && this.read(data.modeData)
  }
}
