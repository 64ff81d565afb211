import { type Failure, feedVideo } from './engines'
import { PageVolume } from './page_volume'
import {
  DEFAULT_PLAY_CONFIG,
  type NetStatus,
  type PlayConfig,
  PlayEvent,
  type PlayerEvent,
  type PlayerState,
  Reports,
} from './player_events'

/** One player: a <video> that reports in states and coded events. `VideoSurface` shows it. */
export class VideoController {
  readonly element = document.createElement('video')
  readonly onPlayerState = new Reports<PlayerState>()
  readonly onPlayerEvent = new Reports<PlayerEvent>()
  readonly onPlayerNetStatus = new Reports<NetStatus>()
  /** Signed addresses expire, so each attempt after a failure asks for a new one. */
  renewUrl?: () => Promise<string | undefined>
  /** The present tap turns the sound on, wherever it lands. On the picture it means nothing else. */
  isTapForSound = false
  private readonly _leaveVolume = PageVolume.addListener(() => this.setVolume(this._volume))
  private _volume = 1
  private _config = DEFAULT_PLAY_CONFIG
  private _state: PlayerState = 'stopped'
  private _autoPlay = true
  private _muted = false
  private _isSilent = false
  private _url?: string
  private _connection?: AbortController
  /** The wait for data, or for the next attempt. */
  private _timer?: ReturnType<typeof setTimeout>
  private _retries = 0
  private _wantsToPlay = false
  private _prepared = false
  private _rendered = false
  private _loading = false
  /** Where to go once the media is known. */
  private _pendingSeek?: number

  constructor(readonly isLive = false) {
    this.element.playsInline = true
    this.element.preload = 'auto'
    this.setVolume(1)
  }

  get state(): PlayerState {
    return this._state
  }

  setConfig(config: Partial<PlayConfig>): void {
    this._config = { ...DEFAULT_PLAY_CONFIG, ...config }
  }

  /** For the next start. */
  setAutoPlay(autoPlay: boolean): void {
    this._autoPlay = autoPlay
  }

  setLoop(loop: boolean): void {
    this.element.loop = loop
  }

  setMute(muted: boolean): void {
    this._muted = muted
    this.element.muted = muted || this._isSilent
  }

  /** A share of the system's volume, from 0 to 1. */
  setVolume(volume: number): void {
    this._volume = volume
    const level = PageVolume.value * volume
    this.element.volume = level
    // iOS lets scripts silence a player, but not set its volume.
    if (this._isSilent === (level === 0)) return
    this._isSilent = level === 0
    this.setMute(this._muted)
  }

  startPlay(url: string): void {
    if (this._state === 'disposed') return
    this._url = url
    this._retries = 0
    this._wantsToPlay = this._autoPlay
    this._prepared = this._rendered = this._loading = false
    this._pendingSeek = undefined
    this._setState('buffering')
    this._connect()
  }

  /** A live stream stops loading too, and goes on at its live edge. */
  pause(): void {
    if (!this._url || !this._wantsToPlay) return
    this._wantsToPlay = false
    this.element.pause()
    if (this.isLive) this._disconnect()
    this._setLoading(false)
    this._setState('paused')
  }

  resume(): void {
    if (!this._url) return
    this._wantsToPlay = true
    if (this._connection) this._play()
    else this._connect()
  }

  seek(seconds: number): void {
    if (this.element.readyState === 0) this._pendingSeek = seconds
    else this.element.currentTime = seconds
  }

  /** Also lets go of the media and its connection. */
  stop(): void {
    if (this._url) this._end('stopped')
  }

  dispose(): void {
    this._end('disposed')
    this.element.remove()
    this._leaveVolume()
  }

  private _end(state: PlayerState): void {
    this._url = undefined
    this._disconnect()
    this._setState(state)
  }

  private _disconnect(): void {
    clearTimeout(this._timer)
    if (!this._connection) return
    this._connection.abort()
    this._connection = undefined
    this.element.removeAttribute('src')
    this.element.load()
  }

  private _connect({ isAgain = false } = {}): void {
    this._disconnect()
    if (!this._url) return
    this._connection = new AbortController()
    const { signal } = this._connection
    const onFailure = (failure: Failure) => !signal.aborted && this._onFailure(failure)
    this._listen(signal)
    this._awaitData()
    const feed = async () => {
      // Without a network every attempt would tell the user so.
      const renewed = isAgain && navigator.onLine && (await this.renewUrl?.().catch(() => undefined))
      if (signal.aborted) return
      if (renewed) this._url = renewed
      const { element: video, _url: url = '', _config: config } = this
      await feedVideo({ video, url, config, signal, onFailure })
    }
    feed().then(
      () => !signal.aborted && this._wantsToPlay && this._play(),
      () => onFailure('broken'),
    )
  }

