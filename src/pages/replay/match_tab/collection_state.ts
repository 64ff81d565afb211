/*
 * Loads a match's full replays and highlights, groups the highlights by side, and tells the
 * surrounding page what can be played and whether it is bought. A load asks for the videos, then
 * for access if one of them is paid, and only then regroups and writes the flags on the match
 * model. Choosing a video passes it to the page together with all lists; the streamers and the
 * user's ratings arrive separately. Access changes, purchases, a new match model and a change of
 * user each refresh the part that depends on them.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { PayByTicketSucceEventModel } from '@/common/events'
import { Loader } from '@/components/lists/loader'
import type { LiSourceModel, LiveAuthorRatesModel } from '@/models/live/li_source_model'
import {
  type CollectVideoModel,
  MatDetailCollectModel,
  type MatDetailCollectVideos,
  MatDetailVideoListModel,
} from '@/models/match/mat_detail_collect_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { MatchDetailsModelNoti } from '@/provider/match_details_model_noti'
import { BtnJianjiNoti } from '@/provider/signal_notis'
import { UserModelNoti } from '@/provider/user_model_noti'
import { readList } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { TicketAccess } from '@/service/ticket_access'
import { DownloadToolBusiness } from '@/utils/files/download_tool_business'
import { G } from '@/utils/g'
import { filtrateVideoList, nameFullReplays, type SideGroups } from './video_groups'

const AFTER_PURCHASE_MS = 300

export interface CollectionProps {
  matchModel: MatDetailModel
  tabID?: string
  onPlayList?: (list: MatDetailVideoListModel) => void
  /** The user's ratings of the streamers. Without them the tab fetches its own. */
  authorRates?: LiveAuthorRatesModel[]
}

/** Without `videos` the server had nothing. */
interface Collection {
  videos?: MatDetailCollectVideos
  isPaid?: boolean
}

export class MatDetailCollectionViewState extends ViewState<CollectionProps> {
  readonly loader: Loader<Collection> = this.part(
    new Loader<Collection>({
      isPersonal: true,
      request: (isQuiet) => this._loadData(isQuiet),
      // Empty differs from failed: a collection without videos is empty, while undefined from the
      // request is a failure.
      isEmpty: ({ videos }) => !videos,
      onLoaded: (collection) => this._didLoad(collection),
    }),
  )
  readonly playing = Provider.of(MatchDetailsModelNoti)
  /** Home and away. */
  sides: SideGroups[] = filtrateVideoList([], this._teamIDs)
  teamIndex = 0
  private readonly _access = Provider.of(TicketAccess)
  /**
   * Must stand after `sides`, whose two entries it mirrors. Each side remembers its own tabs, so a
   * switch of teams and back restores them.
   */
  private readonly _chosenTabs = this.sides.map(() => ({ players: 0, tags: 0 }))
  private _anchors: LiSourceModel[] = []
  private _chosen?: CollectVideoModel
  private _ownRates: LiveAuthorRatesModel[] = []

  get fullReplays(): CollectVideoModel[] {
    return this.loader.value?.videos?.playBacks ?? []
  }

  /** The viewer has bought the match's videos, or none is sold. */
  get isBought(): boolean {
    // Before the first load `isPaid` is undefined, not false, so unknown videos don't count as
    // free.
    return this.loader.value?.isPaid === false || this._access.get(this.props.matchModel, false) === 'open'
  }

  /** Who made the video chosen last. */
  get anchor(): LiSourceModel | undefined {
    // Undefined until something is chosen and its author is among the loaded streamers.
    return this._chosen && this._anchors.find((anchor) => anchor.authorUserID === this._chosen?.authorUserID)
  }

  get authorRates(): LiveAuthorRatesModel[] {
    return this.props.authorRates ?? this._ownRates
  }

  private get _teamIDs() {
    return [this.props.matchModel.homeTeamID, this.props.matchModel.awayTeamID]
  }

  initState(): void {
    const refresh = () => void this.loader.refresh()
    this.own(this.playing.addListener(() => this.setState()))
    this.own(
      this._access.addListener(() => {
        // Before videos are loaded there is nothing to tell the page.
        if (this.loader.value?.videos) this._tellPage()
        this.setState()
      }),
    )
    this.own(Provider.of(UserModelNoti).identity.addListener(() => void this._getMyLiveAuthorRates()))
    this.own(
      G.eventBus.on(
        PayByTicketSucceEventModel,
        ({ isLive }) => isLive || this.after(AFTER_PURCHASE_MS, refresh),
      ),
    )
    void this._getMyLiveAuthorRates()
  }

  didUpdateProps(old: CollectionProps): void {
    if (old.matchModel === this.props.matchModel) return
    // A new model object lacks the flags, so it gets them from the loaded data at once and not
    // only when the quiet reload ends.
    if (this.loader.value?.videos) this._tellPage()
    void this.loader.refreshQuietly()
  }

  selectTeam(index: number): void {
    this.setState(() => (this.teamIndex = index))
  }

  /** The tab of that row on the side shown: the first when a reload has left fewer. */
  tabIndex(row: keyof SideGroups): number {
    // The remembered index isn't overwritten: 2 reads as 0 while there are two tabs, and as 2
    // again once a third is back.
    const index = this._chosenTabs[this.teamIndex][row]
    return index < this.sides[this.teamIndex][row].length ? index : 0
  }

  selectTab(row: keyof SideGroups, index: number): void {
    this.setState(() => (this._chosenTabs[this.teamIndex][row] = index))
  }

