/*
 * Keeps what the card page shows, turns the scroll offset into the bar's opacity, and shares the
 * card as a picture.
 */
import { capturePng } from '@/components/poster/capture_png'
import { sharePicture } from '@/components/poster/share_picture'
import { PlayerDataModel } from '@/provider/app_bar_models'
import { StyleUtil } from '@/utils/look/style_util'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { liveLine, type PlayerDataProps, shareEventOf } from '../player_data'

const BAR_FADE = 88

export class PlayerDataListViewState extends BasicUmengState<PlayerDataProps> {
  /** As at the opening: the card doesn't follow pushes. */
  readonly shown = liveLine(this.props.args)
  readonly bar = new PlayerDataModel()
  readonly card: { current: HTMLDivElement | null } = { current: null }

  getName() {
    return 'PlayerDataListView'
  }

  onScroll(offset: number): void {
    // Overscrolling at the top gives negative offsets, which count as 0. Half the fade distance
    // gives 0.5; there is no upper limit.
    this.bar.operator = Math.max(0, offset) / StyleUtil.w(BAR_FADE)
  }

  async shareQrCode(): Promise<void> {
    const card = this.card.current
    if (!card || this.isRunning()) return
    // Not awaited: sharePicture receives the capture while it is still under way.
    const png = this.run(() => capturePng(card, '分享失败'))
    await sharePicture(png, shareEventOf(this.shown.match))
  }
}
