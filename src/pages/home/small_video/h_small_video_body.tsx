/*
 * Shows the short videos as cards in two staggered columns, with pulling to refresh and loading
 * more at the end. usePagedList asks getVideoDataList for each page and holds the items, the phase
 * and the controller that the scroll view shares. Until the phase is ready, PhaseView stands in
 * for the grid and nothing more can be loaded. A tap on a card opens the player with that one
 * item.
 */
import { useEffect } from 'react'
import { CardTap } from '@/components/buttons/card_tap'
import { watchGone } from '@/components/content/content_list'
import { PhaseView } from '@/components/lists/loader_view'
import { usePagedList } from '@/components/lists/paged_list'
import { RefreshScroll } from '@/components/lists/pull_to_refresh'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { cx } from '@/platform/class_names'
import { useProfile } from '@/provider/user_model_noti'
import { ShortVideoView } from '@/txplayer/short_video_view'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './small_video.module.css'
import { coverRatio, getVideoDataList } from './small_videos'
import { StaggeredGrid } from './staggered_grid'

/**
 * In design units, like UNDER_COVER; StyleUtil.w converts their sum to the size on screen.
 */
const CARD_WIDTH = 346.5
/** A title of two lines, and the gap below it. */
const UNDER_COVER = 119

/**
 * Keyed weakly by the item, so an entry can go once the list has dropped its item.
 */
const _ratios = new WeakMap<DisDataModel, number>()

/** The layout asks for every item whenever it scrolls, so the address is read once. */
function _estimate(item: DisDataModel): number {
  // A cover of unknown size is taken as square, and that guess is kept too. A cover of 720 by 1280
  // gives 346.5 × 1.78 + 119, about 735 units; a square one gives 465.5. It only has to hold until
  // the card is drawn and measured.
  const ratio = _ratios.get(item) ?? coverRatio(item) ?? 1
  _ratios.set(item, ratio)
  return StyleUtil.w(CARD_WIDTH * ratio + UNDER_COVER)
}

export default function HSmallVideoView() {
  const list = usePagedList<DisDataModel>({
    // The page number is never sent. Page 1 starts the series anew, and later pages get whatever
    // comes next at the server, so they must be asked for one after the other.
    request: ({ page }) => getVideoDataList(page === 1),
    refused: [],
    shows: 'content',
  })
  const { controller, items, phase } = list
  // A content reported as gone leaves the list by its contentID, without a new request that would
  // move the series on.
  useEffect(() => watchGone((gone) => list.remove(({ contentID }) => contentID === gone)), [list])
  // Two requests at once would each move the server's place in the series.
  const refresh = () => (controller.isLoading ? controller.refreshCompleted() : void list.refresh())
  return (
    <RefreshScroll
      className={styles.page}
      controller={controller}
      onRefresh={refresh}
      onLoading={phase === 'ready' ? () => void list.loadMore() : undefined}
      itemCount={items.length}
    >
      {phase === 'ready' ? (
        <StaggeredGrid
          items={items}
          estimate={_estimate}
          renderItem={(item) => (
            <HSmallVideoItemView item={item} onTap={() => void ShortVideoView.startMyselfCallback([item])} />
          )}
        />
      ) : (
        <PhaseView of={list} />
      )}
    </RefreshScroll>
  )
}

function HSmallVideoItemView({ item, onTap }: { item: DisDataModel; onTap: () => void }) {
  // CSS wants width by height, hence the inverse below: a ratio of 1.5 becomes 0.667. Without a
  // ratio no shape is set and the unsized class applies.
  const ratio = coverRatio(item)
  const user = useProfile(item.user)
  return (
    <article className={styles.card}>
      <CardTap label={item.title || '小视频'} onTap={onTap} />
      <div className={cx(styles.cover, !ratio && styles.unsized)} style={{ aspectRatio: ratio && 1 / ratio }}>
        <CusImgCacheView
          url={item.iconUrl}
          defImagePath={Res.png('nodata')}
          defW={200}
          customPlaceholder={null}
        />
        <div className={styles.author}>
          <UserAvatar user={user} size={40} badgeSize={18} />
          <span className="ellipsis">{user?.nickName}</span>
        </div>
      </div>
      <h3 className="clamp">{item.title}</h3>
    </article>
  )
}
