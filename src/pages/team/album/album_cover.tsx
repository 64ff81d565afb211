/*
 * Draws the two squares that the album pages share: a cached picture with a default image, and a
 * grey tile with an icon and an optional text. Both join their own square style with the caller's
 * class. Neither passes a tap handler down, so the button around them has to act.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './album.module.css'

/** A square that its class sizes. */
export function AlbumCover({ url, className }: { url?: string; className?: string }) {
  return (
    <CusImgCacheView
      url={url}
      imageType={ImgCacheType.competitionAlbum}
      className={cx(styles.square, className)}
      defImagePath={Res.png('bg_album')}
    />
  )
}

interface AddProps {
  text?: string
  icon?: string
  className?: string
}

/** The grey square by which an album or a picture is added. */
export function AddSquare({ text, icon = 'album_add', className }: AddProps) {
  return (
    <span className={cx(styles.square, styles.add, className)}>
      <CusIconBtn icon={Res.png(icon)} iconSize={56} arrange="vertical" interval={12} tinted text={text} />
    </span>
  )
}
