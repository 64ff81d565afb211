export type PlayerState = 'paused' | 'failed' | 'buffering' | 'playing' | 'stopped' | 'disposed'

/** The codes that the controllers send. */
export enum PlayEvent {
  firstFrame = 2003,
  begin = 2004,
  progress = 2005,
  end = 2006,
  loading = 2007,
  prepared = 2013,
  loadingEnd = 2014,
  seekDone = 2019,
  reconnecting = 2103,
  /** It did play, and reconnecting has failed. What never played ends in the state "failed". */
  disconnected = -2301,
  notFound = -2303,
}

export interface PlayerEvent {
  event: number
  EVT_MSG?: string
  /** Seconds. */
  EVT_PLAY_PROGRESS?: number
  /** Seconds; 0 for a stream without end. */
  EVT_PLAY_DURATION?: number
  EVT_PLAYABLE_DURATION_MS?: number
}

export interface NetStatus {
  VIDEO_WIDTH: number
  VIDEO_HEIGHT: number
}

/** Times are seconds. */
export interface PlayConfig {
  connectRetryCount: number
  connectRetryInterval: number
  timeout: number
  /** Megabytes, on demand. */
  maxBufferSize?: number
  /** A live stream that has fallen behind by more than the maximum jumps ahead to the minimum. */
  maxAutoAdjustCacheTime?: number
  minAutoAdjustCacheTime?: number
}

export const DEFAULT_PLAY_CONFIG: PlayConfig = { connectRetryCount: 3, connectRetryInterval: 3, timeout: 10 }

export class Reports<T> {
  private readonly _listeners = new Set<(report: T) => void>()

  /** Answers the function that cancels the subscription. */
  listen(listener: (report: T) => void): () => void {
    this._listeners.add(listener)
    return () => this._listeners.delete(listener)
  }

  send(report: T): void {
    for (const listener of [...this._listeners]) if (this._listeners.has(listener)) listener(report)
  }
}
