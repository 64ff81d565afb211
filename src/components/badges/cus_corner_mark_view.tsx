import type { ReactNode } from 'react'
import { cx } from '@/platform/class_names'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './badges.module.css'

interface Props {
  width?: number
  height?: number
  /** One radius, or four from the top left corner. */
  borderRadius?: number | number[]
  color?: string
  /** Fills with `colors`, from left to right, in place of `color`. */
  isGradient?: boolean
  colors?: readonly string[]
  className?: string
  children?: ReactNode
}

export function CusCornerMarkView({ borderRadius, colors = [], ...props }: Props) {
  const gradient = colors.length > 1 ? `linear-gradient(to right, ${colors.join()})` : colors[0]
  const look = {
    width: StyleUtil.css(props.width),
    height: StyleUtil.css(props.height),
    borderRadius: [borderRadius].flat().map(StyleUtil.css).join(' '),
    background: props.isGradient ? gradient : props.color,
  }
  return (
    <span className={cx(styles.corner, props.className)} style={look}>
      {props.children}
    </span>
  )
}
