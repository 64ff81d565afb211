import { SocketReconnectedEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { PagedList } from '@/components/lists/paged_list'
import { MatActivModel } from '@/models/match/mat_activ_model'
import { serverNow, watchMinutes } from '@/platform/clock'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { RequestTool } from '@/request/request_tool'
import { askRelations } from '@/service/relation_service'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { StatUtil } from '@/utils/stats/stat_util'
import { TimeTool } from '@/utils/text/time_tool'

const PATIENCE_MS = 3_600_000

function _isShielded({ roomID }: MatActivModel): boolean {
  return roomID !== undefined && roomID === Provider.of(FindShieldModelNoti).shieldedLiveRoomId
}

/** Announced for now, and not begun when the server was last asked. */
function _isDue({ status, startTime }: MatActivModel): boolean {
  const late = serverNow() - TimeTool.dateToMillisecondsSinceEpoch(startTime)
  return status === 0 && late >= 0 && late < PATIENCE_MS
}

export class MatActivState extends ViewState {
  readonly activities = this.part(
    new PagedList<MatActivModel>({
      async request({ page }) {
        const reply = await new RequestTool().match.liveProgramList(page)
        return reply.ok ? (reply.list(MatActivModel) ?? []) : undefined
      },
      keyOf: ({ id }) => id,
      where: (activity) => !_isShielded(activity),
      // The list may be the same for everybody.
      onLoaded: (items) => {
        const things = items.map(({ id }) => ({ type: FavType.liveActivity, id }))
        askRelations(things).catch(console.warn)
      },
    }),
  )

  initState() {
    this.own(Provider.of(FindShieldModelNoti).addListener(() => this.activities.remove(_isShielded)))
    this.own(G.eventBus.on(SocketReconnectedEBModel, () => void this._updateStates()))
    this.own(watchMinutes(() => this.activities.items.some(_isDue) && void this._updateStates()))
  }

  didShow() {
    StatUtil.visitRecord('活动')
  }

  /** In place, since the user may be reading further down. What is on air comes first. */
  private async _updateStates(): Promise<void> {
    if (NetStateTool.isOffline) return
    const request = new RequestTool().match.liveProgramList(1).catch(() => undefined)
    const reply = await this.latest(request, 'states')
    const news = new Map(reply?.list(MatActivModel)?.map((activity) => [activity.id, activity]))
    this.setState(() => {
      for (const activity of this.activities.items) {
        const { status, startTime } = news.get(activity.id) ?? activity
        Object.assign(activity, { status, startTime })
      }
    })
  }
}
