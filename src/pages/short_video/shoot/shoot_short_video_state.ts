/*
 * Drives the page that films a short video: it asks for the camera, opens one, records in
 * stretches that can be paused and resumed, and hands the saved file to the split page. A
 * CameraController does the filming, while recordedMs, advanced by a timer, decides when the
 * chosen length is reached. hasStarted holds from the first start until the stop, and meanwhile
 * the length and the camera can't be changed. Stopping clears it before the split page opens, so
 * didPushNext then lets the camera go.
 */
import { MediaRate } from '@/common/media_rate'
import type { RelCircle } from '@/models/content/publish_models'
import { watchBackground } from '@/platform/app_lifecycle'
import { availableCameras, CameraController, type CameraDescription } from '@/platform/camera'
import { Platform } from '@/platform/host'
import { rootNavigator, whenInView } from '@/platform/navigator'
import { errorText } from '@/platform/readable_error'
import { System } from '@/platform/system'
import { ShortVideoPageRouter } from '@/routes/entity/page_routers'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { PermissionTool } from '@/utils/host/permission_tool'
import { CAMERA_REFUSED } from '@/utils/media/permission_texts'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { openAlbum } from '../open_album'
import { saveRecording } from './save_recording'

const TICK_MS = 100
/**
 * The record button offers the next step only from 5 recorded seconds on: a pause at 4,900 ms
 * leaves showNext alone, one at 5,000 ms sets it.
 */
const LEAST_MS = 5000
/** More would take minutes to edit. */
const LONG_SIDE = 1280
const CAMERA_EXPLANATION =
  '发视频需要使用到手机摄像头、录音功能，需开启摄像头、录音权限，Korvel才可以使用发视频功能'

export class ShootShortVideoViewState extends BasicUmengState<{ args?: RelCircle }> {
  cameraController?: CameraController
  /** Something has been recorded, so the length and the speed are settled. */
  hasStarted = false
  isRecording = false
  showSpeedBar = false
  showNext = false
  speedIndex = MediaRate.normal
  recordedMs = 0
  shootSeconds = 15
  private _stopTimer?: () => void

  getName() {
    return 'ShootShortVideoView'
  }

  initState(): void {
    // A recording must not run on while the app is hidden. The flag is read at that moment, so an
    // idle or paused camera is left alone.
    this.own(watchBackground((isHidden) => isHidden && this.isRecording && this.onPauseRecording()))
    void (Platform.isIOS ? this._initCamera() : this._getCameraPermission())
  }

  override dispose(): void {
    this.cameraController?.dispose()
  }

  /** The camera is let go while another page is up, unless that would lose a recording. */
  override didPushNext(): void {
    if (this.isRecording) this.onPauseRecording()
    if (!this.hasStarted) this.cameraController?.dispose()
  }

  /**
   * Reopens the camera that didPushNext let go, with a new controller for the same description.
   * One kept for a paused recording is still initialized and stays untouched.
   */
  override didPopNext(): void {
    const { cameraController } = this
    if (cameraController && !cameraController.isInitialized) void this._open(cameraController.description)
  }

  get isReady(): boolean {
    return this.cameraController?.isInitialized === true
  }

  private get _maxMs(): number {
    return this.shootSeconds * 1000
  }

  // Choices

  toggleSpeedBar(): void {
    if (this.hasStarted) G.toast('已开始录制，无法更改速度')
    else this.setState(() => (this.showSpeedBar = !this.showSpeedBar))
  }

  chooseSpeed(speed: MediaRate): void {
    this.setState(() => (this.speedIndex = speed))
  }

  chooseLength(seconds: number): void {
    // Locked once recording has begun, since _maxMs follows shootSeconds and a shorter choice
    // could fall below what is already recorded.
    if (!this.hasStarted) this.setState(() => (this.shootSeconds = seconds))
  }

  async toAlbum(): Promise<void> {
    if (this.isRecording) this.onPauseRecording()
    await openAlbum(this.props.args)
  }

  // The camera

  private async _getCameraPermission(): Promise<void> {
    if (await this.latest(PermissionTool.isGranted('camera'))) return this._initCamera()
    const texts = { title: '开启摄像头、录音权限使用说明', leftBtnText: '开启', rightBtnText: '选择视频' }
    // A true answer is the right button, which picks a finished video instead; the left one goes
    // on to the permission request.
    if (await this.latest(G.showConfirmDialog(CAMERA_EXPLANATION, undefined, texts))) this._goHomeForAlbum()
    else await this._initCamera()
  }

  private async _initCamera(): Promise<void> {
    if (!(await this.latest(PermissionTool.request('camera')))) {
      const texts = { leftBtnText: '退出', rightBtnText: '选择视频' }
      const choosesVideo = await this.latest(G.showConfirmDialog(CAMERA_REFUSED, undefined, texts))
      if (choosesVideo) this._goHomeForAlbum()
      else rootNavigator.popUntil(() => false)
      return
    }
    const [first] = await this.latest(availableCameras())
    if (first) await this._open(first)
    else this._leaveForAlbum()
  }

