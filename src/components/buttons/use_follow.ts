import { CacheUserTool } from '@/cache/cache_user_tool'
import { useAction } from '@/platform/view_state'
import type { FollowOptions } from '@/service/follow_req_service'
import { useRelation } from '@/service/use_relation'
import { G } from '@/utils/g'

export interface FollowProps extends FollowOptions {
  /** Told when a login that the button opened has ended, however it ended. */
  refresh?: (didLogin: true) => void
  /** False asks the server even when nobody is signed in. */
  needsSignIn?: boolean
  /** Shows the loading overlay during the request. */
  overlay?: boolean
}

/** For a follow button of another look than `FollowBtniew`. */
export function useFollow({ refresh, needsSignIn = true, overlay = false, ...props }: FollowProps) {
  const { favoriteID, favType, sportType } = props
  const action = useAction()
  const { is: isFollow = false, count } = useRelation({ type: favType, id: favoriteID, sportType })
  const onTap = async () => {
    if (needsSignIn && !CacheUserTool.user) {
      await G.launchLogin()
      return refresh?.(true)
    }
    // What a tap needs isn't needed for the first screen.
    const turn = async () => (await import('@/service/follow_req_service')).turnFollow(props)
    await action.run(turn, { overlay, failure: '关注失败' })
  }
  return { isFollow, count, onTap: () => void onTap() }
}
