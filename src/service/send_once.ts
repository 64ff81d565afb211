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

/** What is on its way, and what no answer came to. */
const _doubts = new Map<string, { since: number; isLost: boolean }>()

/**
 * For what costs something, or stands there twice, when it is done again. When the answer is lost, `find` looks for the
 * outcome: at once, and before the next try. The user is asked when it can't be told then, and when something is there
 * while the answer is still awaited, as after Back. `deed` tells what would be the same. Answers nothing when the user
 * declines or has left.
 */
export async function sendOnce<T>(
  deed: string,
  send: () => Promise<T>,
  find: Find<T> = async () => null,
): Promise<T | undefined> {
  const key = `${CacheUserTool.user?.id} ${deed}`
  const last = _doubts.get(key)
  const isDoubted = last !== undefined && serverNow() - last.since < DOUBT_MS
  const found = isDoubted && (await whileHere(find(last.since).catch(() => null)))
  if (found === undefined) return undefined
  const isKnown = found === false || (found !== null && last?.isLost)
  if (!isKnown && !(await G.showConfirmDialog('上次可能已成功，仍要提交吗？'))) return undefined
  _doubts.delete(key)
  if (found && isKnown) return found
  const doubt = { since: serverNow() - SLOP_MS, isLost: false }
  _doubts.set(key, doubt)
  try {
    // What isn't there yet may still come.
    return await settle(send(), async () => (await find(doubt.since)) || null)
  } catch (error) {
    doubt.isLost = error instanceof UnsureError
    throw error
  } finally {
    if (!doubt.isLost && _doubts.get(key) === doubt) _doubts.delete(key)
  }
}
