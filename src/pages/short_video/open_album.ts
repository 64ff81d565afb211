/*
 * Asks for access to the phone's album and, once it is granted, opens the page for selecting a
 * video, passing the circle along.
 */
import type { RelCircle } from '@/models/content/publish_models'
import { askForLibrary } from '@/pages/picker/img_pick_view'
import { whileHere } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
import { ShortVideoPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'

const EXPLANATION = {
  title: '相册权限使用说明',
  text: '开启相册权限后，Korvel才可以读取你的的照片或视频',
}
const REFUSED =
  '相册权限被禁用，这项功能需要这些权限，才能使用，如需使用该功能，请前往设置->隐私->相册中授予Korvel该权限'

/** Lets the user take a video of the phone's album. */
export async function openAlbum(circle?: RelCircle): Promise<void> {
  // The function itself serves as the key for oneAtATime. An outcome other than the two below ends
  // without a message.
  const outcome = await whileHere(oneAtATime(openAlbum, () => askForLibrary(EXPLANATION)))
  if (outcome === 'refused') G.toast(REFUSED)
  if (outcome === 'granted') G.pushNamed('/selectShortVideo', ShortVideoPageRouter.of({ circle }))
}
