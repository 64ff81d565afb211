/** In design units: the bar's width, a handle's, and what the frames share. */
const WIDTH = 750
const HANDLE = 20
const USABLE = WIDTH - 3 * HANDLE

export type Side = 'left' | 'right'

/** The stretch of a video, in whole seconds, that lies between two handles. */
export class SplitShortVideoModel {
  startSecond = 0
  selectedSeconds = 0
  duration = 0
  /** How far each handle has been moved in, in design units. */
  offsets = { left: 0, right: 0 }

  get endSecond(): number {
    return this.startSecond + this.selectedSeconds
  }

  /** Starts with the whole video. */
  setDuration(duration: number): void {
    this.duration = duration
    this._measure()
  }

  /** Moves a handle inward, or outward by less than 0. A move that would let the handles meet is ignored. */
  move(side: Side, distance: number): void {
    const { left, right } = this.offsets
    if (USABLE - left - right - distance <= 0) return
    this.offsets[side] = Math.max(0, this.offsets[side] + distance)
    this._measure()
  }

  moveBySeconds(side: Side, seconds: number): void {
    if (this.duration) this.move(side, (seconds * USABLE) / this.duration)
  }

  private _measure(): void {
    const { left, right } = this.offsets
    // A handle that was moved by seconds must not fall short of one by a rounding error.
    const seconds = (units: number) => Math.trunc((units / USABLE) * this.duration + 1e-6)
    this.selectedSeconds = seconds(USABLE - left - right)
    this.startSecond = seconds(left)
  }
}
