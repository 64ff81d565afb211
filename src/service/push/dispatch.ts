import { WebSocketAction } from '@/common/web_socket_action'
import { SocketPushModel } from '@/models/socket/socket_messages'
import { forMatch, type PushItem, readPushItem } from './push_item'
import { getBasketballScore, getFootballScore, tmatchScoreMsg } from './score_push'

const ITEM_HANDLERS = new Map<string | undefined, (item: PushItem) => void>([
  [WebSocketAction.FBScore, forMatch(getFootballScore)],
  [WebSocketAction.BtBScore, forMatch(getBasketballScore)],
  [WebSocketAction.TMatchScore, forMatch(tmatchScoreMsg)],
])

function _guarded(what: string | undefined, handle: () => void): void {
  try {
    handle()
  } catch (error) {
    console.warn(`Dropped a push (${what})`, error)
  }
}

function _dispatch({ action, data: items = [] }: SocketPushModel): void {
  const handle = ITEM_HANDLERS.get(action)
  if (!handle) return
  for (const item of items) _guarded(action, () => handle(readPushItem(item)))
}

/** Handles every item of every envelope. One that can't be read costs only itself. */
export function dispatchBatch(batch: unknown[]): void {
  for (const envelope of batch) _guarded('envelope', () => _dispatch(SocketPushModel.fromJson(envelope)))
}
