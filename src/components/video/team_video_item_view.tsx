/*
 * Draws the cell of a video grid: a cover with its length and pay mark, and the title below.
 * VideoEntryView maps a list entry onto that plain cell and drops the pay mark once the entry
 * counts as bought.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { useProvider } from '@/platform/notifier'
import { TicketAccess } from '@/service/ticket_access'
import { Res } from '@/utils/look/res'
import styles from './team_video_item_view.module.css'
import { PayMark, VideoLength } from './video_marks'
import { isVideoBought } from './video_purchase'

interface Props {
  cover?: string
  title?: string
  /** Seconds. */
  time?: string
  /** It has to be bought. */
  paid?: boolean
  onTap: () => void
}

/** A cell of the two-column video grids. */
export function TeamVideoItemView({ cover, title, time, paid, onTap }: Props) {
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
        <PayMark paid={paid} />
      </span>
      <span className={`${styles.title} clamp`}>{title}</span>
    </button>
  )
}

/** The same for an entry of a list, which the viewer may have bought. */
export function VideoEntryView({ entry, onTap }: { entry: DisDataModel; onTap: () => void }) {
  // The result goes unused: isVideoBought reads TicketAccess by itself, and this subscription is
  // what draws the cell again when an answer about a ticket comes in.
  useProvider(TicketAccess)
  // Only the first medium counts. An entry without media has neither a length nor a pay mark.
  const { videoTime, paid } = entry.mediaList?.[0] ?? {}
  return (
    <TeamVideoItemView
      cover={entry.iconUrl}
      title={entry.title}
      time={videoTime}
      paid={paid && !isVideoBought(entry)}
      onTap={onTap}
    />
  )
}
