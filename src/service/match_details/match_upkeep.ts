import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { SocketReconnectedEBModel } from '@/common/events'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { LIVE_FIELDS } from '@/models/match/match_merge'
import { watchBackground } from '@/platform/app_lifecycle'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { ScorePushModelNoti } from '@/provider/score_push_model_noti'
import { NativeSocketTool } from '@/service/native_socket_tool'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'

const SHARED = LIVE_FIELDS.filter((field) => field in MatDetailModel.fields)
/** All who watch a match hear of its kick-off at once, and must not all ask at once. */
const SPREAD_MS = 2000
/** Before asking once more: the service may be slow just then, and the next push is never far. */
const PATIENCE_MS = 30_000
/** For the socket to come back, which is reason to load again too. */
const RECONNECT_MS = 2000

interface Props {
  /** The page's record, once it has loaded. */
  match(): MatDetailModel | undefined
  /** Loads again, behind what is shown. */
  catchUp(): unknown
}

/**
 * Keeps an open page as current as its match. The page's record takes over what the live copy learns. What no
 * push brings is asked for again when the match has moved on, on return to the front and after a gap.
 */
export class MatchUpkeep extends ViewState<Props> {
  private _isAsked = false
  private _cancel = () => {}

  protected override get isLost(): boolean {
    return !this.props.match()
  }

  initState() {
    this.own(G.eventBus.on(SocketReconnectedEBModel, () => this._catchUp()))
    this.own(NetStateTool.state.addListener(() => this._onReturn()))
    this.own(watchBackground((inBackground) => inBackground || this._onReturn()))
    this.own(Provider.of(ScorePushModelNoti).addListener(() => this._follow()))
  }

  didReturn(lacksSomething: boolean) {
    if (lacksSomething) this._onReturn()
  }

  /** To be called after each load, which a push may have overtaken. */
  didLoad(): void {
    this._isAsked = false
    this._follow()
  }

  private _follow(): void {
    const match = this.props.match()
    const live = match && MatchWebSocketCache.find(match)
    if (!live) return
    const { matchInfo } = live
    for (const field of SHARED)
      if (matchInfo[field] !== undefined) Object.assign(match, { [field]: matchInfo[field] })

    if (this._isAsked || live.movedOnAt <= (match.asOf ?? 0)) return
    this._isAsked = true
    this.after(Math.random() * SPREAD_MS, () => this._catchUp())
    this.after(PATIENCE_MS, () => {
      this._isAsked = false
      this._follow()
    })
  }

  private _onReturn(): void {
    this._cancel()
    this._cancel = this.after(NativeSocketTool.isRegistered ? 0 : RECONNECT_MS, () => this._catchUp())
  }

  private _catchUp(): void {
    this._cancel()
    if (!NetStateTool.isOffline) this.props.catchUp()
  }
}
