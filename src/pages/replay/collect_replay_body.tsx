/*
 * Lays out the player, a title that folds and unfolds, and a grid of the owner's videos. All of it
 * is drawn from one view state: a tap on the title or on a video goes to that state, which changes
 * its fields or starts the video.
 */
import { Icon } from '@/components/pictures/icons'
import { ReplayPage } from '@/components/video/replay_page'
import { VideoGrid } from '@/components/video/video_grid'
import { useViewState } from '@/platform/view_state'
import type { CollectReplayData } from '@/routes/entity/match_routers'
import styles from './collect_replay_body.module.css'
import { CollectReplayViewState } from './collect_replay_state'

/** Plays one replay or highlight, above the others of the same owner. */
export default function CollectReplayBody(props: { args: CollectReplayData }) {
  // Without an opened item `currentItem` is undefined: the title stays blank until a video is
  // chosen from the grid.
  const state = useViewState(CollectReplayViewState, props)
  const { currentItem, titleExpanded } = state
  return (
    <ReplayPage player={state.playerView}>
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
        omit={(entry) => entry.contentID === currentItem?.contentID}
        onTap={(entry) => state.choose(entry)}
      />
    </ReplayPage>
  )
}
