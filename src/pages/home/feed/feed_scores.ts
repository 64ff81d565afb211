import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { SocketReconnectedEBModel } from '@/common/events'
import { PageIndexType } from '@/common/page_index_type'
import { DisplayType } from '@/components/display/display_type'
import type { GroupDataModel } from '@/models/content/feed_models'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { ViewState } from '@/platform/view_state'
import { NativeSocketTool } from '@/service/native_socket_tool'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { G } from '@/utils/g'
import { itemsOf, typeOf } from './sections'

const RETRY_MS = 2000
const MATCH_TYPES: (number | undefined)[] = [DisplayType.competitionMatches, DisplayType.hotMatches]

/** The push groups of the matches that the recommend feed shows. */
export class FeedScores extends ViewState {
  private readonly _service = new ScorePushReqService()
  private readonly _joined = new Set<MatchWebSocketCache>()
  private readonly _seen = new WeakSet<MatInfoDataModel>()
  private _stopRetry?: () => void

  initState() {
    this.own(G.eventBus.on(SocketReconnectedEBModel, () => this._rejoin()))
  }

  /** Of each section only the first block counts. */
  join(sections: GroupDataModel[]): void {
    const shown = sections.filter((section) => MATCH_TYPES.includes(typeOf(section))).flatMap(itemsOf)
    // A record that was joined before is older than the pushes since.
    const fresh = shown.flatMap(({ match }) => (match && !this._seen.has(match) ? match : []))
    for (const match of fresh) this._seen.add(match)
    if (fresh.length > 0) this._join(fresh)
  }

  dispose() {
    for (const entry of this._joined)
      if (entry.pageLocation === PageIndexType.homePage) this._service.quitScorePush(entry)
  }

  private _rejoin(): void {
    this._join([...this._joined].map(({ matchInfo }) => matchInfo))
  }

  private _join(matches: MatInfoDataModel[]): void {
    // A match that a list has joined stays that list's, or it would be quit with the feed.
    const listed = matches
      .map(MatchWebSocketCache.find)
      .filter((entry) => entry?.pageLocation === PageIndexType.listPages)
    this._service.joinScorePush(matches, PageIndexType.homePage)
    for (const entry of listed) if (entry) entry.pageLocation = PageIndexType.listPages
    for (const entry of matches.map(MatchWebSocketCache.find)) if (entry) this._joined.add(entry)
    if (this._joined.size > 0 && !NativeSocketTool.isRegistered) {
      this._stopRetry?.()
      this._stopRetry = this.after(RETRY_MS, () => this._rejoin())
    }
  }
}
