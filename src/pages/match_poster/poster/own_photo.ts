import { useEffect, useState } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { ImgCropComparEBModel } from '@/common/events'
import { CusImgCropView } from '@/components/pictures/image_crop/cus_img_crop_view'
import { files } from '@/platform/files'
import { whileHere } from '@/platform/navigator'
import { useAction } from '@/platform/view_state'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'

interface Photo {
  path: string
  /** Width to height. */
  ratio: number
}

/** By the picker's ratio types. */
const RATIOS = [3 / 2, 4 / 3, 16 / 9]
const WIDE = RATIOS[2]

/** Every match's poster of this run starts with it. */
let _last: Photo | undefined

async function _choose(ratio: number, canChooseRatio: boolean): Promise<Photo | undefined> {
  const stop = G.eventBus.on(ImgCropComparEBModel, ({ ratioType }) => {
    ratio = RATIOS[ratioType] ?? ratio
  })
  try {
    const options = { maxSize: -1, showRatio: canChooseRatio }
    const picked = await whileHere(FileTool.chooseOneImageOrVideo(options))
    if (!picked) return undefined
    // A new name, or the old photo would still be shown.
    const name = `${CacheUserTool.user?.id ?? 'noid'}_${Date.now()}`
    const folder = `${FileTool.resouceImageCachePath}MatchShare/`
    const path = await CusImgCropView.startMyselfCallback(ratio, picked, folder, name)
    return path ? { path, ratio } : undefined
  } finally {
    stop()
  }
}

/** The photo at the top of a match's poster, and the way to choose another. */
export function useOwnPhoto({ isAllowed, canChooseRatio }: { isAllowed: boolean; canChooseRatio: boolean }) {
  const [photo, setPhoto] = useState<Photo>()
  const action = useAction()
  useEffect(() => {
    if (!isAllowed || !_last) return
    const last = _last
    void files.exists(last.path).then((exists) => exists && setPhoto(last))
  }, [isAllowed])

  const choose = async () => {
    const chosen = await _choose(photo?.ratio ?? WIDE, canChooseRatio)
    if (!chosen) return
    if (_last) void FileTool.deleteFileSafe(_last.path)
    _last = chosen
    setPhoto(chosen)
  }
  return { photo, choose: () => void action.run(choose, { failure: '裁剪失败', overlay: false }) }
}
