import { useEffect, useEffectEvent } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { draftsOwner } from '@/cache/drafts_owner'
import { Provider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'

/**
 * For what a user has written: tells when somebody else signs in, or the user signs out. When a session only ends, it
 * waits for the same user. Answers the function that ends it.
 */
export function watchNextUser(onNext: () => void): () => void {
  let id = CacheUserTool.user?.id
  return Provider.of(UserModelNoti).identity.addListener(() => {
    const isGone = !draftsOwner.keeps(id)
    id = draftsOwner.id
    if (isGone) onNext()
  })
}

export function useNextUser(onNext: () => void): void {
  const notify = useEffectEvent(onNext)
  useEffect(() => watchNextUser(notify), [])
}
