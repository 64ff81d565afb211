import { System } from '@/platform/system'
import { PlayerPart } from './player_part'

const MS_PER_PIXEL = 500
const PIXELS_PER_SHIFT_SECOND = 10

/** A drag that is running. `value` is a level from 0 to 1, or for a seek milliseconds. */
export interface Gesture {
  kind: 'brightness' | 'volume' | 'seek'
  value: number
  forward?: boolean
}

/** Where a drag began, in the view as it is drawn. */
export interface DragStart {
  vertical: boolean
  x: number
  width: number
  height: number
}

const _within = (value: number, max: number) => Math.min(Math.max(value, 0), max)

/** Drags on the picture: brightness on the left, volume on the right, seeking across. */
export class Gestures extends PlayerPart {
  current?: Gesture
  private readonly _levels = { brightness: 0, volume: 0 }
  private _initialBrightness = 0.5
  private _hasSetBrightness = false
  private _height = 1
  private _seekStartPosition = 0

  async initState(): Promise<void> {
    const brightness = await System.getBrightness()
    if (brightness !== undefined) this._levels.brightness = this._initialBrightness = brightness
  }

  dispose(): void {
    // A page may have switched the gestures off again on its way back to portrait.
    if (this._hasSetBrightness) void System.setBrightness(this._initialBrightness)
  }

  start({ vertical, x, width, height }: DragStart): void {
    const { ui } = this
    if (ui.isLock || !ui.enableGesture || (!vertical && ui.isLive)) return
    if (vertical) {
      const kind = x < width / 2 ? 'brightness' : 'volume'
      this._height = height
      this.current = { kind, value: this._levels[kind] }
      void this._readVolume()
    } else {
      this._seekStartPosition = ui.currentPosition
      this.current = { kind: 'seek', value: ui.isShiftPlay ? 0 : ui.currentPosition }
    }
    this.setState()
  }

  /** By the whole way since the start, in pixels. */
  move(dx: number, dy: number): void {
    const gesture = this.current
    if (!gesture) return
    if (gesture.kind === 'seek') {
      const pixels = Math.round(dx)
      gesture.forward = pixels > 0
      gesture.value = this.ui.isShiftPlay
        ? Math.round(Math.abs(pixels) / PIXELS_PER_SHIFT_SECOND) * 1000
        : _within(this._seekStartPosition + pixels * MS_PER_PIXEL, this.ui.duration)
    } else {
      gesture.value = _within(this._levels[gesture.kind] - dy / this._height, 1)
      this._hasSetBrightness ||= gesture.kind === 'brightness'
      void (gesture.kind === 'brightness' ? System.setBrightness : System.setVolume)(gesture.value)
    }
    this.setState()
  }

  end(): void {
    if (!this.current) return
    const { kind, value, forward } = this.current
    this.current = undefined
    if (kind !== 'seek') this._levels[kind] = value
    else if (this.ui.isShiftPlay) this.view.seeking.shiftBy((forward ? value : -value) / 1000)
    else this.view.playback.seekTo(Math.max(1, value))
    this.setState()
  }

  /** The volume keys may have changed it since the last drag. */
  private async _readVolume(): Promise<void> {
    this._levels.volume = (await this.latest(System.getVolume())) ?? this._levels.volume
  }
}
