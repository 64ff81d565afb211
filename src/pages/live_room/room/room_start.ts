import { SocketReconnectedEBModel } from '@/common/events'
import { watchBackground } from '@/platform/app_lifecycle'
import { serverNow } from '@/platform/clock'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { TimeTool } from '@/utils/text/time_tool'
import type { RoomPageState } from './room_page_state'

const HOUR_MS = 3_600_000
/** So long after the announced start nobody waits for it any more. */
const PATIENCE_MS = 2 * HOUR_MS
/** Whether a stream that is for sale still runs. */
const LOOK_AGAIN_MS = 30_000
/** Between two questions; the last one repeats. */
const PAUSES_S = [3, 5, 10, 20, 40, 60]

const _millis = (time: string | undefined) => TimeTool.tryParse(time)?.getTime() ?? 0

/**
 * Waits for the stream of a room that is not on air. Streamers are late or early, and programmes are moved. One that is
 * for sale is asked for too, so that its paywall goes with it.
 */
export class RoomStart extends ViewState<RoomPageState> {
  private _wasOnAir = false
  private _asked = 0
  private _cancel = () => {}

  /** As announced. The link to a programme may be older than the room, which knows where it was moved to. */
  get time(): string | undefined {
    const { room, props } = this.props
    const { programID, startTime } = props.args
    const isKnown = room?.startTime && room.programID === programID
    return (!isKnown && programID && startTime) || room?.startTime
  }

  get phase(): 'ahead' | 'awaited' | 'over' {
    if (this._lateMs < 0) return 'ahead'
    const lastPlay = _millis(this.props.room?.lastPlayTime)
    const hasBegun = this._wasOnAir || lastPlay > _millis(this.time) - HOUR_MS
    return this._lateMs < PATIENCE_MS && !hasBegun ? 'awaited' : 'over'
  }

  private get _lateMs(): number {
    return serverNow() - _millis(this.time)
  }

  initState() {
    this.own(G.eventBus.on(SocketReconnectedEBModel, this.askNow))
    this.own(NetStateTool.state.addListener(this.askNow))
    this.own(watchBackground(this.askNow))
    this.every(LOOK_AGAIN_MS, () => this.props.video.flow.isSellingLive && this.askNow())
  }

  didPopNext() {
    this.askNow()
  }

  /** After each load of the room. Whoever went off the air may only have lost the connection, or tried it out. */
  follow(): void {
    this._cancel()
    if (this.props.room?.isOnline) this._wasOnAir = true
    else if (this._lateMs < PATIENCE_MS) {
      const pause = PAUSES_S[Math.min(this._asked, PAUSES_S.length - 1)]
      this._cancel = this.after(pause * 1000, () => void this._ask())
    }
  }

  readonly askNow = (): void => {
    this._asked = 0
    void this._ask()
  }

  private async _ask(): Promise<void> {
    const { room, match, video, isLoading, props } = this.props
    const isForSale = video.flow.isSellingLive
    if (!room || isLoading || (!isForSale && (room.isOnline || video.isShown))) return
    this._cancel()
    this._asked++
    const asking =
      this.isInFront && !NetStateTool.isOffline && new RequestTool().find.liveRoomDetails(props.args.roomID)
    const news = asking ? await this.latest(asking.catch(() => undefined)) : undefined
    if (isForSale) return news && !news.hasStream ? this.props.reload() : undefined
    const hasNewStream = news?.pullUrl && !room.pullUrl && match.detail
    // The stream would sound under another page, or in the background.
    if (this.isInFront && (news?.isOnline || hasNewStream)) return this.props.reload()
    if (news) Object.assign(room, { startTime: news.startTime, lastPlayTime: news.lastPlayTime })
    this.setState()
    this.follow()
  }
}
