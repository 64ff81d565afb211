/*
 * Decides what the match page's player shows and when a stream starts by itself. A stream, a
 * replay or a play handed over by the floating window ends up in the play flow, which calls back
 * here to show the player and record the start. Loaded sources come in through one method that
 * starts the first stream, withdraws a paywall or offers the streams for sale. Near or during the
 * match the sources are searched again at intervals. The current stream is written into the shared
 * match record, from which the chat, the likes and the replay buttons are kept in step.
 */
import { LiveRoomLikeSocketRegisterEbModel } from '@/common/events'
import { MatStateType } from '@/common/match_status'
import { followLikes } from '@/components/chat/follow_likes'
import { FloatPlayModel } from '@/models/live/float_play_model'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { LiSourceModel } from '@/models/live/li_source_model'
import type { MatDetailVideoListModel } from '@/models/match/mat_detail_collect_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { serverNow } from '@/platform/clock'
import type { Json } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { MatchDetailsModelNoti } from '@/provider/match_details_model_noti'
import { MatchJianjiShiftNoti } from '@/provider/signal_notis'
import { LIVE_RETRY_TEXTS, type Play, PlayFlow } from '@/service/play_flow'
import { WatchTime } from '@/service/watch_time'
import { PlayerFromPageType, UIState } from '@/txplayer/ui_state'
import { VideoPlayerView } from '@/txplayer/video_player_view'
import { ChatTools } from '@/utils/chat/chat_tools'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { StyleUtil } from '@/utils/look/style_util'
import { StatUtil } from '@/utils/stats/stat_util'
import { TimeTool } from '@/utils/text/time_tool'
import type { MatDetailViewState } from '../mat_details_state'
import { MatchSources } from './match_sources'
import { PlayerButtons } from './player_buttons'
import { SideListState } from './side_list_state'

const HOUR_MS = 3_600_000
const LOOK_AGAIN_MS = 30_000

interface MatchPlay extends Play {
  id?: string
  /** Of a video. A stream is named after its match. */
  title?: string
  source?: LiSourceModel
}

/**
 * Before kick-off, the window is an hour either way: for 19:00 it runs from just after 18:00 to
 * just before 20:00, which covers a late status change. A date that can't be parsed counts as time
 * 0, far outside it.
 */
function _isStreamTime({ matchStatus, date }: MatDetailModel): boolean {
  const wait = (TimeTool.tryParse(date)?.getTime() ?? 0) - serverNow()
  return (
    matchStatus === MatStateType.playing || (matchStatus === MatStateType.noStart && Math.abs(wait) < HOUR_MS)
  )
}

/**
 * Cuts "/a.flv?sign=1" down to "/a.flv"; a missing address gives an empty string.
 */
const _withoutQuery = (url = '') => url.split('?')[0]

/** The match page's player, and what it plays. */
export class MatchVideo extends ViewState<MatDetailViewState> {
  /** The player lies over the header. */
  isShown = false
  /** The stream or video that the player has. */
  currentVideoID?: string
  readonly buttons: PlayerButtons = this.part(new PlayerButtons(this.props))
  /**
   * Has to be built before the player, which takes it, and the player before the flow. The
   * callbacks are arrow functions because the flow they use doesn't exist yet at this point.
   */
  readonly ui = UIState.of({
    showFullFillScreen: true,
    showShareButton: true,
    showVideoTitle: true,
    centerButtonSize: StyleUtil.w(64),
    fromPageType: PlayerFromPageType.matchDetail,
    refreshPlayCallBack: () => this.flow.refresh(),
    liveStartedCallback: () => void this.buttons.offerSupport(),
    onTapExchangeFullScreen: () => this.buttons.exchangeMode(),
  })
  readonly player: VideoPlayerView = new VideoPlayerView('100%', this.ui, '100%', {
    onBackClicked: () => this.stepBack(),
    onPlayPosition: () => this._watchTime.onPlayPosition(),
    onPlayerOrientationChanged: (isLandscape) => this._onTurned(isLandscape),
    onChangeRatio: (templete) => this.flow.changeDefinition(templete),
    onShareClicked: () => this.buttons.share(),
    onReportClicked: () => this.buttons.showReportDialog(),
    onTapGiftFullScreen: () => this.buttons.showGifts(),
    buildDataView: () => this.buttons.buildDataView(),
    refreshViewData: () => this.props.refresh(),
  })
  readonly flow: PlayFlow<MatchPlay> = this.part(
    new PlayFlow<MatchPlay>({
      player: this.player,
      retryTexts: LIVE_RETRY_TEXTS,
      isPlayerShown: () => this.isShown,
      onPaywall: (play) => this._show(play),
      onStart: (play) => this._onStart(play),
      // A stream needs the page's data again when access changes, while a video can simply be
      // played once more.
      onAccessChanged: (play) => (play.isLive ? this.props.reloadAndPlay() : void this.flow.play(play)),
    }),
  )
  readonly sources: MatchSources = this.part(new MatchSources(this.props))
  readonly sideList: SideListState = this.part(new SideListState(this))
  private readonly _watchTime: WatchTime = this.part(new WatchTime(this))
  private readonly _playing = Provider.of(MatchDetailsModelNoti)
  /**
   * True after any play, restore or stop, so that a later load doesn't start a stream over the
   * viewer's choice.
   */
  private _isAutoPlayDone = false
  private _leaveLikes?: () => void

