/*
 * Plays a video in a draggable box over the page, steered by the app through the `m_` methods.
 * `m_init` takes a JSON record, starts a player and mounts the box in a React root of its own;
 * both are kept in `shown`, so there is at most one window. A tap on full screen or close takes
 * the window down and then reports the record back with the position reached. The record counts
 * time in milliseconds, the player in seconds.
 */
import { type PointerEvent, useEffect, useRef, useState } from 'react'
import { createRoot } from 'react-dom/client'
import { HostError } from '../host'
import { PlayEvent } from '../video/player_events'
import { VideoController } from '../video/video_controller'
import { VideoSurface } from '../video/video_surface'
import styles from './float_window.module.css'
import type { Methods, Report } from './methods'
import { askTester } from './tester_sheet'

/** The rest of the record is the app's, and goes back to it unread. */
interface Video {
  isLive?: boolean
  url?: string
  title?: string
  time?: number
}

/**
 * These are also the method names under which the taps are reported to the app.
 */
type Tap = 'onFullScreenClick' | 'onCloseClick'

/**
 * The keys double as the buttons' accessible names; the values are SVG paths in a 24 by 24 box.
 */
const GLYPHS = {
  全屏: 'M4 9V4h5M15 4h5v5M20 15v5h-5M9 20H4v-5',
  关闭: 'M6 6l12 12M18 6L6 18',
  暂停: 'M9 6v12M15 6v12',
  播放: 'M8 5l11 7-11 7z',
}

/**
 * The lower bound is applied last, so a box wider than the page stays at 0: with a page of 300 and
 * a box of 320, `max` is -20 and the result 0.
 */
const _clamp = (value: number, max: number) => Math.max(0, Math.min(value, max))

/**
 * The press must not reach the section, whose `hold` would capture the pointer and begin a drag.
 */
function Button({ name, onTap }: { name: keyof typeof GLYPHS; onTap: () => void }) {
  return (
    <button
      type="button"
      aria-label={name}
      onPointerDown={(event) => event.stopPropagation()}
      onClick={onTap}
    >
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d={GLYPHS[name]} />
      </svg>
    </button>
  )
}

function FloatingVideo({
  title,
  player,
  onTap,
}: {
  title?: string
  player: VideoController
  onTap(tap: Tap): void
}) {
  const [state, setState] = useState(player.state)
  useEffect(() => player.onPlayerState.listen(setState), [player])
  // Undefined until the first drag, so that the style sheet decides where the box starts.
  const [place, setPlace] = useState<{ left: number; top: number }>()
  const grip = useRef({ x: 0, y: 0 })

  function hold({ currentTarget: box, clientX, clientY, pointerId }: PointerEvent<HTMLElement>) {
    // Where in the box it was gripped. Pressed at x 150 with the box at 100, the grip is 50, and a
    // move to 180 puts the box at 130.
    grip.current = { x: clientX - box.offsetLeft, y: clientY - box.offsetTop }
    // Capture keeps the moves coming when the pointer outruns the box. It ends by itself on
    // release, which is what ends the drag.
    box.setPointerCapture(pointerId)
  }
  function move({ currentTarget: box, clientX, clientY, pointerId }: PointerEvent<HTMLElement>) {
    // Without capture this is a mere hover.
    if (!box.hasPointerCapture(pointerId)) return
    setPlace({
      left: _clamp(clientX - grip.current.x, innerWidth - box.offsetWidth),
      top: _clamp(clientY - grip.current.y, innerHeight - box.offsetHeight),
    })
  }

  // Buffering counts as running, so that the button offers a pause while the video stalls.
  const isRunning = state === 'playing' || state === 'buffering'
  return (
    <section
      className={styles.window}
      style={place}
      aria-label="小窗"
      onPointerDown={hold}
      onPointerMove={move}
    >
      <VideoSurface controller={player} />
      <header>
        <Button name="全屏" onTap={() => onTap('onFullScreenClick')} />
        <span className="ellipsis">{title}</span>
        <Button name="关闭" onTap={() => onTap('onCloseClick')} />
      </header>
      {state === 'failed' ? (
        <p>播放失败</p>
      ) : (
        <Button
          name={isRunning ? '暂停' : '播放'}
          onTap={() => (isRunning ? player.pause() : player.resume())}
        />
      )}
    </section>
  )
}

function _play({ isLive = false, time }: Video, url: string): VideoController {
  const player = new VideoController(isLive)
  if (isLive) player.setConfig({ maxAutoAdjustCacheTime: 5, minAutoAdjustCacheTime: 1 })
  // Listening starts before playing, so that an early disconnect also starts the URL again.
  player.onPlayerEvent.listen(({ event }) => event === PlayEvent.disconnected && player.startPlay(url))
  player.startPlay(url)
  // A `time` of 90500 seeks to 90.5 seconds; zero or none plays from the start.
  if (!isLive && time) player.seek(time / 1000)
  return player
}

/** The floating window is a box over the page, which can be dragged. */
export function floatWindowMethods(report: Report): Methods {
  let isGranted = false
  let shown: { player: VideoController; remove(): void } | undefined

  async function askPermission(): Promise<boolean> {
    const answer = await askTester('显示在其他应用上层', '手机上会打开系统的悬浮窗权限页', [
      { value: 'grant', label: '允许' },
      { value: 'refuse', label: '不允许' },
    ])
    // A sheet closed without an answer leaves the former decision standing.
    if (answer) isGranted = answer === 'grant'
    return isGranted
  }

  function destroy(): void {
    shown?.player.dispose()
    shown?.remove()
    shown = undefined
  }

  function open(json: string): void {
    const video: Video = JSON.parse(json)
    // Checked before `destroy`, so a record without a URL leaves the present window playing.
    if (!video.url) throw new HostError('bad_arguments', 'Nothing to play')
    destroy()
    const player = _play(video, video.url)
    function onTap(tap: Tap): void {
      // Read before `destroy` disposes of the player.
      const { readyState, currentTime } = player.element
      // With `readyState` 0 the element knows no position yet, so the record's own time goes back.
      // Otherwise 12.3456 seconds become 12345.
      const time = video.isLive || readyState === 0 ? video.time : Math.trunc(currentTime * 1000)
      destroy()
      report(tap, JSON.stringify({ ...video, time }))
    }
    const container = document.body.appendChild(document.createElement('div'))
    const root = createRoot(container)
    root.render(<FloatingVideo title={video.title} player={player} onTap={onTap} />)
    shown = {
      player,
      remove() {
        root.unmount()
        container.remove()
      },
    }
  }

  return {
    m_init: open,
    m_destroy: destroy,
    m_play: () => shown?.player.resume(),
    m_pause: () => shown?.player.pause(),
    m_isPlaying: () => shown?.player.state === 'playing',
    m_isScreenOn: () => !document.hidden,
    m_canDrawOverlays: () => isGranted,
    // Answers at once when already granted, and otherwise with a promise of the tester's choice.
    m_reqDrawOverlays: () => isGranted || askPermission(),
    m_open_permission: () => void askPermission(),
  }
}
