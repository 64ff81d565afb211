/*
 * Shows the short-lived messages over the picture: the value a drag is changing, a playback error
 * with its ways out, and the loading spinner. They hold no state, and draw only what the gesture
 * or `ui` passes in.
 */
import { Spinner } from '@/platform/overlay_view'
import { Res } from '@/utils/look/res'
import { FormatterTools } from '../formatter_tools'
import { isStreamerAway } from '../player_errors'
import type { Gesture } from '../state/gestures'
import type { VideoPlayerViewState } from '../state/video_player_view_state'
import styles from './layers.module.css'

/**
 * For seeking, the picture depends on `forward`, because `value` is then a time and says nothing
 * of the direction. A volume of exactly 0 shows the muted picture.
 */
function _iconOf({ kind, value, forward }: Gesture): string {
  if (kind === 'brightness') return Res.png('ic_brightness')
  if (kind === 'volume') return Res.png(value > 0 ? 'ic_volume_unmute' : 'ic_volume_mute')
  return Res.png(forward ? 'ic_seek_forward' : 'ic_seek_rewind')
}

/**
 * A seek value is a time for the formatter. Brightness and volume are fractions, cut to whole
 * hundredths rather than rounded: 0.756 shows 75.
 */
export function GestureTip({ gesture }: { gesture: Gesture | undefined }) {
  if (!gesture) return null
  const { kind, value } = gesture
  return (
    <output className={styles.gestureTip}>
      <img src={_iconOf(gesture)} alt="" />
      {kind === 'seek' ? FormatterTools.getTimeformatTommss(value) : Math.trunc(value * 100)}
    </output>
  )
}

export function ErrorTip({ state }: { state: VideoPlayerViewState }) {
  const { isLive, tipText } = state.ui
  // The picture of an absent streamer is for live streams only; the same text on a recording is
  // printed as an ordinary error. Returning and retrying are offered in both cases.
  const isAway = isLive && isStreamerAway(tipText)
  return (
    <div className={styles.veil} role="alert">
      {isAway ? (
        <img className={styles.backdrop} src={Res.getPng('bg_zhubolikai')} alt="主播已离开" />
      ) : (
        <p className={`${styles.errorText} clamp`}>{tipText?.trim()}</p>
      )}
      <div className={isAway ? styles.awayButtons : styles.errorButtons}>
        <button type="button" onClick={() => state.onReturnPressed()}>
          返回
        </button>
        <button type="button" onClick={() => state.playback.retry()}>
          重试
        </button>
      </div>
    </div>
  )
}

export function LoadingSpinner() {
  return (
    <div className={styles.loading}>
      <Spinner />
    </div>
  )
}
