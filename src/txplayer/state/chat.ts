import { CacheUserTool } from '@/cache/cache_user_tool'
import { G } from '@/utils/g'
import { PlayerPart } from './player_part'

/** The barrage switch, and writing to the chat room from landscape. */
export class Chat extends PlayerPart {
  showTextInput = false
  initShowEmoji = false
  barrageColors: string[] = []

  get quickPhrases(): string[] {
    const match = this.ui.matchDetail
    const entry = match && G.chatRoomWords().find(({ sportType }) => sportType === match.sportType)
    return ['三个赞', '三个爱心', ...(entry?.words ?? [])]
  }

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

  /** Answers whether it was sent. If not, the input stays open with its text. */
  async onSendMsg(text: string): Promise<boolean> {
    const { chatTools } = this.ui
    if (!text || !chatTools) return false
    if (!chatTools.isJoined) {
      G.toast('与聊天室断开，正在重连...')
      return false
    }
    if (!(await this.run(() => chatTools.sendMsg(text, this.barrageColors), { overlay: false }))) return false
    this.barrageColors = []
    this.invokeInput(false)
    return true
  }
}
