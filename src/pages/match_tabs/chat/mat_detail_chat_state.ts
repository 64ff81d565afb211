/*
 * Holds the state behind the chat tab: the chat input and the rules for the like button. Listeners
 * on the playing stream and on score pushes redraw the tab, and the getters work out their answers
 * from the current props at each read. A tap on the like button first opens the list of streams or
 * a toast; the counted likes then go to the room kept in the page's UI state.
 */
import { LiveRoomLikeSocketRegisterEbModel } from '@/common/events'
import { MatStateType } from '@/common/match_status'
import { ChatInputState } from '@/components/chat/chat_input_state'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { LiveRoomLikeCountModelNoti } from '@/provider/live_room_like_count_model_noti'
import { MatchDetailsModelNoti } from '@/provider/match_details_model_noti'
import { ScorePushModelNoti } from '@/provider/score_push_model_noti'
import { RequestTool } from '@/request/request_tool'
import type { TabProps } from '@/service/match_details/tabs'
import { LiveRoomLikeManager } from '@/utils/chat/live_room_like_manager'
import { G } from '@/utils/g'

/** The page joins and leaves the room; the tab only reads and writes. */
export class MatDetailChatViewState extends ViewState<TabProps> {
  readonly input = this.part(
    new ChatInputState({
      // A function and not a value, so the input asks for the room's ID when it needs it.
      chatRoomID: () => this.props.detail.getChatRoomID(),
      controller: this.props.inputController,
      isMatchDetail: true,
    }),
  )
  private readonly _playing = Provider.of(MatchDetailsModelNoti)

  get isEnded(): boolean {
    return this.props.detail.matchStatus === MatStateType.end
  }

  /** Likes go to the streamer whose stream is playing. */
  get areLikesEnabled(): boolean {
    const { isLivePlay, activeID } = this._playing
    // Without the check for undefined, a missing active ID would match a missing current source
    // and enable the likes.
    return isLivePlay && activeID !== undefined && activeID === this.props.detail.currentSourceModel?.sourceID
  }

  initState(): void {
    const { detail, tabID } = this.props
    // Only tells the server that the tab was opened.
    new RequestTool().matchDetails
      .matchDetail({ matchID: detail.getChatMatchID(), sportType: detail.sportType, tabID })
      .catch(console.warn)
    // `areLikesEnabled` reads this notifier, so the button would keep its old state without a
    // redraw on its changes.
    this.own(this._playing.addListener(() => this.setState()))
    // The final whistle closes the input.
    this.own(Provider.of(ScorePushModelNoti).addListener(() => this.setState()))
  }

  dealWithStartClickLikeBtn(): void {
    if (this.props.detail.sources?.length) this.props.showSources?.()
    else G.toast('暂无开播的主播')
  }

  dealWithClickLikeBtn(count: number): void {
    const liveRoom = this.props.uiState?.likeLiveRoomDetail
    // Without a room there is nobody to credit, so the count is dropped.
    if (!liveRoom) return
    LiveRoomLikeManager.instance.addLikes(count, liveRoom)
    G.eventBus.fire(LiveRoomLikeSocketRegisterEbModel.of({ liveRoom }))
    Provider.of(LiveRoomLikeCountModelNoti).update(liveRoom.likeCount, liveRoom.id)
  }
}
