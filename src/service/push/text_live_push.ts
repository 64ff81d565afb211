/*
 * Puts a pushed line of text live into the state held for its match and, for basketball, passes it
 * on to the chat. The basketball handler runs the general one first and goes on with the line that
 * returns, so the held line changes even when the chat gets nothing. The cached match supplies the
 * chat room's id.
 */
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { MatchTextLivePushData } from '@/models/match/text_live_models'
import { getInt } from '@/platform/loose'
import { Provider } from '@/platform/notifier'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import { MatTxtLiModel } from '@/provider/mat_txt_li_model'
import type { PushItem } from './push_item'

/**
 * The element type includes undefined so that a line without a `showType` can be looked up as it
 * is; it is not found and stays out of the chat.
 */
const BROADCAST_TYPES = new Set<number | undefined>([1, 2, 3])

/** An item without a payload empties the match's held line. */
export function updateMatchTextLiveData({ dataID, data }: PushItem): MatchTextLivePushData | undefined {
  const line = data && MatchTextLivePushData.fromJson(data)
  Provider.of(MatTxtLiModel).update(getInt(dataID), line)
  return line
}

/** Basketball's broadcasts also appear in the chat of their match. */
export function updateBasketballTextLive(item: PushItem): void {
  const line = updateMatchTextLiveData(item)
  const match = MatchWebSocketCache.find({
    matchID: getInt(item.dataID),
    sportType: SportType.basketball,
  })?.matchInfo
  if (!line || !match || !BROADCAST_TYPES.has(line.showType)) return
  void Provider.of(ChatModelNoti).addChatMsgContent(
    ChatMsgContentModel.of({
      chatRoomID: match.getChatRoomID(),
      chatMsg: line.msg,
      broadcastType: line.showType,
      userID: line.playerID?.toString(),
    }),
  )
}
