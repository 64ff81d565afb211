import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { SocketReconnectedEBModel } from '@/common/events'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { LIVE_FIELDS } from '@/models/match/match_merge'
import { watchBackground } from '@/platform/app_lifecycle'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { ScorePushModelNoti } from '@/provider/score_push_model_noti'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'

/** On these depends what the server has for a match: tabs, streams, videos, tables. */
const STAGE = ['matchStatus', 'isOnline', 'isHaveRecord', 'isHaveCollectVideo'] as const
const SHARED = LIVE_FIELDS.filter((field) => field in MatDetailModel.fields)
/** All who watch a match hear of its kick-off at once, and must not all ask at once. */
const SPREAD_MS = 2000

export type MatchStage = Partial<Pick<MatInfoDataModel, (typeof STAGE)[number]>>

interface Props {
  match(): MatDetailModel | undefined
  /** Loads again, behind what is shown. */
  catchUp(): unknown
}

/**
 * Keeps an open page as current as its match. The page's record takes over what the live copy learns. What no
 * push brings is asked for again when the match has moved on, on return to the front and after a gap.
 */
export class MatchUpkeep extends ViewState<Props> {
  private _loaded: MatchStage = {}
  private _isDue = false

  /** To be read before a load, and handed to `follow` after it. */
  get stage(): MatchStage {
    const live = this._live
    return Object.fromEntries(STAGE.map((field) => [field, live?.[field]]))
  }

  private get _live(): MatInfoDataModel | undefined {
    const match = this.props.match()
    return match && MatchWebSocketCache.find(match.matchID, match.sportType)?.matchInfo
  }

  initState() {
    const catchUp = () => void (NetStateTool.isOffline || this.props.catchUp())
    this.own(G.eventBus.on(SocketReconnectedEBModel, catchUp))
    this.own(NetStateTool.state.addListener(catchUp))
    this.own(watchBackground((inBackground) => inBackground || catchUp()))
    this.own(Provider.of(ScorePushModelNoti).addListener(() => this.follow()))
  }

  /** `loaded` is the stage at which the record was asked for. */
  follow(loaded = this._loaded): void {
    const live = this._live
    if (!live) return
    const news = SHARED.flatMap((field) => (live[field] === undefined ? [] : [[field, live[field]]]))
    Object.assign(this.props.match() ?? {}, Object.fromEntries(news))

    const { stage } = this
    // What wasn't known is no change.
    this._loaded = Object.fromEntries(STAGE.map((field) => [field, loaded[field] ?? stage[field]]))
    if (this._isDue || STAGE.every((field) => this._loaded[field] === stage[field])) return
    this._isDue = true
    this.after(Math.random() * SPREAD_MS, () => {
      this._isDue = false
      this.props.catchUp()
    })
  }
}
