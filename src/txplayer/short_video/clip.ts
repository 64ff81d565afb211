import type { DisDataModel } from '@/models/content/dis_data_model'
import { PlayEvent } from '@/platform/video/player_events'
import { VideoController } from '@/platform/video/video_controller'
import { RequestTool } from '@/request/request_tool'
import { TXVodPlayerModel } from '../tx_player_model'

/** An admitted item. Its model lasts as long as the feed; the model's controller and media come and go. */
export class Clip {
  readonly model = new TXVodPlayerModel(undefined)
  private _holdsMedia = false
  /** Seconds. */
  private _position = 0

  constructor(
    readonly data: DisDataModel,
    private readonly _address: string,
  ) {
    data.txVodPlayerModel = this.model
  }

  /** Prepares the video where it was left. */
  load(): void {
    if (this._holdsMedia) return
    this._holdsMedia = true
    this.model.controller ??= this._makeController()
    this.model.controller.startPlay(this._address)
    if (this._position > 0) this.model.controller.seek(this._position)
  }

  /** Even an empty <video> weighs much, and keeps alive the page that it was drawn in. */
  unload(): void {
    this.model.release()
  }

  resume(): void {
    this.load()
    this.model.controller?.resume()
  }

  pause(): void {
    this.model.controller?.pause()
  }

  stop(): void {
    this.model.controller?.stop()
  }

  get state() {
    return this.model.controller?.state
  }

  release(): void {
    this.unload()
    this.data.txVodPlayerModel = undefined
    this.data.isCurrent = false
  }

  private _makeController(): VideoController {
    const controller = new VideoController()
    const url = this.data.mediaList?.[0]?.videoUrl
    controller.renewUrl = () => new RequestTool().matchDetails.signUrl(url)
    controller.setAutoPlay(false)
    controller.setLoop(true)
    controller.onPlayerEvent.listen(({ event, EVT_PLAY_PROGRESS }) => {
      this._position = EVT_PLAY_PROGRESS ?? this._position
      if (event === PlayEvent.disconnected) this._holdsMedia = false
    })
    controller.onPlayerState.listen((state) => {
      if (state === 'stopped' || state === 'failed' || state === 'disposed') this._holdsMedia = false
    })
    return controller
  }
}
