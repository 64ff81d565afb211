/*
 * Keeps which tab and tag of the side list are chosen and derives the rows from them. Lists enter
 * through takeOver and leave through listsAround, which writes the position into the same two
 * fields that takeOver reads.
 */
import { MatDetailVideoListModel, type TagsCollectModel } from '@/models/match/mat_detail_collect_model'
import type { MatDetailVideoModel } from '@/models/match/mat_detail_video_model'
import { ViewState } from '@/platform/view_state'
import type { VideoPlayerView } from '@/txplayer/video_player_view'

export const SideTab = { replays: 0, home: 1, away: 2 }

/** The replays and highlights beside the player in landscape. */
export class SideListState extends ViewState<{ player: VideoPlayerView }> {
  tab = SideTab.replays
  tagIndex = 0
  isExpanded = false
  /**
   * Undefined until the first takeOver; tags and rows are empty until then.
   */
  private _lists?: MatDetailVideoListModel

  get tags(): TagsCollectModel[] {
    if (this.tab === SideTab.replays) return []
    return (this.tab === SideTab.home ? this._lists?.homeTagVideos : this._lists?.awayTagVideos) ?? []
  }

  get rows(): MatDetailVideoModel[] {
    // Replays have no tags and come straight from playBacks. For a team without tags, at(0) gives
    // undefined and the rows are empty.
    const videos = this.tab === SideTab.replays ? this._lists?.playBacks : this.tags.at(this.tagIndex)?.videos
    return (videos ?? []).map((video) => video.toMatchDetailVideo())
  }

  takeOver(lists: MatDetailVideoListModel): void {
    this._lists = lists
    this.select(lists.hScreenTitleTab, lists.currentFeaturedTab)
  }

  select(tab: number, tagIndex = 0): void {
    this.tab = tab
    // The tab must be set first, because tags depends on it. With three tags, index 2 is kept,
    // while 3 or -1 is not in the array and becomes 0.
    this.tagIndex = tagIndex in this.tags ? tagIndex : 0
    this.setState()
  }

  /** The controls, and the list with them, stay while the user looks through it. */
  expand(isExpanded: boolean): void {
    this.isExpanded = isExpanded
    this.props.player.refreshUI({ keepControlsVisible: isExpanded })
    this.setState()
  }

  listsAround(row: MatDetailVideoModel): MatDetailVideoListModel {
    const { homeTagVideos, awayTagVideos, playBacks } = this._lists ?? {}
    const position = { hScreenTitleTab: this.tab, currentFeaturedTab: this.tagIndex }
    return new MatDetailVideoListModel(row, { homeTagVideos, awayTagVideos, playBacks, ...position })
  }
}
