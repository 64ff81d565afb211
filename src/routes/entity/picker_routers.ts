import { Struct } from '@/platform/model'
import type { CusMideaInfo } from '@/utils/media/cus_midea_info'

/** The picker's argument, its camera cell, or the cell of one picture. */
export class ImgPickerModel extends Struct {
  isSelected = false
  /** Its place in the selection, from 1. */
  selectNumber = ''
  showPath = ''
  media?: CusMideaInfo
  maxCount = 1
  /** Bytes: 8 MiB when absent, -1 for no limit. */
  maxSize?: number
  /** 3 for the camera cell. */
  type = 1
  showCamera = true
  showRatio = false
}

export class ImgPickPreviewModel extends Struct {
  index = 0
  maxCount = 1
  /** False pages over the selection only. */
  previewAll = true
  allItems: ImgPickerModel[] = []
  /** The picker's own list, which the preview changes in place. */
  selectedItems: ImgPickerModel[] = []
  showRatio = false
  ratioIndex = 2
}

export interface ImgPickPreviewResult {
  isFinished: true
  result: CusMideaInfo[]
}
