/*
 * Plays a match's replays and cuts a clip that ends at the current position. choose starts a
 * replay through the flow, whose onStart delivers the address that may be played; until then cut
 * refuses. A successful cut writes the address and the range into the page's own arguments and
 * passes them on to the publish page.
 */
import { SportType } from '@/common/sport_type'
import { ReplayPageState } from '@/components/video/replay_page_state'
import { VideoListState } from '@/components/video/video_list_state'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { whileHere } from '@/platform/navigator'
import { CollectReplayData, type VideoEditPageRouter } from '@/routes/entity/match_routers'
import { PlayFlow } from '@/service/play_flow'
import { G } from '@/utils/g'
import { StatUtil } from '@/utils/stats/stat_util'

const REPLAYS = 1
const PREPARING_MS = 2000

export class VideoOnlineChoosViewState extends ReplayPageState<{ args: VideoEditPageRouter }> {
  selectedItem?: DisDataModel
  /** Of the chosen replay, once it may be played. */
  private _authorizedUrl?: string
  /**
   * Later initializers and cut rely on props being set already, which the base class must have
   * done before these fields are initialized.
   */
  readonly clipSeconds = this.props.args.match?.sportType === SportType.football ? 30 : 15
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
        // A replay that has started gets its full number of retries again, so earlier failures do
        // not count against it.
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

  protected buttons() {
    return { showShareButton: false, showTvButton: false }
  }

  /** Before anything is chosen it plays the first replay. */
  protected override onPlayButtonClicked(isPlaying: boolean): boolean {
    const [first] = this.videos.list.items
    // Once something is chosen, or while the list is empty, the base class handles the button.
    // Otherwise the click is used up by choosing the first entry.
    if (this.selectedItem || !first) return super.onPlayButtonClicked(isPlaying)
    this.choose(first)
    return true
  }

  choose(entry: DisDataModel): void {
    const { match } = this.props.args
    this.flow.stop()
    // The old address must go before the new replay starts, or a cut made in between would take
    // the previous video.
    this._authorizedUrl = undefined
    this.setState(() => (this.selectedItem = entry))
    const url = entry.mediaList?.[0]?.videoUrl ?? ''
    // Whoever may cut has bought the match's videos.
    void this.flow.play({ url, isLive: false, match, competitionID: match?.competitionID })
  }

  async cut(): Promise<void> {
    const { clipSeconds, props } = this
    if (!this.selectedItem) return void G.toast('请选择视频')
    const playUrl = this._authorizedUrl
    if (!playUrl) return void G.toast('该视频未能播放，请选择其它视频')
    // Rounding up lets a started second count: 29,200 ms becomes 30. The check below then keeps
    // startSecond from falling under 0.
    const endSecond = Math.ceil(this.uiState.currentPosition / 1000)
    if (endSecond < clipSeconds) return void G.toast(`当前视频时间不能少于${clipSeconds}秒`)
    this.playerView.pause()
    // It resolves to true so that a falsy outcome can end the cut without opening the next page.
    const prepare = () => G.sleep(PREPARING_MS).then(() => true)
    if (!(await whileHere(this.run(prepare, { key: 'cut' })))) return
    // playUrl and endSecond were read before the wait, so choosing another replay meanwhile does
    // not alter the clip. The assignment changes the arguments object that this page was given,
    // not a copy.
    Object.assign(props.args, { playUrl, endSecond, startSecond: endSecond - clipSeconds })
    G.pushNamed('/videoJoinPublish', props.args)
  }
}
