/*
 * Plays nothing: the methods are Vitest mocks that record their calls, and those for playback move
 * `state` through `become`, which reports it to listeners.
 */
import { vi } from 'vitest'
import { type NetStatus, type PlayerEvent, type PlayerState, Reports } from '@/platform/video/player_events'

/** For Node: `vi.mock('@/platform/video/video_controller', () => import('@test/fake_video_controller'))`. */
export class VideoController {
  readonly onPlayerState = new Reports<PlayerState>()
  readonly onPlayerEvent = new Reports<PlayerEvent>()
  readonly onPlayerNetStatus = new Reports<NetStatus>()
  state: PlayerState = 'stopped'
  setConfig = vi.fn()
  setAutoPlay = vi.fn()
  setLoop = vi.fn()
  setMute = vi.fn()
  seek = vi.fn()
  /**
   * Stays at buffering until the test itself calls `become('playing')`.
   */
  startPlay = vi.fn(() => this.become('buffering'))
  pause = vi.fn(() => this.state !== 'stopped' && this.become('paused'))
  resume = vi.fn(() => this.become('playing'))
  stop = vi.fn(() => this.become('stopped'))
  dispose = vi.fn(() => this.become('disposed'))

  become(state: PlayerState): void {
    // A repeated state isn't reported. Listeners already find the new one in `state`.
    if (state === this.state) return
    this.state = state
    this.onPlayerState.send(state)
  }
}
