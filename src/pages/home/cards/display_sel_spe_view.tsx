/*
 * Draws a special as one large button with cover, title and publishing time, and opens it through
 * openSpecial. The transparent flag only drops the band class around it.
 */
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { cx } from '@/platform/class_names'
import { useNow } from '@/platform/clock'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import { openSpecial } from './card_actions'
import styles from './topic_cards.module.css'

/** The card of a selected special. In a feed it stands on a white band. */
export function DisplaySelSpeView({ item, transparent }: { item: DisDataModel; transparent?: boolean }) {
  // The wording depends on today's date: on 31 December 2025 a time of 2025-12-30 08:30:00 reads
  // '昨天 08:30', and '12-30 08:30' without namesYesterday.
  const time = useNow(() => TimeTool.toNearDay(item.pubTime, { namesYesterday: true }))
  return (
    <div className={cx(styles.special, !transparent && styles.band)}>
      <button type="button" onClick={() => openSpecial(item)}>
        <CusImgCacheView
          className={styles.cover}
          url={item.iconUrl}
          defImagePath={Res.homeDefaultImg}
          defFit="cover"
        />
        <span className={styles.texts}>
          <b className="clamp">{item.title}</b>
          <time className="ellipsis">时间: {time}</time>
          <span className={styles.detail}>
            查看详情
            <Icon name="forward" />
          </span>
        </span>
      </button>
    </div>
  )
}
