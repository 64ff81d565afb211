/*
 * Shows the time-shift player and, for a match with several sources, a dialog to choose one.
 * `DelayPlayerViewState` starts a lone source by itself, so here only the choice is handled.
 * Picking a source plays it; cancelling leaves the page, as there is nothing to play.
 */
import { useEffect } from 'react'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { useClose } from '@/platform/route_context'
import { useViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { VideoPlayerBody } from '../video_player_body'
import styles from './delay_player_body.module.css'
import { type DelayPlayerProps, DelayPlayerViewState } from './delay_player_state'

export default function DelayPlayerBody(props: DelayPlayerProps) {
  const state = useViewState(DelayPlayerViewState, props)
  useEffect(() => {
    // The dialog lies on top, so it is popped first; `exitFullScreenMode` then closes the page
    // below.
    const cancel = () => {
      G.pop()
      state.exitFullScreenMode()
    }
    if (state.sources.length > 1) G.showOneBtnDialog(cancel, <SourceList state={state} />)
  }, [state])
  return <VideoPlayerBody player={state.player} />
}

function SourceList({ state }: { state: DelayPlayerViewState }) {
  const close = useClose()
  return (
    <div className={styles.sources}>
      {state.sources.map((source) => (
        <button
          key={source.sourceID ?? source.sourceUrl}
          type="button"
          className={styles.source}
          onClick={() => {
            // Not awaited: the dialog closes at once, while the player already shows that it is
            // loading.
            void state.play(source)
            close()
          }}
        >
          <span className={styles.cover}>
            <CusImgCacheView
              url={source.coverPhoto}
              w={130}
              h={82}
              fit="cover"
              defImagePath={Res.png('match_detail_switch_anchor')}
            />
            {source.tag && <span className={`${styles.tag} ellipsis`}>{source.tag}</span>}
          </span>
          <span className="ellipsis">{source.authorName}</span>
        </button>
      ))}
    </div>
  )
}
