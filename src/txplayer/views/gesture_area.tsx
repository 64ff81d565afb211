/*
 * Turns pointer events over the picture into single taps, double taps and drags. A press is
 * recorded on the way down, becomes a drag once it has moved far enough, and otherwise ends as a
 * tap, which waits on a timer to see whether a second follows. The press and the timer are kept in
 * refs, so they outlast redraws without causing any.
 */
import { type PointerEvent, useEffect, useRef } from 'react'
import { claimDrags } from '@/components/gestures/claim_drags'
import { cx } from '@/platform/class_names'
import { pointIn } from '@/platform/landscape'
import type { VideoPlayerViewState } from '../state/video_player_view_state'
import styles from './layers.module.css'

const SLOP = 10
const DOUBLE_TAP_MS = 250

/** Takes every touch that no button takes: taps, double taps and drags. */
export function GestureArea({ state }: { state: VideoPlayerViewState }) {
  const { ui, controls, gestures } = state
  const press = useRef<{ x: number; y: number; isDrag: boolean }>(undefined)
  const firstTap = useRef<ReturnType<typeof setTimeout>>(undefined)
  // Drops a waiting single tap on unmount, so it can't toggle the controls afterwards.
  useEffect(() => () => clearTimeout(firstTap.current), [])

  const down = (event: PointerEvent<HTMLElement>) => {
    if (!event.isPrimary || event.button !== 0) return
    // Keeps the moves and the release coming here when the finger leaves the area.
    event.currentTarget.setPointerCapture(event.pointerId)
    press.current = { ...pointIn(event, event.currentTarget), isDrag: false }
  }
  const move = (event: PointerEvent<HTMLElement>) => {
    if (!press.current || !event.isPrimary) return
    const { x, y } = pointIn(event, event.currentTarget)
    const [dx, dy] = [x - press.current.x, y - press.current.y]
    if (!press.current.isDrag) {
      // A move of 6 by 9 has a length of about 10.8, so it passes the threshold and starts a
      // vertical drag. The direction is settled once per drag, and equal distances count as
      // horizontal.
      if (Math.hypot(dx, dy) < SLOP) return
      press.current.isDrag = true
      const { offsetWidth: width, offsetHeight: height } = event.currentTarget
      gestures.start({ vertical: Math.abs(dy) > Math.abs(dx), x: press.current.x, width, height })
    }
    gestures.move(dx, dy)
  }
  // A single tap acts only after 250 ms without another, so a double tap plays or pauses without
  // flashing the controls. While locked, the second tap just cancels the first.
  const tap = () => {
    if (firstTap.current === undefined) {
      firstTap.current = setTimeout(() => {
        firstTap.current = undefined
        controls.toggleControlViewVisibility()
      }, DOUBLE_TAP_MS)
      return
    }
    clearTimeout(firstTap.current)
    firstTap.current = undefined
    if (!ui.isLock) controls.togglePlay()
  }
  const up = (event: PointerEvent) => {
    if (!press.current || !event.isPrimary) return
    // A cancelled pointer still ends a drag, but it never counts as a tap.
    if (press.current.isDrag) gestures.end()
    else if (event.type === 'pointerup') tap()
    press.current = undefined
  }
  return (
    <div
      // Without gestures, a drag scrolls the page that the player is in.
      ref={ui.enableGesture ? claimDrags : undefined}
      className={cx(styles.cover, ui.enableGesture && styles.takesDrags)}
      onPointerDown={down}
      onPointerMove={move}
      onPointerUp={up}
      onPointerCancel={up}
    />
  )
}
