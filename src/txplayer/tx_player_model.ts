/*
 * Ties a video controller to the subscriptions made on it, so that both are let go together.
 * Listeners are replaced as a set, and release ends the model for good: it loses its controller,
 * which is how holders tell a released model from a usable one. The live and on-demand variants
 * differ only in how their controller is built and buffered.
 */
import type { NetStatus, PlayerEvent, PlayerState } from '@/platform/video/player_events'
import { VideoController } from '@/platform/video/video_controller'

export interface PlayerListeners {
  onState?(state: PlayerState): void
  onEvent?(event: PlayerEvent): void
  onNetStatus?(status: NetStatus): void
}

/** A controller with its subscriptions. Whoever holds the model releases it. */
export class TXPlayerModel {
  subscriptionState?: () => void
  subscriptionEvent?: () => void
  subscriptionNetStatus?: () => void

  constructor(public controller: VideoController | undefined) {}

  /** Replaces the listeners. */
  listen({ onState, onEvent, onNetStatus }: PlayerListeners): void {
    // A listener left out of the call is dropped as well, since its field becomes undefined below.
    this._cancelSubscriptions()
    this.subscriptionState = onState && this.controller?.onPlayerState.listen(onState)
    this.subscriptionEvent = onEvent && this.controller?.onPlayerEvent.listen(onEvent)
    this.subscriptionNetStatus = onNetStatus && this.controller?.onPlayerNetStatus.listen(onNetStatus)
  }

  release(): void {
    const { controller } = this
    // Cleared first, so a second release has no controller left to stop or dispose.
    this.controller = undefined
    this._cancelSubscriptions()
    controller?.stop()
    controller?.dispose()
  }

  private _cancelSubscriptions(): void {
    this.subscriptionState?.()
    this.subscriptionEvent?.()
    this.subscriptionNetStatus?.()
  }
}

export class TXVodPlayerModel extends TXPlayerModel {
  static initialize(): TXVodPlayerModel {
    const controller = new VideoController()
    controller.setConfig({ maxBufferSize: 10 })
    return new TXVodPlayerModel(controller)
  }
}

export class TXLivePlayerModel extends TXPlayerModel {
  static initialize(): TXLivePlayerModel {
    const controller = new VideoController(true)
    controller.setConfig({ maxAutoAdjustCacheTime: 10, minAutoAdjustCacheTime: 6 })
    return new TXLivePlayerModel(controller)
  }
}
