import { useStatusBar } from '@/components/bars/use_status_bar'
import { Icon } from '@/components/pictures/icons'
import { VideoGrid } from '@/components/video/video_grid'
import { useViewState } from '@/platform/view_state'
import type { CollectReplayData } from '@/routes/entity/match_routers'
import { PlayerScreenView } from '@/txplayer/player_screen_view'
import styles from './collect_replay_body.module.css'
import { CollectReplayViewState } from './collect_replay_state'

/** Plays one replay or highlight, above the others of the same owner. */
export default function CollectReplayBody(props: { args: CollectReplayData }) {
  const state = useViewState(CollectReplayViewState, props)
  const { currentItem, titleExpanded } = state
  useStatusBar('light')
  return (
    <div className={styles.page}>
      <div className={styles.player}>
        <PlayerScreenView player={state.playerView} />
      </div>
      <button
        type="button"
        className={styles.title}
        aria-expanded={titleExpanded}
        onClick={() => state.toggleTitle()}
      >
        <b className={titleExpanded ? undefined : 'ellipsis'}>{currentItem?.title}</b>
        <Icon name={titleExpanded ? 'up' : 'down'} />
      </button>
      <VideoGrid
        list={state.videos.list}
        omit={(entry) => entry.contentId === currentItem?.contentId}
        onTap={(entry) => state.choose(entry)}
      />
    </div>
  )
}
