import { ViewState } from '@/platform/view_state'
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

  /** The frame before stays under the cover until that has loaded. */
  get shownPaths(): string[] {
    return [this._previousPath, this.coverPath].flatMap((path) => path ?? [])
  }

  async initState() {
    if (this.frames.length > 0) return
    const { path = '', startSecond = 0, endSecond = 0 } = this.props.args
    try {
      const frames = await this.latest(VideoTool.generalPicWithStartTime(path, startSecond, endSecond))
      if (frames.length === 0) return
      this.setState(() => {
        this.frames = frames
        this.coverPath = frames[0]
      })
      this.props.onFrames?.(frames)
    } catch (error) {
      console.warn(error)
      G.toast('视频截帧处理失败')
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
    if (this.coverPath) this.close(this.coverPath)
    else G.toast('未选择封面图')
  }
}
