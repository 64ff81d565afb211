/*
 * Manages the selection of one album video: loading its file, previewing it and passing it on to
 * the splitting page. A file may arrive after the selection has changed or the page has gone, so
 * selecting, loading and disposing each drop copies that are no longer needed.
 */
import { MediaRate } from '@/common/media_rate'
import { StretchPreview } from '@/components/video/stretch_preview'
import { whileHere } from '@/platform/navigator'
import { ShortVideoPageRouter } from '@/routes/entity/page_routers'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { AlbumManager } from '@/utils/media/album_manager'
import type { CusMideaInfo } from '@/utils/media/cus_midea_info'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

/**
 * Compared with the video's duration in milliseconds; exactly 5000 is accepted.
 */
const LEAST_MS = 5000

/** Videos are large: the app's copy of one lasts only while it is selected. */
async function _dropCopy(video?: CusMideaInfo): Promise<void> {
  const { path } = video ?? {}
  if (!video || !path) return
  // Cleared before the deletion starts, so that nobody picks up the path of a vanishing file.
  video.path = undefined
  await FileTool.deleteFileSafe(path)
}

export class SelShortVideoViewState extends BasicUmengState<{ args?: ShortVideoPageRouter }> {
  selectedVideo?: CusMideaInfo
  readonly preview = this.part(new StretchPreview({ repeats: true }))

  getName() {
    return 'SelShortVideoView'
  }

  override dispose(): void {
    void _dropCopy(this.selectedVideo)
  }

  async select(video: CusMideaInfo): Promise<void> {
    this.preview.release()
    // Selecting the same video again keeps its copy.
    if (video !== this.selectedVideo) void _dropCopy(this.selectedVideo)
    this.selectedVideo = video
    // A failed load becomes undefined here and ends in the toast below.
    const path = await this.latest(this._load(video).catch(() => undefined))
    if (path) void this.preview.play({ path })
    else G.toast('视频读取失败')
  }

  private async _load(video: CusMideaInfo): Promise<string> {
    const path = await AlbumManager.loadFile(video)
    // Selection and page may have changed during the wait. If b is selected while a is loading,
    // the copy of a is deleted here, as select found no path on it to drop at the time.
    if (!this.mounted || video !== this.selectedVideo) await _dropCopy(video)
    return path
  }

  replay(): void {
    // Does nothing without a selection or while its file is still loading.
    const { path } = this.selectedVideo ?? {}
    if (path) void this.preview.play({ path })
  }

  async onClickNext(): Promise<void> {
    const { selectedVideo: video } = this
    if (!video) return void G.toast('请选择视频')
    // An unknown duration counts as 0 and is refused.
    if ((video.duration ?? 0) < LEAST_MS) return void G.toast('视频时长不能小于5秒')
    // Loads again through _load instead of relying on the path, as the first load may be
    // unfinished or may have failed.
    const path = await whileHere(this.run(() => this._load(video), { failure: '视频读取失败' }))
    if (!path) return
    this.preview.release()
    const { circle } = this.props.args ?? {}
    const args = ShortVideoPageRouter.of({ path, mediaRate: MediaRate.normal, circle })
    await G.pushNamedCallBack('/splitShortVideo', args)
    // The preview was released before the next page opened, so the video has to be started anew on
    // return.
    if (this.mounted) this.replay()
  }
}
