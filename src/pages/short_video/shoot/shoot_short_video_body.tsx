/*
 * Draws the camera page for recording a short video, with controls for speed, length, camera and
 * album. Everything shown comes from the view state, and every control calls back into it. Until
 * the camera is ready only the header and a waiting text appear, so the recording controls can't
 * be used too early.
 */
import { ExtensionMediaRate, MediaRate } from '@/common/media_rate'
import { NavBackButton } from '@/components/bars/app_nav_bar'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { TabBar } from '@/components/tabs/tab_bar'
import type { RelCircle } from '@/models/content/publish_models'
import { CameraPreview } from '@/platform/camera_preview'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { NextButton } from '../next_button'
import page from '../short_video_page.module.css'
import styles from './shoot_short_video.module.css'
import { ShootShortVideoViewState } from './shoot_short_video_state'

/**
 * The order is that of the tabs in the speed bar. The bar works with positions, so the chosen tab
 * is turned back into a rate through this same list.
 */
const SPEEDS = [MediaRate.slowest, MediaRate.slower, MediaRate.normal, MediaRate.faster, MediaRate.fastest]
/**
 * The lengths offered in the footer. The seconds serve as key, as the value passed to chooseLength
 * and as the test for which button is pressed, so they must differ from each other.
 */
const LENGTHS = [
  { seconds: 15, label: '拍15秒' },
  { seconds: 60, label: '拍1分钟' },
]

/**
 * Shows tenths of a second, cut off rather than rounded: 12,380 ms become 123 tenths and show as
 * 12.3. The fixed decimal keeps 12 seconds at "12.0", so the text doesn't change its form while
 * counting.
 */
function VideoTimer({ elapsedMs }: { elapsedMs: number }) {
  return <p className={styles.timer}>{(Math.trunc(elapsedMs / 100) / 10).toFixed(1)} 秒</p>
}

/**
 * The optional circle is handed to the state with the other props.
 */
export default function ShootShortVideoBody(props: { args?: RelCircle }) {
  const state = useViewState(ShootShortVideoViewState, props)
  // The controller is tested together with isReady before the preview is drawn, as it can be
  // undefined. recordedMs feeds both the timer and the progress bar.
  const { cameraController, isRecording, recordedMs, shootSeconds } = state
  useStatusBar('light')
  // The progress bar measures in milliseconds, so a length of 15 seconds gives a maximum of
  // 15,000. The timer is there only while recording, whereas the bar stays and keeps showing what
  // is recorded. The next button calls onStopRecording, so going on and ending the recording are
  // one action. The record button has a single handler for starting and pausing; its label and its
  // data attribute follow isRecording, and the attribute is left out when that is false.
  return (
    <div className={page.page}>
      <div className={page.view}>
        {state.isReady && cameraController && (
          <CameraPreview className={styles.camera} controller={cameraController} fit="cover" />
        )}
        {!state.isReady && <p className={styles.waiting}>相机加载中...</p>}
        <header className={page.top}>
          <NavBackButton />
          {state.showNext && <NextButton onClick={() => state.onStopRecording()} />}
        </header>
        {state.isReady && (
          <>
            <CusIconBtn
              className={styles.speed}
              icon={Res.getPng('icon_camera_speed')}
              iconSize={56}
              arrange="vertical"
              interval={6}
              text="快慢速"
              onTap={() => state.toggleSpeedBar()}
            />
            <div className={styles.bottom}>
              {isRecording && <VideoTimer elapsedMs={recordedMs} />}
              {state.showSpeedBar && (
                <TabBar
                  className={styles.speeds}
                  look="pill"
                  tabs={SPEEDS.map(ExtensionMediaRate.name)}
                  index={SPEEDS.indexOf(state.speedIndex)}
                  onChange={(index) => state.chooseSpeed(SPEEDS[index])}
                />
              )}
              <progress className={styles.progress} value={recordedMs} max={shootSeconds * 1000} />
              <div className={styles.tools}>
                <CusIconBtn
                  icon={Res.getPng('icon_camera_switch')}
                  iconSize={56}
                  arrange="vertical"
                  interval={8}
                  text="翻转"
                  onTap={() => state.onCameraSwitch()}
                />
                <button
                  type="button"
                  className={styles.record}
                  aria-label={isRecording ? '暂停录制' : '开始录制'}
                  data-recording={isRecording || undefined}
                  onClick={() => state.onRecordButton()}
                >
                  <i />
                </button>
                <CusIconBtn
                  icon={Res.getPng('icon_camera_album')}
                  iconSize={56}
                  arrange="vertical"
                  interval={8}
                  text="相册"
                  onTap={() => state.toAlbum()}
                />
              </div>
            </div>
          </>
        )}
      </div>
      <footer className={styles.lengths}>
        {state.isReady &&
          LENGTHS.map(({ seconds, label }) => (
            <button
              key={seconds}
              type="button"
              aria-pressed={seconds === shootSeconds}
              onClick={() => state.chooseLength(seconds)}
            >
              {label}
            </button>
          ))}
      </footer>
    </div>
  )
}
