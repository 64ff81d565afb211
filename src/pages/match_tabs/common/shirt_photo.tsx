import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './shirt_photo.module.css'

interface Props {
  photo?: string
  playerNo?: string
  isHome: boolean
  /** A leader's portrait rather than one in a list. */
  large?: boolean
}

/** A player's portrait in the colour of the side, with the shirt number across its foot. */
export function ShirtPhoto({ photo, playerNo, isHome, large }: Props) {
  return (
    <span className={cx(styles.frame, !isHome && styles.away, large && styles.large)}>
      <CusImgCacheView
        url={photo}
        imageType={ImgCacheType.playerLogo_300}
        defImagePath={Res.defaultAvatar}
        borderRadius={0}
        fit="cover"
        defFit="cover"
        w={Infinity}
        h={Infinity}
      />
      <b>{playerNo?.replaceAll('号', '').trim() || '-'}</b>
    </span>
  )
}
