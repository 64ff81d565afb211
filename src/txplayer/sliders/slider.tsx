/*
 * A slider that serves both the player's seek bar and the thin bar. Inside, places are shares of
 * the track from 0 to 1; they become values between `min` and `max` just before a callback. A
 * press, its moves and the loss of pointer capture form one drag, reported as start, changes and
 * end, and an arrow key reports the same three in one go. During a drag the thumb follows the
 * pointer and not `value`.
 */
import { type CSSProperties, type KeyboardEvent, type PointerEvent, useRef, useState } from 'react'
import { claimDrags } from '@/components/gestures/claim_drags'
import { cx } from '@/platform/class_names'
import { pointIn } from '@/platform/landscape'
import styles from './slider.module.css'

export interface SliderProps {
  min?: number
  max: number
  value: number
  /** Without it the slider only shows. */
  onChanged?(value: number): void
  onChangeStart?(value: number): void
  onChangeEnd?(value: number): void
}

interface Props extends SliderProps {
  buffered?: number
  /** A press anywhere on the track takes the thumb there. Otherwise only the thumb can be dragged. */
  jumps?: boolean
  className: string
  style?: CSSProperties
}

const KEY_STEPS: Record<string, number> = { ArrowRight: 0.1, ArrowUp: 0.1, ArrowLeft: -0.1, ArrowDown: -0.1 }

/**
 * Keeps a share within 0 and 1. When `max` equals `min`, 0/0 gives NaN, which becomes 0 here.
 */
const _share = (value: number) => Math.min(Math.max(value || 0, 0), 1)

function Slider({ min = 0, max, value, buffered = min, jumps, className, style, ...on }: Props) {
  const rail = useRef<HTMLDivElement>(null)
  // A ref, so that a move or release reads the latest share without waiting for a render.
  // Undefined means that no drag is on, and moves are then ignored.
  const drag = useRef<{ grip: number; share: number }>(undefined)
  const [dragged, setDragged] = useState<number>()
  const share = dragged ?? _share((value - min) / (max - min))
  const valueAt = (share: number) => min + share * (max - min)
  const shareAt = (event: PointerEvent) =>
    rail.current ? pointIn(event, rail.current).x / rail.current.offsetWidth : 0

  const move = (event: PointerEvent) => {
    if (!drag.current) return
    // Taking off the grip keeps the thumb from jumping under the finger: pressed at 0.52 with the
    // thumb at 0.5, the grip is 0.02, and a move to 0.72 gives 0.7.
    drag.current.share = _share(shareAt(event) - drag.current.grip)
    setDragged(drag.current.share)
    on.onChanged?.(valueAt(drag.current.share))
  }
  const press = (event: PointerEvent) => {
    const onThumb = (event.target as Element).classList.contains(styles.thumb)
    if (!event.isPrimary || !(onThumb || jumps)) return
    // Captured, the pointer keeps sending moves from outside the bar. Losing the capture ends the
    // drag, whether the pointer was lifted or cancelled.
    event.currentTarget.setPointerCapture(event.pointerId)
    drag.current = { grip: onThumb ? shareAt(event) - share : 0, share }
    // Tells the share before any jump; a press on the bare track then moves the thumb at once.
    on.onChangeStart?.(valueAt(share))
    if (!onThumb) move(event)
  }
  const release = () => {
    if (drag.current) on.onChangeEnd?.(valueAt(drag.current.share))
    drag.current = undefined
    setDragged(undefined)
  }
  const step = ({ key }: KeyboardEvent) => {
    if (!KEY_STEPS[key]) return
    // Steps are a tenth of the whole range: from 50 of 200, ArrowRight goes to 70. Clamping stops
    // it at the ends.
    const next = valueAt(_share(share + KEY_STEPS[key]))
    on.onChangeStart?.(value)
    on.onChanged?.(next)
    on.onChangeEnd?.(next)
  }
  const percent = Math.round(share * 100)
  // Without `onChanged` there are no handlers, role or focus.
  const control = on.onChanged && {
    ref: claimDrags,
    role: 'slider',
    tabIndex: 0,
    'aria-label': '播放进度',
    'aria-valuenow': percent,
    'aria-valuetext': `${percent}%`,
    onPointerDown: press,
    onPointerMove: move,
    onLostPointerCapture: release,
    onKeyDown: step,
  }
  const shares = { '--played': share, '--buffered': _share((buffered - min) / (max - min)) }
  return (
    <div className={cx(styles.slider, className)} style={{ ...style, ...shares }} {...control}>
      <div className={styles.track} />
      <div ref={rail} className={styles.rail}>
        <i className={styles.thumb} />
      </div>
    </div>
  )
}

/** The bar of the player view. */
export function CustomSeekBar({ secondaryValue, ...props }: SliderProps & { secondaryValue?: number }) {
  return <Slider {...props} buffered={secondaryValue} jumps className={styles.seekBar} />
}

interface ThinSliderProps extends SliderProps {
  bufferValue?: number
  /** In pixels, as is `inset`, the room at each end of the track. */
  thumbRadius?: number
  inset?: number
  activeColor?: string
  trackColor?: string
  bufferColor?: string
  thumbColor?: string
  className?: string
}

/** The thin slider of video previews and of short videos. */
export function TXPlayerSliderView(props: ThinSliderProps) {
  const { bufferValue, thumbRadius = 6, inset = 8, className, ...rest } = props
  // Splits the colours from the range and callbacks, which alone go on to `Slider`. React leaves
  // out an undefined colour, so the stylesheet decides there.
  const { activeColor, trackColor, bufferColor, thumbColor, ...slider } = rest
  const look = {
    '--radius': `${thumbRadius}px`,
    '--inset': `${inset}px`,
    '--played-color': activeColor,
    '--rest-color': trackColor,
    '--buffered-color': bufferColor,
    '--thumb-color': thumbColor,
  } as CSSProperties
  return <Slider {...slider} buffered={bufferValue} className={cx(styles.thin, className)} style={look} />
}