  private get _match(): MatDetailModel {
    return this.props.detail
  }

  /** Only these are sold. Without any, the outside links are free. */
  private get _hasOwnStreams(): boolean {
    return Boolean(this._match.sources?.length)
  }

  initState() {
    this.own(
      G.eventBus.on(FloatPlayModel, (model) => {
        const { matchID, sportType } = this._match
        // Both values must agree before a floating play is taken back; a match ID alone isn't
        // accepted.
        if (model.matchID === matchID && model.sportType === sportType) this.restorePlay(model)
      }),
    )
    this.every(LOOK_AGAIN_MS, () => void this._lookForStreams())
    const { floatModel } = this.props.props.args
    if (floatModel) this.restorePlay(floatModel)
  }

  dispose() {
    // The page below may have started its own video meanwhile.
    if (this.isShown && this._playing.activeID === this.currentVideoID) this._playing.resetLivePlaySate()
    this.player.release()
  }

  /**
   * Read at the moment of recording, so currentVideoID must still name the video that the record
   * is about.
   */
  visitMap(): Json {
    const { sportType: st, competitionID: compid, seasonID: sid, matchID: mthid } = this._match
    const id = this.currentVideoID
    return { st, compid, sid, mthid, vid: id, playid: id, liveid: id }
  }

  /** The next load starts the stream, even when the page has done so before. */
  allowAutoPlay(): void {
    this._isAutoPlayDone = false
  }

  /** After each load of the match's sources. The first stream starts by itself, if it may. */
  onSourcesLoaded({ mayStart }: { mayStart: boolean }): void {
    const { sources = [] } = this._match
    const { sourceID } = this.props.props.args
    // The stream asked for by the route wins. If it isn't in the list, the first source with isWeb
    // 1 is taken: for 7b with just 7a loaded, that is 7a if it is so marked.
    const source = this.sources.find(sourceID) ?? sources.find(({ isWeb }) => isWeb === 1)
    if (source && mayStart && !this._isAutoPlayDone) {
      this.playSource(source)
      return
    }
    // Its paywall goes with a stream that is over, and comes back with it.
    if (this.flow.isSellingLive && !this._hasOwnStreams) {
      if (this.ui.isLandscape) this.player.exitFullscreenMode()
      this.stop()
      // Must follow stop(), which marks the automatic start as done; the other way round, the
      // returning stream wouldn't start.
      this.allowAutoPlay()
    }
    this.flow.offerStreams(this._hasOwnStreams ? this._match : undefined)
    // The floating window hands back a stream before its room is known.
    const playing = this.ui.isLive && this.sources.find(this.currentVideoID)
    // Fills the gap once the sources are known, and leaves a current source that is already set
    // untouched.
    if (playing && !this._match.currentSourceModel) this._updateCurrentSourceModel(playing)
  }

  playSource(source: LiSourceModel): void {
    this._play({ id: source.sourceID, url: _withoutQuery(source.sourceUrl), isLive: true, source })
  }

  playVideo(lists: MatDetailVideoListModel): void {
    const { id, playUrl: url, playName: title, isOurSource, isLive, paid } = lists.video
    // Both refusals come before the side list is taken over, so what is playing and its list stay
    // as they are.
    if (!url) return
    if (isOurSource !== 1) {
      G.toast('网络直播尚未接入，请观看其它视频')
      return
    }
    this.sideList.takeOver(lists)
    // A live row missing from the loaded sources gets a makeshift source, so that the chat and
    // likes still follow it. A replay gets none, and the last stream stays the current source.
    const source = isLive
      ? (this.sources.find(id) ?? LiSourceModel.of({ sourceID: id, sourceUrl: url }))
      : undefined
    this._play({ id, url, title, isLive, paid, source })
  }

  restorePlay(model: FloatPlayModel): void {
    // Set first, or the page's first load would start its own stream over the restored one.
    this._isAutoPlayDone = true
    model.roomID = this.props.props.args.liveRoomID ?? model.roomID
    const { videoID: id, title, isLive = false } = model
    const source = isLive ? this.sources.find(id) : undefined
    const url = _withoutQuery(source?.sourceUrl ?? model.url)
    // Before the sources are loaded the play counts as free; onSourcesLoaded offers the streams to
    // the flow once they are known.
    const play = { id, title, isLive, source, url, match: this._match, isFree: !this._hasOwnStreams }
    // The player is shown before the flow takes over the handed-on model.
    this._show(play)
    this.flow.restore(model, play)
  }

