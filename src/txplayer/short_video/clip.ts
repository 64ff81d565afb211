import type { DisDataModel } from '@/models/content/dis_data_model'
import { PlayEvent } from '@/platform/video/player_events'
import { TXVodPlayerModel } from '../tx_player_model'

/** An admitted item with its player. The player lasts as long as the feed; its media comes and goes. */
export class Clip {
  readonly model = TXVodPlayerModel.initialize()
  private _holdsMedia = false
  /** Seconds. */
  private _position = 0

  constructor(
    readonly data: DisDataModel,
    private readonly _address: string,
  ) {
    data.txVodPlayerModel = this.model
    const { controller } = this.model
    controller?.setConfig({})
    controller?.setAutoPlay(false)
    controller?.setLoop(true)
    controller?.onPlayerEvent.listen(({ event, EVT_PLAY_PROGRESS }) => {
      this._position = EVT_PLAY_PROGRESS ?? this._position
      if (event === PlayEvent.disconnected) this._holdsMedia = false
    })
    controller?.onPlayerState.listen((state) => {
      if (state === 'stopped' || state === 'failed') this._holdsMedia = false
    })
  }

  /** Prepares the video where it was left. */
  load(): void {
    if (this._holdsMedia) return
    this._holdsMedia = true
    this.model.controller?.startPlay(this._address)
    if (this._position > 0) this.model.controller?.seek(this._position)
  }

  unload(): void {
    this.model.controller?.stop()
  }

  resume(): void {
    this.load()
    this.model.controller?.resume()
  }

  pause(): void {
    this.model.controller?.pause()
  }

  get isPlaying(): boolean {
    return this.model.controller?.state === 'playing'
  }

  release(): void {
    this.model.release()
    this.data.txVodPlayerModel = undefined
    this.data.isCurrent = false
  }
}
