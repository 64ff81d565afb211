import { MediaRate } from '@/common/media_rate'
import { StretchPreview } from '@/components/video/stretch_preview'
import { ShortVideoPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { AlbumManager } from '@/utils/media/album_manager'
import type { CusMideaInfo } from '@/utils/media/cus_midea_info'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

const LEAST_MS = 5000

export class SelShortVideoViewState extends BasicUmengState<{ args?: ShortVideoPageRouter }> {
  selectedVideo?: CusMideaInfo
  readonly preview = this.part(new StretchPreview({ repeats: true }))

  getName() {
    return 'SelShortVideoView'
  }

  async select(video: CusMideaInfo): Promise<void> {
    this.selectedVideo = video
    this.preview.release()
    const path = await this.latest(AlbumManager.loadFile(video).catch(() => undefined))
    if (path) void this.preview.play({ path })
    else G.toast('视频读取失败')
  }

  replay(): void {
    const { path } = this.selectedVideo ?? {}
    if (path) void this.preview.play({ path })
  }

  async onClickNext(): Promise<void> {
    const { selectedVideo: video } = this
    if (!video) return void G.toast('请选择视频')
    if ((video.duration ?? 0) < LEAST_MS) return void G.toast('视频时长不能小于5秒')
    const path = await this.run(() => AlbumManager.loadFile(video), { failure: '视频读取失败' })
    if (!path || !this.mounted) return
    this.preview.release()
    const { circle } = this.props.args ?? {}
    const args = ShortVideoPageRouter.of({ path, mediaRate: MediaRate.normal, circle })
    await G.pushNamedCallBack('/splitShortVideo', args)
    if (this.mounted) this.replay()
  }
}
