/*
 * Handles matches that must be paid for: a countdown runs over the free trial, and an overlay then
 * offers the trial or a ticket. Both follow the flags of the model in `state.preview`, and draw
 * nothing while there is no model.
 */
import { useEffect } from 'react'
import { Icon } from '@/components/pictures/icons'
import { Res } from '@/utils/look/res'
import type { VideoPlayerViewState } from '../state/video_player_view_state'
import { PlayerFromPageType } from '../ui_state'
import { BarButton } from './bar_button'
import styles from './layers.module.css'

type Props = { state: VideoPlayerViewState }

export function PreviewCountdown({ state }: Props) {
  const { model } = state.preview
  return model?.isShowCountdown && <span className={styles.countdown}>免费试看{model.secondsLeft}s</span>
}

export function PreviewOverlay({ state }: Props) {
  const { ui, preview } = state
  const { model, product } = preview
  const mustTurnBack = model?.isShowTryView && ui.isLandscape
  // Leaves landscape when the overlay comes up there. It runs when the condition changes, not on
  // every redraw, and has to stay above the early return because hooks must run in the same order
  // each time.
  useEffect(() => {
    if (mustTurnBack) state.onBackPressed()
  }, [mustTurnBack, state])
  if (!model?.isShowTryView) return null
  // A missing `freeForWatchTime` counts as 0 and hides the trial button. `aria-disabled` doesn't
  // block clicks, so `tryWatch` is still called after the trial has been used.
  return (
    <div className={styles.veil}>
      <img className={styles.backdrop} src={Res.png('try_watch_video_bg')} alt="" />
      <p className={styles.paidText}>该比赛{ui.isLive ? '直播' : '回放/集锦'}已由赛事方设置为付费观看</p>
      <div className={styles.paidButtons}>
        {(product?.freeForWatchTime ?? 0) >= 1 && (
          <button type="button" aria-disabled={!model.isTryBtnEnable} onClick={() => preview.tryWatch()}>
            {model.isTryBtnEnable ? '免费试看' : '已试看'}
          </button>
        )}
        <button type="button" onClick={() => preview.buy()}>
          {product?.price ?? '-'}张
          <img src={Res.png('ticket_icon_white')} alt="球票" />
          观看{ui.isLive ? '直播' : '集锦/回放'}
        </button>
      </div>
      {(ui.fromPageType !== PlayerFromPageType.newLiveRoom || ui.isLandscape) && (
        <div className={styles.paidBack}>
          <BarButton label="返回" icon={<Icon name="back" />} onTap={() => state.goBack()} />
        </div>
      )}
    </div>
  )
}
