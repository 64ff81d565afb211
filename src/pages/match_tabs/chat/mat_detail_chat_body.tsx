/*
 * Lays out the chat tab of a match: the messages above, the input bar below. The view state
 * supplies the input's handlers and tells whether the match has ended, while the match's record
 * supplies the room, the streams and the switches for muting and gifts. Moving the messages hides
 * the input, and the tab's bottom padding follows the keyboard's inset.
 */
import { ChatPanel } from '@/components/chat/chat_panel'
import { keepInView } from '@/components/collapsing/keep_in_view'
import { CusInputBtn } from '@/components/input/cus_input_btn'
import { quickMessagesOf } from '@/components/input/quick_messages'
import { useKeyboardInset } from '@/platform/keyboard'
import { useViewState } from '@/platform/view_state'
import type { TabProps } from '@/service/match_details/tabs'
import { G } from '@/utils/g'
import styles from './mat_detail_chat_body.module.css'
import { MatDetailChatViewState } from './mat_detail_chat_state'

/**
 * Serves both as the toast and as the accessible name of the button that shows it.
 */
const CLOSED = '比赛结束，当前聊天室发言功能已关闭'

export default function MatDetailChatBody(props: TabProps) {
  const state = useViewState(MatDetailChatViewState, props)
  const { input, isEnded } = state
  const { detail } = props
  const { sportType, sources } = detail
  // Once the match has ended, `inert` takes clicks and focus away from the input bar, so a
  // separate button outside that element has to answer the tap with the reason. Gifts are offered
  // unless giftSwitch is exactly false, so a record without the switch has them.
  return (
    <div ref={keepInView} className={styles.tab} style={{ paddingBottom: useKeyboardInset() }}>
      <ChatPanel
        chatRoomID={detail.getChatRoomID()}
        place={{ matchID: detail.getChatMatchID(), sportType }}
        sources={sources}
        match={detail}
        isEnded={isEnded}
        isShield={props.isShield}
        onMove={() => input.controller.hideInput()}
      />
      <div className={styles.input}>
        <div inert={isEnded}>
          <CusInputBtn
            controller={input.controller}
            isChatRoom
            chatRoomID={detail.getChatRoomID()}
            matchInfo={detail}
            liveSources={sources}
            textInputAction="send"
            inputEnable={!isEnded}
            muted={detail.muted}
            needGif
            needBarrage
            needGift={detail.giftSwitch !== false}
            showQuickMessage
            quickMessages={quickMessagesOf(sportType)}
            onSend={input.send}
            onEditingComplete={input.send}
            onQuickMessage={input.sendPhrase}
            onSendGif={input.sendGif}
            onLogin={input.rejoin}
            likeBtnOnTap={(count) => state.dealWithClickLikeBtn(count)}
            startOnTapLikeBtn={() => state.dealWithStartClickLikeBtn()}
            isForbiddenLiveLikeBtn={!state.areLikesEnabled}
          />
        </div>
        {isEnded && (
          <button
            type="button"
            className={styles.closed}
            aria-label={CLOSED}
            onClick={() => G.toast(CLOSED)}
          />
        )}
      </div>
    </div>
  )
}
