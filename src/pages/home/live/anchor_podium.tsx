/*
 * Draws up to five anchors of a ranking: three on a podium with ring and crown, the rest as
 * numbered rows below. One component draws both kinds and picks the look by whether its position
 * has an entry in PLACES. The order is that of the array handed in; nothing is sorted here.
 */
import { FavType } from '@/common/fav_type'
import { CardTap } from '@/components/buttons/card_tap'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { DisplaySecHeadView } from '@/components/display/display_sec_head_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import type { AnchorModel } from '@/models/live/anchor_model'
import { LiRoomDetailView } from '@/pages/live_room/li_room_detail_view'
import { LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './hot_li_more.module.css'

/**
 * In order of rank, from index 0 for the first. The length also sets where the podium ends and the
 * rows begin, so a fourth entry would move one anchor up from the rows.
 */
const PLACES = [
  { ring: '#FFD81F', crown: 'vote_gold', size: 128 },
  { ring: '#D1D4F5', crown: 'vote_silver', size: 104 },
  { ring: '#DBA16D', crown: 'vote_copper', size: 104 },
]

export function AnchorPodium({ anchors }: { anchors: AnchorModel[] }) {
  // Built in one go and cut afterwards, so positions run on: the first row below the podium has
  // `at` 3 and shows 4.
  const entries = anchors.slice(0, 5).map((anchor, at) => <Entry key={at} anchor={anchor} at={at} />)
  const ground = { backgroundImage: `url(${Res.png('index_anchor_star_top_bg')})` }
  return (
    <section aria-label="人气主播">
      <DisplaySecHeadView title="人气主播" onTapMore={() => G.pushNamed('/displayPopularyAnchorList')} />
      <div className={styles.podium} style={ground}>
        {entries.slice(0, PLACES.length)}
      </div>
      {entries.length > PLACES.length && <div className={styles.rows}>{entries.slice(PLACES.length)}</div>}
    </section>
  )
}

function Entry({ anchor, at }: { anchor: AnchorModel; at: number }) {
  // Positions 3 and 4 lie past the end and give undefined, which selects the number, the avatar of
  // 72 and the badge of 24.
  const place = PLACES.at(at)
  const open = () => LiRoomDetailView.push(LiRoomDetailPageRouter.of({ roomID: anchor.roomID }))
  return (
    <article className={styles.entry} data-place={at + 1}>
      <CardTap label={anchor.authorName} onTap={open} />
      {!place && <b className={styles.number}>{at + 1}</b>}
      <div className={styles.avatar}>
        <UserAvatar
          user={anchor}
          isLive={anchor.isOnLive}
          size={place?.size ?? 72}
          badgeSize={place ? 30 : 24}
          borderWidth={place && 4}
          borderColor={place?.ring}
        />
        {place && <img src={Res.png(place.crown)} alt={`第${at + 1}名`} />}
      </div>
      <h3 className="ellipsis">{anchor.authorName}</h3>
      <b className={styles.count}>
        <img src={Res.iconHot} alt="人气" />
        {G.getClickCount(anchor.clickCount)}
      </b>
      <FollowBtniew favoriteID={anchor.authorID} favType={FavType.user} />
    </article>
  )
}
