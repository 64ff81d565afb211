/*
 * Lays out the page where a stretch of a video is chosen: the preview fills the view, with the
 * back and next buttons and the strip of handles over it. All three work on one
 * SplitShortVideoViewState, so a handle let go in the strip restarts the preview and changes the
 * length in the footer.
 */
import { NavBackButton } from '@/components/bars/app_nav_bar'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { StretchPreviewView } from '@/components/video/stretch_preview'
import { useViewState } from '@/platform/view_state'
import type { ShortVideoPageRouter } from '@/routes/entity/page_routers'
import { NextButton } from '../next_button'
import styles from '../short_video_page.module.css'
import { SplitShortVideoControlWidget } from './split_control'
import { SplitShortVideoViewState } from './split_short_video_state'

/**
 * The 60 seconds are only stated here; the state's onClickNext enforces them.
 */
function SplitDurationTextWidget({ seconds }: { seconds: number }) {
  return (
    <footer className={styles.lengths}>
      <span>已选择{seconds}秒</span>
      <span>最大允许60秒</span>
    </footer>
  )
}

export default function SplitShortVideoBody(props: { args: ShortVideoPageRouter }) {
  const state = useViewState(SplitShortVideoViewState, props)
  useStatusBar('light')
  return (
    <div className={styles.page}>
      <div className={styles.view}>
        <StretchPreviewView preview={state.preview} />
        <header className={styles.top}>
          <NavBackButton />
          <NextButton onClick={() => state.onClickNext()} />
        </header>
        <SplitShortVideoControlWidget state={state} />
      </div>
      <SplitDurationTextWidget seconds={state.shownSeconds} />
    </div>
  )
}
