import { ExtensionFavType, FavType } from '@/common/fav_type'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { UserActivityEventUtil } from '@/utils/user_activity_event_util'

/** The user-activity events that a follow counts as. */
const ACTIVITY_CODES: Partial<Record<FavType, number>> = { [FavType.match]: 62, [FavType.competition]: 60 }

/** Follows and unfollows anything. Every outcome ends in one toast; `onDone` runs only on success. */
export class FollowReqService {
  private readonly _request = new RequestTool().message

  async favoriteCreate(
    id: string | undefined,
    type: FavType,
    onDone?: () => void,
    { sportType }: { sportType?: number } = {},
  ): Promise<void> {
    if (!id) return G.toast(`关注的${ExtensionFavType.name(type)}不存在`)
    if (!(await _tellOutcome('关注', this._request.getUserFavoriteCreate(id, type, { sportType })))) return
    const code = ACTIVITY_CODES[type]
    if (code) UserActivityEventUtil.userActivityEvent(code, `${id}_${sportType ?? null}`)
    onDone?.()
  }

  async favoriteDelete(
    id: string | undefined,
    type: FavType,
    onDone?: () => void,
    { sportType }: { sportType?: number } = {},
  ): Promise<void> {
    if (!id) return G.toast(`取消关注的${ExtensionFavType.name(type)}不存在`)
    if (await _tellOutcome('取消关注', this._request.getUserFavoriteDelete(id, type, { sportType })))
      onDone?.()
  }
}

async function _tellOutcome(action: string, request: Promise<Reply>): Promise<boolean> {
  const reply = await request.catch(() => undefined)
  G.loadingDismiss()
  G.toast(reply?.ok ? `${action}成功` : (reply?.msg ?? `${action}失败`))
  return reply?.ok === true
}
