/*
 * Draws the grid in which pictures are chosen: a title bar, four columns of cells fed by the
 * state's paged list, and a footer with the count and the finish button. Data and decisions lie in
 * ImgPickState; a cell passes its model back, to preview from the thumbnail and to toggle from the
 * badge. Those models are changed in place, so a cell shows a new choice once the state asks for a
 * redraw.
 */
import { PagedListView } from '@/components/lists/paged_list_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import { useViewState } from '@/platform/view_state'
import type { ImgPickerModel } from '@/routes/entity/picker_routers'
import { CAMERA_CELL, ImgPickState } from './img_pick_state'
import styles from './picker.module.css'
import { ImgPickBottomView, PickerBar, SelectBadge } from './picker_parts'

function ImgPickItemView({ model, state }: { model: ImgPickerModel; state: ImgPickState }) {
  const { media, showPath } = model
  // The camera cell has no media. Testing for both lets the code below read name, size and
  // isCanSelect without further checks.
  if (model.type === CAMERA_CELL || !media) {
    return (
      <button type="button" className={styles.cameraCell} aria-label="拍照" onClick={() => state.takePhoto()}>
        <Icon name="photoCamera" />
      </button>
    )
  }
  // React would write false into a data attribute as text, so it becomes undefined here and the
  // attribute is left out. The thumbnail of a too large picture can still be tapped: preview
  // answers with the toast.
  return (
    <div className={styles.cell} data-too-large={!media.isCanSelect || undefined}>
      <button
        type="button"
        className={styles.thumb}
        aria-label={media.name}
        onClick={() => state.preview(model)}
      >
        <CusImgCacheView
          url={showPath}
          w={Infinity}
          h={Infinity}
          fit="cover"
          isLocalFile
          isPlaceholder={false}
        />
      </button>
      <SelectBadge item={model} isFull={state.isFull} onTap={() => state.toggle(model)} />
      {media.size > 0 && <span className={styles.size}>{media.displaySize}</span>}
    </div>
  )
}

export default function ImgPickBody(props: { args: ImgPickerModel }) {
  const state = useViewState(ImgPickState, props)
  return (
    <div className={styles.page}>
      <PickerBar title="图片选择器">
        {state.canAdd && (
          <button type="button" className={styles.add} onClick={() => state.addPictures()}>
            添加
          </button>
        )}
      </PickerBar>
      <PagedListView
        list={state.grid}
        columns={4}
        gap={4}
        pullDown={false}
        empty="相册里还没有照片"
        failed="相册读取失败"
        renderItem={(model) => <ImgPickItemView model={model} state={state} />}
      />
      <ImgPickBottomView state={state} onPreview={() => state.preview()} />
    </div>
  )
}
