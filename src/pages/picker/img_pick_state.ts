/*
 * Feeds the picker's grid page by page from the album and leads to the camera and the preview. The
 * selection lives in selectedItems and, as a mark and a number, in the item models themselves, so
 * model identity matters throughout. The page closes with media from three sides: its own finish,
 * a new photo, or a preview that was finished.
 */
import { PagedList } from '@/components/lists/paged_list'
import { Platform } from '@/platform/host'
import { rootNavigator, whileHere } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
import { PhotoLibrary } from '@/platform/photo_library'
import { ImgPickerModel, ImgPickPreviewModel } from '@/routes/entity/picker_routers'
import { G } from '@/utils/g'
import { PermissionTool } from '@/utils/host/permission_tool'
import { AlbumManager, AlbumType } from '@/utils/media/album_manager'
import { CusMideaInfo } from '@/utils/media/cus_midea_info'
import { CAMERA_EXPLANATION, CAMERA_REFUSED } from '@/utils/media/permission_texts'
import { SelectionState } from './selection_state'

const PAGE_LENGTH = 50
export const CAMERA_CELL = 3

async function _mayUseCamera(): Promise<boolean> {
  if (Platform.isIOS || (await PermissionTool.isGranted('microphone'))) return true
  if (!(await PermissionTool.explain(CAMERA_EXPLANATION))) return false
  if (await PermissionTool.request('camera')) return true
  G.showCustomDialog({
    contentText: CAMERA_REFUSED,
    leftBtnText: '退出',
    // Pops until nothing is left to pop, so this button leads to the bottom page and not just back
    // to the grid.
    leftOnTap: () => rootNavigator.popUntil(() => !rootNavigator.canPop()),
  })
  return false
}

export class ImgPickState extends SelectionState<ImgPickerModel> {
  readonly selectedItems: ImgPickerModel[] = []
  ratioIndex = 2
  canAdd = false
  readonly grid = this.part(
    new PagedList<ImgPickerModel>({
      request: ({ page }) => this._loadData(page),
      keyOf: ({ media }) => (media ? `${media.name} ${media.size}` : 'camera'),
      worksOffline: true,
    }),
  )

  /**
   * The base class subscribes to the ratio events, so leaving out the super call would leave the
   * ratio buttons without effect here. The add button stays hidden until the library has answered.
   */
  override initState(): void {
    super.initState()
    void PhotoLibrary.canAdd().then((canAdd) => this.setState(() => (this.canAdd = canAdd)))
  }

  async addPictures(): Promise<void> {
    await this.run(PhotoLibrary.add, { failure: '添加失败', overlay: false, key: 'add' })
    if (this.mounted) await this.grid.refresh()
  }

  async takePhoto(): Promise<void> {
    // The permission question is asked once at a time, so a double tap can't open the camera page
    // twice.
    if (this.isRunning() || !(await whileHere(oneAtATime(ImgPickState, _mayUseCamera)))) return
    const path = await G.pushNamedCallBack('/kvlImagePickerTakePhoto')
    // The photo alone becomes the result; pictures chosen in the grid before are not part of it.
    if (path) this.closeWith([CusMideaInfo.of({ path })])
  }

  /** Over all pictures from that one, or else over the selection from its last. */
  async preview(from?: ImgPickerModel): Promise<void> {
    if (this.isRunning()) return
    if (from && !from.media?.isCanSelect) return G.imgSizeTooLargeToast()
    const { maxCount, showRatio } = this.props.args
    const { selectedItems, ratioIndex } = this
    const allItems = this.grid.items.filter(({ media }) => media)
    // Positions are counted without the camera cell: the third cell of a grid that begins with it
    // is index 1 here. With three pictures chosen and no starting one, the preview opens at index
    // 2.
    const index = from ? allItems.indexOf(from) : selectedItems.length - 1
    const args = { index, maxCount, previewAll: !!from, allItems, selectedItems, showRatio, ratioIndex }
    const outcome = await G.pushNamedCallBack('/kvlImagePickerPreview', ImgPickPreviewModel.of(args))
    // Choices may have changed in the preview, so a return without finishing still redraws.
    if (outcome?.isFinished) this.closeWith(outcome.result)
    else this.setState()
  }

  protected closeWith(media: CusMideaInfo[]): void {
    this.close(media)
  }

  private async _loadData(page: number) {
    const { maxCount, maxSize, showCamera } = this.props.args
    let hasMore = false
    // Page 1 starts at 0, page 3 at 100. The camera cell isn't counted, so the first page may hold
    // 51 items.
    const start = (page - 1) * PAGE_LENGTH
    // The callback must come before the promise resolves, because hasMore is read right after it;
    // without a call this is the last page.
    const found = await AlbumManager.getSysImages(
      () => (hasMore = true),
      PAGE_LENGTH,
      AlbumType.image,
      start,
      {
        maxSizeLimit: maxSize,
      },
    )
    // A chosen picture that is loaded again, as after a refresh, keeps its old model. A new one
    // would lose the mark and number, and toggle and preview, which search with indexOf, wouldn't
    // find it.
    const items = found.map(
      (media) =>
        this.selectedItems.find((item) => media.equals(item.media)) ??
        ImgPickerModel.of({ media, showPath: media.thumbPath, maxCount }),
    )
    if (page === 1 && showCamera) items.unshift(ImgPickerModel.of({ type: CAMERA_CELL, maxCount }))
    return { items, hasMore }
  }
}
