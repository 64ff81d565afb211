/*
 * Lays out the replay page: the player, a list of replays in two columns and a footer for cutting.
 * The view keeps no state of its own; taps call choose and cut on the view state, which holds the
 * selection and the player.
 */
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { PagedListView } from '@/components/lists/paged_list_view'
import { ReplayPage } from '@/components/video/replay_page'
import { TeamVideoItemView } from '@/components/video/team_video_item_view'
import { useViewState } from '@/platform/view_state'
import type { VideoEditPageRouter } from '@/routes/entity/match_routers'
import { Res } from '@/utils/look/res'
import styles from './video_online_choos.module.css'
import { VideoOnlineChoosViewState } from './video_online_choos_state'

/**
 * The row whose contentID equals that of the selected item is marked as playing, and the others
 * show a play icon. The mark moves because choose sets selectedItem through setState. The time
 * shown is that of the first media entry, the same one that choose plays.
 */
function VideoListView({ state }: { state: VideoOnlineChoosViewState }) {
  return (
    <PagedListView
      list={state.videos.list}
      columns={2}
      gap={25}
      renderItem={(entry) => (
        <div className={styles.cell}>
          <TeamVideoItemView
            cover={entry.iconUrl}
            title={entry.title}
            time={entry.mediaList?.[0]?.videoTime}
            onTap={() => state.choose(entry)}
          />
          <span className={styles.playState}>
            {entry.contentID === state.selectedItem?.contentID ? (
              <CusIconBtn
                className={styles.playing}
                icon={Res.getPng('competition_data')}
                iconSize={15}
                interval={5}
                text="播放中"
              />
            ) : (
              <img src={Res.iconPlay} alt="" />
            )}
          </span>
        </div>
      )}
    />
  )
}

/** Plays a match's replays, and cuts what has just been seen. */
export default function VideoOnlineChoosBody(props: { args: VideoEditPageRouter }) {
  // One state object serves both the list and the footer, so the length in the footer's hint is
  // the one that cut enforces: 30 seconds for football, otherwise 15.
  const state = useViewState(VideoOnlineChoosViewState, props)
  return (
    <ReplayPage player={state.playerView}>
      <VideoListView state={state} />
      <footer className={styles.cut}>
        <button type="button" aria-label="截取" onClick={() => state.cut()}>
          <img src={Res.getPng('v_cutbtn')} alt="" />
        </button>
        <p>点击“按键”可截取前{state.clipSeconds}秒视频</p>
      </footer>
    </ReplayPage>
  )
}
