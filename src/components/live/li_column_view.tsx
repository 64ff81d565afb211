/*
 * Draws the tall card that live rooms and live activities share. An activity model switches the
 * card over: its status then picks the badge and decides whether a reserve button shows, where a
 * plain room shows its popularity instead. The reserve button reads the shared relation store and
 * hands its taps to `toggleReservation`. The corner button opens the sheet for hiding or reporting
 * the room.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { LiveFlgAnimateView } from '@/components/badges/live_flg_animate_view'
import { CardButton, CardTap } from '@/components/buttons/card_tap'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import type { MatActivModel } from '@/models/match/mat_activ_model'
import { cx } from '@/platform/class_names'
import { useNow } from '@/platform/clock'
import { useAction } from '@/platform/view_state'
import { useRelation } from '@/service/use_relation'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import { toggleReservation } from './li_column_actions'
import styles from './li_column_view.module.css'
import { showReportDialog } from './room_options_sheet'

/**
 * All fields are optional, and the card fills the gaps itself. `isRoomLiving` and `popularity`
 * count only without `activModel`, whose own status takes their place.
 */
interface Props {
  authorID?: string
  authorName?: string
  authorPhoto?: string
  vipID?: string
  cover?: string
  roomID?: string
  title?: string
  isRoomLiving?: boolean
  /**
   * The default of 10 applies only when this is undefined, so a caller that passes 0 gets 0 shown.
   */
  popularity?: number
  /** Makes it the card of an activity, and is told of a reservation. */
  activModel?: MatActivModel
  /** For other proportions than 340 to 446. */
  className?: string
  onTap?: () => void
}

/** The portrait card of a live room or a live activity, as wide as its list makes it. */
export function LiColumnView({ activModel, popularity = 10, ...props }: Props) {
  // `||` rather than `??`, so that an empty title gets the placeholder too. The text also labels
  // the tap area, which would otherwise have no name.
  const title = props.title || '主播正在直播中…'
  // A match by author or by room is enough to hide the options button, as nobody needs to hide or
  // report their own room. An activity card hands over a room ID but no author ID.
  const isOwn = CacheUserTool.isViewer(props.authorID) || CacheUserTool.isOwnRoom(props.roomID)
  // The badge of an activity wins over the live badge of a room. The reserve button appears only
  // at status 0, so an activity that is on air or over shows neither a button nor a popularity.
  return (
    <article className={cx(styles.card, props.className)}>
      <CusImgCacheView
        className={styles.cover}
        url={props.cover}
        defImagePath={Res.png('home_live_placeholder')}
        defFit="cover"
      />
      <CardTap label={title} onTap={props.onTap} />
      <header className={styles.top}>
        {activModel ? <ActivityBadge activity={activModel} /> : props.isRoomLiving && <LiveBadge />}
        {!isOwn && (
          <CardButton
            className={styles.close}
            aria-label="更多功能"
            onTap={() => showReportDialog(props.roomID)}
          >
            <img src={Res.png('live_steaming_details_close')} alt="" />
          </CardButton>
        )}
      </header>
      <footer className={styles.bottom}>
        <h3 className="clamp">{title}</h3>
        <div className={styles.author}>
          <UserAvatar user={{ photo: props.authorPhoto, vipID: props.vipID }} size={40} badgeSize={18} />
          <span className={cx('ellipsis', styles.name)}>{props.authorName}</span>
          {activModel ? (
            activModel.status === 0 && <ReserveButton activity={activModel} />
          ) : (
            <span className={styles.heat}>
              <img src={Res.png('hot')} alt="热度" />
              {G.formatPopularity(popularity)}
            </span>
          )}
        </div>
      </footer>
    </article>
  )
}

/**
 * Maps an activity onto the card's props, with `titleImg` as the cover. Live flag and popularity
 * are left out, because the card ignores them once it has `activModel`.
 */
export function LiActivityCard({ activity, onTap }: { activity: MatActivModel; onTap: () => void }) {
  const { authorName, authorPhoto, vipID, title, titleImg: cover, roomID } = activity
  return (
    <LiColumnView
      {...{ authorName, authorPhoto, vipID, title, cover, roomID, onTap }}
      activModel={activity}
      className={styles.activity}
    />
  )
}

function LiveBadge() {
  return (
    <span className={cx(styles.badge, styles.live)}>
      <LiveFlgAnimateView width={16} height={16} barColor="#FFFC00" /> 直播中
    </span>
  )
}

/**
 * Status 1 is on air and 0 is still to come. Everything else, a missing status included, shows as
 * ended.
 */
function ActivityBadge({ activity: { status, startTime } }: { activity: MatActivModel }) {
  // This runs before the returns below because hooks must be called in the same order on every
  // render. An empty result leaves the time out and keeps the badge.
  const start = useNow(() => TimeTool.toNearDay(startTime))
  if (status === 1) return <LiveBadge />
  if (status !== 0) return <span className={cx(styles.badge, styles.ended)}>直播结束</span>
  return (
    <span className={styles.upcoming}>
      <span className={styles.badge}>即将开播</span>
      {start && <time className="ellipsis">{start}</time>}
    </span>
  )
}

/**
 * Builds the same type and ID pair as `toggleReservation`, so both look at one entry of the store.
 */
function ReserveButton({ activity }: { activity: MatActivModel }) {
  const action = useAction()
  // The label follows the store and not `activity.isFav`, which is the action's own record for
  // deciding on the reminder. A relation not yet known shows as not booked.
  const { is: isBooked = false } = useRelation({ type: FavType.liveActivity, id: activity.id })
  return (
    <CardButton
      className={styles.reserve}
      aria-pressed={isBooked}
      onTap={() => toggleReservation(action, activity)}
    >
      {isBooked ? '已预约' : '预约'}
    </CardButton>
  )
}
