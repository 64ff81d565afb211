import { ExtensionFavType, FavType } from '@/common/fav_type'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { Provider } from '@/platform/notifier'
import { UnsureError } from '@/platform/readable_error'
import { isTold } from '@/platform/view_state'
import { MatchFollowNoti } from '@/provider/match_follow_noti'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { turnRelation } from './relation_service'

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
    UserActivityEventUtil.followed(id, type, sportType)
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

export interface FeedFollowTarget {
  favoriteID: string | undefined
  favType: FavType
  sportType?: number
  publishDate?: string
}

/**
 * A follow from a card of the home feeds, which doesn't count as a user activity. Only a competition's
 * success is announced. Answers whether the server agreed.
 */
export async function sendFeedFollow(target: FeedFollowTarget, isFollow: boolean): Promise<boolean> {
  const { favoriteID, favType, sportType, publishDate } = target
  const { message } = new RequestTool()
  const request = isFollow
    ? message.getUserFavoriteCreate(favoriteID, favType, { sportType, publishDate })
    : message.getUserFavoriteDelete(favoriteID, favType, { sportType })
  if (favType === FavType.competition) return _tellOutcome(isFollow ? '关注' : '取消关注', request)
  const { ok, code, msg } = await _orElse(new Reply(), request)
  if (!ok && code !== 400) G.toast(msg ? `操作失败，错误码：${msg}` : '操作失败')
  return ok
}

/** A match's follow, which the match lists are told of. Answers whether the server agreed. */
export async function sendMatchFollow(match: MatInfoDataModel, isFollow: boolean): Promise<boolean> {
  const { matchID, sportType } = match
  const { user } = new RequestTool()
  const change = isFollow ? user.userFavoriteCreate : user.userFavoriteDelete
  const isDone = await _orElse(false, change(matchID?.toString(), FavType.match, { sportType }))
  G.toast(`${isFollow ? '关注' : '取消关注'}${isDone ? '成功' : '失败'}`)
  if (isDone) Provider.of(MatchFollowNoti).changeFollowStatus(FavType.match, String(matchID), isFollow, match)
  return isDone
}

export interface FollowOptions extends FeedFollowTarget {
  onChanged?: (isFollow: boolean) => void
  /** Follows as the cards of the home feeds do. */
  inFeed?: boolean
  /** Replaces the usual request and its toasts. Answers whether the server agreed. */
  send?: (isFollow: boolean) => Promise<boolean>
}

/** What a tap on any follow button does. */
export function turnFollow({ onChanged, inFeed, send, ...target }: FollowOptions): Promise<void> {
  const { favoriteID: id, favType: type, sportType } = target
  const request = send ?? (inFeed && ((isFollow: boolean) => sendFeedFollow(target, isFollow)))
  return turnRelation({ type, id, sportType }, async (isFollow) => {
    const onDone = () => onChanged?.(isFollow)
    const change = isFollow ? 'favoriteCreate' : 'favoriteDelete'
    if (!request) await new FollowReqService()[change](id, type, onDone, { sportType })
    else if (await request(isFollow)) onDone()
  })
}

/**
 * The answer in place of a failure. Whoever has just read that there is no network is told nothing more, and what may
 * have been done is no failure.
 */
function _orElse<T>(answer: T, request: Promise<T>): Promise<T> {
  return request.catch((error) => {
    if (isTold(error) || error instanceof UnsureError) throw error
    return answer
  })
}

async function _tellOutcome(action: string, request: Promise<Reply>): Promise<boolean> {
  const reply = await _orElse(new Reply(), request)
  if (reply.okOrToast(`${action}失败`)) G.toast(`${action}成功`)
  return reply.ok
}
