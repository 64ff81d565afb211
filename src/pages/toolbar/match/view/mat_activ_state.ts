/*
 * Holds the paged list of live activities and decides which belong in it and which count as on
 * air. Shielded rooms are kept out twice: by a filter on the items and by a listener that removes
 * one already listed.
 */
import { FavType } from '@/common/fav_type'
import { MatMenuType } from '@/common/match_menus'
import { OnAirList } from '@/components/live/on_air_list'
import { MatActivModel } from '@/models/match/mat_activ_model'
import { serverNow } from '@/platform/clock'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { RequestTool } from '@/request/request_tool'
import { askForList } from '@/service/relation_service'
import { StatUtil } from '@/utils/stats/stat_util'
import { TimeTool } from '@/utils/text/time_tool'

const PATIENCE_MS = 3_600_000

/**
 * Without the undefined check, activities that have no room would count as shielded while no room
 * is shielded.
 */
function _isShielded({ roomID }: MatActivModel): boolean {
  return roomID !== undefined && roomID === Provider.of(FindShieldModelNoti).shieldedLiveRoomID
}

/** Or it should be. */
function _isOnAir({ status, startTime }: MatActivModel): boolean {
  // Milliseconds since the planned start, negative before it. With status 0, 10 minutes late
  // (600,000) counts as on air, 61 minutes (3,660,000) no longer does.
  const late = serverNow() - TimeTool.dateToMillisecondsSinceEpoch(startTime)
  return status === 1 || (status === 0 && late >= 0 && late < PATIENCE_MS)
}

export class MatActivState extends ViewState {
  readonly activities = this.part(
    new OnAirList<MatActivModel>(
      {
        async request({ page }) {
          // A failed reply gives undefined and an empty one an empty list, so a failure isn't
          // taken for a page without activities.
          const reply = await new RequestTool().match.liveProgramList(page)
          return reply.ok ? (reply.list(MatActivModel) ?? []) : undefined
        },
        keyOf: ({ id }) => id,
        where: (activity) => !_isShielded(activity),
        goesOn: true,
        onLoaded: (items) => askForList(items.map(({ id }) => ({ type: FavType.liveActivity, id }))),
      },
      _isOnAir,
    ),
  )

  initState() {
    this.own(Provider.of(FindShieldModelNoti).addListener(() => this.activities.remove(_isShielded)))
  }

  didShow() {
    StatUtil.matchListVisit(MatMenuType.activity)
  }
}
