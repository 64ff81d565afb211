import { watchBackground } from './app_lifecycle'
import { ChangeNotifier } from './notifier'
import { PageVolume } from './video/page_volume'

/**
 * Plays one tune without a picture, and pauses when the user leaves the app. It tells when it starts and
 * stops. Its owner must `dispose` of it.
 */
export class AudioPlayer extends ChangeNotifier {
  private readonly _element = new Audio()
  private readonly _leaveVolume = PageVolume.addListener(() => this.setVolume(this._volume))
  private readonly _leaveBackground = watchBackground((inBackground) => inBackground && this.pause())
  private _volume = 1

  constructor({ loop = false } = {}) {
    super()
    this._element.loop = loop
    this.setVolume(1)
    for (const type of ['play', 'pause', 'ended']) {
      this._element.addEventListener(type, () => this.notifyListeners())
    }
  }

  get isPlaying(): boolean {
    return !this._element.paused
  }

  setUrl(url: string): void {
    this._element.src = url
  }

  /** Does nothing without an address. Fails when the tune can't be played. */
  async play(): Promise<void> {
    if (this._element.src) await this._element.play()
  }

  pause(): void {
    this._element.pause()
  }

  /** The next play begins at the start. */
  stop(): void {
    this._element.pause()
    this._element.currentTime = 0
  }

  /** A share of the system's volume, from 0 to 1. */
  setVolume(volume: number): void {
    this._volume = volume
    const level = PageVolume.value * volume
    this._element.volume = level
    // iOS lets scripts silence a player, but not set its volume.
    this._element.muted = level === 0
  }

  dispose(): void {
    this._leaveVolume()
    this._leaveBackground()
    this._element.pause()
    this._element.removeAttribute('src')
    this._element.load()
  }
}
