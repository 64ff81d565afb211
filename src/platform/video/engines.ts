// Feeds an address to a <video>: by itself, or through an engine that loads at first play.
import { awaited } from '../lost_code'
import type { PlayConfig } from './player_events'

export type Failure = 'notFound' | 'broken'

interface Feed {
  video: HTMLVideoElement
  url: string
  config: PlayConfig
  /** Ends the feed, also while its engine is still loading. */
  signal: AbortSignal
  onFailure(failure: Failure): void
}

const _failure = (status: number | undefined): Failure => (status === 404 ? 'notFound' : 'broken')

function _feedNatively({ video, url, signal, onFailure }: Feed): void {
  // The element doesn't tell a missing file from any other trouble.
  const explain = async () => {
    const timeout = new Promise<undefined>((resolve) => setTimeout(resolve, 2000))
    const head = fetch(url, { method: 'HEAD', signal }).catch(() => undefined)
    onFailure(_failure((await Promise.race([head, timeout]))?.status))
  }
  video.addEventListener('error', explain, { signal })
  video.src = url
}

async function _feedHls(feed: Feed): Promise<void> {
  const { video, url, config, signal, onFailure } = feed
  const { default: Hls } = await awaited(import('hls.js/light'))
  if (signal.aborted) return
  if (!Hls.isSupported()) return _feedNatively(feed)
  const hls = new Hls({
    maxBufferSize: (config.maxBufferSize ?? 10) * 1e6,
    backBufferLength: 30,
    liveDurationInfinity: true,
    liveSyncDurationCount: 2,
  })
  signal.addEventListener('abort', () => hls.destroy())
  hls.on(Hls.Events.ERROR, (_, { fatal, response }) => fatal && onFailure(_failure(response?.code)))
  hls.loadSource(url)
  hls.attachMedia(video)
}

async function _feedFlv(feed: Feed): Promise<void> {
  const { video, url, config, signal, onFailure } = feed
  const { default: mpegts } = await awaited(import('mpegts.js'))
  if (signal.aborted) return
  mpegts.LoggingControl.enableAll = false
  const isLive = config.maxAutoAdjustCacheTime !== undefined
  const player = mpegts.createPlayer(
    { type: 'flv', isLive, url: new URL(url, location.href).href },
    {
      enableStashBuffer: !isLive,
      autoCleanupSourceBuffer: true,
      liveBufferLatencyChasing: isLive,
      liveBufferLatencyMaxLatency: config.maxAutoAdjustCacheTime,
      liveBufferLatencyMinRemain: config.minAutoAdjustCacheTime,
    },
  )
  signal.addEventListener('abort', () => player.destroy())
  // An engine must not be destroyed from inside its own report.
  player.on(mpegts.Events.ERROR, () => setTimeout(onFailure, 0, 'broken'))
  player.attachMediaElement(video)
  player.load()
}

/** The same stream for Apple's own player, which knows no FLV. */
export const toHls = (url: string) => url.replaceAll('.flv', '.m3u8')

export async function feedVideo(feed: Feed): Promise<void> {
  const path = feed.url.split(/[?#]/)[0]
  if (!('MediaSource' in window)) _feedNatively({ ...feed, url: toHls(feed.url) })
  else if (path.endsWith('.m3u8')) await _feedHls(feed)
  else if (path.endsWith('.flv')) await _feedFlv(feed)
  else _feedNatively(feed)
}
