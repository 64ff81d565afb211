/*
 * Shows the gifts a user has received and sent, in two tabs, under a heading for each month. Each
 * pane pages through its own list by cursor and, after loading, puts all its rows in order by
 * month. A row then compares itself with its neighbours to find out whether it opens or closes a
 * month, which works only because the gifts of a month lie side by side.
 */
import '@/title_font.css'
import { useState } from 'react'
import { ImageGifCached } from '@/cache/image_gif_cached'
import { ImgCacheType } from '@/common/img_cache_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import type { GiftListItemModel } from '@/models/wallet/gift_models'
import { cx } from '@/platform/class_names'
import { useListen } from '@/platform/notifier'
import { RequestTool } from '@/request/request_tool'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './my_gift_page.module.css'

const TABS = ['我收到的', '我送出的']
/**
 * Compared with giftTargetType to decide which name a gift's receiver is read from.
 */
const TargetType = { team: 1, player: 2, streamer: 3 }

export default function MyGiftPageBody() {
  const [index, setIndex] = useState(0)
  return (
    <div className={styles.page}>
      <AppNavBar
        titleView={
          <TabBar look="pill" className={styles.tabs} tabs={TABS} index={index} onChange={setIndex} />
        }
      />
      <CusTabBarV index={index} onChange={setIndex}>
        <GitListPageView isReceived />
        <GitListPageView isReceived={false} />
      </CusTabBarV>
    </div>
  )
}

const _monthOf = ({ createdTime = '' }: GiftListItemModel) => TimeTool.toYYYYM(createdTime)

/** A month keeps the place where it first came up. */
function _byMonth(gifts: readonly GiftListItemModel[]): GiftListItemModel[] {
  // A Map keeps the order in which its keys were first added, so gifts of May, April and May come
  // out as May, May, April. Within a month they keep the order they came in.
  const months = new Map<string, GiftListItemModel[]>()
  for (const gift of gifts) {
    const month = months.get(_monthOf(gift)) ?? []
    month.push(gift)
    // Setting a key that is already there doesn't move it, so a month stays in its place.
    months.set(_monthOf(gift), month)
  }
  return [...months.values()].flat()
}

function GitListPageView({ isReceived }: { isReceived: boolean }) {
  const list = usePagedList<GiftListItemModel>({
    // The direction is fixed for each pane, and refreshTime of one answer is the cursor for the
    // next.
    async request({ cursor }) {
      const page = await new RequestTool().wallet.getMyGiftList(cursor, isReceived)
      return { items: page.list ?? [], cursor: page.refreshTime }
    },
    keepsRows: true,
    isOwn: true,
    // A month can go on across the end of a page, so the whole list is regrouped and not just the
    // new rows. The callback may name the list because it runs after the declaration is complete.
    onLoaded: () => list.setItems(_byMonth(list.items)),
  })
  // Serves both as the pinned heading and as the one above a month's first row, so the two read
  // alike.
  const header = (gift: GiftListItemModel) => <h2 className={styles.month}>{_monthOf(gift)}</h2>
  return (
    <PagedListView
      list={list}
      renderPinned={header}
      renderItem={(gift, at) => {
        // A missing neighbour counts as an edge, which covers both ends of the list. With rows of
        // May, May and April, the second closes May, and the third both opens and closes April.
        const isEdge = (neighbour?: GiftListItemModel) => !neighbour || _monthOf(neighbour) !== _monthOf(gift)
        const isFirst = isEdge(list.items[at - 1])
        return (
          <>
            {isFirst && header(gift)}
            <GiftListItemV gift={gift} isFirst={isFirst} isLast={isEdge(list.items[at + 1])} />
          </>
        )
      }}
    />
  )
}

/**
 * A player with shirt number 10 is shown as 10号 followed by the name, and one without a number by
 * name alone. A target of another kind, or a missing name, leaves the text empty instead of
 * printing undefined.
 */
function _receiverOf(gift: GiftListItemModel): string {
  const { giftTargetType, playerShirtNo } = gift
  if (giftTargetType === TargetType.team) return gift.teamName ?? ''
  if (giftTargetType === TargetType.streamer) return gift.authorName ?? ''
  if (giftTargetType !== TargetType.player) return ''
  return `${playerShirtNo ? `${playerShirtNo}号` : ''}${gift.playerName ?? ''}`
}

interface RowProps {
  gift: GiftListItemModel
  isFirst: boolean
  isLast: boolean
}

/**
 * The gift itself carries only an id for its picture, which is looked up among the cached gifts
 * while drawing. The lookup may find nothing, so the row listens to those gifts and reads the
 * photo optionally.
 */
function GiftListItemV({ gift, isFirst, isLast }: RowProps) {
  useListen(ImageGifCached.gifts)
  return (
    <article className={cx(styles.gift, isFirst && styles.first, isLast && styles.last)}>
      <UserAvatar user={{ photo: gift.fromUserPhoto }} size={64} borderWidth={2} borderColor="#fff" />
      <div className={styles.texts}>
        <h3 className="ellipsis">{gift.fromUserNickName}</h3>
        <p className="ellipsis">送给{_receiverOf(gift)}</p>
      </div>
      <CusImgCacheView
        url={ImageGifCached.getById(gift.giftID)?.giftPhoto}
        imageType={ImgCacheType.menus}
        w={64}
        h={64}
      />
      <span className={styles.count}>
        <small>x</small>
        {gift.giftNumber ?? 0}
      </span>
    </article>
  )
}
