import { Platform } from '@/platform/host'
import { toHls } from '@/platform/video/engines'
import { G } from '@/utils/g'
import { FloatPlayPlugin } from '@/utils/host/float_play_plugin'
import { PlayerPart } from './player_part'

/** Handing the video to the host's floating window, and going on where that left off. */
export class Floating extends PlayerPart {
  private _isOpening = false

  initState(): void {
    this.ui.floatPlayCallback = () => void this.floatPlay()
  }

  async floatPlay(): Promise<void> {
    if (this.ui.canFloat) await this.run(() => this._handOver(), { overlay: false })
  }

  /** Before the player is paused for the background. */
  async onAppLeft(): Promise<void> {
    const { playback } = this.view
    if (!Platform.isAndroid || !this.ui.canFloat || !playback.isPlaying || !FloatPlayPlugin.isAutoFloatPlay())
      return
    const answers = await Promise.all([FloatPlayPlugin.isScreenOn(), FloatPlayPlugin.hasPermission()])
    if (answers.every(Boolean) && this.mounted && playback.isInBackground) await this.floatPlay()
  }

  /** Closes a window, but not the one that is opening: play resumes just then, after the permission page. */
  onPlaying(): void {
    if (!this._isOpening) void FloatPlayPlugin.destroy()
  }

  onPrepared(): void {
    const model = this.ui.floatModel
    if (!model?.time || model.time < 0) return
    this.player.controller?.seek(model.time / 1000)
    model.time = 0
  }

  private async _handOver(): Promise<void> {
    const { ui, player, view } = this
    if (ui.isLandscape) view.onBackPressed()
    // The video plays on while the user decides, so its position is taken afterwards.
    if (!(await FloatPlayPlugin.requestPermission())) return G.toast('未开启悬浮窗权限，无法小窗播放')
    await player.renewUrl()
    const model = ui.floatModel
    if (!model || !this.mounted) return
    Object.assign(model, {
      isLive: ui.isLive,
      url: Platform.isIOS ? toHls(ui.getRealPlayUrl()) : ui.getRealPlayUrl(),
      title: ui.videoTitle,
      time: ui.currentPosition,
    })
    this._isOpening = true
    const hasOpened = await FloatPlayPlugin.initFloat(model)
    this._isOpening = false
    // The window brings its own position back. This one would be sought in the page's next video.
    model.time = 0
    if (!hasOpened) return G.toast('小窗播放开启失败')
    if (!this.mounted) return
    view.playback.giveWay()
    player.playerTool.release()
    if (player.options.onFloatPlay) player.options.onFloatPlay()
    else view.onBackPressed()
  }
}
