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

  get messages(): ChatMsgContentModel[] {
    return [...this.preChatList, ...this.chatMsgList]
  }

  get latestSendTime(): string | undefined {
    return this.messages.find(({ sendTime }) => sendTime)?.sendTime
  }

  /** Whether the last history page was an older one. Reading it clears it. */
  get flipOverStatus(): boolean {
    const status = this._flipOverStatus
    this._flipOverStatus = false
    return status
  }

  async addChatMsgContent(message: ChatMsgContentModel): Promise<void> {
    const { isShield, rID } = ChatTools.getInstance()
    // Other rooms may be heard too: that of a match whose page lies below, or whose commentary is shown.
    if (isShield || (message.chatRoomID ?? rID) !== rID) return
    if (this.chatMsgList.length >= MESSAGE_LIMIT) this._dropOldest()
    if (message.type === ChatMsgType.enter) this.memberCount = message.memberCount ?? this.memberCount

    const visit = this._visit
    const blocked = await this._isBlocked(message)
    // The user may have gone on to another room while the block list was read.
    if (blocked || visit !== this._visit || this._isKnown(message)) return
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
    const shown = new Set(this.chatMsgList.map((message) => message.msgID))
    const added = page.filter((message) => !shown.has(message.msgID))
    if (isOlderPage && added.length === 0) return
    this.chatMsgList.push(...added)
    this.notifyListeners()
  }

  /**
   * Messages that no push has brought, newest first. Each goes to its place by time. When they don't reach back
   * to those that are shown, these are dropped.
   */
  async addMissedMsgList(missed: ChatMsgContentModel[], { isWhole = true } = {}): Promise<void> {
    const visit = this._visit
    const blocked = await Promise.all(missed.map((message) => this._isBlocked(message)))
    if (visit !== this._visit) return
    if (!isWhole) this._dropBefore(missed.at(-1)?.sendTime)
    const list = this.isMsgListOnBottom ? this.chatMsgList : this.preChatList
    const fresh = missed.filter((message, at) => !blocked[at] && !this._isKnown(message))
    for (const message of fresh) {
      const older = list.findIndex(({ sendTime }) => sendTime && sendTime < (message.sendTime ?? ''))
      list.splice(older < 0 ? list.length : older, 0, message)
    }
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

  private _dropOldest(): void {
    this.chatMsgList.splice(-TRIM_SIZE)
    this._continueHistoryAt(this.chatMsgList.findLast(({ sendTime }) => sendTime)?.sendTime)
  }

  private _dropBefore(time = ''): void {
    const isKept = ({ sendTime = '' }: ChatMsgContentModel) => sendTime >= time
    this.chatMsgList.splice(0, Infinity, ...this.chatMsgList.filter(isKept))
    this.preChatList = this.preChatList.filter(isKept)
    this._continueHistoryAt(time)
  }

  /** What was dropped comes back when the reader scrolls up to it. */
  private _continueHistoryAt(time: string | undefined): void {
    if (!time) return
    ChatTools.getInstance().lastSendTime = time
    this.noMoreData = false
  }

  private _isKnown({ msgID }: ChatMsgContentModel): boolean {
    return msgID !== undefined && this.messages.some((shown) => shown.msgID === msgID)
  }

  private async _isBlocked({ userID }: ChatMsgContentModel): Promise<boolean> {
    try {
      return await this.shieldReqService.checkShield(TargetType.user, { userID })
    } catch (error) {
      console.warn('Dropped a chat message whose sender could not be checked', error)
      return true
    }
  }
}