  /** Leaves landscape, or else the video. Answers false when there was neither. */
  stepBack(): boolean {
    // The false answer tells the caller that Back wasn't used up here.
    if (!this.isShown) return false
    if (this.ui.isLandscape) this.player.exitFullscreenMode()
    else this.stop()
    return true
  }

  /**
   * Also keeps the search for streams from starting the video again. The leave function stays
   * stored after its call, so it has to bear being called twice.
   */
  stop(): void {
    this._isAutoPlayDone = true
    this.flow.stop()
    this.flow.retryCount = 0
    this._leaveLikes?.()
    // Needs the old isShown, so it runs before the flag is cleared; with no player up, another
    // page's mark is left alone.
    if (this.isShown) this._playing.setPlaying(false)
    this.setState(() => (this.isShown = false))
  }

  /** The page above may have marked a video of its own. */
  comeBack(): void {
    if (this.isShown) this._playing.setPlaying(true, this.currentVideoID)
    void this._lookForStreams()
  }

  /** Streamers come late, or one after the other, and no push tells of them. */
  private async _lookForStreams(): Promise<void> {
    if (!this.isInFront || NetStateTool.isOffline || !_isStreamTime(this._match)) return
    // Joined into text to compare the lists cheaply: "7a" turning into "7a,7b" is a change, and so
    // is an unloaded list becoming an empty one.
    const idsOf = () => this._match.sources?.map(({ sourceID }) => sourceID).join()
    const before = idsOf()
    await this.latest(this.sources.load())
    // Even an unchanged list is passed on while nothing has started yet, since the page may have
    // been busy the last time.
    if (idsOf() !== before || !this._isAutoPlayDone) this.onSourcesLoaded({ mayStart: this.props.isIdle })
  }

  private _play(play: MatchPlay): void {
    this._isAutoPlayDone = true
    this.flow.retryCount = 0
    // The match and the price rule come after the spread, so they override whatever the play
    // carried.
    void this.flow.play({ ...play, match: this._match, isFree: !this._hasOwnStreams })
  }

  private _show({ id, source }: MatchPlay): void {
    // Flushed while currentVideoID still names the former video, so that its watch time isn't
    // booked on the new one.
    this._watchTime.flush()
    this.currentVideoID = id
    // The old group is left before the new source registers its own leave function; later, this
    // call would leave the new group instead.
    this._leaveLikes?.()
    if (source) this._updateCurrentSourceModel(source)
    this._playing.setPlaying(true, id)
    this.setState(() => (this.isShown = true))
  }

  private _onStart(play: MatchPlay): void {
    this._show(play)
    const { matchID, sportType, homeTeamName, awayTeamName, competitionName = '' } = this._match
    // Without both team names the competition's name stands in, or an empty title if that is
    // missing too.
    const sides = homeTeamName && awayTeamName ? `${homeTeamName} VS ${awayTeamName}` : competitionName
    const roomID = this.props.props.args.liveRoomID
    this.player.refreshUI({
      videoTitle: (!play.isLive && play.title) || sides,
      floatModel: FloatPlayModel.of({ sportType, matchID, roomID, videoID: play.id }),
    })
    StatUtil.visitRecord(play.isLive ? '比赛详情直播' : '比赛详情集锦回放', { arguments: this.visitMap() })
  }

  private _updateCurrentSourceModel(source: LiSourceModel): void {
    this._match.currentSourceModel = source
    // An empty definition also falls back to "hd", not just a missing one.
    this.ui.templete = source.templete || 'hd'
    ChatTools.getInstance().liveID = source.sourceID
    // The replay buttons listen to this, because the record is changed in place and gives them no
    // new prop.
    Provider.of(MatchJianjiShiftNoti).notifyListeners()
    this._registerLikes(source)
  }

  private _registerLikes(source: LiSourceModel): void {
    const { sourceID: id, authorUserID: userID, authorName, authorPhoto, openTime: lastPlayTime } = source
    if (!id) return
    // Owned as well as stored, so the group is left on unmounting even if no other video follows.
    this._leaveLikes = this.own(followLikes(id))
    const author = { userID, authorName, authorPhoto }
    const liveRoom = LiRoomDetailDataModel.of({ id, roomID: id, lastPlayTime, likeCount: 0, ...author })
    this.ui.likeLiveRoomDetail = liveRoom
    G.eventBus.fire(LiveRoomLikeSocketRegisterEbModel.of({ liveRoom }))
  }

  /**
   * Both the chat input and the side list are closed on a turn in either direction; gestures are
   * enabled in landscape only.
   */
  private _onTurned(isLandscape: boolean): void {
    this.props.chat.hideInput()
    this.sideList.expand(false)
    this.player.refreshUI({ enableGesture: isLandscape })
    this._playing.updateVideoPlayOrientation()
  }
}
