/*
 * Fetches a match's own streams, its outside links and the viewer's ratings, and tells the page
 * and the notifier's listeners when they change. The two lists are written into the match record
 * shared with the page, while the ratings stay in this object. A failed request becomes undefined
 * and leaves the present data alone.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import type { LiSourceModel, LiveAuthorRatesModel } from '@/models/live/li_source_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { nextMoment } from '@/platform/moment'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { MatchDetailsModelNoti } from '@/provider/match_details_model_noti'
import { UserModelNoti } from '@/provider/user_model_noti'
import { handOn } from '@/request/reply_news'
import { RequestTool } from '@/request/request_tool'

/** Keeps the match's rooms and outside links in its record, and the viewer's ratings of the streamers. */
export class MatchSources extends ViewState<{ detail: MatDetailModel }> {
  /**
   * Emptied and refilled in place, so a holder of the array keeps seeing the current ratings.
   */
  readonly authorRates: LiveAuthorRatesModel[] = []
  private readonly _request = new RequestTool().matchDetails

  initState() {
    this.own(
      Provider.of(UserModelNoti).identity.addListener(() => {
        // Cleared before the request goes out, so the former user's stars are gone even if the new
        // request fails.
        this.authorRates.length = 0
        void this.getMyLiveAuthorRates()
      }),
    )
  }

  /** The live room of the stream that played last. An outside stream has none. */
  get currentRoomID(): string | undefined {
    const { currentSourceModel, thirdPartySources } = this.props.detail
    const id = currentSourceModel?.sourceID
    return thirdPartySources.some(({ sourceID }) => sourceID === id) ? undefined : id
  }

  /** Answers whether both lists came. One that didn't stays as it was. */
  async load(): Promise<boolean> {
    // Both methods catch their own failures, so one failing can't reject the pair. With [true,
    // false] the answer is false, yet the streams that came are already stored.
    const loaded = await Promise.all([this.getMatchNewLiveSources(), this.getThirdPartyMatchLiveUrls()])
    return loaded.every(Boolean)
  }

  async getMatchNewLiveSources(): Promise<boolean> {
    const { matchID, sportType } = this.props.detail
    // Taken before the request, so the news handed on bears the time of asking and not that of the
    // reply.
    const askedAt = nextMoment()
    const sources = await this._request.getMatchLiveSources({ matchID, sportType }).catch(() => undefined)
    // An empty list passes this check: it is stored, and the match is reported as not streamed.
    if (!sources) return false
    this._store(matchID, { sources })
    // The reply doesn't name the match, and the lists show whether it is streamed.
    handOn(MatInfoDataModel.of({ matchID, sportType, isOnline: sources.length > 0 }), askedAt)
    return true
  }

  async getThirdPartyMatchLiveUrls(): Promise<boolean> {
    const { matchID, sportType } = this.props.detail
    const thirdPartySources = await this._request
      .getMatchLiveUrls({ matchID, sportType })
      .catch(() => undefined)
    if (thirdPartySources) this._store(matchID, { thirdPartySources })
    return thirdPartySources !== undefined
  }

  async getMyLiveAuthorRates(): Promise<void> {
    const { matchID, sportType } = this.props.detail
    // Being async, it gives a promise in both cases. A signed-out viewer gets an empty list, which
    // is still written, unlike a failure.
    const ask = async () =>
      CacheUserTool.user ? this._request.getMyLiveAuthorRates({ matchID, sportType }) : []
    const rates = await this.latest(ask().catch(() => undefined))
    if (!rates) return
    this.authorRates.splice(0, Infinity, ...rates)
    this._tell()
  }

  find(sourceID: string | undefined): LiSourceModel | undefined {
    return this.props.detail.sources?.find((source) => source.sourceID === sourceID)
  }

  /**
   * Puts a new, filtered array into the record; a match without a list gets an empty one.
   */
  remove(sourceID: string | undefined): void {
    const { matchID, sources = [] } = this.props.detail
    this._store(matchID, { sources: sources.filter((source) => source.sourceID !== sourceID) })
  }

  /**
   * A reply may arrive after the page has closed or turned to another match, so the match ID from
   * before the request is compared again. Just the lists passed in are replaced.
   */
  private _store(matchID: number | undefined, lists: Partial<MatDetailModel>): void {
    if (!this.mounted || matchID !== this.props.detail.matchID) return
    Object.assign(this.props.detail, lists)
    this._tell()
  }

  /** The strips in the tabs listen to the notifier. */
  private _tell(): void {
    this.setState()
    Provider.of(MatchDetailsModelNoti).notifyListeners()
  }
}
