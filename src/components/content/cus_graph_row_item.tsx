/*
 * Lays out a post as a row, with title and bottom line on one side and a small cover of fixed size
 * on the other.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusTextEmojiView } from '@/components/text/cus_text_emoji_view'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import { BottomLine, type ContentItemProps } from './bottom_line'
import styles from './content_items.module.css'

/** The compact card of an article: its title beside its cover. */
export function CusGraphRowItem({ data, displayType, className }: ContentItemProps) {
  // A missing title becomes empty text instead of dropping the element, so the text view stays
  // above the bottom line. The default image is handed over for the cover.
  return (
    <article className={cx(styles.card, styles.row, className)}>
      <div className={styles.rowText}>
        <CusTextEmojiView
          text={data.title ?? ''}
          maxLines={2}
          className={cx(styles.title, data.isViewed && styles.viewed)}
        />
        <BottomLine data={data} displayType={displayType} isCompact />
      </div>
      <CusImgCacheView
        url={data.iconUrl}
        imageType={ImgCacheType.generalNews}
        defImagePath={Res.homeDefaultImg}
        defFit="cover"
        w={197}
        h={140}
        borderRadius={4}
      />
    </article>
  )
}
