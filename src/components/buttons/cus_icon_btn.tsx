import type { ReactNode } from 'react'
import { cx } from '@/platform/class_names'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './cus_icon_btn.module.css'

/** The text's look comes from the caller's class. */
interface Props {
  /** A picture's address, or any small view. */
  icon: ReactNode
  /** Of a picture. Sizes are design units. */
  iconSize?: number
  /** Paints a picture in the text's colour. */
  tinted?: boolean
  text?: string
  interval?: number
  arrange?: 'horizontal' | 'vertical'
  /** Without it this is a plain label. */
  onTap?: () => void
  className?: string
}

export function CusIconBtn({ icon, text, arrange = 'horizontal', onTap, ...props }: Props) {
  const { iconSize = 32, interval = arrange === 'horizontal' ? 16 : 0 } = props
  const size = { width: StyleUtil.css(iconSize), height: StyleUtil.css(iconSize) }
  const picture = (url: string) =>
    props.tinted ? (
      <i className={styles.tinted} style={{ ...size, WebkitMaskImage: `url("${url}")` }} />
    ) : (
      <img src={url} alt="" style={size} />
    )
  const Tag = onTap ? 'button' : 'span'
  return (
    <Tag
      type={onTap && 'button'}
      className={cx(styles.row, arrange === 'vertical' && styles.column, props.className)}
      style={{ gap: StyleUtil.css(interval) }}
      onClick={onTap}
    >
      {typeof icon === 'string' ? picture(icon) : icon}
      {text && <span className="ellipsis">{text}</span>}
    </Tag>
  )
}
