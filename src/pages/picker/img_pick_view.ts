/*
 * Asks for access to the photo library and, once it is granted, opens the picker page and passes
 * on what that page closes with. Callers can tell an empty list, which means refusal, from
 * undefined, which means that no choice was made.
 */
import { Platform } from '@/platform/host'
import { whileHere } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
import { isAllowed, System } from '@/platform/system'
import { ImgPickerModel } from '@/routes/entity/picker_routers'
import { G } from '@/utils/g'
import { type PermissionOutcome, PermissionTool } from '@/utils/host/permission_tool'
import type { CusMideaInfo } from '@/utils/media/cus_midea_info'
import { LIBRARY_EXPLANATION, LIBRARY_REFUSED } from '@/utils/media/permission_texts'

/** Only Android explains itself first. */
export async function askForLibrary(explanation = LIBRARY_EXPLANATION): Promise<PermissionOutcome> {
  if (!Platform.isIOS) return PermissionTool.ask('library', { explanation })
  // On iOS the library comes first and the camera second, and a refused camera counts as a refusal
  // of the whole. If the library request wasn't enough, asking for the photos decides.
  const access = await System.requestPermission('library')
  if (!(await PermissionTool.request('camera'))) return 'refused'
  return isAllowed(access) ? 'granted' : PermissionTool.ask('photos')
}

export class ImgPick {
  /** The pictures in the order of choosing: none after a refusal, nothing when the user has left. */
  static async pickImage(
    showCamera: boolean,
    {
      maxCount = 1,
      maxSize,
      showRatio = false,
    }: { maxCount?: number; maxSize?: number; showRatio?: boolean } = {},
  ): Promise<CusMideaInfo[] | undefined> {
    // A caller with no places left gets undefined at once, without a permission question.
    if (maxCount <= 0) return undefined
    // Sharing the key ImgPick, two quick calls can't open two pickers.
    const outcome = await whileHere(oneAtATime(ImgPick, () => askForLibrary()))
    if (!outcome || outcome === 'cancelled') return undefined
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
