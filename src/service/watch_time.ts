import type { Json } from '@/platform/model'
import { ViewState } from '@/platform/view_state'
import type { VideoPlayerView } from '@/txplayer/video_player_view'
import { StatUtil } from '@/utils/stats/stat_util'

const REPORT_MS = 60_000

/** Adds up the time for which a stream really plays, and reports it once a minute. */
export class WatchTime extends ViewState<{ player: VideoPlayerView; visitMap: () => Json }> {
  private _totalMs = 0
  private _lastTick?: number

  private get _isWatching(): boolean {
    const { isLive, playerState, isLoading } = this.props.player.uiState
    return isLive && playerState === 'playing' && !isLoading
  }

  initState() {
    this.every(REPORT_MS, () => this._updateLiveWatchStat())
    this.own(
      this.props.player.addListener(() => {
        if (!this._isWatching) this._lastTick = undefined
      }),
    )
  }

  dispose() {
    this._updateLiveWatchStat()
  }

  onPlayPosition(): void {
    if (!this._isWatching) return
    const now = performance.now()
    this._totalMs += Math.max(0, now - (this._lastTick ?? now))
    this._lastTick = now
  }

  /** Also before another video takes the stream's place in the visit map. */
  flush(): void {
    this._updateLiveWatchStat()
    this._lastTick = undefined
  }

  private _updateLiveWatchStat(): void {
    if (this._totalMs < 1000) return
    const duration = Math.trunc(this._totalMs / 1000)
    StatUtil.visitRecord('直播播放时长', { arguments: { ...this.props.visitMap(), duration } })
    this._totalMs = 0
  }
}
