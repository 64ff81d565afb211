import { CacheUserTool } from '@/cache/cache_user_tool'
import { SocketReconnectedEBModel } from '@/common/events'
import { WebSocketAction } from '@/common/web_socket_action'
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { JoinChatRomeModel, SendChatMsgModel } from '@/models/chat/chat_request_models'
import { MatWebSocketOperCommand } from '@/models/socket/socket_messages'
import { Provider } from '@/platform/notifier'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import { RequestTool } from '@/request/request_tool'
import { findSince } from '@/service/find_sent'
import { NativeSocketTool } from '@/service/native_socket_tool'
import { sendOnce } from '@/service/send_once'
import { G } from '@/utils/g'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { beginningOf, compareTexts, FixWordWrap } from '@/utils/text/string_tool'

const RETRY_MS = 10_000
const SOCKET_CHECK_MS = 3000
/** After a sign-in, time for the socket to come back as the new user's. */
const FORCED_JOIN_DELAY_MS = 2000
const NICKNAME_LENGTH = 10
/** So long a sender waits for the answer to the message before, and for the history when one was lost. */
const PATIENCE_MS = 3000
const CHAT_ACTIVITY = 63
/** More than were missed in a while; after a longer absence the list starts over. */
const MISSED_LIMIT = 200

/** Whether the user has said it since then. They may have left the room. */
async function _hearOwn(chatRoomID: string | undefined, text: string, since: number): Promise<boolean> {
  const reading = new RequestTool().chat.historyChatMsgList(chatRoomID)
  const history = await Promise.race([reading, G.sleep(PATIENCE_MS)])
  const isIt = ({ userID, chatMsg }: ChatMsgContentModel) =>
    CacheUserTool.isViewer(userID) && chatMsg?.trim() === text.trim()
  return findSince(history || undefined, since, ({ sendTime }) => sendTime, isIt) !== undefined
}

interface JoinOptions {
  /** Joins again although the room is the current one. */
  forcedJoin?: boolean
  /** The match is over: only its history is loaded. */
  isFinish?: boolean
  isShield?: boolean
}

/** Their senders can be mentioned from now on. */
function _newestFirst(messages: ChatMsgContentModel[], chatRoomID: string | undefined) {
  messages.sort((a, b) => compareTexts(b.sendTime, a.sendTime))
  const names = messages.map(({ nickName }) => nickName)
  G.addNickList(names, chatRoomID)
  return messages
}

function _sendQuit(chatRoomID: string): void {
  if (!NativeSocketTool.isRegistered) return
  const quit = MatWebSocketOperCommand.of({
    command: 'QuitGroup',
    action: WebSocketAction.ChatRoom,
    iDs: [chatRoomID],
    timestamp: Date.now(),
  })
  NativeSocketTool.sendSocketMsg(JSON.stringify(quit))
}

/** The one chat room that the user is in. Its messages, the user's own too, arrive as pushes. */
export class ChatTools {
  private static _instance?: ChatTools

  /** The stream source that the match page shows. */
  liveID?: string
  rID?: string
  chatRoomType?: number
  /** Nothing can be sent, and what arrives is dropped. */
  isShield = false
  /** Where the next older history page begins. */
  lastSendTime?: string
  retryTimer?: ReturnType<typeof setTimeout>
  socketStateTimer?: ReturnType<typeof setInterval>
  /** Not always in `rId`: the history of a finished match is read without leaving. */
  private _joined?: { chatRoomID: string; sessionID: string }
  /** The last message before the connection was lost, until what followed has been read. */
  private _heardUpTo?: string
  private _stopListening = () => {}
  private _lastAnswer: Promise<unknown> = Promise.resolve()
  /** Goes up whenever a room is entered or left, so that late replies know they are late. */
  private _visit = 0

  static getInstance(): ChatTools {
    ChatTools._instance ??= new ChatTools()
    return ChatTools._instance
  }

  static formatNickName(nickName = ''): string {
    const shown = beginningOf(nickName, NICKNAME_LENGTH)
    return FixWordWrap.fixAutoLineBreak(shown === nickName ? shown : `${shown}***`)
  }

  get isJoined(): boolean {
    return this.isIn(this.rID)
  }

  /** What is said now goes to that room, and is heard there. */
  isIn(chatRoomID: string | undefined): boolean {
    const { rID, _joined } = this
    return rID === chatRoomID && _joined?.chatRoomID === rID && this._isConnected
  }

  /** A socket that came back between two checks has a new session, which is in no room. */
  private get _isConnected(): boolean {
    return NativeSocketTool.isRegistered && NativeSocketTool.sessionID === this._joined?.sessionID
  }

  get isRetrying(): boolean {
    return this.retryTimer !== undefined
  }

  /** Loads the latest messages and starts to join; it keeps trying until the room is left. */
  async joinRoom(
    chatRoomID: string | undefined,
    { forcedJoin = false, isFinish = false, isShield = false }: JoinOptions = {},
  ): Promise<void> {
    if (!isFinish && !forcedJoin && this.rID === chatRoomID) return
    const visit = this._beginVisit(chatRoomID)
    this.chatRoomType = 1
    if (isFinish) return this._loadHistory(false)

    this._leaveGroup()
    this.isShield = isShield
    await this._loadHistory(false)
    if (forcedJoin) await G.sleep(FORCED_JOIN_DELAY_MS)
    if (visit === this._visit) void this._join()
  }

  quitRoom(): void {
    this._leaveGroup()
    this._beginVisit(undefined)
    this.isShield = false
  }

