import type { CSSProperties, ReactNode } from 'react'
import { cx } from '@/platform/class_names'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './shapes.module.css'

interface BubbleProps {
  color: string
  /** From the end of the top left corner to the foot of the tip. Beyond the edge, the tip is centred. */
  length?: number
  className?: string
  children: ReactNode
}

/** A speech bubble of 300 by 160 with a tip on its top edge. */
export function BubbleView({ color, length = 200, className, children }: BubbleProps) {
  const tipLeft = length >= 0 && length < 280 ? StyleUtil.css(length + 10) : undefined
  return (
    <div className={cx(styles.bubble, className)}>
      <i className={styles.tip} style={{ background: color, left: tipLeft }} />
      <div className={styles.body} style={{ background: color }}>
        {children}
      </div>
    </div>
  )
}

interface RingProps {
  color: string
  text: string
  value: number
  /** The value that makes a full ring. */
  target?: number
  width?: number
  lineColor?: string
  lineWidth?: number
  /** Round ends. */
  lineCap?: boolean
  textColor?: string
  textSize?: number
  textHeight?: number
  clockwise?: boolean
}

/** A ring chart that starts at twelve o'clock. Half of its line lies outside its box. */
export function CusCirclePaintView({ target = 100, width = 80, clockwise = true, ...props }: RingProps) {
  const share = target ? props.value / target : 0
  const filled = Math.min(Math.abs(share) || 0, 1)
  const isMirrored = share < 0 === clockwise
  const circle = { r: width / 2, fill: 'none', strokeWidth: props.lineWidth ?? 8 }
  const look: CSSProperties = {
    width: StyleUtil.css(width),
    height: StyleUtil.css(width),
    color: props.textColor,
    fontSize: props.textSize && StyleUtil.sp(props.textSize),
    lineHeight: props.textHeight,
  }
  return (
    <span className={styles.ring} style={look}>
      {props.text}
      <svg viewBox={`${-width / 2} ${-width / 2} ${width} ${width}`} aria-hidden>
        <circle {...circle} stroke={props.lineColor ?? '#ECEEF0'} />
        {filled > 0 && (
          <circle
            {...circle}
            stroke={props.color}
            strokeLinecap={props.lineCap === false ? 'butt' : 'round'}
            pathLength={100}
            strokeDasharray={filled < 1 ? `${filled * 100} 200` : undefined}
            transform={`scale(${isMirrored ? -1 : 1} 1) rotate(-90)`}
          />
        )}
      </svg>
    </span>
  )
}

/** Cuts its children to a trapezoid with one slanted side. */
export function CusTrapezoidContainerView(props: {
  slantLeft?: boolean
  className?: string
  children: ReactNode
}) {
  return (
    <div className={cx(props.slantLeft ? styles.slantLeft : styles.slantRight, props.className)}>
      {props.children}
    </div>
  )
}
