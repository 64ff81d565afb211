import { CacheUserTool } from '@/cache/cache_user_tool'
import { CusInputController } from '@/components/input/cus_input_controller'
import { G } from '@/utils/g'
import { PlayerPart } from './player_part'

/** The barrage switch, and writing to the chat room from landscape. */
export class Chat extends PlayerPart {
  showTextInput = false
  initShowEmoji = false
  readonly inputController = new CusInputController()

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

  /** What isn't sent stays in the input. */
  async onSendMsg(text = this.inputController.text): Promise<void> {
    const { chatTools, chatRoomID } = this.ui
    if (!text || !chatTools) return
    if (!chatTools.isIn(chatRoomID)) return G.toast('与聊天室断开，正在重连...')
    const barrageColors = [...this.inputController.barrageFontColors]
    const send = () => chatTools.sendMsg(text, barrageColors)
    const run = () => this.run(send, { overlay: false, key: text, failure: '发送失败' })
    if ((await this.inputController.send(text, run)) && this.inputController.finish()) this.invokeInput(false)
  }
}
