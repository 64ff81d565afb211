/*
 * Lays the room's chat over the picture, with a bar for writing, gifts, barrage settings and match
 * data. The message area gives way when barrage is off or fills the screen, but the bar stays.
 * Buttons that open a panel only set a flag through `player.refreshUI`, and gift taps go to a
 * callback that the page may leave out.
 */
import { useCallback } from 'react'
import { ChatList, LatestEntry } from '@/components/chat/chat_list'
import { DarkChatRow, DarkChatRules } from '@/components/chat/dark_chat_rows'
import { VideoPlayNewUserInView } from '@/components/chat/video_play_new_user_in_view'
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { cx } from '@/platform/class_names'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import type { VideoPlayerViewState } from '../state/video_player_view_state'
import { BarButton } from './bar_button'
import styles from './small_chat.module.css'

/**
 * Serves as both the text in the box and the toast on tapping it, so the two agree.
 */
const MUTED_HINT = '主播已关闭聊天功能！'

type Props = { state: VideoPlayerViewState }

/** The room's talk over the lower left corner of the picture, and the bar under it. */
export function PlayerBottomSmallChatView({ state }: Props) {
  const { ui, player, extras } = state
  return (
    <div className={cx(styles.overlay, ui.isFullFill && styles.filled)}>
      {ui.enableBarrage && !ui.isFullScreenBarrageOpen && (
        <div className={styles.area}>
          <LatestEntry
            chatRoomID={ui.chatRoomID}
            render={(entry) => <VideoPlayNewUserInView message={entry} />}
          />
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

/**
 * In a muted chat the box can still be tapped but only explains itself, and the emoji button goes.
 * Gifts don't depend on muting: in a live stream only an explicit `giftSwitch` of false hides
 * them, so a room without a match keeps the button.
 */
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
  // The IDs and the sport type are taken out as plain values because they are dependencies of
  // `renderRow`: a new detail object with the same contents then leaves the function unchanged.
  const matchID = ui.matchDetail?.matchID ?? 0
  // A match takes precedence over the room, even when its own sport type is absent.
  const sportType = (ui.matchDetail ?? ui.liveRoomDetail)?.sportType
  const roomID = ui.liveRoomDetail?.id
  // When false, the rows get no `onSupport` at all. Otherwise the page's callback is looked up at
  // the time of the tap, so replacing it in `player.options` needs no new `renderRow`.
  const hasGifts = ui.matchDetail?.giftSwitch !== false
  // The same function keeps the rows out of the player's frequent redraws.
  const renderRow = useCallback(
    (message: ChatMsgContentModel) => (
      <DarkChatRow
        message={message}
        place={{ matchID, sportType, roomID }}
        onSupport={hasGifts ? () => player.options.onTapGiftFullScreen?.() : undefined}
      />
    ),
    [matchID, sportType, roomID, hasGifts, player],
  )
  return <ChatList chatRoomID={ui.chatRoomID} overVideo head={<DarkChatRules />} renderRow={renderRow} />
}
