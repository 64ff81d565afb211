import { watchBackground } from '@/platform/app_lifecycle'
import { files } from '@/platform/files'
import { useListen } from '@/platform/notifier'
import { PlayEvent, type PlayerEvent, type PlayerState } from '@/platform/video/player_events'
import { VideoSurface } from '@/platform/video/video_surface'
import { ViewState } from '@/platform/view_state'
import { TXVodPlayerModel } from '@/txplayer/tx_player_model'
import { Res } from '@/utils/look/res'
import styles from './stretch_preview.module.css'

/** A seek lands on a frame a little before its second. */
const TOLERANCE = 0.5

/** A file's path or a web address. An end of 0 is that of the video. Times are seconds. */
export interface Stretch {
  path: string
  start?: number
  end?: number
}

interface Options {
  /** Plays at once. */
  source?: Stretch
  /** Has a signed address signed anew. */
  signUrl?(): Promise<string | undefined>
  /** Otherwise it rests at the start of the stretch once it has been played. */
  repeats?: boolean
  /** By the user, or because the picture went out of sight or came back. */
  onToggled?(plays: boolean): void
  onEnd?(): void
}

/** Plays a video, or a stretch of it. A state holds one as a part; `StretchPreviewView` draws it. */
export class StretchPreview extends ViewState<Options> {
  playerModel?: TXVodPlayerModel
  state?: PlayerState
  private _path = ''
  private _start = 0
  private _end = 0
  private _volume = 1
  /** It goes on when somebody sees it again. */
  private _waits = false
  private _endUrl?: () => void

  initState(): void {
    this.own(watchBackground((isHidden) => (isHidden ? this.didPushNext() : this.didPopNext())))
    if (this.props.source) void this.play(this.props.source)
  }

  dispose(): void {
    this.release()
  }

  didPushNext(): void {
    if (!this.isPlaying) return
    this._waits = true
    this.toggle()
  }

  didPopNext(): void {
    if (!this._waits || !this.isInFront) return
    this._waits = false
    if (!this.isPlaying) this.toggle()
  }

  get isPlaying(): boolean {
    return this.state === 'playing' || this.state === 'buffering'
  }

  async play({ path, start = 0, end = 0 }: Stretch): Promise<void> {
    this.release()
    this._path = path
    this.setStretch(start, end)
    const isFile = !/^https?:/.test(path)
    const file = isFile ? await this.latest(files.read(path).catch(() => new Blob())) : undefined
    const url = file ? URL.createObjectURL(file) : path
    if (file) this._endUrl = this.own(() => URL.revokeObjectURL(url))

    const model = TXVodPlayerModel.initialize()
    this.playerModel = model
    model.listen({
      onState: (state) => this.setState(() => (this.state = state)),
      onEvent: (event) => this._onEvent(event),
    })
    model.controller?.setLoop(this.props.repeats === true)
    model.controller?.setVolume(this._volume)
    model.controller?.startPlay(url)
    if (model.controller) model.controller.renewUrl = this.props.signUrl
    if (start > 0) this.rewind()
    this.setState()
  }

  setStretch(start: number, end: number): void {
    this._start = start
    this._end = end
  }

  rewind(): void {
    this.playerModel?.controller?.seek(this._start)
  }

  pause(): void {
    this.playerModel?.controller?.pause()
  }

  resume(): void {
    this.playerModel?.controller?.resume()
  }

  toggle(): void {
    const plays = !this.isPlaying
    if (this.state === 'failed') void this.play({ path: this._path, start: this._start, end: this._end })
    else if (plays) this.resume()
    else this.pause()
    this.props.onToggled?.(plays)
  }

  /** Of the video's own sound, from 0 to 1. */
  setVolume(volume: number): void {
    this._volume = volume
    this.playerModel?.controller?.setVolume(volume)
  }

  release(): void {
    void this.latest(Promise.resolve())
    this._waits = false
    this.playerModel?.release()
    this._endUrl?.()
    this.playerModel = this._endUrl = undefined
    this.setState(() => (this.state = undefined))
  }

  private _onEvent({ event, EVT_PLAY_PROGRESS: position = 0 }: PlayerEvent): void {
    const isOver = event === PlayEvent.end || (this._end > 0 && position >= this._end)
    if (event !== PlayEvent.progress && event !== PlayEvent.end) return
    if (isOver && !this.props.repeats) {
      this.pause()
      this.rewind()
      this.props.onEnd?.()
    } else if (isOver || position < this._start - TOLERANCE) this.rewind()
  }
}

interface Props {
  preview: StretchPreview
  /** A tap on the picture pauses it. */
  pausable?: boolean
  /** No button while it is paused: the page will resume it. */
  bare?: boolean
}

/** Fills its positioned parent. */
export function StretchPreviewView({ preview, pausable, bare }: Props) {
  useListen(preview)
  const { playerModel, state, isPlaying } = preview
  const canPlay = state === 'paused' || state === 'stopped' || state === 'failed'
  const pause = () => playerModel?.controller?.isTapForSound || preview.toggle()
  return (
    <div className={styles.preview}>
      <VideoSurface controller={playerModel?.controller} />
      {state === 'failed' && <p>视频无法播放</p>}
      {pausable && isPlaying && (
        <button type="button" className={styles.picture} aria-label="暂停" onClick={pause} />
      )}
      {!bare && canPlay && (
        <button type="button" className={styles.play} aria-label="播放" onClick={() => preview.toggle()}>
          <img src={Res.buttonPlay} alt="" />
        </button>
      )}
    </div>
  )
}
