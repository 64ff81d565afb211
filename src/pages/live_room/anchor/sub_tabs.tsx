/*
 * Holds four of the streamer's tabs: matches, replays, programmes and the QR code of the official
 * account. The first three are paged lists that differ in request, key and row, while the last
 * draws what it is given. Taps on a match or a programme open another page from here, but a replay
 * goes back to the caller, whose page does the playing.
 */
import { FavType } from '@/common/fav_type'
import { Button } from '@/components/buttons/button'
import { CardTap } from '@/components/buttons/card_tap'
import { CusNoDataView } from '@/components/lists/empty_views'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { toggleReservation } from '@/components/live/li_column_actions'
import { MatCardView } from '@/components/match_card/mat_card_view'
import { useLiveScores } from '@/components/match_days/use_live_scores'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { TeamVideoItemView } from '@/components/video/team_video_item_view'
import type { MatActivModel } from '@/models/match/mat_activ_model'
import type { MatDetailVideoModel } from '@/models/match/mat_detail_video_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { useAction } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { LiRoomDetailPagePlayBackModel } from '@/routes/entity/match_routers'
import { useRelation } from '@/service/use_relation'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import { LiRoomDetailView } from '../li_room_detail_view'
import { activityRoomArgs } from '../open_activity'
import LiRoomTimeView from '../room/li_room_time_view'
import styles from './anchor.module.css'

/**
 * A status that is neither of these, or none at all, is shown as ended.
 */
const ProgrammeStatus = { coming: 0, live: 1 }

type Streamer = { userID?: string }

export interface ReplayProps {
  /** The replay that the page is playing. */
  playingID?: string
  /**
   * Gets the replay in the form that the room page's route uses, not as the list's own model.
   */
  onPlayReplay: (playBack: LiRoomDetailPagePlayBackModel) => void
}

/**
 * The streamer's matches, found by room where the other lists here go by user.
 */
export function LiAnchorMatListView({ roomID }: { roomID?: string }) {
  const list = usePagedList<MatInfoDataModel>({
    request: ({ page }) => new RequestTool().find.liveRoomMatchList(roomID, page),
    // The id alone is not taken as unique across sports: match 12 in sports 1 and 2 gives '12_1'
    // and '12_2', and both stay in the list.
    keyOf: ({ matchID, sportType }) => `${matchID}_${sportType}`,
    goesOn: true,
  })
  // Takes the items loaded so far, so it has to run again on each render as the list grows.
  useLiveScores(list.items)
  return (
    <PagedListView
      list={list}
      head={<div className={styles.gap} />}
      renderItem={(match) => (
        <MatCardView match={match} showDate onTap={() => MatDetailView.startMyself(match)} />
      )}
    />
  )
}

/**
 * The list doesn't know whether a replay has really started. It marks the row whose id the page
 * reports as playing.
 */
export function Replays({ userID, playingID, onPlayReplay }: Streamer & ReplayProps) {
  const list = usePagedList<MatDetailVideoModel>({
    request: ({ page }) => new RequestTool().find.liveAuthorPlayBacks(userID, page),
    keyOf: ({ id }) => id,
  })
  // The mark first asks for an id, because a replay without one would otherwise equal an absent
  // `playingID` and look as if it were playing.
  const draw = ({ id, playName, playUrl, imageUrl, playTime }: MatDetailVideoModel) => {
    // The row's `id` travels as `playItemID` and its `playName` as `videoTitle`.
    const playBack = { play: true, playItemID: id, playUrl, videoTitle: playName }
    return (
      <div className={styles.replay}>
        <TeamVideoItemView
          cover={imageUrl}
          title={playName}
          time={playTime}
          onTap={() => onPlayReplay(LiRoomDetailPagePlayBackModel.of(playBack))}
        />
        {id !== undefined && id === playingID && <mark>播放中</mark>}
      </div>
    )
  }
  return <PagedListView list={list} columns={2} gap={20} renderItem={draw} />
}

/**
 * The programme of the room already on screen is told apart by `shownRoomID`, so that its card
 * doesn't lead to the page the user is on.
 */
export function Programmes({ userID, shownRoomID }: Streamer & { shownRoomID?: string }) {
  const list = usePagedList<MatActivModel>({
    request: ({ page }) => new RequestTool().find.liveAuthorProgramList(userID, page),
    keyOf: ({ id }) => id,
    goesOn: true,
  })
  return (
    <PagedListView
      list={list}
      renderItem={(one) => <Programme activity={one} isHere={one.roomID === shownRoomID} />}
    />
  )
}

/**
 * One programme as a card. Its status decides three things: whether the picture gets a start time,
 * whether there is a button for booking, and which text stands in the button's place.
 */
function Programme({ activity, isHere }: { activity: MatActivModel; isHere: boolean }) {
  const action = useAction()
  const { title, titleImg, startTime, status } = activity
  // Whether it is booked is read from the relation kept under the activity's id, not from the
  // activity, which is what the button's action receives.
  const { is: isBooked } = useRelation({ type: FavType.liveActivity, id: activity.id })
  // A programme that is live or over passes no start time to the picture, though the line under
  // the title still shows its date.
  const isComing = status === ProgrammeStatus.coming
  return (
    <div className={styles.programme}>
      <article>
        <div className={styles.cover}>
          <LiRoomTimeView
            backdrop={Res.liveDetailBG}
            cover={titleImg}
            startTime={isComing ? startTime : undefined}
          />
        </div>
        {!isHere && <CardTap label={title} onTap={() => LiRoomDetailView.push(activityRoomArgs(activity))} />}
        <footer>
          <div>
            <h3 className="ellipsis">{title}</h3>
            <p className="ellipsis">
              {[TimeTool.formatDate(startTime, 'MM-dd HH:mm'), activity.address].join(' ')}
            </p>
          </div>
          {isComing ? (
            <Button
              size="small"
              look={isBooked ? 'outlined' : 'filled'}
              onClick={() => toggleReservation(action, activity)}
            >
              {isBooked ? '已预约' : '预约'}
            </Button>
          ) : (
            <p>{status === ProgrammeStatus.live ? '直播中' : '已结束'}</p>
          )}
        </footer>
      </article>
    </div>
  )
}

export function OfficialAccount({ qrCode }: { qrCode?: string }) {
  // An empty address counts as none too, so the frame with its invitation to scan never appears
  // without a code.
  if (!qrCode) return <CusNoDataView />
  return (
    <div className={styles.account}>
      <figure style={{ backgroundImage: `url(${Res.liveOfficialAccountBg})` }}>
        <CusImgCacheView url={qrCode} alt="公众号二维码" w={260} h={260} borderRadius={16} />
        <figcaption>微信扫一扫，关注主播的公众号</figcaption>
      </figure>
    </div>
  )
}