  queryHistoryMsg(): Promise<void> {
    return this._loadHistory(true)
  }

  /** Whether the server took the message: an input keeps one that it didn't. Throws without a reply. */
  async sendMsg(
    text: string,
    colors?: string[],
    { isMatchDetail = false, isTyped = false } = {},
  ): Promise<boolean> {
    if (this.isShield) {
      G.toast('已屏蔽聊天室！')
      return false
    }
    const message = SendChatMsgModel.of({
      liveID: this.liveID,
      chatRoomID: this.rID,
      chatMsg: text,
      msgColor: colors?.length ? colors : undefined,
    })
    const post = async () => {
      const { status, msg } = await new RequestTool().chat.sendChatMsg(message)
      if (status !== 1) G.toast(msg ?? '发送失败')
      return status === 1
    }
    // The room hears it in the order of the taps, unless an answer is long in coming.
    const send = () => {
      const answer = Promise.race([this._lastAnswer, G.sleep(PATIENCE_MS)]).then(post)
      this._lastAnswer = answer.catch(() => {})
      return answer
    }
    const { chatRoomID } = message
    const find = (since: number) => _hearOwn(chatRoomID, text, since)
    // A phrase or a sticker may be said again and again.
    const deed = `chat ${chatRoomID} ${isTyped ? text : Math.random()}`
    const isSent = (await sendOnce({ deed, form: 'bar', send, find })) === true
    if (isSent && isMatchDetail) UserActivityEventUtil.userActivityEvent(CHAT_ACTIVITY, chatRoomID)
    return isSent
  }

  private _beginVisit(chatRoomID: string | undefined): number {
    clearTimeout(this.retryTimer)
    this.retryTimer = undefined
    this.rID = chatRoomID
    this.lastSendTime = undefined
    this._heardUpTo = undefined
    Provider.of(ChatModelNoti).clearChatMsg()
    return ++this._visit
  }

  private async _loadHistory(isOlderPage: boolean): Promise<void> {
    const { rID, lastSendTime, _visit: visit } = this
    if (rID === undefined) return
    const page = await new RequestTool().chat.historyChatMsgList(rID, lastSendTime)
    if (visit !== this._visit) return
    if (!page) return isOlderPage ? G.toast('加载失败') : undefined
    // Old messages were dropped meanwhile, so this page would leave a gap.
    if (lastSendTime !== this.lastSendTime) return this._loadHistory(isOlderPage)
    const chat = Provider.of(ChatModelNoti)
    if (page.length === 0) return chat.setNoMoreData()

    this.lastSendTime = page.at(-1)?.sendTime
    chat.addHistoryMsgList(_newestFirst(page, rID), isOlderPage)
  }

  /** Reads back, from the newest message to those that are shown, what the pushes left out. */
  async loadMissed(): Promise<void> {
    // Lifting the shield asks for them.
    if (this.isShield) return
    const { rID, _visit: visit, _joined: joined } = this
    const chat = Provider.of(ChatModelNoti)
    this._heardUpTo ??= chat.latestSendTime
    const heardUpTo = this._heardUpTo
    const missed: ChatMsgContentModel[] = []
    for (let cursor: string | undefined; ; ) {
      const page = await new RequestTool().chat.historyChatMsgList(rID, cursor)
      if (!page) await G.sleep(RETRY_MS)
      if (visit !== this._visit || joined !== this._joined) return
      if (!page) continue
      missed.push(...page)
      cursor = page.at(-1)?.sendTime
      const isWhole = !cursor || (heardUpTo !== undefined && cursor <= heardUpTo)
      // With nothing shown yet, the newest page is enough.
      if (isWhole || heardUpTo === undefined || missed.length >= MISSED_LIMIT) {
        this._heardUpTo = undefined
        return chat.addMissedMsgList(_newestFirst(missed, rID), { isWhole })
      }
    }
  }

  private async _join(): Promise<void> {
    this.retryTimer = undefined
    const { rID: chatRoomID, chatRoomType, _visit: visit } = this
    const { isRegistered, sessionID } = NativeSocketTool
    if (chatRoomID === undefined) return
    if (!isRegistered || !sessionID) return this._retry()

    // Once the room is joined, pushes may be later than what has been missed.
    this._heardUpTo ??= Provider.of(ChatModelNoti).latestSendTime
    const join = JoinChatRomeModel.of({ chatRoomID, sessionID, chatRoomType })
    const reply = await new RequestTool().chat.joinChatRoom(join).catch(console.warn)
    const accepted = reply?.status === 1
    if (visit !== this._visit) {
      if (accepted && chatRoomID !== this.rID) _sendQuit(chatRoomID)
      return
    }
    if (!accepted) return this._retry()

    this._forgetGroup()
    this._joined = { chatRoomID, sessionID }
    this.socketStateTimer = setInterval(() => this._isConnected || this._retry(), SOCKET_CHECK_MS)
    this._stopListening = G.eventBus.on(SocketReconnectedEBModel, () => {
      this._forgetGroup()
      void this._join()
    })
    await this.loadMissed()
  }

  private _retry(): void {
    this._forgetGroup()
    this.retryTimer ??= setTimeout(() => void this._join(), RETRY_MS)
  }

  private _leaveGroup(): void {
    if (this._joined) _sendQuit(this._joined.chatRoomID)
    this._forgetGroup()
  }

  private _forgetGroup(): void {
    clearInterval(this.socketStateTimer)
    this.socketStateTimer = undefined
    this._stopListening()
    this._joined = undefined
  }
}
