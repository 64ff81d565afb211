import { ImgCropComparEBModel } from '@/common/events'
import { ViewState } from '@/platform/view_state'
import type { ImgPickerModel } from '@/routes/entity/picker_routers'
import { G } from '@/utils/g'
import { AlbumManager } from '@/utils/media/album_manager'
import type { CusMideaInfo } from '@/utils/media/cus_midea_info'

/** Answers whether it is a picture. */
async function _prepare(media: CusMideaInfo): Promise<boolean> {
  const path = await AlbumManager.loadFile(media)
  media.path = await G.compressImg(path).catch(() => path)
  return AlbumManager.getImageHeightAndWidth(media)
}

/** What the grid and the preview share: the selection and the crop ratio. */
export abstract class SelectionState<A extends { maxCount: number; showRatio: boolean }> extends ViewState<{
  args: A
}> {
  abstract readonly selectedItems: ImgPickerModel[]
  abstract ratioIndex: number

  protected abstract closeWith(media: CusMideaInfo[]): void

  initState(): void {
    this.own(
      G.eventBus.on(ImgCropComparEBModel, ({ ratioType }) =>
        this.setState(() => (this.ratioIndex = ratioType)),
      ),
    )
  }

  get isFull(): boolean {
    return this.selectedItems.length >= this.props.args.maxCount
  }

  toggle(item: ImgPickerModel): void {
    if (!item.media?.isCanSelect) {
      G.imgSizeTooLargeToast()
      return
    }
    if (!item.isSelected && this.isFull) return
    item.isSelected = !item.isSelected
    item.selectNumber = ''
    if (item.isSelected) this.selectedItems.push(item)
    else this.selectedItems.splice(this.selectedItems.indexOf(item), 1)
    for (const [at, selected] of this.selectedItems.entries()) selected.selectNumber = String(at + 1)
    this.setState()
  }

  announceRatio(ratioType: number): void {
    G.eventBus.fire(ImgCropComparEBModel.of({ ratioType }))
  }

  /**
   * Only now are the originals fetched. When one can't be, the page stays as it is. What is no picture is refused, and
   * the others are ready for the form that gets them.
   */
  async finish(): Promise<void> {
    const chosen = [...this.selectedItems]
    if (chosen.length === 0) return
    this.announceRatio(this.ratioIndex)
    await this.run(() => this._finish(chosen), { failure: '图片读取失败，请重新选择' })
  }

  private async _finish(chosen: ImgPickerModel[]): Promise<void> {
    const ready: CusMideaInfo[] = []
    const refused: ImgPickerModel[] = []
    for (const item of chosen) {
      if (item.media && (await _prepare(item.media))) ready.push(item.media)
      else refused.push(item)
    }
    if (!this.mounted) return
    if (refused.length > 0) G.toast(`不支持的格式${refused.map(({ media }) => media?.name).join('、')}`)
    for (const item of refused) if (item.isSelected) this.toggle(item)
    if (ready.length > 0) this.closeWith(ready)
  }
}
