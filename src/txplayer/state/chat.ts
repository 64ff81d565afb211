import { CacheUserTool } from '@/cache/cache_user_tool'
import { ChatInputState } from '@/components/chat/chat_input_state'
import { G } from '@/utils/g'
import { PlayerPart } from './player_part'

/** The barrage switch, and writing to the chat room from landscape. */
export class Chat extends PlayerPart {
  showTextInput = false
  initShowEmoji = false
  readonly input = this.part(new ChatInputState({ chatRoomID: () => this.ui.chatRoomID }))

  toggleBarrage(): void {
    G.toast(this.ui.enableBarrage ? '关闭弹幕' : '打开弹幕')
    this.update({ isFullScreenBarrageOpen: false, enableBarrage: !this.ui.enableBarrage })
  }

  /** A tap on the chat bar. */
  async onTapInput(initShowEmoji = false): Promise<void> {
    if (CacheUserTool.user) return this.invokeInput(true, initShowEmoji)
    this.view.leaveLandscape()
    await this.latest(G.launchLogin())
    this.player.options.refreshViewData?.()
  }

  invokeInput(show: boolean, initShowEmoji = false): void {
    this.showTextInput = show
    this.initShowEmoji = initShowEmoji
    this.setState()
  }

  /** What is typed stays in the input until it is sent. */
  async onSendMsg(phrase?: string): Promise<void> {
    const isDone = await (phrase === undefined ? this.input.send() : this.input.sendPhrase(phrase))
    if (isDone) this.invokeInput(false)
  }
}
