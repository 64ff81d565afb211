import { CacheUserTool } from '@/cache/cache_user_tool'
import { keyOfThing, type Thing } from '@/common/thing'
import { nextMoment } from '@/platform/moment'
import { Provider } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import { tellIfOffline } from '@/request/http_client'
import { RequestTool } from '@/request/request_tool'
import { settle } from '@/request/settle'
import { NetStateTool } from '@/utils/host/net_state_tool'

/** A page that loads again after a login brings most of it. */
const PATIENCE_MS = 300
/** Until the rows of a new list are drawn, which ask too. */
const ROWS_MS = 50

const _changing = new Set<string | undefined>()
/** What will be asked about, unless it is known since that moment. */
const _due = new Map<string | undefined, { thing: Thing; since: number }>()

/** Asks the server what the signed-in user has to do with them. Its replies fill the store. */
export async function askRelations(things: Thing[]): Promise<void> {
  if (!CacheUserTool.user) return
  const { comments, find, user } = new RequestTool()
  const kinds = new Map<string, Thing[]>()
  for (const thing of things) {
    const kind = `${thing.type}_${thing.sportType}`
    kinds.set(kind, [...(kinds.get(kind) ?? []), thing])
  }
  const requests = [...kinds.values()].map((kind) => {
    const [{ type, sportType }] = kind
    const ids = kind.map(({ id }) => String(id))
    if (type === 'post' || type === 'comments') return find.contentListByIds(ids)
    if (type === 'comment') return Promise.all(ids.map((id) => comments.getCommentReplyList(id)))
    return user.getMyIsFavorite(ids, type, { sportType })
  })
  const results = await Promise.allSettled(requests)
  const failed = results.find((result) => result.status === 'rejected')
  if (failed) throw failed.reason
}

async function _askDue(): Promise<void> {
  const store = Provider.of(Relations)
  const due = [..._due.values()].filter(({ thing, since }) => !store.knows(thing, since))
  _due.clear()
  await askRelations(due.map(({ thing }) => thing))
}

function _askDueIn(ms: number): void {
  setTimeout(() => NetStateTool.whenOnline(() => _askDue().catch(console.warn)), ms)
}

/** Asks for all at once when there is a network, unless a reply has told by then. */
export function askSoon(things: Thing[], since = 0): void {
  for (const thing of things) {
    if (_due.size === 0) _askDueIn(PATIENCE_MS)
    _due.set(keyOfThing(thing), { thing, since })
  }
}

/** For a list whose rows are the same for everybody. Several that load again for the same reason ask once. */
export function askForList(things: Thing[]): void {
  askSoon(things, nextMoment())
  const store = Provider.of(Relations)
  if (things.some((thing) => !store.knows(thing))) _askDueIn(ROWS_MS)
}

/** Asking keeps quiet about a missing network, but here the user has tapped. */
function _tell(error: unknown): never {
  tellIfOffline(error)
  throw error
}

/**
 * Turns round what the viewer sees of the thing, once for any number of taps. Nothing is sent when the server
 * has it so already, as after a login.
 */
export async function turnRelation(thing: Thing, send: (is: boolean) => Promise<unknown>): Promise<void> {
  const store = Provider.of(Relations)
  const key = keyOfThing(thing)
  const is = !store.get(thing).is
  if (_changing.has(key)) return
  _changing.add(key)
  try {
    if (key && !store.knows(thing)) await askRelations([thing]).catch(_tell)
    if (store.get(thing).is !== is) await send(is)
  } finally {
    _changing.delete(key)
    // The reply may be all that was lost.
    if (store.get(thing).is !== is) store.doubt(thing)
    if (store.get(thing).inDoubt) askSoon([thing])
  }
}

/** Likes the thing or takes the like back. The server only toggles, so nothing is sent on a guess. */
export function turnLike(thing: Thing, send: () => Promise<boolean>): Promise<void> {
  return turnRelation(thing, async (is) => {
    const store = Provider.of(Relations)
    if (!store.knows(thing)) throw new Error('the server does not tell what is liked')
    const askedAt = nextMoment()
    const isDone = () => askRelations([thing]).then(() => store.get(thing).is === is)
    if (await settle(send(), isDone)) store.change(thing, is, askedAt)
  })
}
