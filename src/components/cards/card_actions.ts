import { CacheUserTool } from '@/cache/cache_user_tool'
import type { FavType } from '@/common/fav_type'
import { TransportError } from '@/request/http_client'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

/** Opens the login when nobody is signed in. */
export function requireSignIn(): boolean {
  if (!CacheUserTool.user) void G.launchLogin()
  return CacheUserTool.user !== undefined
}

/** For `catch`: a request without a usable reply answers nothing, while a fault of ours still throws. */
export function noReply(error: unknown): undefined {
  if (!(error instanceof TransportError)) throw error
  return undefined
}

export function changeFollow(follow: boolean, type: FavType, id?: number, sportType?: number) {
  const { message } = new RequestTool()
  const send = follow ? message.getUserFavoriteCreate : message.getUserFavoriteDelete
  return send(id?.toString(), type, { sportType }).catch(noReply)
}
