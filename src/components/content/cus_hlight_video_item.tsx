/*
 * Draws a video post as a wide cover with the bottom line under it, and leaves opening the post to
 * its wrapper.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusTextEmojiView } from '@/components/text/cus_text_emoji_view'
import { cx } from '@/platform/class_names'
import { BottomLine, type ContentItemProps } from './bottom_line'
import styles from './content_items.module.css'
import { VideoCover } from './content_media'

/** The card of a video: a wide cover with the title on it. */
export function CusHlightVideoItem({ data, displayType, className }: ContentItemProps) {
  // Without a title the whole overlay is left out. Unlike the other cards, this one doesn't mark a
  // post as read.
  return (
    <article className={cx(styles.card, styles.video, className)}>
      <VideoCover url={data.iconUrl} imageType={ImgCacheType.videoLarge} className={styles.wideCover} />
      {data.title && (
        <header className={styles.overlay}>
          <CusTextEmojiView text={data.title} maxLines={2} />
        </header>
      )}
      <BottomLine data={data} displayType={displayType} className={styles.videoLine} />
    </article>
  )
}
