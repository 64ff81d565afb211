/*
 * Holds what the split page shows and does: it reads the video's length, has frames made for the
 * strip, and keeps the preview in step with the handles. Dragging changes only the model; letting
 * go passes the stretch to the preview and to shownSeconds. Going on writes the stretch into the
 * page's args, and coming back starts the preview again.
 */
import { StretchPreview } from '@/components/video/stretch_preview'
import type { CusMidea } from '@/models/content/media_models'
import type { ShortVideoPageRouter } from '@/routes/entity/page_routers'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { VideoTool } from '@/utils/media/video_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { type Side, SplitShortVideoModel } from './split_model'

const MOST_FRAMES = 20
const FRAME_SIZE = { newWidth: 720, newHeight: 480 }
/**
 * Both limits are allowed lengths: 5 and 60 seconds pass, 4 and 61 are refused.
 */
const LEAST = 5
const MOST = 60

export class SplitShortVideoViewState extends BasicUmengState<{ args: ShortVideoPageRouter }> {
  readonly splitModel = new SplitShortVideoModel()
  /** Follows the handles only when they are let go. */
  shownSeconds = 0
  frames: string[] = []
  private _mediaInfo?: CusMidea
  /**
   * Set while frames are being made, and left set when that is aborted; only a run that finishes
   * clears it. onClickNext reads it to see whether the strip needs making again.
   */
  private _framing?: AbortController
  readonly preview = this.part(
    new StretchPreview({ repeats: true, source: { path: this.props.args.path ?? '' } }),
  )

  getName() {
    return 'SplitShortVideoView'
  }

  /** Width by height, as the video is shown. */
  get aspectRatio(): number | undefined {
    const { width, height } = this._mediaInfo ?? {}
    return width && height ? width / height : undefined
  }

  async initState(): Promise<void> {
    await this._initVideoInfo()
    // Without a known length no frames are made, and the model stays at 0 seconds.
    if (this._mediaInfo) await this._initVideoFrame()
  }

  override dispose(): void {
    this._framing?.abort()
    void FileTool.deleteFilesSafe(this.frames)
  }

  private async _initVideoInfo(): Promise<void> {
    const info = await this.latest(VideoTool.getMediaInfp(this.props.args.path ?? ''))
    if (!info.duration) return void G.toast('视频信息获取失败')
    this._mediaInfo = info
    this.splitModel.setDuration(info.duration)
    this.setState(() => (this.shownSeconds = this.splitModel.selectedSeconds))
  }

  /** The strip fills up as the frames are made. */
  private async _initVideoFrame(): Promise<void> {
    this._framing = new AbortController()
    // Kept in a local because _framing may belong to a newer run by the time this one ends.
    const { signal } = this._framing
    this.frames = []
    const onFrame = (frame: string) => {
      if (!signal.aborted) this.setState(() => this.frames.push(frame))
    }
    const options = { ...FRAME_SIZE, signal, onFrame }
    const frames = await VideoTool.generalPic(this.props.args.path ?? '', MOST_FRAMES, options).catch(
      () => [],
    )
    // An aborted run removes the files it was given, since the strip no longer takes them.
    if (signal.aborted) await FileTool.deleteFilesSafe(frames)
    else this._framing = undefined
  }

  move(side: Side, distance: number): void {
    this.setState(() => this.splitModel.move(side, distance))
  }

  moveBySeconds(side: Side, seconds: number): void {
    this.splitModel.moveBySeconds(side, seconds)
    // A key press has no release to wait for, so each one counts as a finished drag.
    this.onSplitFinish()
  }

  onSplitFinish(): void {
    const { startSecond, endSecond, selectedSeconds } = this.splitModel
    this.preview.setStretch(startSecond, endSecond)
    this.preview.rewind()
    this.preview.resume()
    this.setState(() => (this.shownSeconds = selectedSeconds))
  }

  async onClickNext(): Promise<void> {
    const { startSecond, endSecond, selectedSeconds } = this.splitModel
    if (selectedSeconds < LEAST) return void G.toast('截取时间不能小于5秒')
    if (selectedSeconds > MOST) return void G.toast('截取时间不能大于1分钟')
    // The preview and the frame making are both stopped before the next page opens.
    this.preview.release()
    this._framing?.abort()
    const { args } = this.props
    // Writes into the args object this page was given, so the path, speed and circle already in it
    // travel on with the stretch.
    Object.assign(args, {
      trimStart: startSecond,
      trimEnd: endSecond,
      clipLength: selectedSeconds,
      duration: this._mediaInfo?.duration,
      aspectRatio: this.aspectRatio,
    })
    await G.pushNamedCallBack('/publishShortVideo', args)
    // The page may have been closed while the next one was up.
    if (!this.mounted) return
    void this.preview.play({ path: args.path ?? '', start: startSecond, end: endSecond })
    if (this._framing) await this._initVideoFrame()
  }
}
