/*
 * Asks for the camera and the photo library together, and goes on to the scanner page when the
 * answer is yes.
 */
import { Platform } from '@/platform/host'
import { whileHere } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
import { G } from '@/utils/g'
import { PermissionTool } from '@/utils/host/permission_tool'
import { LIBRARY_EXPLANATION, LIBRARY_REFUSED } from '@/utils/media/permission_texts'

const EXPLANATION = {
  title: LIBRARY_EXPLANATION.title,
  text: '扫一扫需要使用到摄像头与相册，需开启相机、相册权限，Korvel才可以使用扫一扫功能',
}

/** Opens the scanner once the camera and the album may be used. */
export async function openScanner(): Promise<void> {
  // The explanation is passed on Android alone; the refusal text goes along on every platform.
  const texts = { explanation: Platform.isAndroid ? EXPLANATION : undefined, refusal: LIBRARY_REFUSED }
  // Wrapped in a function so that `oneAtATime` decides when the request starts.
  const ask = () => PermissionTool.request(['camera', 'library'], texts)
  if (await whileHere(oneAtATime(openScanner, ask))) G.pushNamed('/qrCodeScanView')
}
