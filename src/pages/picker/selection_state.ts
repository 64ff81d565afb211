import { ImgCropComparEBModel } from '@/common/events'
import { ViewState } from '@/platform/view_state'
import type { ImgPickerModel } from '@/routes/entity/picker_routers'
import { G } from '@/utils/g'
import { AlbumManager } from '@/utils/media/album_manager'
import type { CusMideaInfo } from '@/utils/media/cus_midea_info'

/** Makes it ready for whoever asked for it. Answers what is wrong, if it can't be used. */
async function _prepare(media: CusMideaInfo): Promise<string | undefined> {
  try {
    const path = await AlbumManager.loadFile(media)
    media.path = await G.compressImg(path).catch(() => path)
  } catch (error) {
    console.warn(error)
    return `图片读取失败：${media.name}`
  }
  return (await AlbumManager.getImageHeightAndWidth(media)) ? undefined : `不支持的格式${media.name}`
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

  /** What is chosen while the others are being prepared wouldn't be among them. */
  toggle(item: ImgPickerModel): void {
    if (this.isRunning()) return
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

  /** Only now are the originals fetched. What can't be used is refused by name; when that is all, the page stays. */
  async finish(): Promise<void> {
    const chosen = this.selectedItems.flatMap(({ media }) => media ?? [])
    if (chosen.length === 0) return
    this.announceRatio(this.ratioIndex)
    await this.run(async () => {
      const usable: CusMideaInfo[] = []
      const problems: string[] = []
      for (const media of chosen) {
        const problem = await _prepare(media)
        if (problem) problems.push(problem)
        else usable.push(media)
      }
      if (!this.mounted) return
      if (problems.length > 0) G.toast(problems.join('\n'))
      if (usable.length > 0) this.closeWith(usable)
    })
  }
}
