import { Platform } from '@/platform/host'
import { oneAtATime } from '@/platform/one_at_a_time'
import { System } from '@/platform/system'
import { ImgPickerModel } from '@/routes/entity/picker_routers'
import { G } from '@/utils/g'
import { type PermissionOutcome, PermissionTool } from '@/utils/host/permission_tool'
import type { CusMideaInfo } from '@/utils/media/cus_midea_info'
import { LIBRARY_EXPLANATION, LIBRARY_REFUSED } from '@/utils/media/permission_texts'

/** Only Android explains itself first. */
export async function askForLibrary(explanation = LIBRARY_EXPLANATION): Promise<PermissionOutcome> {
  if (!Platform.isIOS) return PermissionTool.ask('library', { explanation })
  const access = await System.requestPermission('library')
  if (!(await PermissionTool.request('camera'))) return 'refused'
  return access === 'granted' || access === 'limited' ? 'granted' : PermissionTool.ask('photos')
}

interface PickOptions {
  maxCount?: number
  maxSize?: number
  showRatio?: boolean
}

export class ImgPick {
  /** The pictures in the order of choosing: none after a refusal, nothing when the user has left. */
  static pickImage(showCamera: boolean, options?: PickOptions): Promise<CusMideaInfo[] | undefined> {
    return oneAtATime(ImgPick, () => ImgPick._pickImage(showCamera, options))
  }

  private static async _pickImage(
    showCamera: boolean,
    { maxCount = 1, maxSize, showRatio = false }: PickOptions = {},
  ): Promise<CusMideaInfo[] | undefined> {
    if (maxCount <= 0) return undefined
    const outcome = await askForLibrary()
    if (outcome === 'cancelled') return undefined
    if (outcome === 'refused') {
      G.toast(LIBRARY_REFUSED)
      return []
    }
    return G.pushNamedCallBack(
      '/kvlImagePicker',
      ImgPickerModel.of({ maxCount, maxSize, showCamera, showRatio }),
    )
  }
}
