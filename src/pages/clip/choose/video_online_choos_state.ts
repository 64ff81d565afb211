import { SportType } from '@/common/sport_type'
import { VideoListState } from '@/components/video/video_list_state'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { Platform } from '@/platform/host'
import { CollectReplayData, type VideoEditPageRouter } from '@/routes/entity/match_routers'
import { PlayFlow } from '@/service/play_flow'
import { UIState } from '@/txplayer/ui_state'
import { VideoPlayerView } from '@/txplayer/video_player_view'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { StyleUtil } from '@/utils/look/style_util'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { StatUtil } from '@/utils/stats/stat_util'

const REPLAYS = 1
const PREPARING_MS = 2000

export class VideoOnlineChoosViewState extends BasicUmengState<{ args: VideoEditPageRouter }> {
  selectedItem?: DisDataModel
  /** Of the chosen replay, once it may be played. */
  private _authorizedUrl?: string
  readonly clipSeconds = this.props.args.match?.sportType === SportType.football ? 30 : 15
  readonly uiState = UIState.of({
    centerButtonSize: StyleUtil.w(64),
    showTvButton: false,
    safeTop: !Platform.isIOS,
    refreshPlayCallBack: () => this.flow.refresh(),
  })
  readonly playerView = new VideoPlayerView(
    StyleUtil.w(750) / StyleUtil.video_h_w_rate,
    this.uiState,
    '100%',
    {
      onBackClicked: () => {
        if (this.uiState.isLandscape) this.playerView.exitFullscreenMode()
        else this.close()
        return true
      },
      onPlayerOrientationChanged: (isLandscape) =>
        this.playerView.refreshUI({
          enableGesture: true,
          safeTop: isLandscape && !Platform.isIOS,
          showShareButton: false,
          showTvButton: false,
        }),
      onPlayButtonClicked: (isPlaying) => {
        const [first] = this.videos.list.items
        if (!this.selectedItem && first) {
          this.choose(first)
          return true
        }
        if (!isPlaying && NetStateTool.currentState === 'mobile') G.showMobileNetRemind({ gravity: 'top' })
        return false
      },
    },
  )
  readonly flow: PlayFlow = this.part(
    new PlayFlow({
      player: this.playerView,
      overlay: true,
      retryTexts: {
        question: (reply) => `${reply?.msg || '回放播放失败'}！是否重试？`,
        gaveUp: '重试3次失败，请观看其它视频',
      },
      onStart: (_, address) => {
        this._authorizedUrl = address
        this.flow.retryCount = 0
        this.uiState.enableGesture = true
        StatUtil.visitRecord('集锦回放', { arguments: {} })
      },
    }),
  )
  readonly videos = this.part(
    new VideoListState({
      source: CollectReplayData.of({
        isMatch: true,
        id: this.props.args.match?.matchID,
        sportType: this.props.args.match?.sportType,
        videoType: REPLAYS,
      }),
    }),
  )

  getName() {
    return 'VideoOnlineChoosView'
  }

  override onWillPop(): boolean {
    if (!this.uiState.isLandscape) return true
    if (!this.uiState.isLock) this.playerView.exitFullscreenMode()
    return false
  }

  override dispose(): void {
    if (this.uiState.isLandscape) this.playerView.exitFullscreenMode()
    this.playerView.stop()
    this.playerView.release()
  }

  choose(entry: DisDataModel): void {
    const { match } = this.props.args
    this.flow.stop()
    this._authorizedUrl = undefined
    this.setState(() => (this.selectedItem = entry))
    const url = entry.mediaList?.[0]?.videoUrl ?? ''
    // Whoever may cut has bought the match's videos.
    void this.flow.play({ url, isLive: false, match, competitionId: match?.competitionID })
  }

  async cut(): Promise<void> {
    const { clipSeconds, props } = this
    if (!this.selectedItem) return void G.toast('请选择视频')
    const playUrl = this._authorizedUrl
    if (!playUrl) return void G.toast('该视频未能播放，请选择其它视频')
    const endSecond = Math.ceil(this.uiState.currentPosition / 1000)
    if (endSecond < clipSeconds) return void G.toast(`当前视频时间不能少于${clipSeconds}秒`)
    this.playerView.pause()
    await this.run(() => G.sleep(PREPARING_MS), { key: 'cut' })
    if (!this.mounted) return
    Object.assign(props.args, { playUrl, endSecond, startSecond: endSecond - clipSeconds })
    G.pushNamed('/videoJoinPublish', props.args)
  }
}
