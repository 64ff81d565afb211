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
  /** Where the text stands in relation to the icon. */
  orientation?: 'after' | 'before'
  maxLines?: number
  /** The button fills its row, and the text takes what the icon leaves. Otherwise it only shrinks. */
  isExpand?: boolean
  /** Without it this is a plain label. */
  onTap?: () => void
  className?: string
}

export function CusIconBtn({ icon, text, arrange = 'horizontal', onTap, ...props }: Props) {
  const { maxLines = 1, orientation, iconSize = 32, interval = arrange === 'horizontal' ? 16 : 0 } = props
  const size = { width: StyleUtil.css(iconSize), height: StyleUtil.css(iconSize) }
  const picture = (url: string) =>
    props.tinted ? (
      <i className={styles.tinted} style={{ ...size, WebkitMaskImage: `url("${url}")` }} />
    ) : (
      <img src={url} alt="" style={size} />
    )
  const label = text && (
    <span className={maxLines > 1 ? 'clamp' : 'ellipsis'} style={{ WebkitLineClamp: maxLines }}>
      {text}
    </span>
  )
  const Tag = onTap ? 'button' : 'span'
  return (
    <Tag
      type={onTap && 'button'}
      className={cx(
        styles.row,
        onTap && styles.button,
        arrange === 'vertical' && styles.column,
        props.isExpand && styles.expand,
        props.className,
      )}
      style={{ gap: StyleUtil.css(interval) }}
      onClick={onTap}
    >
      {orientation === 'before' && label}
      {typeof icon === 'string' ? picture(icon) : icon}
      {orientation !== 'before' && label}
    </Tag>
  )
}
