/*
 * Routes each batch from the socket to the handlers by the action of its envelopes. Envelopes are
 * parsed one by one, and their items are read and handled in order. Errors are caught at both
 * levels, so what has been handled before stays and what follows still runs.
 */
import { WebSocketAction } from '@/common/web_socket_action'
import { SocketPushModel } from '@/models/socket/socket_messages'
import { updateBasketballPlayingTime, updateBasketballStat } from './basketball_stat_push'
import { getChatRoomMsg } from './chat_room_push'
import { updateFootballEventData, updateFootballMatchStat } from './football_stat_push'
import { liveRoomLikeCount } from './like_count_push'
import { matchChangeMsg } from './match_change_push'
import { forMatch, type PushItem, readPushItem } from './push_item'
import { getBasketballScore, getFootballScore, tmatchScoreMsg } from './score_push'
import { updateBasketballTextLive, updateMatchTextLiveData } from './text_live_push'

/**
 * Handlers in forMatch take a match ID and a payload, the others the item itself. An action that
 * isn't listed here is ignored without a warning.
 */
const ITEM_HANDLERS = new Map<string | undefined, (item: PushItem) => void>([
  [WebSocketAction.FBScore, forMatch(getFootballScore)],
  [WebSocketAction.BtBScore, forMatch(getBasketballScore)],
  [WebSocketAction.TMatchScore, forMatch(tmatchScoreMsg)],
  [WebSocketAction.FBMatchStat, forMatch(updateFootballMatchStat)],
  [WebSocketAction.FBMatchEvent, forMatch(updateFootballEventData)],
  [WebSocketAction.BBMatchStat, forMatch(updateBasketballStat)],
  [WebSocketAction.BBPlayingTime, forMatch(updateBasketballPlayingTime)],
  [WebSocketAction.FBMatchTextLive, updateMatchTextLiveData],
  [WebSocketAction.BBMatchTextLive, updateBasketballTextLive],
  [WebSocketAction.ChatRoom, getChatRoomMsg],
  [WebSocketAction.MatchChange, matchChangeMsg],
])

/**
 * Handlers may therefore throw to reject an item, as the chat handler does when there is no
 * message.
 */
function _guarded(what: string | undefined, handle: () => void): void {
  try {
    handle()
  } catch (error) {
    console.warn(`Dropped a push (${what})`, error)
  }
}

function _dispatch({ action, data: items }: SocketPushModel): void {
  if (!items) return
  // Likes go over as one list because they replace the earlier counts together. One unreadable
  // item thus drops the whole push.
  if (action === WebSocketAction.ChatRoomLike) _guarded(action, () => liveRoomLikeCount(items))
  const handle = ITEM_HANDLERS.get(action)
  // Reading the item happens inside the guard, so a malformed item is skipped like one whose
  // handler fails.
  if (handle) for (const item of items) _guarded(action, () => handle(readPushItem(item)))
}

/** Handles every item of every envelope. One that can't be read costs only itself. */
export function dispatchBatch(batch: unknown[]): void {
  for (const envelope of batch) _guarded('envelope', () => _dispatch(SocketPushModel.fromJson(envelope)))
}