  /** A recording can't outlast its camera. */
  async onCameraSwitch(): Promise<void> {
    if (this.hasStarted) return
    const cameras = await this.latest(availableCameras())
    const direction = this.cameraController?.description.lensDirection
    // Takes the first camera that faces another way. If there is none, the current one stays open.
    const next = cameras.find(({ lensDirection }) => lensDirection !== direction)
    // hasStarted is asked again because a recording may have begun while the cameras were being
    // listed.
    if (next && !this.hasStarted) await this._open(next)
  }

  private async _open(camera: CameraDescription): Promise<void> {
    this.cameraController?.dispose()
    const controller = new CameraController(camera, { enableAudio: true, size: LONG_SIDE })
    this.setState(() => (this.cameraController = controller))
    try {
      await controller.initialize()
      this.setState()
    } catch (error) {
      // Only the current controller's failure counts. Without this check, a camera that has
      // already been replaced could still close the page.
      if (!this.mounted || controller !== this.cameraController) return
      G.toast(`摄像头初始化失败，错误：${errorText(error, '摄像头不可用')}`)
      this._leaveForAlbum()
    }
  }

  private _leaveForAlbum(): void {
    this.close()
    void openAlbum(this.props.args)
  }

  private _goHomeForAlbum(): void {
    // The test accepts no page, so popUntil is given no place to stop.
    rootNavigator.popUntil(() => false)
    void openAlbum(this.props.args)
  }

  // The recording

  onRecordButton(): void {
    if (this.isRecording) {
      if (this.recordedMs >= LEAST_MS) this.showNext = true
      this.onPauseRecording()
    } else this.onStartRecording()
  }

  onStartRecording(): void {
    const { cameraController: camera } = this
    if (!camera || this.isRunning()) return
    if (!camera.isInitialized) return void G.toast('相机未初始化')
    if (this.recordedMs >= this._maxMs) return void G.toast('录制已到达最大时间限制')
    // A controller that is still recording was only paused, so the same recording goes on;
    // otherwise a new one starts. If either throws, the flags and the timer stay as they were.
    const hasBegun = camera.isRecordingVideo
      ? this._attempt('恢复录制', () => camera.resumeVideoRecording())
      : this._attempt('开始录制', () => camera.startVideoRecording())
    if (!hasBegun) return
    this.setState(() => {
      this.hasStarted = this.isRecording = true
      this.showSpeedBar = false
    })
    this._startTimer()
  }

  onPauseRecording(): void {
    // The camera must accept the pause first. If it throws, the timer keeps counting and
    // isRecording stays true.
    if (!this._attempt('暂停录制', () => this.cameraController?.pauseVideoRecording())) return
    this._stopTimer?.()
    this.setState(() => (this.isRecording = false))
  }

  async onStopRecording(): Promise<void> {
    // Stops the clock before anything is awaited, or the next tick at the limit would call this
    // method again.
    this._stopTimer?.()
    const save = async () => {
      // A stop that fails is told to the user and leaves recording undefined, so the throw below
      // keeps saveRecording from being called.
      const recording = await this.cameraController
        ?.stopVideoRecording()
        .catch((error) => this._tell('结束录制', error))
      if (!recording) throw new Error('Nothing was recorded')
      return saveRecording(recording)
    }
    const path = await this.run(save, { failure: '录制失败，请重新录制' })
    const mediaRate = this.speedIndex
    this.setState(() => {
      this.hasStarted = this.isRecording = this.showNext = false
      this.recordedMs = 0
    })
    if (path) await this._split(path, mediaRate)
  }

  /** A recording can't be made again, so it waits for a user who has opened something else. */
  private async _split(path: string, mediaRate: MediaRate): Promise<void> {
    const args = ShortVideoPageRouter.of({ path, mediaRate, circle: this.props.args })
    if (await whenInView(this.route)) await G.pushNamedCallBack('/splitShortVideo', args)
    // Comes after the split page has returned, because that page plays this file. If whenInView
    // gives false, the page is not opened and the file goes at once.
    await FileTool.deleteFileSafe(path)
  }

  private _startTimer(): void {
    // Set anew on each resume, so the time spent paused is not counted.
    let last = performance.now()
    const letSleep = this.own(System.keepAwake())
    const stop = this.every(TICK_MS, () => {
      const now = performance.now()
      // Adds the time that really passed, not TICK_MS, so late ticks lose nothing. At 14,950 of
      // 15,000 ms, a tick after 120 ms would reach 15,070; it is cut to 15,000 and ends the
      // recording.
      this.recordedMs = Math.min(this.recordedMs + now - last, this._maxMs)
      last = now
      this.setState()
      if (this.recordedMs >= this._maxMs) void this.onStopRecording()
    })
    this._stopTimer = () => {
      stop()
      letSleep()
    }
  }

  private _attempt(deed: string, act: () => void): boolean {
    try {
      act()
      return true
    } catch (error) {
      this._tell(deed, error)
      return false
    }
  }

  private _tell(deed: string, error: unknown): void {
    console.warn(error)
    G.toast(`${deed}异常，错误${(error as Error).name}`)
  }
}
