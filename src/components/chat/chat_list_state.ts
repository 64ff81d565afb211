import { type ChatMsgContentModel, ChatMsgType } from '@/models/chat/chat_msg_content_model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import { ChatTools } from '@/utils/chat/chat_tools'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'

/** Another room may be open: that of the page below until this one has joined, later that of a page above. */
export interface ChatRoomProps {
  chatRoomID: string | undefined
}

const _isOpen = ({ chatRoomID }: ChatRoomProps) => ChatTools.getInstance().rID === chatRoomID

/** While the reader is away from the newest message the room holds new ones back, and a pill tells of them. */
export class ChatListState extends ViewState<ChatRoomProps> {
  readonly chat = Provider.of(ChatModelNoti)
  isListAtBottom = true
  showNewMsgTip = false

  /** Oldest first. Entries have a banner instead of a row. */
  get messages(): ChatMsgContentModel[] {
    if (!_isOpen(this.props)) return []
    return this.chat.chatMsgList.filter(({ type }) => type !== ChatMsgType.enter).reverse()
  }

  initState(): void {
    this.own(this.chat.addListener(() => this._onChatChanged()))
    // Another list of the room, now covered, may have been left scrolled up.
    this.chat.updateIsMsgListOnBottom(true)
  }

  dispose(): void {
    if (!this.isListAtBottom) this.chat.updateIsMsgListOnBottom(true)
  }

  onScroll(isAtBottom: boolean): void {
    this.isListAtBottom = isAtBottom
    this.chat.updateIsMsgListOnBottom(isAtBottom)
  }

  async loadOlder(): Promise<void> {
    // While another room is open this list is empty, so its end is in view.
    if (!_isOpen(this.props) || this.chat.noMoreData) return
    if (NetStateTool.isOffline) return G.toast('没有网络')
    await this.run(() => ChatTools.getInstance().queryHistoryMsg(), { overlay: false })
  }

  private _onChatChanged(): void {
    const isTalk = ({ type, isBroadcast }: ChatMsgContentModel) => type === ChatMsgType.text && !isBroadcast
    this.showNewMsgTip = !this.isListAtBottom && this.chat.preChatList.some(isTalk)
    this.setState()
  }
}

/** Who has just come in: the room's latest message, as long as that is an entry. */
export class LatestEntryState extends ViewState<ChatRoomProps> {
  private readonly _chat = Provider.of(ChatModelNoti)

  get entry(): ChatMsgContentModel | undefined {
    const { lastChatMsg } = this._chat
    return _isOpen(this.props) && lastChatMsg?.type === ChatMsgType.enter ? lastChatMsg : undefined
  }

  initState(): void {
    this.own(this._chat.addListener(() => this._onChatChanged()))
    this._onChatChanged()
  }

  private _onChatChanged(): void {
    // Only the first reader learns of an older page, so it ends the banner for all.
    if (this._chat.flipOverStatus && this.entry) this._chat.lastChatMsg = undefined
    this.setState()
  }
}
