import { memo, type ReactNode, useEffect, useRef } from 'react'
import { scrollByMouse } from '@/components/gestures/scroll_by_mouse'
import refresher from '@/components/lists/refresher.module.css'
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import styles from './chat_list.module.css'
import { ChatListState, type ChatRoomProps, LatestEntryState } from './chat_list_state'

export const CHAT_RULES =
  'Korvel君倡导绿色直播、文明观看，如出现低俗、涉黄、涉暴等内容，我们将对违规者账号进行封禁处理！'

type RenderRow = (message: ChatMsgContentModel) => ReactNode

interface Props extends ChatRoomProps {
  /** Answers nothing for a message that this list leaves out. */
  renderRow: RenderRow
  /** Stands above the oldest message. */
  head?: ReactNode
  /** Asks for older messages when the oldest comes into view. */
  loadsHistory?: boolean
  /** Fades out towards its top, has its pill at the left, and takes no taps where it is empty. */
  overVideo?: boolean
  className?: string
}

/** A room's messages while it is open, the newest at the bottom. It fills a flex column. */
export function ChatList({ chatRoomID, renderRow, head, loadsHistory, overVideo, className }: Props) {
  const state = useViewState(ChatListState, { chatRoomID })
  const scroller = useRef<HTMLDivElement>(null)
  useEffect(() => scrollByMouse(scroller.current), [])
  const { messages } = state
  const scrollMsgBottom = () => {
    scroller.current?.scrollTo({ top: 0 })
    state.onScroll(true)
  }
  return (
    <div className={cx(styles.frame, overVideo && styles.overVideo, className)}>
      <div
        ref={scroller}
        className={styles.scroller}
        // Safari rests at -1 where heights are fractions of a pixel.
        onScroll={({ currentTarget }) => state.onScroll(currentTarget.scrollTop > -2)}
      >
        <div role="log" aria-label="聊天">
          {loadsHistory && <HistoryEnd state={state} />}
          {head}
          {messages.map((message) => (
            <Row key={_keyOf(message)} message={message} render={renderRow} />
          ))}
        </div>
      </div>
      {state.showNewMsgTip && <MatChatNewMsgViewDialog showIcon={overVideo} onTap={scrollMsgBottom} />}
    </div>
  )
}

/** Draws the banner of whoever has just come in, and spares its owner a redraw for every message. */
export function LatestEntry({ chatRoomID, render }: ChatRoomProps & { render: RenderRow }) {
  const { entry } = useViewState(LatestEntryState, { chatRoomID })
  return entry && render(entry)
}

const _keys = new WeakMap<ChatMsgContentModel, number>()
let _lastKey = 0

/** Not every message has an id. */
function _keyOf(message: ChatMsgContentModel): number | undefined {
  if (!_keys.has(message)) _keys.set(message, ++_lastKey)
  return _keys.get(message)
}

/** Unlike other records a message never changes, so a new one need not redraw the hundreds before it. */
const Row = memo(({ message, render }: { message: ChatMsgContentModel; render: RenderRow }) =>
  render(message),
)

function HistoryEnd({ state }: { state: ChatListState }) {
  const box = useRef<HTMLDivElement>(null)
  const oldest = state.chat.chatMsgList.at(-1)
  useEffect(() => {
    if (!box.current || !oldest) return
    const observer = new IntersectionObserver((seen) => seen.at(-1)?.isIntersecting && void state.loadOlder())
    observer.observe(box.current)
    return () => observer.disconnect()
  }, [state, oldest])
  return (
    <div ref={box} className={styles.historyEnd}>
      {state.isRunning() && <span role="progressbar" aria-label="加载中" className={refresher.spinner} />}
    </div>
  )
}

function MatChatNewMsgViewDialog({ showIcon, onTap }: { showIcon?: boolean; onTap: () => void }) {
  return (
    <button type="button" className={styles.pill} onClick={onTap}>
      底部有新消息
      {showIcon && <img src={Res.getPng('double_drowdown_icon')} alt="" />}
    </button>
  )
}
