/*
 * Pages through pictures at full size and lets them be chosen or dropped on the way. The grid's
 * state opens it with either all loaded pictures or just the selection, and SelectionState
 * supplies toggle, finish and the ratio to the badge and the footer.
 */
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { useViewState } from '@/platform/view_state'
import type { ImgPickerModel, ImgPickPreviewModel } from '@/routes/entity/picker_routers'
import { AlbumManager } from '@/utils/media/album_manager'
import type { CusMideaInfo } from '@/utils/media/cus_midea_info'
import styles from './picker.module.css'
import { ImgPickBottomView, PickerBar, SelectBadge } from './picker_parts'
import { SelectionState } from './selection_state'

class ImgPickPreviewState extends SelectionState<ImgPickPreviewModel> {
  /**
   * The array of the args itself, so toggle changes it in place. It must stand above pages, whose
   * initialiser reads it.
   */
  readonly selectedItems = this.props.args.selectedItems
  /** A copy: a picture that is deselected keeps its page. */
  readonly pages = [...(this.props.args.previewAll ? this.props.args.allItems : this.selectedItems)]
  index = this.props.args.index
  ratioIndex = this.props.args.ratioIndex

  /**
   * The flag lets ImgPickState.preview tell a finished choice, which closes the grid too, from a
   * plain return, which only redraws it.
   */
  protected closeWith(result: CusMideaInfo[]): void {
    this.close({ isFinished: true, result })
  }
}

/**
 * While the file is loading the thumbnail is shown, drawn by the same function that then gets the
 * loaded path.
 */
function Original({ item: { media, showPath } }: { item: ImgPickerModel }) {
  const loader = useLoader({ request: async () => media && AlbumManager.loadFile(media), worksOffline: true })
  const picture = (url: string) => (
    <CusImgCacheView
      className={styles.whole}
      url={url}
      alt={media?.name}
      fit="contain"
      isLocalFile
      isPlaceholder={false}
    />
  )
  return (
    <LoaderView loader={loader} loading={picture(showPath)} failed="图片读取失败">
      {picture}
    </LoaderView>
  )
}

export default function ImgPickPreviewBody(props: { args: ImgPickPreviewModel }) {
  const state = useViewState(ImgPickPreviewState, props)
  const { pages, index } = state
  // Undefined when there are no pages, which hides the badge. Slides more than one page away stay
  // empty: at index 3 only slides 2, 3 and 4 mount an Original, so a long album doesn't load all
  // its files at once.
  const current = pages[index]
  return (
    <div className={styles.preview}>
      <PickerBar title={`${index + 1}/${pages.length}`}>
        {current && <SelectBadge item={current} isFull={state.isFull} onTap={() => state.toggle(current)} />}
      </PickerBar>
      <CusTabBarV index={index} onChange={(next) => state.setState(() => (state.index = next))}>
        {pages.map((item, at) => (
          <div key={at} className={styles.slide}>
            {Math.abs(at - index) <= 1 && <Original item={item} />}
          </div>
        ))}
      </CusTabBarV>
      <ImgPickBottomView state={state} />
    </div>
  )
}
