import { useCallback } from 'react'
import { CHAT_RULES, ChatList, LatestEntry } from '@/components/chat/chat_list'
import { ChatListGiftView } from '@/components/chat/chat_list_gift_view'
import { ChatLine } from '@/components/chat/chat_rows'
import type { ChatPlace } from '@/components/chat/user_card_state'
import { VideoPlayNewUserInView } from '@/components/chat/video_play_new_user_in_view'
import { EmojiTool } from '@/components/text/emoji_tool'
import { type ChatMsgContentModel, ChatMsgType } from '@/models/chat/chat_msg_content_model'
import { cx } from '@/platform/class_names'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import type { VideoPlayerViewState } from '../state/video_player_view_state'
import { BarButton } from './bar_button'
import styles from './small_chat.module.css'

const MUTED_HINT = '主播已关闭聊天功能！'
/** The kind of broadcast that names a player to support. */
const SUPPORT_BROADCAST = 2
const FONT = { fontSize: 24 }

type Props = { state: VideoPlayerViewState }

/** The room's talk over the lower left corner of the picture, and the bar under it. */
export function PlayerBottomSmallChatView({ state }: Props) {
  const { ui, player, extras } = state
  return (
    <div className={cx(styles.overlay, ui.isFullFill && styles.filled)}>
      {ui.enableBarrage && !ui.isFullScreenBarrageOpen && (
        <div className={styles.area}>
          <LatestEntry render={(entry) => <VideoPlayNewUserInView message={entry} />} />
          <Messages state={state} />
        </div>
      )}
      <div className={styles.bar}>
        <InputBox state={state} />
        {ui.isLive && (
          <BarButton
            label="弹幕设置"
            icon={Res.getPng('icon_barrage_setting')}
            onTap={() => player.refreshUI({ showBarrageSetting: !ui.showBarrageSetting })}
          />
        )}
        {extras.hasMatch && (
          <>
            <BarButton
              label="数据"
              icon={Res.getPng('icon_full_data_white')}
              onTap={() => player.refreshUI({ showDataInPlayer: true })}
            />
            <BarButton
              label="切换模式"
              icon={Res.getPng('live_room_exchage_live_mod_horizon')}
              onTap={() => extras.exchange()}
            />
          </>
        )}
      </div>
    </div>
  )
}

function InputBox({ state: { ui, player, chat } }: Props) {
  return (
    <div className={styles.input}>
      <button
        type="button"
        className={cx(styles.hint, 'ellipsis')}
        onClick={() => (ui.isChatMuted ? G.toast(MUTED_HINT) : chat.onTapInput())}
      >
        {ui.isChatMuted ? MUTED_HINT : '说点什么吧...'}
      </button>
      {!ui.isChatMuted && <BarButton label="表情" icon={Res.icEmoji} onTap={() => chat.onTapInput(true)} />}
      {ui.isLive && ui.matchDetail?.giftSwitch !== false && (
        <BarButton
          label="礼物"
          icon={Res.getPng('chat_gift_icon')}
          onTap={() => player.options.onTapGiftFullScreen?.()}
        />
      )}
    </div>
  )
}

function Messages({ state: { ui, player } }: Props) {
  const matchId = ui.matchDetail?.matchID ?? 0
  const sportType = (ui.matchDetail ?? ui.liveRoomDetail)?.sportType
  const roomId = ui.liveRoomDetail?.id
  const hasGifts = ui.matchDetail?.giftSwitch !== false
  // The same function keeps the rows out of the player's frequent redraws.
  const renderRow = useCallback(
    (message: ChatMsgContentModel) => (
      <Message
        message={message}
        place={{ matchId, sportType, roomId }}
        onSupport={hasGifts ? () => player.options.onTapGiftFullScreen?.() : undefined}
      />
    ),
    [matchId, sportType, roomId, hasGifts, player],
  )
  return <ChatList overVideo head={<Notice />} renderRow={renderRow} />
}

interface MessageProps {
  message: ChatMsgContentModel
  place: ChatPlace
  onSupport?: () => void
}

function Message({ message, place, onSupport }: MessageProps) {
  if (message.type === ChatMsgType.gift)
    return <ChatListGiftView isText message={message} place={place} className={styles.row} />
  if (message.isBroadcast)
    return (
      <p className={styles.row}>
        {'数据播报: '}
        <span className={styles.white}>{EmojiTool.getMsgSpan(`${message.chatMsg ?? ''} `, FONT)}</span>
        {message.broadcastType === SUPPORT_BROADCAST && onSupport && (
          <button type="button" onClick={onSupport}>
            <img className={styles.support} src={Res.getPng('match_live_chat_support_white')} alt="支持" />
          </button>
        )}
      </p>
    )
  const sticker = EmojiTool.stickerOf(message.chatMsg)
  return (
    <ChatLine message={message} place={place} className={styles.row}>
      {sticker ? (
        <img className={styles.sticker} src={Res.getGifPathGrey(sticker)} alt={sticker} />
      ) : (
        EmojiTool.getMsgSpan(message.chatMsg, FONT)
      )}
    </ChatLine>
  )
}

function Notice() {
  return (
    <p className={cx(styles.row, styles.white)}>
      <span className={styles.label}>通知</span>
      {CHAT_RULES}
    </p>
  )
}