  private _listen(signal: AbortSignal): void {
    const video = this.element
    const on = (type: keyof HTMLVideoElementEventMap, listener: () => void) =>
      video.addEventListener(type, listener, { signal })
    on('loadedmetadata', () => {
      if (this._pendingSeek !== undefined) video.currentTime = this._pendingSeek
      this._pendingSeek = undefined
      if (this._prepared) return
      this._prepared = true
      this._send(PlayEvent.prepared)
    })
    on('resize', () =>
      this.onPlayerNetStatus.send({ VIDEO_WIDTH: video.videoWidth, VIDEO_HEIGHT: video.videoHeight }),
    )
    on('durationchange', () => this._sendProgress())
    on('timeupdate', () => this._sendProgress())
    on('waiting', () => {
      this._awaitData()
      this._setLoading(true)
    })
    on('canplay', () => {
      clearTimeout(this._timer)
      this._setLoading(false)
    })
    on('playing', () => this._onPlaying())
    on('seeked', () => this._send(PlayEvent.seekDone))
    // The system pauses too: for a call, or when the earphones are pulled.
    on('pause', () => video.paused && !video.ended && this._state === 'playing' && this.pause())
    on('ended', () => {
      if (this.isLive) return this._onFailure('broken')
      this._wantsToPlay = false
      this._setState('stopped')
      this._send(PlayEvent.end)
    })
  }

  private _onPlaying(): void {
    if (this.element.paused) return
    clearTimeout(this._timer)
    this._retries = 0
    this._setLoading(false)
    this._setState('playing')
    this._send(PlayEvent.begin)
    if (this._rendered || !this._url) return
    this._rendered = true
    this._send(PlayEvent.firstFrame)
  }

  private _play(): void {
    const video = this.element
    const signal = this._connection?.signal
    this.setMute(this._muted)
    video.play().catch((error: Error) => {
      if (error.name !== 'NotAllowedError' || signal?.aborted || !this._wantsToPlay) return
      // Sound needs a tap first.
      video.muted = true
      addEventListener('click', () => this._onTapForSound(), { capture: true, once: true, signal })
      video.play().catch((again: Error) => again.name === 'NotAllowedError' && this.pause())
    })
  }

  private _onTapForSound(): void {
    this.setMute(this._muted)
    // Where not even a silent video begins by itself, the tap is to play it.
    this.isTapForSound = this._wantsToPlay
    setTimeout(() => {
      this.isTapForSound = false
    })
  }

  /** A connection that stays open but sends nothing reports no error. */
  private _awaitData(): void {
    clearTimeout(this._timer)
    this._timer = setTimeout(() => {
      if (this._wantsToPlay) this._onFailure('broken')
      else if (this.element.readyState < this.element.HAVE_FUTURE_DATA) this._awaitData()
    }, this._config.timeout * 1000)
  }

  private _onFailure(failure: Failure): void {
    if (!this.isLive && Number.isFinite(this.element.duration)) this._pendingSeek = this.element.currentTime
    this._disconnect()
    // What has played is missing only for now, as a time-shifted stream is while it is down.
    if (failure === 'notFound' && !this.isLive && !this._rendered) {
      this._end('failed')
      this._send(PlayEvent.notFound)
    } else if (this._retries++ < this._config.connectRetryCount) {
      const wait = this._retries === 1 ? 0 : this._config.connectRetryInterval * 1000
      this._timer = setTimeout(() => this._connect({ isAgain: true }), wait)
      this._send(PlayEvent.reconnecting)
      if (this._wantsToPlay) this._setLoading(true)
    } else if (this._rendered) {
      this._url = undefined
      this._send(PlayEvent.disconnected)
    } else this._end('failed')
  }

  private _sendProgress(): void {
    const { currentTime, duration, buffered, readyState } = this.element
    if (readyState === 0 || this._pendingSeek !== undefined) return
    this.onPlayerEvent.send({
      event: PlayEvent.progress,
      EVT_PLAY_PROGRESS: currentTime,
      EVT_PLAY_DURATION: Number.isFinite(duration) ? duration : 0,
      EVT_PLAYABLE_DURATION_MS: buffered.length ? Math.trunc(buffered.end(buffered.length - 1) * 1000) : 0,
    })
  }

  private _setLoading(loading: boolean): void {
    if (loading === this._loading) return
    this._loading = loading
    this._send(loading ? PlayEvent.loading : PlayEvent.loadingEnd)
  }

  private _setState(state: PlayerState): void {
    if (state === this._state) return
    this._state = state
    this.onPlayerState.send(state)
  }

  private _send(event: PlayEvent): void {
    this.onPlayerEvent.send({ event })
  }
}
