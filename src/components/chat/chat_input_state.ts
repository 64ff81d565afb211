import { CacheUserTool } from '@/cache/cache_user_tool'
import { CusInputController } from '@/components/input/cus_input_controller'
import { DOUBLE_TAP_MS } from '@/platform/one_at_a_time'
import { ViewState } from '@/platform/view_state'
import { ChatTools } from '@/utils/chat/chat_tools'
import { G } from '@/utils/g'
import { isBlank } from '@/utils/text/string_tool'

interface Props {
  chatRoomID: () => string | undefined
  isMatchDetail?: boolean
  /** For a page that closes the input itself. */
  controller?: CusInputController
}

/** Writing to the open room from an input bar, which loses no text that isn't sent. */
export class ChatInputState extends ViewState<Props> {
  readonly controller = this.props.controller ?? new CusInputController()
  private readonly _chat = ChatTools.getInstance()

  /** Answers whether the input is done with. */
  readonly send = async (): Promise<boolean> => {
    const { text } = this.controller
    if (isBlank(text) || !this._maySend()) return false
    const isSent = await this.controller.send(() => this._say(text, { isTyped: true }))
    return isSent === true && this.controller.finish()
  }

  /** Whoever taps it again says it again. */
  readonly sendGif = (message: string): boolean => {
    const maySend = this._maySend()
    if (maySend) void this._say(message)
    return maySend
  }

  /**
   * Answers whether the input is done with. A second tap would press what lies under it, and a quick one may have
   * opened the emoji.
   */
  readonly sendPhrase = async (phrase: string): Promise<boolean> => {
    const { mode } = this.controller
    if (!this.sendGif(phrase)) return false
    await G.sleep(DOUBLE_TAP_MS)
    return mode === this.controller.mode && this.controller.finish()
  }

  /** After a login the room has to learn who the user is. */
  readonly rejoin = (): void => {
    if (!this.mounted || !CacheUserTool.user || this._chat.isShield) return
    void this._chat.joinRoom(this.props.chatRoomID(), { forcedJoin: true })
  }

  private _maySend(): boolean {
    if (!CacheUserTool.user) void G.launchLogin().then(this.rejoin)
    else if (this._chat.isShield) G.toast('已屏蔽聊天室！')
    else if (!this._chat.isIn(this.props.chatRoomID())) G.toast('与聊天室断开，正在重连...')
    else return true
    return false
  }

  private _say(text: string, { isTyped = false } = {}): Promise<boolean | undefined> {
    const { controller, props } = this
    const send = () => this._chat.sendMsg(text, [...controller.barrageFontColors], { ...props, isTyped })
    return this.run(send, { overlay: false, key: isTyped ? text : {}, failure: '发送失败' })
  }
}
