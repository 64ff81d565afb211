import type { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { cx } from '@/platform/class_names'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './forms.module.css'

interface Props {
  /** A picture of `Res` or a web address. */
  icon?: string
  /** Stands in for the icon. */
  defImagePath?: string
  label?: string
  onTap?: () => void
  w?: number
  h?: number
  fit?: 'cover' | 'contain'
  imageType?: ImgCacheType
  /** Between the icon and the label. */
  paddingTop?: number
  /** Sets the label's colour and size. */
  className?: string
}

/** A cell of a menu grid: an icon above a word. */
export function InkWellColumnView(props: Props) {
  const { icon, label, onTap, w = 56, h = w, fit = 'cover', imageType, paddingTop = 0, className } = props
  return (
    <button
      type="button"
      className={cx(styles.menuCell, className)}
      style={{ gap: StyleUtil.css(paddingTop) }}
      onClick={onTap}
    >
      <CusImgCacheView
        url={icon}
        w={w}
        h={h}
        fit={fit}
        imageType={imageType}
        defImagePath={props.defImagePath}
      />
      <span className="ellipsis">{label}</span>
    </button>
  )
}
