/*
 * Draws one inline row of two icon and number pairs, views first and downloads second. Both counts
 * go through `G.formatPopularity`; `isLarge` adds a second class to the same markup and changes
 * nothing else.
 */
import type { AlbumItemModel } from '@/models/competition/album_model'
import { cx } from '@/platform/class_names'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './pic_stat_view.module.css'

/** How often an album's photo has been viewed and saved. */
export function PicStatView({ item, isLarge }: { item: AlbumItemModel; isLarge?: boolean }) {
  return (
    <span className={cx(styles.stat, isLarge && styles.large)}>
      <img src={Res.png('pic_view')} alt="浏览" />
      <span>{G.formatPopularity(item.clickCount)}</span>
      <img src={Res.png('pic_download')} alt="下载" />
      <span>{G.formatPopularity(item.downLoadCount)}</span>
    </span>
  )
}
