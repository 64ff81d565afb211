/*
 * Turns a drag or key presses into one share from 0 to 1, which is handed to the styles as
 * `--share`. A press records where the pointer began, moves measure from there, and a release
 * resets the share unless it has reached 1. Pointer and keyboard both go through `moveTo`, which
 * reports success, and after that neither moves the knob.
 */
import { type CSSProperties, type KeyboardEvent, type PointerEvent, useRef, useState } from 'react'
import { claimDrags } from '@/components/gestures/claim_drags'
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import styles from './forms.module.css'

/** Pixels short of the end that count as the end. */
const TOLERANCE = 1.5
const KEY_STEP = 0.25

interface Props {
  /** The text on the track. */
  label: string
  canDrag: boolean
  onSuccess?: () => void
  /** Every press, also while it can't be dragged. */
  onTapDown?: () => void
  className?: string
}

/** A knob to drag to the end of its track, where it stays. A new `key` puts it back. */
export function SliderVerify({ label, canDrag, onSuccess, onTapDown, className }: Props) {
  const [share, setShare] = useState(0)
  // Undefined while nothing is dragged, so that `move` ignores a hovering pointer. 0 is a valid
  // position.
  const [startX, setStartX] = useState<number>()
  const knob = useRef<HTMLSpanElement>(null)
  const isDone = share === 1
  const isArmed = canDrag && !isDone

  const moveTo = (next: number) => {
    setShare(Math.max(0, Math.min(1, next)))
    if (next >= 1) onSuccess?.()
  }
  const press = (event: PointerEvent) => {
    onTapDown?.()
    // While the knob is still animating, a new drag would start from a place it hasn't reached
    // yet.
    const isReturning = knob.current?.getAnimations().length
    if (!isArmed || event.button !== 0 || isReturning) return
    event.currentTarget.setPointerCapture(event.pointerId)
    setStartX(event.clientX)
  }
  const move = ({ clientX, currentTarget }: PointerEvent) => {
    if (!isArmed || startX === undefined) return
    // The way is the track less the knob: with 300 and 50 pixels it is 250, so 125 gives 0.5 and
    // 248.5 already gives 1.
    const way = currentTarget.clientWidth - (knob.current?.offsetWidth ?? 0)
    moveTo(clientX - startX >= way - TOLERANCE ? 1 : (clientX - startX) / way)
  }
  const release = () => {
    setStartX(undefined)
    // Reads the latest share, so a release straight after the final move doesn't undo it.
    setShare((now) => (now === 1 ? 1 : 0))
  }
  const onKeyDown = ({ key }: KeyboardEvent) => {
    if (key !== 'ArrowRight') return
    onTapDown?.()
    if (isArmed) moveTo(share + KEY_STEP)
  }

  return (
    <div
      ref={claimDrags}
      role="slider"
      tabIndex={0}
      aria-label={label}
      aria-valuenow={Math.round(share * 100)}
      className={cx(styles.track, startX !== undefined && styles.dragged, className)}
      style={{ '--share': share } as CSSProperties}
      onPointerDown={press}
      onPointerMove={move}
      onPointerUp={release}
      onPointerCancel={release}
      onKeyDown={onKeyDown}
    >
      {label}
      <span ref={knob} className={cx(styles.knob, canDrag && styles.ready)}>
        <Icon name={isDone ? 'check' : 'forward'} />
      </span>
    </div>
  )
}
