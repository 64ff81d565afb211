/*
 * Draws one ranked competition as a button with its place, logo, title and heat, and opens the
 * competition on a tap. The place is a medal picture or a plain number, as medalOf decides.
 */
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { openCompetitionOf } from '@/pages/competition/comp_details_view'
import { cx } from '@/platform/class_names'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { medalOf } from './card_texts'
import styles from './rank_rows.module.css'

/** A row of the competitions' ranking. */
export function ComHotTopView({ item }: { item: DisDataModel }) {
  // A missing rank becomes 0, which matches no medal and fails the rank > 0 test, so the place
  // stays blank. Rank 2 shows a medal, rank 128 its number.
  const { rank = 0 } = item
  const medal = medalOf(rank)
  return (
    <div className={styles.band}>
      <button type="button" className={styles.row} onClick={() => openCompetitionOf(item)}>
        <span className={styles.rank}>
          {medal ? <img src={medal} alt={`第${rank}名`} /> : rank > 0 && rank}
        </span>
        <CusImgCacheView
          className={styles.logo}
          url={item.iconUrl}
          defImagePath={Res.png('default_competition_logo')}
        />
        <b className={cx('ellipsis', styles.name)}>{item.title}</b>
        <span className={styles.heat}>
          <img src={Res.iconHot} alt="热度" />
          {G.formatHotCount(item.hotCount)}
        </span>
      </button>
    </div>
  )
}
