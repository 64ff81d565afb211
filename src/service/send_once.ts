import { CacheUserTool } from '@/cache/cache_user_tool'
import { SLOP_MS, serverNow } from '@/platform/clock'
import { whileHere } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { UnsureError } from '@/platform/readable_error'
import { Reply } from '@/request/reply'
import { settle } from '@/request/settle'
import { G } from '@/utils/g'
import { NetStateTool, OFFLINE_TIP } from '@/utils/host/net_state_tool'
import { mayArrive } from './find_sent'

const KEY = 'in_doubt'
const MINUTE_MS = 60_000
const LIFE_MS = 3_600_000

interface Deed<T, P, C> {
  /** What would be the same: what is sent, and where to. */
  deed: string
  /**
   * For what somebody may want twice: the state of the form that closes after it, or `bar` for an input bar, which
   * stays. Only who sends the same form again, or says the same within a minute, wants it once.
   */
  form?: object | 'bar'
  /** What the form holds. Once that has changed, what is there isn't this one. */
  content?: () => C
  /** All that comes before the request that stores: uploads, agreeing to a price. Without an answer nothing is sent. */
  prepare?: () => Promise<P | false | undefined>
  send: (prepared: P) => Promise<T>
  /** Gets from the server what has been done since then with that content, if anything. Fails when that can't be told. */
  find?: (since: number, sent: C) => Promise<T | false | undefined>
}

/** A request that stores has gone out, and nobody knows yet what came of it. */
interface Doubt {
  id: number
  deed: string
  since: number
  arrivesWithin?: number
  /** No doubt any more. Records name only the second, so for a moment this one's could be taken for the next one's. */
  isDone?: boolean
  /** The like, which somebody may want twice, was done a moment before. */
  isRepeated?: boolean
}

/** The last doubt of each form, and what was sent: the form may hold something else by now. */
const _sentFrom = new WeakMap<object, { id: number; written: string }>()

/** They outlive the run: the phone may end the app while it waits. Other tabs of a browser see them too. */
function _readDoubts(): Doubt[] {
  const saved = preferences.getJson(KEY)
  const isFresh = (one?: Doubt) => one && serverNow() - one.since < (one.isDone ? SLOP_MS : LIFE_MS)
  return Array.isArray(saved) ? saved.filter(isFresh) : []
}

function _replaceDoubts(old: Doubt[], ...news: Doubt[]): void {
  const others = _readDoubts().filter(({ id }) => old.every((one) => one.id !== id))
  preferences.setJson(KEY, [...others, ...news])
}

/** For what was done already, or perhaps, when nobody can tell. */
export function agreeToRepeat(isDone = false) {
  // The failure's toast would lie over the question, and 确定 read like an answer to it.
  toastOverlay.cancel()
  return G.showConfirmDialog(`上次${isDone ? '' : '可能'}已成功，仍要提交吗？`, undefined, { costs: true })
}

async function _findOutcome<T>(
  doubts: Doubt[],
  find: (first: Doubt) => Promise<T | false | undefined>,
): Promise<{ is: 'done'; answer: T } | { is: 'failed' | 'unknown' }> {
  const isOpen = doubts.some(({ since, arrivesWithin }) => mayArrive(serverNow() - since, arrivesWithin))
  try {
    const answer = await find(doubts[0])
    return answer ? { is: 'done', answer } : { is: isOpen ? 'unknown' : 'failed' }
  } catch {
    return { is: 'unknown' }
  }
}

/**
 * For what costs something, or stands there twice, when it is done again. After a lost answer the next try first looks
 * for the outcome, and the user is asked before the like is done twice, or while nobody can tell. Answers nothing when
 * the user declines or has left, or without a network.
 */
export async function sendOnce<T, P = true, C = unknown>({
  deed: name,
  form,
  content = () => undefined as C,
  prepare = async () => true as P,
  send,
  find = () => Promise.reject(new Error('nobody can tell')),
}: Deed<T, P, C>): Promise<T | undefined> {
  const userID = CacheUserTool.user?.id
  const deed = `${userID} ${name}`
  const last = typeof form === 'object' ? _sentFrom.get(form) : undefined
  const isLast = ({ id }: Doubt) => last !== undefined && last.id === id
  const write = () => JSON.stringify([content()])
  const findWritten = (written: string) => async (first: Doubt) => {
    if (first.isRepeated) throw new Error('it may be the one before')
    return find(first.since - SLOP_MS, JSON.parse(written)[0])
  }
  const isRetried = (one: Doubt) => {
    if (form === 'bar') return serverNow() - one.since < MINUTE_MS
    return !form || (isLast(one) && last?.written === write())
  }
  // Whose session has ended finds out once they have signed in.
  const isCutOff = () => {
    if (NetStateTool.isOffline) G.toast(OFFLINE_TIP)
    return NetStateTool.isOffline || CacheUserTool.user?.id !== userID
  }
  const agreed: Doubt[] = []
  let prepared: P | false | undefined
  // It looks again after the preparation: another tab may have sent the like meanwhile.
  for (;;) {
    if (isCutOff()) return undefined
    const isOpen = (one: Doubt) =>
      !one.isDone && (one.deed === deed || isLast(one)) && agreed.every(({ id }) => id !== one.id)
    const doubts = _readDoubts().filter(isOpen)
    if (doubts.length > 0) {
      const written = (doubts.some(isLast) && last?.written) || write()
      const outcome = await whileHere(_findOutcome(doubts, findWritten(written)))
      if (!outcome || isCutOff()) return undefined
      const isAnswer = outcome.is === 'done' && isRetried(doubts[doubts.length - 1])
      if (isAnswer || outcome.is === 'failed') _replaceDoubts(doubts)
      else if (!(await agreeToRepeat(outcome.is === 'done'))) return undefined
      if (isAnswer) return outcome.answer
      agreed.push(...doubts)
    } else if (prepared) break
    else {
      prepared = await prepare()
      if (!prepared) return undefined
    }
  }

  const isRepeated = !!form && _readDoubts().some((one) => one.isDone && one.deed === deed)
  const own: Doubt = { id: Math.random(), deed, since: serverNow(), isRepeated }
  const written = write()
  const findOwn = async () => (await findWritten(written)(own)) || undefined
  _replaceDoubts([], own)
  try {
    const answer = await settle(send(prepared), findOwn)
    const isDone = answer instanceof Reply ? answer.ok && answer.status !== 0 : answer
    if (isDone) _replaceDoubts([...agreed, own], { ...own, since: serverNow(), isDone: true })
    else _replaceDoubts([own])
    return answer
  } catch (error) {
    const isLost = error instanceof UnsureError
    if (isLost && typeof form === 'object') _sentFrom.set(form, { id: own.id, written })
    // What has been agreed to repeat isn't taken for this one.
    if (isLost) _replaceDoubts([...agreed, own], { ...own, arrivesWithin: error.arrivesWithin })
    else _replaceDoubts([own])
    throw error
  }
}
