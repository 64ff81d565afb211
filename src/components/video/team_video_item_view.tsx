import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Res } from '@/utils/look/res'
import styles from './team_video_item_view.module.css'
import { PayMark, VideoLength } from './video_marks'

interface Props {
  cover?: string
  title?: string
  /** Seconds. */
  time?: string
  paid?: boolean
  /** The user has bought it. */
  checkVideoPurchase?: boolean
  onTap: () => void
}

/** A cell of the two-column video grids. */
export function TeamVideoItemView({ cover, title, time, paid, checkVideoPurchase, onTap }: Props) {
  return (
    <button type="button" className={styles.cell} onClick={onTap}>
      <span className={styles.cover}>
        <CusImgCacheView
          url={cover}
          imageType={ImgCacheType.hotLive}
          defImagePath={Res.homeDefaultImg}
          fit="cover"
          w={Infinity}
          h={Infinity}
        />
        <span className={styles.shade}>
          <VideoLength seconds={time} inline />
        </span>
        <PayMark paid={paid} bought={checkVideoPurchase} />
      </span>
      <span className={`${styles.title} clamp`}>{title}</span>
    </button>
  )
}
