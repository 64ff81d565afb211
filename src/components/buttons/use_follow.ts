import { CacheUserTool } from '@/cache/cache_user_tool'
import type { FavType } from '@/common/fav_type'
import { type ActionRunner, useAction } from '@/platform/view_state'
import { FollowReqService } from '@/service/follow_req_service'
import { turnRelation, useRelation } from '@/service/relation_service'
import { G } from '@/utils/g'

export interface FollowProps {
  favoriteId: string | undefined
  favType: FavType
  sportType?: number
  onChanged?: (isFollow: boolean) => void
  /** Told when a login that the button opened has ended, however it ended. */
  refresh?: (didLogin: true) => void
  /** False asks the server even when nobody is signed in. */
  needsSignIn?: boolean
  /** Replaces the usual request and its toasts. Answers whether the server agreed. */
  send?: (isFollow: boolean) => Promise<boolean>
  /** Shows the loading overlay during the request. */
  overlay?: boolean
}

/** What a tap on any follow button does. */
export async function follow(action: ActionRunner, props: FollowProps): Promise<void> {
  const { favoriteId, favType, sportType, refresh, send, needsSignIn = true, overlay = false } = props
  if (needsSignIn && !CacheUserTool.user) {
    await G.launchLogin()
    return refresh?.(true)
  }
  const change = async (isFollow: boolean) => {
    const onDone = () => props.onChanged?.(isFollow)
    const request = isFollow ? 'favoriteCreate' : 'favoriteDelete'
    if (!send) await new FollowReqService()[request](favoriteId, favType, onDone, { sportType })
    else if (await send(isFollow)) onDone()
  }
  await action.run(() => turnRelation({ type: favType, id: favoriteId, sportType }, change), {
    overlay,
    failure: '关注失败',
  })
}

/** For a follow button of another look than `FollowBtniew`. */
export function useFollow(props: FollowProps) {
  const { favoriteId, favType, sportType } = props
  const action = useAction()
  const { is: isFollow = false, count } = useRelation({ type: favType, id: favoriteId, sportType })
  return { isFollow, count, onTap: () => void follow(action, props) }
}
