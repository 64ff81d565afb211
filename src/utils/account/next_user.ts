import { CacheUserTool } from '@/cache/cache_user_tool'
import { Provider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'

/**
 * For forms: tells when somebody else than the present user signs in. When a session only ends, what was typed waits
 * for the same user. Answers the function that ends it.
 */
export function watchNextUser(onNext: () => void): () => void {
  const id = CacheUserTool.user?.id
  return Provider.of(UserModelNoti).identity.addListener(() => {
    const { user } = CacheUserTool
    if (id && user && user.id !== id) onNext()
  })
}
