import { CacheUserTool } from '@/cache/cache_user_tool'
import { SLOP_MS, serverNow } from '@/platform/clock'
import { whileHere } from '@/platform/navigator'
import { preferences } from '@/platform/preferences'
import { UnsureError } from '@/platform/readable_error'
import { TransportError, tellIfOffline } from '@/request/http_client'
import { Reply } from '@/request/reply'
import { settle } from '@/request/settle'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'

const KEY = 'in_doubt'
/** So long a request may still arrive, unless its connection broke. */
const MINUTE_MS = 60_000
const LIFE_MS = 3_600_000
const MOST = 50

interface Search<T> {
  /**
   * For what somebody may want twice: the state of the form that closes after it, or `bar` for an input bar, which
   * stays. Only who sends the same form again, or says the same within a minute, wants it once.
   */
  form?: object | 'bar'
  /** Gets from the server what has been done since then, if anything. Fails when that can't be told. */
  find?: (since: number) => Promise<T | false | undefined>
}

interface Deed<T, P> extends Search<T> {
  /** What would be the same: what is sent, and where to. */
  deed: string
  /** All that comes before the request that stores: uploads, agreeing to a price. Without an answer nothing is sent. */
  prepare?: () => Promise<P | false | undefined>
  send: (prepared: P) => Promise<T>
}

/** A request that stores has gone out, and nobody knows yet what came of it. */
interface Doubt {
  id: number
  deed: string
  since: number
  isBroken?: boolean
}

type Outcome<T> = { is: 'done'; answer: T } | { is: 'failed' | 'unknown' }

/** The last doubt of each form. */
const _sentFrom = new WeakMap<object, number>()

/** They outlive the run: the phone may end the app while it waits. Other tabs of a browser see them too. */
function _readDoubts(): Doubt[] {
  const saved = preferences.getJson(KEY)
  return Array.isArray(saved) ? saved.filter((one) => serverNow() - one?.since < LIFE_MS) : []
}

function _replaceDoubts(old: Doubt[], ...news: Doubt[]): void {
  const others = _readDoubts().filter(({ id }) => old.every((one) => one.id !== id))
  preferences.setJson(KEY, [...others, ...news].slice(-MOST))
}

/** For what was done already, or perhaps, when nobody can tell. */
export function agreeToRepeat({ isDone = false } = {}) {
  return G.showConfirmDialog(`上次${isDone ? '' : '可能'}已成功，仍要提交吗？`)
}

async function _findOutcome<T>(doubts: Doubt[], find: Search<T>['find']): Promise<Outcome<T>> {
  const isOver = ({ isBroken, since }: Doubt) => isBroken || serverNow() - since > MINUTE_MS
  try {
    const answer = await find?.(doubts[0].since - SLOP_MS)
    if (answer) return { is: 'done', answer }
    return { is: find && doubts.every(isOver) ? 'failed' : 'unknown' }
  } catch (error) {
    console.warn(error)
    return { is: 'unknown' }
  }
}

/** Nothing when the like may be sent, otherwise how this ends. */
async function _settleDoubts<T>(
  doubts: Doubt[],
  { form, find }: Search<T>,
): Promise<{ answer?: T } | undefined> {
  const last = doubts[doubts.length - 1]
  const outcome = await whileHere(_findOutcome(doubts, find))
  if (!outcome) return {}
  const isSame =
    form === 'bar' ? serverNow() - last.since < MINUTE_MS : !form || _sentFrom.get(form) === last.id
  const isRetried = outcome.is === 'done' && isSame
  if (!isRetried && outcome.is !== 'failed')
    return (await agreeToRepeat({ isDone: outcome.is === 'done' })) ? undefined : {}
  _replaceDoubts(doubts)
  return isRetried ? outcome : undefined
}

function _requireNetwork(): void {
  if (!NetStateTool.isOffline) return
  const error = new TransportError('offline')
  tellIfOffline(error)
  throw error
}

/**
 * For what costs something, or stands there twice, when it is done again. After a lost answer the next try first looks
 * for the outcome, and the user is asked before the like is done twice, or while nobody can tell. Answers nothing when
 * the user declines or has left.
 */
export async function sendOnce<T, P = true>(deed: Deed<T, P>): Promise<T | undefined> {
  const { form, prepare = async () => true as P, send, find } = deed
  const name = `${CacheUserTool.user?.id} ${deed.deed}`
  const agreed: Doubt[] = []
  const isNew = (one: Doubt) => one.deed === name && agreed.every(({ id }) => id !== one.id)
  let prepared: P | false | undefined
  // It looks again after the preparation: another tab may have sent the like meanwhile.
  for (;;) {
    _requireNetwork()
    const doubts = _readDoubts().filter(isNew)
    if (doubts.length > 0) {
      const end = await _settleDoubts(doubts, deed)
      if (end) return end.answer
      agreed.push(...doubts)
    } else if (prepared) break
    else {
      prepared = await prepare()
      if (!prepared) return undefined
    }
  }

  const own: Doubt = { id: Math.random(), deed: name, since: serverNow() }
  _replaceDoubts([], own)
  if (typeof form === 'object') _sentFrom.set(form, own.id)
  try {
    const answer = await settle(send(prepared), async () => (await find?.(own.since - SLOP_MS)) || undefined)
    const isDone = answer instanceof Reply ? answer.ok && answer.status !== 0 : answer
    _replaceDoubts(isDone ? [...agreed, own] : [own])
    return answer
  } catch (error) {
    if (error instanceof UnsureError) _replaceDoubts([own], { ...own, isBroken: !error.mayArrive })
    else _replaceDoubts([own])
    throw error
  }
}
