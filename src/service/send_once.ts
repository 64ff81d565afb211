import { CacheUserTool } from '@/cache/cache_user_tool'
import { whileHere } from '@/platform/navigator'
import { UnsureError } from '@/platform/readable_error'
import { G } from '@/utils/g'

/** Whoever does the like later means another one. */
const DOUBT_MS = 600_000

const _unsure = new Map<string, number>()

/**
 * For what costs something, or stands there twice, when it is done again. A try after one whose answer was lost lets
 * `find` get from the server what came of that: false for nothing, null when it can't be told. Then the user is asked.
 * `deed` tells what would be the same. Answers nothing when the user declines or has left.
 */
export async function sendOnce<T>(
  deed: string,
  send: () => Promise<T>,
  find: () => Promise<NonNullable<T> | false | null> = async () => null,
): Promise<T | undefined> {
  const key = `${CacheUserTool.user?.id} ${deed}`
  const isDoubted = Date.now() - (_unsure.get(key) ?? -Infinity) < DOUBT_MS
  const found = isDoubted && (await whileHere(find().catch(() => null)))
  if (found === undefined) return undefined
  if (found === null && !(await G.showConfirmDialog('上次可能已成功，仍要提交吗？'))) return undefined
  _unsure.delete(key)
  if (found) return found
  try {
    return await send()
  } catch (error) {
    if (error instanceof UnsureError) _unsure.set(key, Date.now())
    throw error
  }
}
