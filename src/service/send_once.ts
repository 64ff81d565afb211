import { CacheUserTool } from '@/cache/cache_user_tool'
import { serverNow } from '@/platform/clock'
import { whileHere } from '@/platform/navigator'
import { UnsureError } from '@/platform/readable_error'
import { settle } from '@/request/settle'
import { G } from '@/utils/g'

/** Whoever does the like later means another one. */
const DOUBT_MS = 600_000
/** Records name the second, by a clock that ours follows to about a second. */
const SLOP_MS = 2000

/** Gets from the server what came of a try that began then: false for nothing, null when it can't be told. */
type Find<T> = (since: number) => Promise<NonNullable<T> | false | null>

/** When what is on its way, or whose answer was lost, began. */
const _doubts = new Map<string, number>()

/**
 * For what costs something, or stands there twice, when it is done again. When the answer is lost, `find` looks for the
 * outcome. It also does so before the next try, even if the answer is still awaited, as when the user has gone back;
 * where it can't tell then, the user is asked. `deed` tells what would be the same. Answers nothing when the user
 * declines or has left.
 */
export async function sendOnce<T>(
  deed: string,
  send: () => Promise<T>,
  find: Find<T> = async () => null,
): Promise<T | undefined> {
  const key = `${CacheUserTool.user?.id} ${deed}`
  const last = _doubts.get(key)
  const isDoubted = last !== undefined && serverNow() - last < DOUBT_MS
  const found = isDoubted && (await whileHere(find(last).catch(() => null)))
  if (found === undefined) return undefined
  if (found === null && !(await G.showConfirmDialog('上次可能已成功，仍要提交吗？'))) return undefined
  _doubts.delete(key)
  if (found) return found
  const since = serverNow() - SLOP_MS
  _doubts.set(key, since)
  let isLost = false
  try {
    // What isn't there yet may still come.
    return await settle(send(), async () => (await find(since)) || null)
  } catch (error) {
    isLost = error instanceof UnsureError
    throw error
  } finally {
    if (!isLost && _doubts.get(key) === since) _doubts.delete(key)
  }
}
