/*
 * Loads the phone's videos or pictures in pages and keeps track of what is picked. The paged list
 * asks for pages, which are read from the album at a remembered position; picking works on the
 * loaded items and reports the whole selection to the owner.
 */
import { PagedList } from '@/components/lists/paged_list'
import { ViewState } from '@/platform/view_state'
import { AlbumManager, AlbumType } from '@/utils/media/album_manager'
import type { CusMideaInfo } from '@/utils/media/cus_midea_info'

const PAGE_LENGTH = 20

export interface AlbumMediaProps {
  type: AlbumType
  /** All that is picked, in the order of picking. Of the videos one can be picked. */
  onSelect(picked: CusMideaInfo[]): void
}

export class AlbumMediaState extends ViewState<AlbumMediaProps> {
  picked: CusMideaInfo[] = []
  private _nextStart = 0
  readonly grid = this.part(
    new PagedList<CusMideaInfo>({
      // Page 1 starts over at 0, also on a reload; later pages go on where the last reported item
      // ended.
      request: ({ page }) => this._loadPage(page === 1 ? 0 : this._nextStart),
      keyOf: ({ name, size }) => `${name} ${size}`,
      worksOffline: true,
    }),
  )

  pick(media: CusMideaInfo): void {
    const others = this.picked.filter((one) => one !== media)
    // A picked video replaces the former one, and tapping it again keeps it. Pictures toggle: with
    // a, b, c picked, tapping b leaves a, c, and tapping it once more gives a, c, b.
    if (this.props.type === AlbumType.video) this.picked = [media]
    else this.picked = others.length < this.picked.length ? others : [...others, media]
    this.setState()
    this.props.onSelect(this.picked)
  }

  private async _loadPage(start: number) {
    const kind = this.props.type === AlbumType.video ? '视频' : '图片'
    console.debug(`当前加载【${kind}】资源参数： ${start} >>>>> ${PAGE_LENGTH}`)
    let hasMore = false
    // An item at position 19 makes the next page start at 20. A page that reports no item leaves
    // hasMore false, which ends the list.
    const onItem = (_: unknown, __: boolean, position: number) => {
      hasMore = true
      this._nextStart = position + 1
    }
    const items = await AlbumManager.getSysImages(onItem, PAGE_LENGTH, this.props.type, start)
    return { items, hasMore }
  }
}
