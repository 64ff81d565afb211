/*
 * Draws an activity as a single picture button and leaves it to LoopPushTool to decide where a tap
 * leads.
 */
import { LoopPushTool } from '@/components/banner/loop_push_tool'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { Res } from '@/utils/look/res'
import styles from './topic_cards.module.css'

export function HotActivityView({ item }: { item: DisDataModel }) {
  // The button holds nothing but a picture, so aria-label supplies its name, with a general one
  // for untitled items.
  return (
    <div className={styles.activity}>
      <button type="button" aria-label={item.title ?? '热门活动'} onClick={() => LoopPushTool.jumpTo(item)}>
        <CusImgCacheView url={item.iconUrl} defImagePath={Res.homeDefaultImg} defFit="cover" />
      </button>
    </div>
  )
}