  isActive({ id }: CollectVideoModel): boolean {
    // Without the first check a video without an ID would pass for active while `activeID` is
    // undefined.
    return id !== undefined && id === this.playing.activeID
  }

  playReplay(video: CollectVideoModel): void {
    // Title tab 0 stands for the replays, so the sides follow as 1 for home and 2 for away.
    this._play(video, 0, 0)
  }

  playHighlight(video: CollectVideoModel, row: keyof SideGroups): void {
    const { tags } = this.sides[this.teamIndex]
    // From the tags row it is the tab shown. From the players row it is the last tag that lists
    // the video, and -1 for none becomes 0 below.
    const tag =
      row === 'tags'
        ? this.tabIndex(row)
        : tags.findLastIndex(({ videos }) => videos?.some(({ id }) => id === video.id))
    this._play(video, this.teamIndex + 1, Math.max(tag, 0))
  }

  async download({ url, title, id, paid }: CollectVideoModel): Promise<void> {
    // Taken from the loaded section, so nothing can be downloaded before a load has brought its
    // match.
    const match = this.loader.value?.videos?.match
    if (!match) return G.toast('下载失败')
    // The server would sign it as the free preview, and the whole file would come.
    if (paid && !this.isBought) return G.toast('购买后才能下载该视频')
    const { matchID, sportType } = match
    const visitMap = {
      st: sportType,
      compid: match.competitionID,
      sid: match.seasonID,
      mthid: matchID,
      vid: id,
    }
    await DownloadToolBusiness.checkVideoReDownload(url, title, { matchID, sportType, visitMap })
  }

  private _play(video: CollectVideoModel, hScreenTitleTab: number, currentFeaturedTab: number): void {
    // Choosing the video that is already playing must not start it again.
    if (this.isActive(video)) return
    this.setState(() => (this._chosen = video))
    const [home, away] = this.sides
    // The page gets every list and not just the video, because the two tab numbers are positions
    // within them.
    const lists = { playBacks: this.fullReplays, homeTagVideos: home.tags, awayTagVideos: away.tags }
    this.props.onPlayList?.(
      new MatDetailVideoListModel(video.toMatchDetailVideo(), {
        ...lists,
        hScreenTitleTab,
        currentFeaturedTab,
      }),
    )
  }

  private async _loadData(inBackground: boolean): Promise<Collection | undefined> {
    const { tabID, matchModel } = this.props
    const { matchID, sportType } = matchModel
    const request = new RequestTool().matchDetails
    const data = await request.matchDetail({ matchID, sportType, tabID }, { inBackground })
    // A reply without data keeps what is shown. On the first load it gives a collection without
    // videos, which the loader takes as empty.
    if (!data) return this.loader.value ?? {}
    const videos = readList(MatDetailCollectModel, data.modeData)?.[0]?.videos
    // A section without videos is reported as a failure.
    if (!videos) return undefined
    // Not awaited, so the videos don't wait for the streamers, and a failure there is only logged.
    this._loadAnchors().catch(console.warn)
    const { playBacks = [], collectVideos = [] } = videos
    nameFullReplays(playBacks)
    // One paid video among many is enough.
    const isPaid = [...playBacks, ...collectVideos].some((video) => video.paid)
    // Awaited before the collection is returned, so that `_didLoad` tells the page with the access
    // already known.
    if (isPaid) await this._access.ask(this.props.matchModel, false)
    return { videos, isPaid }
  }

  private _didLoad({ videos }: Collection): void {
    if (!videos) return
    // Tags and players are replaced separately: an empty group keeps the previous one, read from
    // `sides` before the assignment.
    this.sides = filtrateVideoList(videos.collectVideos ?? [], this._teamIDs).map(
      ({ tags, players }, side) => ({
        tags: tags.length ? tags : this.sides[side].tags,
        players: players.length ? players : this.sides[side].players,
      }),
    )
    this._tellPage()
  }

  private _tellPage(): void {
    const { matchModel } = this.props
    // Written even when there is no video, whereas `clipAvailable` is only ever set to true here
    // and stays so.
    matchModel.videoPurchased = this.isBought
    if (this.fullReplays.length === 0 && this.sides.every(({ tags }) => tags.length === 0)) return
    matchModel.clipAvailable = true
    Provider.of(BtnJianjiNoti).notifyListeners()
  }

  private async _loadAnchors(): Promise<void> {
    const { matchID, sportType } = this.props.matchModel
    const request = new RequestTool().matchDetails.getMatchAuthorLiveRecord({ matchID, sportType })
    // No answer counts as no streamers. The field is set outside `setState`, hence the call after
    // it.
    this._anchors = (await this.latest(request, 'anchors')) ?? []
    this.setState()
  }

  private async _getMyLiveAuthorRates(): Promise<void> {
    // Ratings from the props win, and an empty list counts as given.
    if (this.props.authorRates) return
    const { matchID, sportType } = this.props.matchModel
    const { matchDetails } = new RequestTool()
    // Without a signed-in user no request is sent and the list ends up empty. A failed request
    // empties it too, so the ratings of a previous user don't stay.
    const asking = CacheUserTool.user && matchDetails.getMyLiveAuthorRates({ matchID, sportType })
    const rates = await this.latest(
      Promise.resolve(asking).catch(() => undefined),
      'rates',
    )
    this.setState(() => (this._ownRates = rates ?? []))
  }
}
