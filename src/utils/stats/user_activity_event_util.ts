/*
 * Reports user activities, such as following a competition, to the service. `followed` translates
 * a followed item into an event code and a combined ID, then hands over to `userActivityEvent`,
 * which does nothing without a cached user.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { UserActivityEventParameters } from '@/models/account/user_activity_models'
import { RequestTool } from '@/request/request_tool'
import { TimeTool } from '@/utils/text/time_tool'

/**
 * Kinds that are absent here have no code, and `followed` skips them.
 */
const FOLLOW_EVENTS: Partial<Record<FavType, number>> = { [FavType.competition]: 60, [FavType.match]: 62 }

type Details = Pick<UserActivityEventParameters, 'sharePlatform' | 'shareType' | 'taskProgressNum'>

export class UserActivityEventUtil {
  /** Reports in the background, and only for a signed-in user. */
  static userActivityEvent(
    code: number,
    paramID: string | undefined,
    { sharePlatform, shareType, taskProgressNum = 0 }: Details = {},
  ): void {
    if (!CacheUserTool.user) return
    // Optional fields are left out, not sent empty. A progress of 0 or less is dropped, and
    // `shareType` and the share time go along only when `sharePlatform` is given; a platform of 0
    // counts as given.
    const event = UserActivityEventParameters.of({
      code,
      paramID,
      ...(taskProgressNum > 0 && { taskProgressNum }),
      ...(sharePlatform !== undefined && { sharePlatform, shareType, shareTime: TimeTool.dateToString() }),
    })
    void new RequestTool().userActivityEvent.postUserActivityEvent(event)
  }

  /** Only following a competition or a match counts as an activity. */
  static followed(id: string | undefined, type: FavType, sportType: number | undefined): void {
    const code = FOLLOW_EVENTS[type]
    // A missing sport type is written out: ID 7 gives '7_null', and with sport type 1 '7_1'.
    if (code) UserActivityEventUtil.userActivityEvent(code, `${id}_${sportType ?? null}`)
  }
}
