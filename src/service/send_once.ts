import { CacheUserTool } from '@/cache/cache_user_tool'
import { SLOP_MS, serverNow } from '@/platform/clock'
import { whileHere } from '@/platform/navigator'
import { preferences } from '@/platform/preferences'
import { UnsureError } from '@/platform/readable_error'
import { settle } from '@/request/settle'
import { G } from '@/utils/g'

const KEY = 'doubts'
/** Whoever does the like later means another one. */
const DOUBT_MS = 600_000

/** Gets from the server what came of a try that began then: false for nothing, null when it can't be told. */
type Find<T> = (since: number) => Promise<NonNullable<T> | false | null>

/** When each began that is on its way. */
const _awaited = new Map<string, number>()

/** The same for all that has got no answer. They outlive the run: the phone may end the app while it waits. */
function _readDoubts(): Record<string, number> {
  const saved = Object.entries<number>(Object(preferences.getJson(KEY)))
  return Object.fromEntries(saved.filter(([, since]) => serverNow() - since < DOUBT_MS))
}

function _saveDoubt(key: string, since?: number): void {
  preferences.setJson(KEY, { ..._readDoubts(), [key]: since })
}

/** For what was perhaps done already, but nobody can tell. */
export const agreeToRepeat = () => G.showConfirmDialog('上次可能已成功，仍要提交吗？')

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
  const last = _readDoubts()[key]
  const found = last !== undefined && (await whileHere(find(last).catch(() => null)))
  if (found === undefined) return undefined
  const isKnown = found === false || (found !== null && !_awaited.has(key))
  if (!isKnown && !(await agreeToRepeat())) return undefined
  _saveDoubt(key)
  if (found && isKnown) return found
  const since = serverNow() - SLOP_MS
  _saveDoubt(key, since)
  _awaited.set(key, since)
  let isLost = false
  try {
    // What isn't there yet may still come.
    return await settle(send(), async () => (await find(since)) || null)
  } catch (error) {
    isLost = error instanceof UnsureError
    throw error
  } finally {
    if (_awaited.get(key) === since) {
      _awaited.delete(key)
      if (!isLost) _saveDoubt(key)
    }
  }
}
