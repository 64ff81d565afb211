/*
 * Draws the page for selecting a short video: the preview on top, the album grid below it. A tap
 * in the grid selects the video in the state, which loads and plays it in the preview, and the
 * next button hands the selection on to the following page.
 */
import { NavBackButton } from '@/components/bars/app_nav_bar'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { StretchPreviewView } from '@/components/video/stretch_preview'
import { useViewState } from '@/platform/view_state'
import type { ShortVideoPageRouter } from '@/routes/entity/page_routers'
import { NextButton } from '../next_button'
import styles from '../short_video_page.module.css'
import { SelVideoPageView } from './album_media_view'
import { SelShortVideoViewState } from './sel_short_video_state'

export default function SelShortVideoBody(props: { args?: ShortVideoPageRouter }) {
  // Holds the selection and the preview. The button in the footer only starts the selected video
  // again.
  const state = useViewState(SelShortVideoViewState, props)
  useStatusBar('light')
  return (
    <div className={styles.page}>
      <div className={styles.view}>
        <StretchPreviewView preview={state.preview} pausable />
        <header className={styles.top}>
          <NavBackButton />
          <NextButton onClick={() => state.onClickNext()} />
        </header>
      </div>
      <div className={styles.album}>
        <SelVideoPageView onSelect={(video) => state.select(video)} />
      </div>
      <footer className={styles.options}>
        <button type="button" onClick={() => state.replay()}>
          视频
        </button>
      </footer>
    </div>
  )
}
