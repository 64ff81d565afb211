/*
 * Turns drags on the two bars into a new position. The seek bar works in milliseconds and seeks
 * within the current video, while the time-shift bar works in seconds and starts a newly signed
 * address. Both set `inSeek`, which keeps progress reports from moving the position and the timer
 * from hiding the controls.
 */
import { StringTool } from '@/utils/text/string_tool'
import { PlayerPart } from './player_part'

/** The seek bar and the time-shift bar. */
export class Seeking extends PlayerPart {
  private _shiftDragStart?: number

  /** Whole seconds behind the live edge. */
  get delay(): number {
    return Math.trunc(this.player.shiftMax - this.player.timeShiftOffset)
  }

  startSeek(): void {
    this.update({ inSeek: true, isLoading: false })
  }

  moveSeek(ms: number): void {
    this.update({ displayPosition: Math.ceil(ms), currentPosition: Math.ceil(ms) })
  }

  endSeek(ms: number): void {
    // An error on a stopped player is cleared, because `seekTo` resumes a controller that has
    // stopped.
    this.update({ inSeek: false, isError: this.ui.isError && this.ui.playerState !== 'stopped' })
    this.view.playback.seekTo(Math.ceil(ms))
  }

  startShift(): void {
    this._shiftDragStart = this.player.timeShiftOffset
    this.ui.inSeek = true
  }

  moveShift(offset: number): void {
    this.player.timeShiftOffset = Math.min(Math.max(offset, 0), this.player.shiftMax)
    this.setState()
  }

  endShift(): void {
    this.ui.inSeek = false
    // A drag that ends where it began loads nothing. With `shiftMax` 3600 and the offset there
    // too, `shiftBy(10)` is clamped back to 3600 and playback goes on undisturbed.
    if (this.player.timeShiftOffset !== this._shiftDragStart) void this._shiftPlay()
  }

  shiftBy(seconds: number): void {
    this.startShift()
    this.moveShift(this.player.timeShiftOffset + seconds)
    this.endShift()
  }

  /** The address of the moment that the bar shows. The live edge is a delay of one second, as at the start. */
  async signShifted(): Promise<string | undefined> {
    const address = StringTool.liveToDelayUrl(this.ui.url, Math.max(1, this.delay))
    return this.player.options.authUrl?.(address).catch(() => undefined)
  }

  private async _shiftPlay(): Promise<void> {
    this.update({ isLoading: true })
    const url = await this.latest(this.signShifted())
    const controller = this.player.playerTool.videoModel?.controller
    // If signing fails, the current stream is left as it is.
    if (!url || !controller) return this.update({ isLoading: false })
    this.update({ isError: false })
    controller.startPlay(url)
  }
}
