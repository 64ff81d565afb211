/*
 * Draws a player as layers over the content's video, all reading one view state created for the
 * given player. Flags in the shared UI state decide which layers appear, and a refresh of that
 * state redraws them. Taps travel the other way, through the view state's parts, which act on the
 * player.
 */
import { BarrageModel } from '@/components/barrage/barrage_model'
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import { VideoSurface } from '@/platform/video/video_surface'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { VideoPlayerViewState } from './state/video_player_view_state'
import { PlayerFromPageType, type UIState } from './ui_state'
import styles from './video_player_body.module.css'
import type { VideoPlayerView } from './video_player_view'
import { AdvertLayer } from './views/adverts'
import { BottomBar, ScreenSwitchButton } from './views/bottom_bar'
import { CastingPanel } from './views/casting'
import { DefinitionList } from './views/definition_list'
import { GestureArea } from './views/gesture_area'
import { LandscapeLayer, TextInput } from './views/landscape_layer'
import { PreviewCountdown, PreviewOverlay } from './views/preview'
import { BarrageSettingView, DataPanel, LikeButton } from './views/side_panels'
import { ErrorTip, GestureTip, LoadingSpinner } from './views/tips'
import { PortraitTopBar } from './views/top_bars'

type Layer = { state: VideoPlayerViewState }

/**
 * Indexed by rangeBarrageType, so the order matters: 1, the initial value, gives three lines in
 * the upper half.
 */
const BARRAGE_RANGES = [
  { height: '33.33%', lineCount: 2 },
  { height: '50%', lineCount: 3 },
  { height: '100%', lineCount: 6 },
]

/** Draws a page's player, its layers from the bottom up. The players live while it is drawn. */
export function VideoPlayerBody({ player }: { player: VideoPlayerView }) {
  const state = useViewState(VideoPlayerViewState, { player })
  const { ui } = state
  // The page's width and height apply in portrait only; in landscape the inline size is dropped,
  // leaving it to the stylesheet. The surface gets the live or the on-demand controller depending
  // on isLive, and undefined while that slot has none.
  return (
    <section
      className={cx(styles.player, ui.isLandscape && styles.landscape)}
      style={ui.isLandscape ? undefined : { width: player.width, height: player.height }}
      aria-label="播放器"
    >
      <VideoSurface controller={player.controller} fit={ui.isFullFill ? 'cover' : 'contain'} />
      <Barrage ui={ui} />
      <PreviewCountdown state={state} />
      <GestureArea state={state} />
      <ControlLayer state={state} />
      <LandscapeLayer state={state} />
      <CenterButton state={state} />
      <GestureTip gesture={state.gestures.current} />
      {ui.isError && <ErrorTip state={state} />}
      {ui.isLoading && <LoadingSpinner />}
      <LockButton state={state} />
      <CastingPanel casting={state.casting} />
      {ui.isLive && state.controls.showDefinitionList && <DefinitionList state={state} />}
      <AdvertLayer state={state} />
      <PreviewOverlay state={state} />
      <ScreenSwitchButton state={state} />
      <BarrageSettingView state={state} />
      <LikeButton state={state} />
      {state.chat.showTextInput && ui.isLandscape && <TextInput state={state} />}
      <DataPanel state={state} />
    </section>
  )
}

function Barrage({ ui }: { ui: UIState }) {
  // Both switches must be on, and only a live stream in landscape qualifies.
  const isOn = ui.isLive && ui.enableBarrage && ui.isFullScreenBarrageOpen && ui.isLandscape
  // The barrage gives way while the controls are up. A locked player hides its controls even if
  // isControlViewShown is still true, so there the barrage stays.
  if (!isOn || (ui.isControlViewShown && !ui.isLock)) return null
  // A value outside 0 to 2 has no entry and falls back to the full height with six lines.
  const { height, lineCount } = BARRAGE_RANGES[ui.rangeBarrageType] ?? BARRAGE_RANGES[2]
  return (
    <div className={styles.barrage} style={{ height }}>
      <BarrageModel lineCount={lineCount} opacityLevel={ui.transparencyBarrageType} />
    </div>
  )
}

function ControlLayer({ state }: Layer) {
  const { ui } = state
  // Compared with undefined because matchDetail is 0 in the enum and would fail a plain truth
  // test.
  const isLivePage = ui.isLive && ui.fromPageType !== undefined
  // The streaming room draws its own bars, and in landscape the chat layer has them.
  if (isLivePage && (ui.isLandscape || ui.fromPageType === PlayerFromPageType.newLiveRoom)) return null
  // Hiding the bars instead of returning null keeps them mounted, so state held inside them
  // survives. An on-demand video gets both bars. A live stream without a fromPageType loses the
  // top bar once landscape sets isLiveControlViewShown, and has the bottom bar only while
  // showBottomView is true.
  return (
    <div
      className={cx(styles.controls, ui.isFullPage && styles.safeLeft, ui.safeTop && styles.safeTop)}
      hidden={ui.isLock || !ui.isControlViewShown}
    >
      {!(ui.isLive && ui.isLiveControlViewShown) && <PortraitTopBar state={state} />}
      {(!ui.isLive || isLivePage || ui.showBottomView) && <BottomBar state={state} />}
    </div>
  )
}

function CenterButton({ state: { ui, playback, controls } }: Layer) {
  // The error tip and the spinner replace this button, and a locked player must not offer it.
  if (ui.disableCenterPlay || ui.hideCenterButton || ui.isLock || ui.isError || ui.isLoading) return null
  // A stream rests only when the browser has refused to start it, or something else has had the speaker.
  const rests = ui.playerState === 'paused' || (ui.playerState === 'stopped' && ui.url !== '')
  // A running stream therefore shows no pause button, while a running video does. A stopped stream
  // with an empty url gets none either, as there is no address to start.
  if (ui.isLive && !rests) return null
  return (
    <button type="button" className={styles.center} onClick={() => controls.togglePlay()}>
      <img
        src={Res.getPng(playback.isPlaying ? 'ic_paused' : 'ic_play')}
        alt={playback.isPlaying ? '暂停' : '播放'}
        width={ui.centerButtonSize}
        height={ui.centerButtonSize}
      />
    </button>
  )
}

/**
 * Drawn outside ControlLayer, which disappears when locked, so that the user can still unlock.
 * changeOrientation sets hideLockButton in portrait, so turning the player also shows or hides
 * this button.
 */
function LockButton({ state: { ui, controls } }: Layer) {
  if (ui.hideLockButton || ui.isShiftPlay) return null
  return (
    <button
      type="button"
      className={styles.lock}
      aria-label={ui.isLock ? '解锁' : '锁定'}
      onClick={() => controls.toggleLock()}
    >
      <Icon name={ui.isLock ? 'locked' : 'unlocked'} />
    </button>
  )
}
