import { PhotoViewEvent } from '@/common/events'
import { ShareMenuDisplayStatus } from '@/components/share/share_options'
import type { AlbumItemModel } from '@/models/competition/album_model'
import { ViewState } from '@/platform/view_state'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { ShareContentType } from '@/utils/host/share_tool'

export interface PhotoOptions {
  /** Asked once for each last photo that is reached. The answer is a `PhotoViewEvent`. */
  needMore?: () => void
  /** Told which photo is shown, and which is saved. */
  onPicEvent?: (index: number, isSaved: boolean) => void
  /** The records of the photos, in the same order, for their counters. */
  albumItemList?: AlbumItemModel[]
}

export interface PhotoProps extends PhotoOptions {
  urls: (string | undefined)[]
  index: number
}

export class CusPhotoState extends ViewState<PhotoProps> {
  index = Math.max(0, Math.min(this.props.index, this.props.urls.length - 1))
  private readonly _asked = new Set<number>()

  initState() {
    this.own(G.eventBus.on(PhotoViewEvent, ({ urls }) => this.setState(() => this.props.urls.push(...urls))))
    if (this.props.urls.length > 0) this.showPage(this.index)
  }

  showPage(index: number): void {
    const { urls, needMore } = this.props
    this.index = index
    if (index === urls.length - 1 && !this._asked.has(index)) {
      this._asked.add(index)
      needMore?.()
    }
    this._report(false)
  }

  share(): void {
    G.showShareMenu({
      imageUrl: this.props.urls[this.index],
      shareType: ShareContentType.image,
      menuDisplayStatus: ShareMenuDisplayStatus.of({ showQrCode: false, showCopyLink: false }),
    })
  }

  save(): void {
    void FileTool.downloadImage(this.props.urls[this.index])
    this._report(true)
  }

  /** The caller counts in the photo's record, so the counters are drawn after it has been told. */
  private _report(isSaved: boolean): void {
    this.setState(() => this.props.onPicEvent?.(this.index, isSaved))
  }
}
