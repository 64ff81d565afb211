import { NavBackButton } from '@/components/bars/app_nav_bar'
import { Icon } from '@/components/pictures/icons'
import { Spinner } from '@/platform/overlay_view'
import { screen } from '@/platform/screen'
import { PlayerScreenView } from '@/txplayer/player_screen_view'
import { Res } from '@/utils/look/res'
import type { RoomPageState } from './room_page_state'
import styles from './stage.module.css'

const LiRoomTimeView = screen(() => import('./li_room_time_view'))

interface Props {
  page: RoomPageState
  /** The streaming room has its own look, and its own bar. */
  isStreaming?: boolean
}

/** The player, or what stands in for it before and after a live. It fills a positioned box. */
export function RoomStage({ page, isStreaming }: Props) {
  // `isShown` only asks whether the flow has a current play, so a replay or a video taken over
  // from the floating window brings up the player even when the room is off the air.
  if (page.video.isShown) return <PlayerScreenView player={page.video.player} />
  return (
    <>
      <NoLive page={page} isStreaming={isStreaming} />
      {!isStreaming && (
        <div className={styles.bar}>
          <NavBackButton />
          {page.room && (
            <button type="button" aria-label="更多" onClick={() => page.shareMenu()}>
              <Icon name="more" />
            </button>
          )}
        </div>
      )}
    </>
  )
}

function NoLive({ page, isStreaming }: Props) {
  const { room, isLoading, reload, start } = page
  const backdrop = isStreaming ? Res.png('live_steaming_details_bg') : Res.liveDetailBG
  // A start at 20:00 counts down at 19:59 and is no longer 'ahead' at 20:00 sharp. The key
  // remounts the countdown when the programme is moved, and its end asks for the stream at once.
  if (room && !room.isOnline && start.phase === 'ahead')
    return (
      <LiRoomTimeView
        key={start.time}
        cover={room.coverPhoto}
        startTime={start.time}
        onEnd={start.askNow}
        {...{ backdrop, isStreaming }}
      />
    )

  return (
    <div className={styles.notice} style={{ backgroundImage: `url(${backdrop})` }}>
      {isLoading && room && <Spinner />}
      {!isLoading && room && !room.isOnline && (
        <strong>{start.phase === 'awaited' ? '等待主播开播' : '直播结束'}</strong>
      )}
      {!isLoading && room?.isOnline && page.match.hasFailed && (
        <button type="button" onClick={reload}>
          比赛加载失败，点击重试
        </button>
      )}
    </div>
  )
}
