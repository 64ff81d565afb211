/*
 * Runs the replay page: it picks the video to play, hands it to the play flow and answers for
 * sharing, retries and visit records. The opened item, a tapped one and one found in the list all
 * pass through `_updateData`, which completes the entry's match, makes it the current item and
 * plays it. Whose page it is, read from the route's flags, decides the visit's fields, the retry
 * question and whether the match's list is awaited first.
 */
import { ShareMenuDisplayStatus } from '@/components/share/share_options'
import { ReplayPageState } from '@/components/video/replay_page_state'
import { VideoListState } from '@/components/video/video_list_state'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import type { Json } from '@/platform/model'
import type { Reply } from '@/request/reply'
import { RequestConstUrl } from '@/request/request_const_url'
import { RequestTool } from '@/request/request_tool'
import type { CollectReplayData } from '@/routes/entity/match_routers'
import { PlayFlow } from '@/service/play_flow'
import { G } from '@/utils/g'
import { StatUtil } from '@/utils/stats/stat_util'

const VIDEO_ADVERTS = 2
/**
 * Indexed by the route's `videoType`: 0 gives '锦集', 1 gives '回放', and other values fall back to
 * '视频'.
 */
const KIND_WORDS = ['锦集', '回放']

export class CollectReplayViewState extends ReplayPageState<{ args: CollectReplayData }> {
  currentItem = this.props.args.item
  titleExpanded = false
  readonly flow: PlayFlow = this.part(
    new PlayFlow({
      player: this.playerView,
      overlay: true,
      retryTexts: {
        question: (reply) => this._retryQuestion(reply),
        gaveUp: '重试3次失败，请观看其它视频',
      },
      onStart: () => {
        // A video that starts clears the failures counted so far, so they don't shorten the
        // retries of a later one.
        this.flow.retryCount = 0
        this.uiState.enableGesture = true
        StatUtil.visitRecord('集锦回放', { arguments: this._getVisitMap() })
      },
    }),
  )
  readonly videos = this.part(new VideoListState({ source: this.props.args }))

  getName() {
    return this._owner === 'organization' ? 'OrganizCollectReplay' : 'CollectReplayView'
  }

  /** Whose videos these are. */
  private get _owner() {
    // The flags are tested in order, organisation first and then player, team and match. With none
    // set the owner is a competition.
    const { isPlayer, isTeam, isMatch, isOrganization } = this.props.args
    if (isOrganization) return 'organization'
    return isPlayer ? 'player' : isTeam ? 'team' : isMatch ? 'match' : 'competition'
  }

  initState(): void {
    const { id, sportType, item } = this.props.args
    if (this._owner === 'match' || this._owner === 'competition') {
      const subject = this._owner === 'match' ? { matchID: id } : { competitionID: id }
      // Not awaited, so the adverts can't hold up the video.
      void new RequestTool().match.getLivePlayerAdvertising(VIDEO_ADVERTS, { ...subject, sportType })
    }
    // Without an item nothing plays until one is chosen from the list.
    if (!item) return
    if (this._owner === 'match' && item.mediaList?.[0]?.paid === undefined) this._playWhenListed(item)
    else this._updateData(item)
  }

  protected buttons() {
    return { showShareButton: true, showTvButton: true }
  }

  /** Saving a preview would give the whole video away. */
  protected override onShareClicked(isLive: boolean, url: string): void {
    this.shareMenu(!isLive && !this.uiState.tryToWatchVideoModel, url)
  }

  choose(entry: DisDataModel): void {
    this.flow.stop()
    this._updateData(entry)
  }

  toggleTitle(): void {
    this.setState(() => (this.titleExpanded = !this.titleExpanded))
  }

  /**
   * Without the download entry the menu gets no visit map either. The link names the video playing
   * now, not the one the page was opened with.
   */
  shareMenu(showDownload: boolean, videoUrl: string): void {
    const item = this.currentItem
    G.showShareMenu({
      text: '快人一步,来Korvel看比赛直播',
      title: item?.title,
      url: `${RequestConstUrl.getCollectReplayShareUrl()}?contentid=${encodeURIComponent(item?.contentID ?? '')}`,
      videoUrl,
      videoTitle: item?.mediaList?.[0]?.title,
      shareSourceDetails: item,
      visitMap: showDownload ? this._getVisitMap() : undefined,
      menuDisplayStatus: ShareMenuDisplayStatus.of({ showDownload }),
    })
  }

  private _updateData(entry: DisDataModel): void {
    const { id, sportType, item } = this.props.args
    // A link names the match only in the route's argument.
    entry.match ??= MatInfoDataModel.of({ matchID: this._owner === 'match' ? id : undefined, sportType })
    // A chosen entry takes over the value of the opened item, even when that is undefined.
    entry.match.compVIPID = item?.match?.compVIPID
    const match = entry.match.toMatchDetails()
    if (this._owner !== 'organization') match.competitionID = id
    const { videoUrl: url = '', paid } = entry.mediaList?.[0] ?? {}
    const isSharedPassword = this._owner === 'competition' || this._owner === 'organization'
    const competitionID = isSharedPassword ? id : undefined
    // Set before playing starts, because the visit recorded in `onStart` reads the current item.
    this.setState(() => (this.currentItem = entry))
    void this.flow.play({ url, isLive: false, paid, match, competitionID })
  }

  /** A link doesn't say whether its video is paid; the match's list does. */
  private _playWhenListed(item: DisDataModel): void {
    const { list } = this.videos
    // Listens until the first phase other than loading, then stops, so that later loads of the
    // list don't start the video again. A failed load ends the wait too.
    const stop = this.own(
      list.addListener(() => {
        if (list.phase === 'loading') return
        stop()
        const listed = list.items.find(({ contentID }) => contentID === item.contentID)
        // The listed entry is used only when it says that the video is paid. In all other cases,
        // not found included, the opened item plays.
        this._updateData(listed?.mediaList?.[0]?.paid ? listed : item)
      }),
    )
  }

  /** Only an organisation's page offers to try again after a refusal. */
  private _retryQuestion(reply: Reply | undefined): string | undefined {
    // Without a reply every owner's page asks. For `videoType` 1 the text is then '回放播放失败！是否重试？'.
    if (reply && this._owner !== 'organization') return undefined
    const failure = `${KIND_WORDS[this.props.args.videoType] ?? '视频'}播放失败`
    return `${reply?.msg || failure}！是否重试？`
  }

  private _getVisitMap(): Json {
    const { id, sportType, item } = this.props.args
    const owner = {
      player: { pid: id },
      team: { tid: id },
      match: { mthid: id },
      competition: { mthid: item?.match?.matchID ?? null, compid: id },
      organization: { compid: id },
    }[this._owner]
    // An organisation's visits all count for the video that the page was opened with.
    const contentID =
      this._owner === 'organization' ? item?.mediaList?.[0]?.contentID : this.currentItem?.contentID
    return { st: sportType, ...owner, vid: contentID, playid: contentID }
  }
}
