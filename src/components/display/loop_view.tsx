import { CusSwiperView } from '@/components/banner/cus_swiper_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { StatUtil } from '@/utils/stats/stat_util'
import styles from './loop_view.module.css'

/** A picture of 700 by 278 between the feed's side gaps. */
const FEED_BANNER_HEIGHT = (706 * 278) / 700

interface Props {
  items: readonly DisDataModel[]
  height?: number
  borderRadius?: number
}

/** The banner of a content list. */
export function LoopView({ items, height = 576, borderRadius }: Props) {
  if (items.length === 0) return null
  return (
    <div className={styles.loop} style={{ borderRadius: StyleUtil.css(borderRadius) }}>
      <CusSwiperView {...{ items, height, borderRadius }} index={1} paginationPadding={20} />
    </div>
  )
}

/** The rounded banner at the head of a home feed, which rests on the white cards below it. */
export function HomeRecLoopView({ items }: Pick<Props, 'items'>) {
  if (items.length === 0) return null
  return (
    <div className={styles.feed}>
      <CusSwiperView
        items={items}
        height={FEED_BANNER_HEIGHT}
        borderRadius={20}
        defImagePath={Res.png('nodata')}
        customPlaceholder={null}
        paginationPadding={20}
        onClick={StatUtil.mainSlideClick}
      />
    </div>
  )
}
