/*
 * Lays out live rooms in three ways: a strip, a grid of the same portrait cards, and a titled grid
 * of news-style cards. The strip and the first grid remove the last shielded room from the list
 * they were given before they draw it. Taps lead to a room page, and for content items the on-air
 * flag decides which one.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusCardView } from '@/components/containers/containers'
import { CusNewsImgColumnView, NewsImgOverlay } from '@/components/content/cus_news_img_column_view'
import { CusNoDataView } from '@/components/lists/empty_views'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { MatDetailsLiveModel } from '@/models/match/mat_details_live_model'
import { LiRoomDetailView } from '@/pages/live_room/li_room_detail_view'
import { LiveRoomMatchDetailMain } from '@/pages/live_room/live_room_match_detail_main_view'
import { cx } from '@/platform/class_names'
import { useProvider } from '@/platform/notifier'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import { LiColumnView } from './li_column_view'
import styles from './live_room_cards.module.css'

/**
 * The content ID serves as the room ID. Both pages take the same arguments, and an undefined
 * `isOnLine` counts as off air.
 */
function _openItem({ contentID, iconUrl, title, isOnLine }: DisDataModel): void {
  const args = LiRoomDetailPageRouter.of({ roomID: contentID, titleImg: iconUrl, title })
  void (isOnLine ? LiveRoomMatchDetailMain : LiRoomDetailView).push(args)
}

/** Takes the room that was shielded last out of the owner's list, so that it stays out after the next one. */
function useDropShielded<T>(rooms: T[], idOf: (room: T) => string | undefined): void {
  // Reading it through the hook makes the list render again as soon as a room is shielded
  // elsewhere, such as in the options sheet.
  const { shieldedLiveRoomID: id } = useProvider(FindShieldModelNoti)
  // Changes the owner's array in place, during render. The provider holds one ID at a time, so a
  // mere filter would bring back room b once c is shielded. With [a, b, c] and b shielded, the
  // array becomes [a, c] and stays so. Running it again changes nothing, and rooms without an ID
  // are kept.
  if (id) rooms.splice(0, rooms.length, ...rooms.filter((room) => idOf(room) !== id))
}

/**
 * Passes 0 for a missing heat, since the card would otherwise fall back to its own default of 10.
 * A tap opens the same page whether or not the room is online.
 */
export function LiRoomCard({ room, className }: { room: MatDetailsLiveModel; className?: string }) {
  const { id: roomID, roomName: title, coverPhoto: cover, authorName, authorPhoto, vipID } = room
  return (
    <LiColumnView
      {...{ roomID, title, cover, authorName, authorPhoto, vipID, className }}
      authorID={room.authorID}
      isRoomLiving={room.isOnline}
      popularity={room.heatDegree ?? 0}
      onTap={() =>
        LiveRoomMatchDetailMain.push(LiRoomDetailPageRouter.of({ roomID, titleImg: cover, title }))
      }
    />
  )
}

/** A strip of tall room cards. */
export function HotLiveNewItemView({ items }: { items: MatDetailsLiveModel[] }) {
  // Must come before the length check: shielding the only room empties the list in this very
  // render, and the placeholder then shows at once.
  useDropShielded(items, ({ id }) => id)
  if (items.length === 0) return <CusNoDataView height={556} />
  return (
    <div className={styles.strip}>
      {items.map((room, at) => (
        <LiRoomCard key={room.id ?? at} room={room} className={styles.tall} />
      ))}
    </div>
  )
}

/** Two columns of square room cards. */
export function LiView({ items }: { items: DisDataModel[] }) {
  // Here the content ID is the room ID, so it is what gets compared with the shielded one. As in
  // the strip, the emptiness check has to follow.
  useDropShielded(items, ({ contentID }) => contentID)
  if (items.length === 0) return <CusNoDataView height={300} />
  // The position is the key only for an item without an ID. Such a key shifts when an earlier item
  // is removed.
  return (
    <CusCardView>
      <div className={styles.grid}>
        {items.map((item, at) => (
          <LiColumnView
            key={item.contentID ?? at}
            className={styles.square}
            roomID={item.contentID}
            title={item.title}
            cover={item.iconUrl}
            authorID={item.user?.id}
            authorName={item.user?.nickName}
            authorPhoto={item.user?.photo}
            vipID={item.user?.vipID}
            isRoomLiving={item.isOnLine}
            popularity={item.hotCount ?? 0}
            onTap={() => _openItem(item)}
          />
        ))}
      </div>
    </CusCardView>
  )
}

/**
 * Shared by the two titled cards below, which also share the heading style in `TITLE`.
 */
interface TitledProps {
  title?: string
  className?: string
}

const TITLE = { titleColor: '#000', titleWeight: 700, titleSize: 32, titleClassName: styles.title }

/** The rooms of a content list, under their group's name. It keeps a room that is shielded. */
export function HotLiveItemView({ title, items, className }: TitledProps & { items: DisDataModel[] }) {
  // These cards take their number from `hitsCount`, not from `hotCount` as the grid above does,
  // and show 0 when it is missing. The live overlay follows the same flag that picks the page in
  // `_openItem`.
  return (
    <CusCardView {...TITLE} title={title} className={className}>
      <div className={cx(styles.grid, styles.inset)}>
        {items.map((item, at) => (
          <CusNewsImgColumnView
            key={item.contentID ?? at}
            srcName={item.srcName}
            iconUrl={item.iconUrl}
            imageType={ImgCacheType.hotLive}
            popularity={item.hitsCount ?? 0}
            title={item.title}
            titleMaxLines={1}
            type={item.isOnLine ? NewsImgOverlay.live : NewsImgOverlay.none}
            onTap={() => _openItem(item)}
          />
        ))}
      </div>
    </CusCardView>
  )
}

/** The anchors' card of a content list. The lists hand it no anchors, so it shows its title alone. */
export function HotAnchorItemView({ title, className }: TitledProps) {
  return <CusCardView {...TITLE} title={title} className={cx(styles.anchors, className)} />
}
