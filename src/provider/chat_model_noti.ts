import { TargetType } from '@/common/target_type'
import { type ChatMsgContentModel, ChatMsgType } from '@/models/chat/chat_msg_content_model'
import { ChangeNotifier } from '@/platform/notifier'
import { ShieldReqService } from '@/service/shield_req_service'
import { ChatTools } from '@/utils/chat/chat_tools'

const MESSAGE_LIMIT = 300
const TRIM_SIZE = 200

/** The chat room that is open. Its lists have the newest message first. */
export class ChatModelNoti extends ChangeNotifier {
  readonly chatMsgList: ChatMsgContentModel[] = []
  /** Held back while the user reads older messages. */
  preChatList: ChatMsgContentModel[] = []
  lastChatMsg?: ChatMsgContentModel
  /** Waits to fly over the video. */
  currentMsgToBarrage?: ChatMsgContentModel
  memberCount?: number
  isMsgListOnBottom = true
  noMoreData = false
  readonly shieldReqService = new ShieldReqService()
  private _flipOverStatus = false
  private _visit = 0

  /** Whether the last history page was an older one. Reading it clears it. */
  get flipOverStatus(): boolean {
    const status = this._flipOverStatus
    this._flipOverStatus = false
    return status
  }

  async addChatMsgContent(message: ChatMsgContentModel): Promise<void> {
    if (ChatTools.getInstance().isShield) return
    if (this.chatMsgList.length >= MESSAGE_LIMIT) this._dropOldest()
    if (message.type === ChatMsgType.enter) this.memberCount = message.memberCount ?? this.memberCount

    const visit = this._visit
    const blocked = await this._isBlocked(message)
    // The user may have gone on to another room while the block list was read.
    if (blocked || visit !== this._visit) return
    this.lastChatMsg = message
    this.currentMsgToBarrage = message
    if (this.isMsgListOnBottom) {
      this.chatMsgList.unshift(message)
      this.notifyListeners()
    } else {
      this.addPreChatList(message)
    }
  }

  addPreChatList(message: ChatMsgContentModel): void {
    this.preChatList.unshift(message)
    this.notifyListeners()
  }

  updateIsMsgListOnBottom(onBottom: boolean): void {
    this.isMsgListOnBottom = onBottom
    if (!onBottom || this.preChatList.length === 0) return
    this.chatMsgList.unshift(...this.preChatList)
    this.resetPreChatList()
    this.notifyListeners()
  }

  resetPreChatList(): void {
    this.preChatList = []
  }

  addHistoryMsgList(page: ChatMsgContentModel[], isOlderPage: boolean): void {
    this._flipOverStatus = isOlderPage
    if (!isOlderPage) this.chatMsgList.length = 0
    const shown = new Set(this.chatMsgList.map((message) => message.msgId))
    const added = page.filter((message) => !shown.has(message.msgId))
    if (isOlderPage && added.length === 0) return
    this.chatMsgList.push(...added)
    this.notifyListeners()
  }

  setNoMoreData(): void {
    this.noMoreData = true
    this.notifyListeners()
  }

  /** For when the room is left or reloaded; nobody is told. */
  clearChatMsg(): void {
    this._visit++
    this.lastChatMsg = undefined
    this.currentMsgToBarrage = undefined
    this.memberCount = undefined
    this.isMsgListOnBottom = true
    this.noMoreData = false
    this.chatMsgList.length = 0
    this.resetPreChatList()
  }

  clearCurrentMsgToBarrage(): void {
    this.currentMsgToBarrage = undefined
  }

  /** What is dropped comes back as history when the reader scrolls up to it. */
  private _dropOldest(): void {
    this.chatMsgList.splice(-TRIM_SIZE)
    const oldest = this.chatMsgList.findLast(({ sendTime }) => sendTime)
    if (!oldest) return
    ChatTools.getInstance().lastSendTime = oldest.sendTime
    this.noMoreData = false
  }

  private async _isBlocked({ userId }: ChatMsgContentModel): Promise<boolean> {
    try {
      return await this.shieldReqService.checkShield(TargetType.user, { userId })
    } catch (error) {
      console.warn('Dropped a chat message whose sender could not be checked', error)
      return true
    }
  }
}
