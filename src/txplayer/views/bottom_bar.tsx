/*
 * Draws the row of controls under the picture and, apart from it, the button that live pages use
 * to change orientation. The row takes either the progress slider or the time-shift slider, never
 * both, and then the buttons that the flags in `ui` allow. The components keep no state of their
 * own: taps and drags go to the controls, chat, playback and seeking parts of the state they are
 * given.
 */
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import { FormatterTools } from '../formatter_tools'
import { CustomSeekBar } from '../sliders/slider'
import type { VideoPlayerViewState } from '../state/video_player_view_state'
import { PlayerFromPageType } from '../ui_state'
import { BarButton } from './bar_button'
import styles from './bars.module.css'

type Props = { state: VideoPlayerViewState }

/**
 * Takes milliseconds: SeekBar passes its positions as they are, while ShiftBar multiplies its
 * delay by 1000 first.
 */
const _time = FormatterTools.getTimeformatTommss

export function BottomBar({ state }: Props) {
  const { ui, controls } = state
  // Full-screen barrage alone is enough to light the icon, even when `enableBarrage` is false.
  const hasBarrage = ui.enableBarrage || ui.isFullScreenBarrageOpen
  return (
    <div className={styles.bottom}>
      {!ui.isLive &&
        !ui.hideSeekBar &&
        (ui.isShiftPlay ? <ShiftBar state={state} /> : <SeekBar state={state} />)}
      {ui.showFullFillScreen && ui.isLandscape && (
        <BarButton
          label={ui.isFullFill ? '完整画面' : '铺满屏幕'}
          icon={Res.getPng(ui.isFullFill ? 'ic_fillfull_off' : 'ic_fillfull_on')}
          onTap={() => controls.toggleFullFill()}
        />
      )}
      {ui.showBarrageButton && ui.isLive && (
        <BarButton
          label="弹幕"
          icon={<img src={Res.getPng(hasBarrage ? 'icon_barrage_active' : 'icon_barrage')} alt="" />}
          onTap={() => state.chat.toggleBarrage()}
        />
      )}
      {ui.isShiftPlay ? (
        <i className={styles.gap} />
      ) : (
        <BarButton
          label="刷新"
          icon={Res.getPng('refresh')}
          // A page that only has an address leaves it to the player.
          onTap={() => (ui.refreshPlayCallBack ? ui.refreshPlayCallBack() : state.playback.retry())}
        />
      )}
      {ui.enableFullScreen && (
        <BarButton
          label={ui.isLandscape ? '退出全屏' : '全屏'}
          icon={<Icon name={ui.isLandscape ? 'exitFullScreen' : 'fullScreen'} />}
          onTap={() => controls.changeOrientationClick()}
        />
      )}
    </div>
  )
}

/**
 * The text shows `displayPosition` but the thumb follows `currentPosition`, so the two may differ.
 * A duration of 0 becomes a maximum of 1, which keeps the slider's range from being empty.
 */
function SeekBar({ state: { ui, seeking } }: Props) {
  return (
    <>
      <span className={styles.time} role="timer">
        <span className={styles.position}>{_time(ui.displayPosition)}</span> / {_time(ui.duration)}
      </span>
      <CustomSeekBar
        max={ui.duration || 1}
        value={ui.currentPosition}
        secondaryValue={ui.playableDuration}
        onChangeStart={() => seeking.startSeek()}
        onChanged={(ms) => seeking.moveSeek(ms)}
        onChangeEnd={(ms) => seeking.endSeek(ms)}
      />
    </>
  )
}

/**
 * The label is the delay, not the thumb's offset: a delay of 90 is formatted as 90000 ms. Unlike
 * `endSeek`, `endShift` is given no value, so the target must already be known from the moves
 * before it.
 */
function ShiftBar({ state: { ui, player, seeking } }: Props) {
  if (!ui.showLiveSeekBar) return null
  return (
    <>
      <span className={styles.time} role="timer">
        {_time(seeking.delay * 1000)}
      </span>
      <CustomSeekBar
        max={player.shiftMax}
        value={player.timeShiftOffset}
        onChangeStart={() => seeking.startShift()}
        onChanged={(offset) => seeking.moveShift(offset)}
        onChangeEnd={() => seeking.endShift()}
      />
    </>
  )
}

/** The live pages' way into and out of landscape. */
export function ScreenSwitchButton({ state: { ui, controls } }: Props) {
  // In landscape, or when the page is not known, the button comes and goes with the live controls.
  // A known page in portrait ignores them: only `newLiveRoom` with its own flag set gets the
  // button, so `matchDetail` yields false.
  const isShown =
    ui.isLandscape || ui.fromPageType === undefined
      ? ui.isLiveControlViewShown
      : ui.fromPageType === PlayerFromPageType.newLiveRoom && ui.showNewHVScreensButton
  // These conditions overrule `isShown`; an open definition list, for one, hides the button.
  if (!ui.isLive || ui.isCourtCamera || !isShown || ui.isLock || controls.showDefinitionList) return null
  return (
    <div className={cx(styles.screenSwitch, ui.isLandscape && styles.halfWayUp)}>
      <BarButton
        label="切换横竖屏"
        icon={Res.getPng('icon_full_on_or_off')}
        onTap={() => controls.changeOrientationClick()}
      />
    </div>
  )
}
