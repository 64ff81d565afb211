import { FavType } from '@/common/fav_type'
import { PagedList } from '@/components/lists/paged_list'
import { MatActivModel } from '@/models/match/mat_activ_model'
import { serverNow, watchMinutes } from '@/platform/clock'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { RequestTool } from '@/request/request_tool'
import { askRelations } from '@/service/relation_service'
import { StatUtil } from '@/utils/stats/stat_util'
import { TimeTool } from '@/utils/text/time_tool'

const PATIENCE_MS = 3_600_000

function _isShielded({ roomID }: MatActivModel): boolean {
  return roomID !== undefined && roomID === Provider.of(FindShieldModelNoti).shieldedLiveRoomId
}

/** Or it should be. Nothing tells when it ends. */
function _isOnAir({ status, startTime }: MatActivModel): boolean {
  const late = serverNow() - TimeTool.dateToMillisecondsSinceEpoch(startTime)
  return status === 1 || (status === 0 && late >= 0 && late < PATIENCE_MS)
}

interface Props {
  /** The user has the list before them, and not another tab. */
  isShown: boolean
}

export class MatActivState extends ViewState<Props> {
  readonly activities = this.part(
    new PagedList<MatActivModel>({
      async request({ page }) {
        const reply = await new RequestTool().match.liveProgramList(page)
        return reply.ok ? (reply.list(MatActivModel) ?? []) : undefined
      },
      keyOf: ({ id }) => id,
      where: (activity) => !_isShielded(activity),
      goesOn: true,
      // The list may be the same for everybody.
      onLoaded: (items) => {
        const things = items.map(({ id }) => ({ type: FavType.liveActivity, id }))
        askRelations(things).catch(console.warn)
      },
    }),
  )

  initState() {
    this.own(Provider.of(FindShieldModelNoti).addListener(() => this.activities.remove(_isShielded)))
    this.own(watchMinutes(() => this.activities.items.some(_isOnAir) && this._catchUp()))
  }

  didUpdateProps(old: Props) {
    if (!old.isShown) this._catchUp()
  }

  didPopNext() {
    this._catchUp()
  }

  didShow() {
    StatUtil.visitRecord('活动')
  }

  private _catchUp(): void {
    const isSeen = this.props.isShown && this.isInFront
    if (isSeen && this.activities.phase !== 'loading') void this.activities.refreshQuietly()
  }
}
