import { CacheUserTool } from '@/cache/cache_user_tool'
import { UnsureError } from '@/platform/readable_error'
import { G } from '@/utils/g'

/** Whoever does the like later means another one. */
const DOUBT_MS = 600_000

const _unsure = new Map<string, number>()

/**
 * For what costs something, or stands there twice, when it is done again: a try after one whose answer was lost asks
 * first. `deed` tells what would be the same. Answers nothing when the user declines.
 */
export async function sendOnce<T>(deed: string, send: () => Promise<T>): Promise<T | undefined> {
  const key = `${CacheUserTool.user?.id} ${deed}`
  const isDoubted = Date.now() - (_unsure.get(key) ?? -Infinity) < DOUBT_MS
  if (isDoubted && !(await G.showConfirmDialog('上次可能已成功，仍要提交吗？'))) return undefined
  _unsure.delete(key)
  try {
    return await send()
  } catch (error) {
    if (error instanceof UnsureError) _unsure.set(key, Date.now())
    throw error
  }
}
