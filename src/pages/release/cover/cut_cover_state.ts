import { ViewState } from '@/platform/view_state'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { VideoTool } from '@/utils/media/video_tool'

export interface CutCoverProps {
  /** The video and the stretch of it that is kept, in whole seconds. */
  args: { path?: string; startSecond?: number; endSecond?: number; widthHeightRatio?: number }
  /** What an earlier opening gave to `onFrames`. */
  frames?: string[]
  onFrames?: (paths: string[]) => void
}

export class CutCoverPageViewState extends ViewState<CutCoverProps> {
  frames = this.props.frames ?? []
  coverPath = this.frames.at(0)
  private _previousPath?: string
  private _savedPath?: string

  /** The frame before stays under the cover until that has loaded. */
  get shownPaths(): string[] {
    return [this._previousPath, this.coverPath].flatMap((path) => path ?? [])
  }

  /** The strip fills up as the frames are made. */
  async initState() {
    if (this.frames.length > 0) return
    const { path = '', startSecond = 0, endSecond = 0 } = this.props.args
    const framing = new AbortController()
    this.own(() => framing.abort())
    const onFrame = (frame: string) =>
      this.setState(() => {
        this.frames = [...this.frames, frame]
        this.coverPath ??= frame
      })
    const options = { signal: framing.signal, onFrame }
    try {
      const frames = await VideoTool.generalPicWithStartTime(path, startSecond, endSecond, options)
      // Half a strip is nobody's, but for the frame that was chosen.
      if (!this.mounted) await FileTool.deleteFilesSafe(frames.filter((frame) => frame !== this._savedPath))
      else if (frames.length > 0) this.props.onFrames?.(frames)
    } catch (error) {
      console.warn(error)
      if (this.mounted) G.toast('视频截帧处理失败')
    }
  }

  onCutSecondChange(path: string) {
    if (path === this.coverPath) return
    this.setState(() => {
      this._previousPath = this.coverPath
      this.coverPath = path
    })
  }

  save() {
    this._savedPath = this.coverPath
    if (this.coverPath) this.close(this.coverPath)
    else G.toast('未选择封面图')
  }
}
