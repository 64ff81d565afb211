import { useCallback, useEffect, useReducer } from 'react'
import { EmojiTool } from '@/components/text/emoji_tool'
import { type ChatMsgContentModel, ChatMsgType } from '@/models/chat/chat_msg_content_model'
import type { LiSourceModel } from '@/models/live/li_source_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { LiChatGiftView } from '@/pages/live_room/li_chat_gift_view'
import type { ValueNotifier } from '@/platform/notifier'
import { Res } from '@/utils/look/res'
import { CHAT_RULES, ChatList, LatestEntry } from './chat_list'
import { ChatListGiftView } from './chat_list_gift_view'
import styles from './chat_panel.module.css'
import { MatChatGifView, showUserOptionDialog } from './chat_rows'
import { MatChatEnterViewDialog } from './mat_chat_enter_view_dialog'
import type { ChatPlace } from './user_card_state'
import { VideoPlayNewUserInView } from './video_play_new_user_in_view'

/** Kinds of data broadcast: one is only for the player's overlay, one names a player to support. */
const Broadcast = { unlisted: 1, support: 2 }

interface Props {
  chatRoomID: string | undefined
  place: ChatPlace
  /** Whoever streams one of them is a 主播. */
  sources?: LiSourceModel[]
  /** Whose players a broadcast offers to support. */
  match?: MatDetailModel
  isEnded?: boolean
  /** When the shield is lifted the list starts afresh, at the newest message. */
  isShield?: ValueNotifier<boolean>
  /** The reader moves a finger over the messages. */
  onMove?: () => void
}

/** A room's talk on white, under the rules and with the banners of those who enter. */
export function ChatPanel({ chatRoomID, place, sources, match, isEnded, isShield, onMove }: Props) {
  const { matchID, sportType, roomID } = place
  const [lifts, countLift] = useReducer((count) => count + 1, 0)
  useEffect(() => isShield?.addListener(() => isShield.value || countLift()), [isShield])
  // The same function keeps the rows out of the owner's redraws.
  const renderRow = useCallback(
    (message: ChatMsgContentModel) =>
      _getMsgItem(message, { place: { matchID, sportType, roomID }, sources, match }),
    [matchID, sportType, roomID, sources, match],
  )
  return (
    <div className={styles.panel} onPointerMove={({ buttons }) => buttons > 0 && onMove?.()}>
      <div className={styles.rules}>
        <p>{CHAT_RULES}</p>
        <LatestEntry
          chatRoomID={chatRoomID}
          render={(entry) => entry.isVip && <VideoPlayNewUserInView message={entry} isEnded={isEnded} />}
        />
      </div>
      <ChatList
        key={lifts}
        chatRoomID={chatRoomID}
        className={styles.list}
        renderRow={renderRow}
        loadsHistory
      />
      <LatestEntry
        chatRoomID={chatRoomID}
        render={(entry) => !entry.isVip && <MatChatEnterViewDialog message={entry} isEnded={isEnded} />}
      />
    </div>
  )
}

function _getMsgItem(
  message: ChatMsgContentModel,
  { place, sources, match }: Pick<Props, 'place' | 'sources' | 'match'>,
) {
  if (message.type === ChatMsgType.gift) return <ChatListGiftView message={message} place={place} />
  if (message.isBroadcast) return _getBroadcastMsg(message, match)
  const openCard = () => showUserOptionDialog(message, place)
  return <MatChatGifView message={message} sources={sources} onTapName={openCard} />
}

function _getBroadcastMsg(
  { broadcastType, chatMsg = '', userID }: ChatMsgContentModel,
  match?: MatDetailModel,
) {
  if (broadcastType === Broadcast.unlisted) return null
  const support = () =>
    LiChatGiftView.show({ chatRoomID: match?.getChatRoomID(), matchInfo: match, toPlayerID: userID })
  return (
    <p className={styles.broadcast}>
      <b>{'数据播报: '}</b>
      {EmojiTool.getMsgSpan(`${chatMsg} `, { fontSize: 28 })}
      {broadcastType === Broadcast.support && match && match.giftSwitch !== false && (
        <button type="button" onClick={support}>
          <img src={Res.matchLiveChatSupport} alt="支持" />
        </button>
      )}
    </p>
  )
}
