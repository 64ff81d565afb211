import { type OwnThing, OwnThingEBModel, SocketReconnectedEBModel } from '@/common/events'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatchMovedEventModel } from '@/models/match/match_moved_event_model'
import { someRecord } from '@/platform/model'
import { G } from '@/utils/g'

/** A match names its teams only as its `homeTeamID` and the like. */
function _isNamedIn(records: unknown, { kind, id, isRenamed }: OwnThingEBModel): boolean {
  const isKey = (key: string) => (isRenamed ? key.endsWith(`${kind}id`) : key === `${kind}id`)
  const isIt = ([key, value]: [string, unknown]) => String(value) === id && isKey(key.toLowerCase())
  return someRecord(records, (record) => Object.entries(record).some(isIt))
}

/**
 * Tells when the user has changed a thing that these records name, on whatever page, or any of the kinds `all`, such
 * as a new one. Answers the function that ends it.
 */
export function watchChanges(
  records: () => unknown,
  onChange: (change: OwnThingEBModel) => void,
  all?: OwnThing | OwnThing[],
): () => void {
  return G.eventBus.on(OwnThingEBModel, (change) => {
    // What shows a post that is gone drops it (`watchGone`).
    if (change.kind === 'content' && change.isDeleted) return
    if ([all].flat().includes(change.kind) || _isNamedIn(records(), change)) onChange(change)
  })
}

/**
 * Tells when pushes may have been missed. What was last asked for at that moment makes up for it if the socket was being
 * opened by then: the network's return has made it load already.
 */
export function watchGaps(askedAt: () => number, onGap: () => void): () => void {
  return G.eventBus.on(SocketReconnectedEBModel, ({ openedAt }) => {
    if (askedAt() < openedAt) onGap()
  })
}

const _changeOf = ({ matchID }: MatInfoDataModel) =>
  OwnThingEBModel.of({ kind: 'match', id: String(matchID) })

export function namesMatch(records: unknown, match: MatInfoDataModel): boolean {
  return _isNamedIn(records, _changeOf(match))
}

/** Tells when a match that these records name has been given another date, by whomever. */
export function watchMoves(records: () => unknown, onMove: (change: OwnThingEBModel) => void): () => void {
  return G.eventBus.on(MatchMovedEventModel, ({ match }) => {
    if (namesMatch(records(), match)) onMove(_changeOf(match))
  })
}
